namespace CornerOffice.Presentation;

/// <summary>A title screen without a menu. Z or the space bar starts the game.</summary>
public sealed class TitleScreen : Behaviour
{
    public SceneReference? startScene;

    protected override void OnFrame()
    {
        if (Input.WasPressed(Key.Z) || Input.WasPressed(Key.Space)) SceneController.LoadScene(startScene);
    }
}
