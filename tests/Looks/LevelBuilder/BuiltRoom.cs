/*
 * Loads a scene for built rooms, waits until its level builder exists, and has it build the sample
 * asset. The hero is then walked diagonally to the meeting room with two keys held.
 */
namespace CornerOffice.Looks;

/// <summary>Shows a room that was made with the level builder, as it is during play.</summary>
internal sealed class BuiltRoom : Look
{
    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.1f);
        SceneController.LoadScene("built-room");
        while (!LevelBuilderController.HasInstance) Stage.Frame();
        LevelBuilderController.Instance.GenerateLevelFromAssetAtRuntime(Assets.Find<LevelBuilderLevelAsset>("Sample Office")!);
        Run(2.2f);
        Picture("The middle");
        Hands.Hold(Key.W);
        Hold(Key.A, 1);
        Hands.Release(Key.W);
        Picture("The meeting room");
        // From here on the camera stays put, so the last two pictures have the same view.
        LookFrom(new(0, 22, -19));
        Picture("The whole room");
        LevelBuilderController.Instance.HideBoundaries();
        Run(0.3f);
        Picture("Without its boundaries");
    }
}
