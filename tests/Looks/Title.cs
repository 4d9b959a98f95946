namespace CornerOffice.Looks;

/// <summary>From the start of the game to the title, where a second player joins.</summary>
internal sealed class Title : Look
{
    public override (int width, int height) Size => (1920, 1080);

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.9f);
        Picture("A hole opens");
        Run(2);
        Picture("One player");
        var pad = Hands.Attach();
        Hands.Attach(GamepadStyle.PlayStation5);
        Run(0.1f);
        Picture("Two pads");
        Hold(Key.Return, 0.1f);
        Run(0.1f);
        Picture("A second player has joined");
    }
}
