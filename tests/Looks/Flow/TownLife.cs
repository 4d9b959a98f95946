namespace CornerOffice.Looks;

/// <summary>
/// Shows how a second player joins with the Return key, both walk to the left, and the second leaves with the comma key. The first walks
/// to the other end. The last picture shows the game quitting.
/// </summary>
internal sealed class TownLife : Look
{
    public override (int width, int height) Size => (1280, 720);
    public override int Columns => 2;

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.1f);
        SceneController.LoadScene("town");
        Run(1.5f);
        Stage.RunUntil(static () => !StoryMomentController.PlayingSequence, 2);
        Run(0.1f);
        Hold(Key.Return, 0.6f);
        Run(0.5f);
        if (PlayerManager.PlayerCount != 2) throw new InvalidOperationException("Nobody has joined");
        Hands.Hold(Key.Left);
        Hold(Key.A, 2.2f);
        Hands.Release(Key.Left);
        Picture("Two, on their way to the left");
        Hold(Key.Comma, 0.9f);
        Run(0.7f);
        Picture("The second takes a bow");
        Hold(Key.W, 0.4f);
        Hold(Key.D, 4);
        Picture("The first, alone again, at the other end");
        SceneController.LoadQuitScene();
        Run(1.5f);
        Picture("Quit");
    }
}
