namespace CornerOffice.Looks;

/// <summary>From the start of the game to the title, where a second player joins.</summary>
internal sealed class Title : Look
{
    public override (int width, int height) Size => (1920, 1080);

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.7f);
        Picture("A hole opens");
        Run(2);
        Picture("One player");
        Hands.Attach(GamepadStyle.PlayStation4);
        var pad = Hands.Attach();
        Hands.Tap(pad, GamepadControl.South);
        Run(0.1f);
        Picture("A second one has joined with a pad");
        Texts.Language = "ChineseSimplified";
        Hands.Tap(Key.Space);
        Run(0.7f);
        Picture("They go up");
    }
}
