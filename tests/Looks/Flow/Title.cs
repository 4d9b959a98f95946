namespace CornerOffice.Looks;

/// <summary>The title, its settings and the list of resolutions.</summary>
internal sealed class Title : ScreenLook
{
    protected override void Play()
    {
        StartGame();
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        var title = Scenes.FindFirst<TitleMenu>()!;
        Run(2);
        CheckedPicture("Title", title);
        hands.Click("Settings");
        Run(1.5f);
        CheckedPicture("Settings", title);
        hands.Click("Resolution");
        Run(1);
        CheckedPicture("Resolutions", title);
    }
}

/// <summary>Shows how the black screen opens on a seated hero, who gets up and leaves when Play is pressed.</summary>
internal sealed class TitleOpening : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(2);
        Picture("A hole opens");
        Run(2);
        Picture("At work");
        Hands.Tap(Key.Space);
        for (var i = 1; i <= 4; i++)
        {
            Run(0.6f);
            Picture($"{i * 0.6f:0.0} s after Play");
        }
    }
}
