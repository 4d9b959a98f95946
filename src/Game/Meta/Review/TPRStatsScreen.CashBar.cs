namespace CornerOffice.Meta;

/// <content>The bar to which the cash flies. It starts at the value that the save had before the run was booked.</content>
public sealed partial class TPRStatsScreen
{
    private const float SecondsBetweenTicks = 0.14f;

    /// <summary>The fill of the bar. Its y scale goes from 0 to 1.</summary>
    public Transform cashBarTransform = null!;

    /// <summary>A second fill, which shows the value that the first one is rising to.</summary>
    public Transform cashBarTargetTransform = null!;

    public RectTransform cashBarTipTransform = null!;

    /// <summary>An object in the scene that is kept behind the tip of the bar. The cash flies to it.</summary>
    public Transform cashBarTargetWorldTransform = null!;

    public Transform cashBarParticleWorldParent = null!;
    [Template] public CashStream worldCashParticle = null!;
    public ScaleSpringBounce cashBarBounceSpring = null!;
    public ScaleSpringBounce cashThisRunScaleBounce = null!;
    public ScaleSpringBounce expansionPointsBounce = null!;
    public Text cashEarnedThisRunText = null!;
    public Text expansionPointsValue = null!;
    public EffectSoundBank? earnExpansionSound;
    public EffectSoundBank? cashIncreaseSound;
    public EffectSoundBank? cashParticleSpawnSound;

    [Authored] private PaperConfetti _pointsConfetti = null!;
    [Authored] private Text _cashToNextPointText = null!;

    /// <summary>The text that says how much cash is missing for the next expansion points. {0} stands for the cash.</summary>
    [Authored] private LocalisedString _cashToNextPoint = new();

    /// <summary>
    /// The text that says where the cash of the run came from. Without it, the sum would surprise players: during the run, only the cash
    /// that was picked up was shown.
    /// </summary>
    [Authored] private Text _cashSourcesText = null!;

    /// <summary>
    /// The usual text of <see cref="_cashSourcesText"/>. {0} stands for the pay for floors, and {1} for the cash that was picked up.
    /// </summary>
    [Authored] private LocalisedString _cashSources = new();

    /// <summary>
    /// The text of <see cref="_cashSourcesText"/> if runs were given up or cut off since the last review. {0} stands for their cash.
    /// </summary>
    [Authored] private LocalisedString _cashOfEarlierRuns = new();

    private readonly Queue<CashAddToBarEvent> _barEvents = [];
    private readonly List<(CashStream Stream, Routine Counting)> _worldCashParticles = [];
    private readonly List<WorldSpaceCashEarned> _cashLabels = [];
    private IEnumerator? _barScalingRoutine;
    private MetaCurrencyLevel _currentVisualisedLevel = null!;
    private int _cashTotalAtStart;
    private int _cashTotalReadyToAnimate;
    private int _cashTotalAnimatedSoFar;
    private int _expansionPointsAtStartOfAnim;
    private int _expansionPointsTotalEarnedSoFar;
    private float _nextTickTime;

    private void ResetCashBar(MainGameData save)
    {
        _cashTotalAtStart = _cashTotalAnimatedSoFar = _cashTotalReadyToAnimate = save.OwnedMetaCurrency;
        _currentVisualisedLevel = GameSettings.MetaCurrencySettings.GetLevelForCashAmount(save.OwnedMetaCurrency);
        _expansionPointsAtStartOfAnim = save.OwnedExpansionPoints;
        expansionPointsValue.Value = $"{save.OwnedExpansionPoints}";
        ShowCash();
    }

    private void FollowBarTip()
    {
        var camera = CameraManager.Instance.MainCamera;
        var tip = cashBarTipTransform.Position;
        cashBarTargetWorldTransform.Position = camera.ScreenToWorldPoint(new(tip.X, tip.Y, -camera.Transform.Position.Z));
    }

    private void PlayCashFX(int amount, WorldSpaceCashEarned label)
    {
        _cashTotalReadyToAnimate += amount;
        ShowCash();
        BounceCash();
        var stream = Instantiate(worldCashParticle, label.text.Transform.Position, Quaternion.Identity, cashBarParticleWorldParent);
        stream.Target = cashBarTargetWorldTransform;
        _worldCashParticles.Add((stream, StartRoutine(CountLabelDown(amount, label, stream))));
        StartRoutine(CashSoundRoutine(stream));
    }

    private IEnumerator CountLabelDown(int amount, WorldSpaceCashEarned label, CashStream stream)
    {
        const float startSpeed = 100, acceleration = 180;
        var left = (float)amount;
        var speed = startSpeed;
        for (var shown = amount; shown > 0; speed += acceleration * Time.RealDelta)
        {
            left = MathF.Max(0, left - speed * Time.RealDelta);
            var counted = shown - Mathf.RoundToInt(left);
            shown -= counted;
            if (counted > 0) AddMoneyToCashBar(counted);
            if (label != null) label.text.Text = $"${shown}k";
            yield return null;
        }
        stream.IsEmitting = false;
        if (label != null) label.springReveal.SetVisible(false);
    }

    private void AddMoneyToCashBar(int amount) => _barEvents.Enqueue(new(Time.Now, amount));

