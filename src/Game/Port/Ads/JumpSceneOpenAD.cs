namespace CornerOffice.Port;

/// <summary>Asks for the placements that are switched on whenever its object is shown, and for the home page's when it is hidden.</summary>
public sealed class JumpSceneOpenAD : Behaviour
{
    public const string GameUIPlacement = nameof(OpenGameUI);

    /// <summary>Skips the next placement.</summary>
    public bool isOpen;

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

    // The game screen's placement is skipped until the index has passed its maximum.
    public int index;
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

    // The phone may report a placement back by its name. Nothing follows from it.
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
