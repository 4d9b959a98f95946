namespace CornerOffice.Port;

/// <summary>
/// Asks for the enabled advertisements whenever its object is shown, and for the home page's advertisement when it is hidden.
/// </summary>
public sealed class JumpSceneOpenAD : Behaviour
{
    public const string GameUIPlacement = nameof(OpenGameUI);

    /// <summary>Whether the next advertisement is skipped.</summary>
    public bool isOpen;

    // Which advertisements are enabled.
    public bool scene;
    public bool paus;
    public bool homePage;
    public bool gameUI;
    public bool set;
    public bool playerDeath;
    public bool quit;
    public bool chapter;
    public bool win;
    public bool lose;
    public bool difficultySelect;

    /// <summary>
    /// How many of the game screen's advertisements have been skipped. They are skipped while <see cref="isOpen"/> is true.
    /// </summary>
    public int index;

    /// <summary>Once <see cref="index"/> is greater than this number, the game screen's advertisements are no longer skipped.</summary>
    public int indexMax;

    protected override void OnEnable()
    {
        if (scene) Request(nameof(OpenPlayScene));
        if (paus) Request(nameof(OpenPaus));
        if (gameUI && isOpen) isOpen = ++index <= indexMax;
        else if (gameUI) Request(GameUIPlacement);
        if (playerDeath) Request(nameof(PlayerDeath));
        if (set) Request(nameof(OpenSet));
        if (quit) Request(nameof(OpenQuit));
        if (chapter) Request(nameof(OpenChapter));
        if (win) Request(nameof(OpenWin));
        if (lose) Request(nameof(OpenLose));
        if (difficultySelect) Request(nameof(OpenDifficultySelect));
    }

    protected override void OnDisable()
    {
        if (homePage) Request(nameof(HomePage));
    }

    public void OpenADUI() => OpenAD.Instance.Quenzo(GameUIPlacement, openBanner: false);

    // The phone may call these methods by name after an advertisement. They have nothing to do.
    public void OpenPlayScene() { }
    public void PlayerDeath() { }
    public void OpenPaus() { }
    public void HomePage() { }
    public void OpenGameUI() { }
    public void OpenSet() { }
    public void OpenQuit() { }
    public void OpenChapter() { }
    public void OpenWin() { }
    public void OpenLose() { }
    public void OpenDifficultySelect() { }

    private void Request(string placement)
    {
        if (isOpen) isOpen = false;
        else OpenAD.Instance.Quenzo(placement, openBanner: false);
    }
}