    private IEnumerator CashSoundRoutine(CashStream stream)
    {
        const float secondsBetweenSounds = 0.04f, longestSeconds = 4, pitchStep = 0.02f;
        for (var sounds = 0; sounds < longestSeconds / secondsBetweenSounds && stream != null && stream.IsEmitting; sounds++)
        {
            cashParticleSpawnSound.Play()?.SetPitchMultiplier(MathF.Min(1 + sounds * pitchStep, 2));
            yield return Wait.Seconds(secondsBetweenSounds);
        }
    }

    private void StopCashStreams()
    {
        StopRoutine(_barScalingRoutine);
        _barEvents.Clear();
        foreach (var (stream, counting) in _worldCashParticles)
        {
            counting.Stop();
            if (stream != null) Destroy(stream.GameObject);
        }
        foreach (var label in _cashLabels)
            if (label != null) label.springReveal.SetVisible(false);
    }

    /// <summary>Fills the bar. Each amount is added once its banknotes have flown to the bar.</summary>
    private IEnumerator ScaleCashBarToTarget()
    {
        while (true)
        {
            var arrived = 0;
            while (_barEvents.TryPeek(out var next) && Time.Now - next.timeAdded > CashStream.FlightSeconds)
                arrived += _barEvents.Dequeue().amountToAdd;
            if (arrived > 0) AddToCashBar(arrived);
            yield return null;
        }
    }

    private IEnumerator FillCashBarFast()
    {
        const float startSpeed = 800, acceleration = 900;
        _cashTotalReadyToAnimate = GameSaveDataController.Current!.OwnedMetaCurrency;
        for (var speed = startSpeed; _cashTotalAnimatedSoFar < _cashTotalReadyToAnimate; speed += acceleration * Time.Delta)
        {
            AddToCashBar(Math.Min(Mathf.CeilToInt(speed * Time.Delta), _cashTotalReadyToAnimate - _cashTotalAnimatedSoFar));
            yield return null;
        }
        BounceCash();
    }

    private void AddToCashBar(int amount)
    {
        _cashTotalAnimatedSoFar += amount;
        AnimateCashBarBasedOnValues();
        if (Time.Now < _nextTickTime) return;
        var pitch = 1 + 0.5f * cashBarTransform.LocalScale.Y;
        cashIncreaseSound.Play()?.SetPitchMultiplier(pitch);
        _nextTickTime = Time.Now + SecondsBetweenTicks / pitch;
    }

    /// <summary>
    /// Shows the cash that has reached the bar, and adds the expansion points of each <see cref="MetaCurrencyLevel"/> that it reaches. The
    /// save uses the same levels, so the points shown are the points saved.
    /// </summary>
    private void AnimateCashBarBasedOnValues()
    {
        var settings = GameSettings.MetaCurrencySettings;
        var reached = settings.GetLevelForCashAmount(_cashTotalAnimatedSoFar).level;
        while (_currentVisualisedLevel.level < reached)
        {
            _currentVisualisedLevel = settings.GetLevelForLevelNumber(_currentVisualisedLevel.level + 1);
            AddExpansionPointsEarned(_currentVisualisedLevel.expansionPointsEarned);
        }
        ShowCash();
    }

    private void ShowCash()
    {
        cashBarTransform.SetScaleY(_currentVisualisedLevel.GetProgress(_cashTotalAnimatedSoFar));
        cashBarTargetTransform.SetScaleY(_currentVisualisedLevel.GetProgress(_cashTotalReadyToAnimate));
        var missing = _currentVisualisedLevel.cashMaxValue - _cashTotalAnimatedSoFar;
        _cashToNextPointText.Value = string.Format(_cashToNextPoint.Localise(), missing);
        cashEarnedThisRunText.Value = $"+${_cashTotalAnimatedSoFar - _cashTotalAtStart}k";
    }

    private void ShowCashSources()
    {
        if (RunBooking.TakeUnreviewedCash() is > 0 and var earlierCash)
            _cashSourcesText.Value = string.Format(_cashOfEarlierRuns.Localise(), earlierCash);
        else if (ShownRun.CashEarnedInRun > 0)
            _cashSourcesText.Value = string.Format(_cashSources.Localise(), ShownRun.GetAllFloorCashEarned(), ShownRun.CashEarnedInRun);
    }

    private void AddExpansionPointsEarned(int points)
    {
        _expansionPointsTotalEarnedSoFar += points;
        expansionPointsValue.Value = $"{_expansionPointsAtStartOfAnim + _expansionPointsTotalEarnedSoFar}";
        expansionPointsBounce.Bounce(xM: 1.3f, xSpeed: 10, yM: 1.5f, ySpeed: 9);
        earnExpansionSound.Play()?.SetPitchMultiplier(1 + 0.33f * _expansionPointsTotalEarnedSoFar);
        _pointsConfetti.Play();
    }

    private void BounceCash()
    {
        foreach (var bounce in (ReadOnlySpan<ScaleSpringBounce>)[cashBarBounceSpring, cashThisRunScaleBounce])
            bounce.Bounce(xMinMax: new(0.6f, 1.4f), xSpeedMinMax: new(3, 8), yMinMax: new(0.95f, 1.05f), ySpeedMinMax: new(0.5f, 1));
    }
}
