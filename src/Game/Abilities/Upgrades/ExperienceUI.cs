namespace CornerOffice.Abilities;

/// <summary>
/// The experience bar, and its doors. It glows while experience counts double, and flashes when a gain is wasted. The rules are
/// those of <see cref="RunProgress"/>, which the game reaches through the bar where there is one.
/// </summary>
public sealed partial class ExperienceUI : SingletonBehaviour<ExperienceUI>
{
    private const float FillSeconds = 0.5f;
    private const float FlashSeconds = 0.15f;
    private const float CarePackageHeight = 20;

    private static readonly Color _wastedFillColor = new(1, 0.4f, 0.2f);
    private static readonly Color _doubledBackColor = new(0.3f, 0.1f, 0.04f);
    private static readonly Color _doubledFillColor = new(1, 0.8f, 0.3f);

    /// <summary>The fill, which is scaled from its left end.</summary>
    public Transform xpBar = null!;

    public Image xpBarBack = null!;
    public Image xpBarFill = null!;
    public Material? glowMaterial;
    public Material? glowBrightMaterial;

    /// <summary>Seconds left of the flash.</summary>
    [NotAuthored] public float flashBadUntilTime;

    [Authored] private ScaleSpringBounce _bounce = null!;

    /// <summary>All that is seen of it. Where no door can open, it would promise a promotion that never comes.</summary>
    [Authored] private GameObject[] _parts = [];

    [Authored, Template] private BonusPresent _promotionCarePackage = null!;

    private Color _originalXPBarBackColor;
    private Color _originalXPBarFillColor;
    private Tween? _filling;

    /// <summary>
    /// The bar bounces once, however many fall in one frame, and only while it is seen: its springs would add up all kicks.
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
        (_originalXPBarBackColor, _originalXPBarFillColor) = (xpBarBack.Color, xpBarFill.Color);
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
        var promises = CanPromise;
        foreach (var part in _parts) part.SetActive(promises);
        if (_hasGained && promises) _bounce.Bounce(1.01f, -0.3f, 0.7f, 85);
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

    /// <summary>Nothing in the game uses it: the menu sees for itself when everybody has picked.</summary>
    public IEnumerator UnPauseUpgrade() => Run.EndPromotion();

    public void DoubleXPUntil(float time)
    {
        flashBadUntilTime = 0;
        Run.DoubledUntil = MathF.Max(Run.DoubledUntil, time);
        Log.Info($"Get double experience until {time} from {Time.Now}");
    }

    /// <summary>Lets a promotion fall from the sky, and makes the next one dearer.</summary>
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
