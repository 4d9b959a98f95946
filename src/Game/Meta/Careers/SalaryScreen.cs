namespace CornerOffice.Meta;

/// <summary>The offer before a run. The players choose their salary, which is the difficulty, and go on to the careers.</summary>
public sealed class SalaryScreen : Behaviour
{
    // The heights of the holder, which contains the offer and the careers. It waits below the screen, rises to show the offer, and rises
    // again to show the careers.
    private const float WaitingY = -2000;
    private const float OfferY = -1000;
    private const float CareersY = 0;

    private const float EntrySpeed = 3400;
    private const float ExitSpeed = 3000;
    private const float ShakeStrength = 1.8f;

    public HeroModel p1VontelModel = null!;
    public HeroModel? p2VontelModel;
    public HeroModel? p3VontelModel;
    public HeroModel? p4VontelModel;

    [Authored] private GameObject _architypeScreen = null!;
    [Authored] private RectTransform _welcomeScreenHolder = null!;
    [Authored] private SalaryCard _startCard = null!;
    [Authored] private Selectable[] _salaryCards = [];
    [Authored] private EffectSoundBank? _appearSound;
    [Authored] private Text _letter = null!;

    /// <summary>The text of the letter until a second salary has been earned.</summary>
    [Authored] private LocalisedString _withoutChoice = new();

    private bool _moving = true;

    /// <summary>Whether a salary has been accepted.</summary>
    public bool IsDecided { get; private set; }

    private bool HasExited => _architypeScreen.ActiveSelf;

    protected override void OnCreate()
    {
        _architypeScreen.SetActive(false);
        MoveHolderTo(WaitingY);
        if (GameSaveDataController.GetLevelData(LevelManager.Level) is not { MinimumWage: > 0 }) _letter.Value = _withoutChoice.Localise();
    }

    protected override void OnBegin()
    {
        EndJobHunt();
        StartRoutine(Open());
    }

    protected override void OnFrame()
    {
        if (!_moving) return;
        if (HasExited) Slide(CareersY, ExitSpeed, shakeSeconds: 0.7f);
        else Slide(OfferY, EntrySpeed, shakeSeconds: 0.4f);
    }

    public void Exit()
    {
        if (!IsDecided) StartRoutine(Leave());
        IsDecided = true;
    }

    /// <summary>Marks the job hunt as done. The players have been hired, so the mode must not begin with it again.</summary>
    private static void EndJobHunt()
    {
        GameSaveDataController.GetLevelData(LevelManager.Level)?.SetLevelHasBeenVisited();
        GameSaveDataController.TrySave();
    }

    private IEnumerator Open()
    {
        ScreenTransitionOverlay.Instance.TryRandomTransitionFromBlack(0, null);
        foreach (var (index, model) in new[] { p1VontelModel, p2VontelModel, p3VontelModel, p4VontelModel }.Index())
            if (model != null) model.AssignPlayer(PlayerManager.AllPlayers.ElementAtOrDefault(index));
        _startCard.ScaleIncrease();
        while (PlayerManager.PlayerCount == 0) yield return null;
        PlayerUIController.AllPlayersFocus(_startCard.RequireComponent<Selectable>());
        _appearSound.Play(Transform.Position);
    }

    private IEnumerator Leave()
    {
        yield return Wait.RealSeconds(0.1f);
        _moving = true;
        foreach (var card in _salaryCards) card.Interactable = false;
        PlayerUIController.DeleteAllPlayerCursors(this);
        _architypeScreen.SetActive(true);
    }

    private void Slide(float toY, float speed, float shakeSeconds)
    {
        var y = Mathf.MoveTowards(_welcomeScreenHolder.AnchoredPosition.Y, toY, speed * Time.Delta);
        MoveHolderTo(y);
        _moving = y < toY;
        if (_moving) return;
        UIShake.TryShakeY(shakeSeconds, ShakeStrength);
        // After the exit, the offer is just above the screen. It must be hidden, because the shake would bring its lower edge back into
        // view.
        if (HasExited) GameObject.SetActive(false);
    }

    private void MoveHolderTo(float y) => _welcomeScreenHolder.AnchoredPosition = new(_welcomeScreenHolder.AnchoredPosition.X, y);
}
