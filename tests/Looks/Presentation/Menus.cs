namespace CornerOffice.Looks;

/// <summary>Menus and displays in both languages.</summary>
internal class Menus : Look
{
    private static readonly string[] _pages = ["pause-page", "work-page", "promotion-page"];

    public override (int width, int height) Size => (1920, 1080);

    protected virtual GamepadStyle Pad => GamepadStyle.Xbox360;

    protected override void Play()
    {
        Scenes.Load("first-floor");
        if (Scenes.FindFirst<Canvas>() is { } hints) hints.Enabled = false;
        var player = new ActionSet();
        player.Add("Join").Bind(GamepadControl.South);
        Text.Players.Clear();
        Text.Players.Add(player);
        Hands.Tap(Hands.Attach(Pad), GamepadControl.South);
        Run(0.1f);

        var canvas = new GameObject("Canvas").AddComponent<Canvas>();
        foreach (var page in _pages) Show(page, canvas);
    }

    private void Show(string name, Canvas canvas)
    {
        var page = EngineObject.Instantiate(Assets.Find<GameObject>(name)!, canvas.Transform);
        if (page.GetComponentInChildren<Button>() is { } button) button.Select();
        Run(0.5f);
        foreach (var language in Texts.Languages)
        {
            Texts.Language = language;
            Picture($"{name}, {language}");
        }
        EngineObject.DestroyImmediate(page);
    }
}

/// <summary>Shows the pages of <see cref="Menus"/> in a small window, for a player with another kind of pad.</summary>
internal sealed class SmallMenus : Menus
{
    public override (int width, int height) Size => (1280, 720);

    protected override GamepadStyle Pad => GamepadStyle.PlayStation4;
}
