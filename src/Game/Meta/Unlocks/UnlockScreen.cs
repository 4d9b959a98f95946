namespace CornerOffice.Meta;

/// <summary>Shows newly unlocked archetypes over everything else, with a page for each. It uses real time.</summary>
public sealed class UnlockScreen : SingletonBehaviour<UnlockScreen>
{
    private const float SecondsBeforeFirstPage = 0.2f;
    private const float SecondsBeforePrompt = 1;

    public CanvasGroup thisGroup = null!;

    /// <summary>The row of pages.</summary>
    public RectTransform thisRect = null!;

    /// <summary>The visible area, which is as wide as one page.</summary>
    public RectTransform viewPortRect = null!;

    [Template] public UnlockArchitypeUI archetypeUnlockPrefab = null!;
    public WorldSpaceSpringReveal continuePrompt = null!;
    public Spring2 scrollSpring = new();

    [Authored] private PaperConfetti _confetti = null!;

    private readonly List<UnlockArchitypeUI> _currentUnlocks = [];
    private int _numberOfContinuePresses;
    private Action? _postCompletionAction;
    private IEnumerator? _fadeRoutine;
    private bool _canContinue;

    /// <summary>Whether the screen is open, from <see cref="Setup"/> until it has faded out.</summary>
    public bool IsActive { get; private set; }

    private float PageWidth => viewPortRect.Width;

    protected override void OnCreate()
    {
        base.OnCreate();
        thisGroup.SetShown(false);
    }

    protected override void OnFrame()
    {
        if (!IsActive) return;
        thisRect.AnchoredPosition = scrollSpring.Update();
        if (Page.IsOnTop(this) && PlayerInput.AnyPlayerPressesSubmit(gamePadOnly: false, keyboardOnly: false)) OnContinuePressed();
    }

    /// <summary>
    /// Remembers a career that was just unlocked until its page has been shown, even if the game is closed before that. The page comes at
    /// the end of a run in the career's mode, or with the mode's next choice of careers.
    /// </summary>
    public static void PresentLater(OfficeArchitype archetype) => PlayerPrefs.SetBool(KeyOf(archetype), true);

    /// <summary>Returns the mode's unlocked careers whose page hasn't been shown yet.</summary>
    public static List<OfficeArchitype> FindUnpresented(LevelInfo mode) =>
        mode.archetypes.FindAll(static archetype => PlayerPrefs.HasKey(KeyOf(archetype)));

    /// <summary>Adds pages, and an action that runs when the screen has closed. More can be added while it is open.</summary>
    public void Setup(IEnumerable<OfficeArchitype> archetypesToUnlock, Action? postCompletionAction = null)
    {
        var firstNewPage = _currentUnlocks.Count;
        foreach (var archetype in archetypesToUnlock) AddPage(archetype);
        _postCompletionAction += postCompletionAction;
        if (IsActive && _numberOfContinuePresses < firstNewPage) return;

        // A screen that is already fading out after its last page opens again for the new ones.
        IsActive = true;
        Page.Open(this);
        SetCanContinue(false);
        TurnTo(firstNewPage - 1);
        thisRect.AnchoredPosition = scrollSpring.CurrentValue = scrollSpring.Target;
        Play(Open());
    }

    /// <summary>Shows the archetypes until the last page has been turned. If there are none, nothing is shown.</summary>
    public IEnumerator Present(List<OfficeArchitype> archetypes)
    {
        if (archetypes.Count == 0) yield break;
        Setup(archetypes);
        while (IsActive) yield return null;
    }

    public void OnContinuePressed()
    {
        if (_canContinue) ShowNextPage();
    }

    public void Hide()
    {
        SetCanContinue(false);
        PlayerUIController.DeleteAllPlayerCursors(this);
        Play(MiscUtils.Fade(thisGroup, 0, postFadeAction: Close));
    }

    public void ResetSpring() => TurnTo(0);

    private static string KeyOf(OfficeArchitype archetype) => $"UnpresentedCareer_{archetype.Name}";

    private void AddPage(OfficeArchitype archetype)
    {
        var card = Instantiate(archetypeUnlockPrefab, thisRect);
        card.archetype = archetype;
        card.RectTransform.AnchoredPosition = new(_currentUnlocks.Count * PageWidth, 0);
        _currentUnlocks.Add(card);
    }

    private IEnumerator Open()
    {
        thisGroup.SetUsable(true);
        yield return MiscUtils.Fade(thisGroup, 1);
        yield return Wait.RealSeconds(SecondsBeforeFirstPage);
        ShowNextPage();
    }

    private void ShowNextPage()
    {
        SetCanContinue(false);
        TurnTo(_numberOfContinuePresses + 1);
        if (_numberOfContinuePresses >= _currentUnlocks.Count)
        {
            Hide();
            return;
        }
        PlayerPrefs.DeleteKey(KeyOf(_currentUnlocks[_numberOfContinuePresses].archetype));
        _confetti.Play();
        Play(RoutineUtils.PerformActionAfterDelay(SecondsBeforePrompt, () => SetCanContinue(true)));
    }

    private void Close()
    {
        thisGroup.SetUsable(false);
        foreach (var card in _currentUnlocks) Destroy(card.GameObject);
        _currentUnlocks.Clear();
        IsActive = false;
        Page.Close(this);
        ResetSpring();
        var action = _postCompletionAction;
        _postCompletionAction = null;
        action?.Invoke();
    }

    private void TurnTo(int page)
    {
        _numberOfContinuePresses = page;
        scrollSpring.Target = new(-page * PageWidth, 0);
    }

    private void SetCanContinue(bool canContinue)
    {
        _canContinue = canContinue;
        continuePrompt.SetVisible(canContinue);
    }

    private void Play(IEnumerator routine) => StartRoutine(RoutineUtils.Assign(this, ref _fadeRoutine, routine));
}
