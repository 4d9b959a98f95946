namespace CornerOffice.Abilities;

/// <summary>
/// The experience bar, and the promotion doors. The bar glows while experience counts double, and flashes when experience is wasted. The
/// rules are in <see cref="RunProgress"/>.
/// </summary>
public sealed partial class ExperienceUI : SingletonBehaviour<ExperienceUI>
{
    private const float FillSeconds = 0.5f;
    private const float FlashSeconds = 0.15f;
    private const float CarePackageHeight = 20;

    private static readonly Color _wastedFillColor = new(1, 0.4f, 0.2f);
    private static readonly Color _doubledBackColor = new(0.3f, 0.1f, 0.04f);
    private static readonly Color _doubledFillColor = new(1, 0.8f, 0.3f);

    /// <summary>The filled part of the bar, which is scaled from its left end.</summary>
    public Transform xpBar = null!;

    public Image xpBarBack = null!;
    public Image xpBarFill = null!;
    public Material? glowMaterial;
    public Material? glowBrightMaterial;

    /// <summary>Seconds for which the bar still flashes because experience was wasted.</summary>
    [NotAuthored] public float flashBadUntilTime;

    [Authored] private ScaleSpringBounce _bounce = null!;

    /// <summary>
    /// All visible parts of the bar. In modes with promotion doors, they are hidden on floors where no door can open, since the bar would
    /// promise a promotion that never comes.
    /// </summary>
    [Authored] private GameObject[] _parts = [];

    [Authored, Template] private BonusPresent _promotionCarePackage = null!;

    private Color _originalXPBarBackColor;
    private Color _originalXPBarFillColor;
    private Tween? _filling;

    /// <summary>
    /// Whether experience was gained in this frame. The bar bounces only once in a frame, because several bounces would add up, and only
    /// while it is visible.
    /// </summary>
    private bool _hasGained;

    public int RunXp => RunProgress.Experience;
    public int RunMaxXp => RunProgress.PromotionCost;
    public bool HasDoubleXPModifier => Run.IsDoubled;

    // Nothing in the game uses these.
    public int numberOfDoubleXPDeaths => Run.DoubledGains;
    public float doubleXPUntilTime => Run.DoubledUntil;
    public float LastPromotionTime => Run.LastPromotionTime;
    public bool WasLastPromotionFromExperience => Run.CameThroughDoor;

    private static RunProgress Run => RunProgress.Current;

    protected override void OnBegin()
    {
        _originalXPBarBackColor = xpBarBack.Color;
        _originalXPBarFillColor = xpBarFill.Color;
        RegisterWhatStands();
        RunProgress.RaiseCostForCareer();
        Run.ExperienceChanged += ShowGain;
        Run.DoorEarned += ConsiderRevealingDoor;
        Run.PromotionEnded += AnimateFill;
        if (!CustomGameManager.PromotesByFloor) return;
        foreach (var image in GetComponentsInChildren<Image>()) image.Enabled = false;
    }

    protected override void OnFrame()
    {
        if (_opensDoorOnArrival) ConsiderRevealingDoor();
        var isShown = IsBarShown;
        foreach (var part in _parts) part.SetActive(isShown);
        if (_hasGained && isShown) _bounce.Bounce(1.01f, -0.3f, 0.7f, 85);
        _hasGained = false;
        if (flashBadUntilTime > 0)
        {
            flashBadUntilTime -= Time.Delta;
            return;
        }
        var isDoubled = HasDoubleXPModifier;
        xpBarBack.Color = isDoubled ? _doubledBackColor : _originalXPBarBackColor;
        xpBarBack.Material = isDoubled ? glowMaterial : null;
        xpBarFill.Color = isDoubled ? _doubledFillColor : _originalXPBarFillColor;
        xpBarFill.Material = isDoubled ? glowBrightMaterial : null;
    }

    public void AddExperience(int points) => Run.AddExperience(points);
    public void ReceivePromotion(bool reduceXP) => Run.Promote(takesExperience: reduceXP);
    public void DoubleExperienceFor(int numberOfDeaths) => Run.DoubledGains += numberOfDeaths;

    /// <summary>Ends the promotion. Nothing in the game uses it, since the menu checks by itself whether all players have picked.</summary>
    public IEnumerator UnPauseUpgrade() => Run.EndPromotion();

    public void DoubleXPUntil(float time)
    {
        flashBadUntilTime = 0;
        Run.DoubledUntil = MathF.Max(Run.DoubledUntil, time);
        Log.Info($"Get double experience until {time} from {Time.Now}");
    }

    /// <summary>
    /// Drops a present with a promotion from the sky, empties the bar, and raises the cost of the next promotion. Nothing in the game
    /// uses it.
    /// </summary>
    public void DropCarePackage()
    {
        Instantiate(_promotionCarePackage, new(Random.Range(-1, 1), CarePackageHeight, Random.Range(-1, 1)), Transform.Rotation);
        RunProgress.RaiseCost();
        AnimateFill();
    }

    private void ShowGain(bool isWasted)
    {
        if (isWasted)
        {
            xpBarFill.Color = _wastedFillColor;
            flashBadUntilTime = FlashSeconds;
        }
        AnimateFill();
        _hasGained = true;
    }

    private void AnimateFill()
    {
        var share = Mathf.Clamp01((float)RunXp / Math.Max(1, RunMaxXp));
        _filling?.Stop();
        _filling = Tween.Scale(xpBar, new(share, 1, 1), FillSeconds).InRealTime();
    }
}
