namespace CornerOffice.Presentation;

/// <summary>Shows the run's cash, in thousands. It appears when the cash changes, counts to the new amount and fades away.</summary>
public sealed class CashEarnedController : SingletonBehaviour<CashEarnedController>
{
    private const float SecondsShown = 2;
    private const float FadeSeconds = 0.5f;

    /// <summary>Seconds between a hero's pick-up and the change of the number.</summary>
    private const float PickUpSeconds = 0.5f;

    private static readonly Vector2 _bounceFactors = new(0.6f, 1.4f);
    private static readonly Vector2 _bounceSpeeds = new(4, 8);

    public CanvasGroup cashGroup = null!;
    public WorldSpaceSpringReveal revealSpring = null!;
    public RectTransform cashRect = null!;
    public Text cashNumber = null!;

    /// <summary>The speed of the counter, in thousands per second.</summary>
    public float cashTickerSpeed = 45;

    public float cashTickerAcceleration = 10;

    /// <summary>Whether the cash is always shown, which is needed in a mode in which players spend it.</summary>
    [Authored] private bool _staysVisible;

    private int _currentCashNumber;
    private IEnumerator? _cashTickerRoutine;
    private IEnumerator? _waitBeforeFadeOutRoutine;

    /// <summary>The record of the main player, which holds the cash that all players earn.</summary>
    private static PlayerRunStats MainStats => PlayerManager.Main!.Stats.RunStats;

    protected override void OnBegin() => StartRoutine(ShowStartingCash());

    protected override void OnFrame()
    {
        // Nothing can appear while the HUD is hidden. When it comes back, the cash must be shown at once, because it may never change
        // again.
        if (_staysVisible && !revealSpring.IsVisible && HideUI.ShowingEverything) revealSpring.SetVisible(true);
    }

    public void SetCashNewNumber(int cashNumberToSet, bool forceShow)
    {
        if (!forceShow && cashNumberToSet == _currentCashNumber) return;
        if (revealSpring.IsVisible) revealSpring.bounceSpring.Bounce(_bounceFactors, _bounceSpeeds, _bounceFactors, _bounceSpeeds);
        else revealSpring.SetVisible(true);
        StopRoutine(_waitBeforeFadeOutRoutine);
        cashGroup.Alpha = 1;

        var ticker = RoutineUtils.TickTextNumberValue(cashNumber, _currentCashNumber, cashNumberToSet, cashTickerSpeed,
            cashTickerAcceleration, updateAction: shown => _currentCashNumber = shown, postAction: FadeOutSoon, suffix: "k");
        StartRoutine(RoutineUtils.Assign(this, ref _cashTickerRoutine, ticker));
        _currentCashNumber = cashNumberToSet;
    }

    /// <summary>Shows the main player's cash after it has changed.</summary>
    public void SetCashReceived() => SetCashNewNumber(MainStats.CashEarnedInRun, forceShow: false);

    /// <summary>Adds cash that a hero has picked up. It always goes to the main player.</summary>
    public void SetCashPickedUp(int amount, CharacterMovement characterPickedUp)
    {
        MainStats.AddCashEarned(amount);
        EffectsController.MakeUIDollarBills(characterPickedUp.Position, randomVelocity: 0.3f, count: 1, sizeM: 1);
        StartRoutine(ShowPickUp(amount));
    }

    public void AddRandomCash()
    {
        var amount = Random.Range(30, 300);
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.AddCashEarned(amount);
        SetCashReceived();
    }

    public void CreateDebugCashOnPlayer()
    {
        if (PlayerManager.Main is { VontelHero: { } hero }) SetCashPickedUp(5, hero.Movement);
    }

    private IEnumerator ShowStartingCash()
    {
        revealSpring.SetVisible(false, forceVisibility: true, quiet: true);
        while (PlayerManager.PlayerCount == 0) yield return null;
        _currentCashNumber = MainStats.CashEarnedInRun;
        SetCashNewNumber(_currentCashNumber, forceShow: true);
    }

    private IEnumerator ShowPickUp(int amount)
    {
        revealSpring.SetVisible(true);
        cashGroup.Alpha = 1;
        yield return Wait.Seconds(PickUpSeconds);
        // If the amount is 0, the number doesn't change, but the counter must still fade away.
        SetCashNewNumber(MainStats.CashEarnedInRun, forceShow: amount == 0);
    }

    private void FadeOutSoon()
    {
        if (!_staysVisible) StartRoutine(RoutineUtils.Assign(this, ref _waitBeforeFadeOutRoutine, FadeOut()));
    }

    private IEnumerator FadeOut()
    {
        yield return Wait.Seconds(SecondsShown);
        for (var fade = MiscUtils.Fade(cashGroup, 0, FadeSeconds); fade.MoveNext();) yield return fade.Current;
        revealSpring.SetVisible(false);
    }
}
