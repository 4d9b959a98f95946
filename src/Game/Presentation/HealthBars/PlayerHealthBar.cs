/*
 * Turns the health of one player's hero into a coloured fill, a white bar that lags behind it, and
 * two numbers. SetupForPlayer binds the bar to a player and resets it when the player changes.
 * UpdateHealthBar stores the target fraction in _healthM and picks the look for a loss, a gain, no
 * change or overtime. OnFrame then moves both bars towards that target and calls EndFlash once
 * _flashTime has run out.
 */
using System.Globalization;

namespace CornerOffice.Presentation;

/// <summary>A player's health bar on the HUD. Health that was just lost stays white for a second. The bar moves in real time.</summary>
public sealed class PlayerHealthBar : UIComponent
{
    private const float FillSpeed = 0.5f;
    private const float LagSpeed = 0.3f;
    private const float LagSeconds = 1;
    private const float FlashSeconds = 0.15f;

    /// <summary>The fraction below which the bar flashes red after a loss.</summary>
    private const float Critical = 0.5f;

    /// <summary>
    /// The maximum health below which the number has a decimal. Four players may have only 2 points each, and a rounded number would not
    /// match the bar.
    /// </summary>
    private const float FewHealth = 5;

    private static readonly Color _criticalBackground = new(0.4f, 0.23f, 0.23f);
    private static readonly Color _overtimeColor = new(0.65f, 0.23f, 0.23f);

    public CanvasGroup fadeGroup = null!;

    [Authored] private Transform _healthBar = null!;
    [Authored] private Image _healthBarFill = null!;
    [Authored] private Transform _healthBarWhite = null!;
    [Authored] private Image _healthBarBackground = null!;
    [Authored] private Image _healthBarOutline = null!;
    [Authored] private Text _healthText = null!;
    [Authored] private Text _maxHealthText = null!;
    [Authored] private GameObject _numberDivider = null!;
    [Authored] private Text _overtimeText = null!;
    [Authored] private ScaleSpringBounce _bounce = null!;
    [Authored] private ScaleSpringBounce _bounceText1 = null!;
    [Authored] private ScaleSpringBounce _bounceText2 = null!;
    [Authored] private ScaleSpringBounce _bounceTextOvertime = null!;

    /// <summary>The square behind the player's icon. It takes the player's colour.</summary>
    [Authored] private Image _photo = null!;

    /// <summary>The note that covers the bar of a player who is down.</summary>
    [Authored] private GameObject _wayBack = null!;
    [Authored] private Text _wayBackText = null!;

    private VontelColorConfig _colors = new();
    private Color _backgroundColor;
    /// <summary>
    /// Seconds until EndFlash restores the normal look. At 0 or less nothing is pending, and the
    /// current colours stay.
    /// </summary>
    private float _flashTime;
    /// <summary>
    /// The fraction that the bars move towards, not the one they show. Comparing it with its
    /// previous value tells a loss from a gain.
    /// </summary>
    private float _healthM = 1;
    private float _fillLagTime;
    private bool _isShowingOverTime;
    /// <summary>
    /// The numbers now in the texts, or null if the texts must be written again.
    /// </summary>
    private (float health, float max)? _shownNumbers;

    public Player? AssociatedPlayer { get => field.OrNull(); private set; }

    protected override void OnFrame()
    {
        _healthBar.MoveFractionTowards(_healthM, FillSpeed * Time.RealDelta);
        if (_fillLagTime <= LagSeconds) _fillLagTime += Time.RealDelta;
        // The white bar waits until a second has passed since the latest loss, but not when the
        // health is 0. After a drop from 1 to 0.7, the fill arrives in 0.6 seconds, while the
        // white bar waits 1 second and then moves for another.
        if (_healthM <= 0 || _fillLagTime > LagSeconds) _healthBarWhite.MoveFractionTowards(_healthM, LagSpeed * Time.RealDelta);

        if (_flashTime <= 0) return;
        _flashTime -= Time.RealDelta;
        if (_flashTime <= 0) EndFlash();
    }

    public void SetupForPlayer(Player? player)
    {
        // This compares with the previous player, so it must come before the assignment. Setting
        // up the same player again keeps the bars where they are.
        if (player != AssociatedPlayer && player != null) Reset(player);
        AssociatedPlayer = player;
        if (player is { VontelHero: { } hero }) UpdateHealthBar(hero.Unit);
    }

    public void UpdateHealthBar(Unit unit)
    {
        var health = unit.Health;
        var before = _healthM;
        // Without a positive maximum the last fraction stays, and the update counts as no change.
        if (health.MaxHealth > 0) _healthM = health.NormalizedHealth;
        if (_healthM < before) _fillLagTime = 0;

        // Overtime returns early, so that neither the numbers nor the loss and gain colours
        // replace its look.
        if (health.IsInOverTime)
        {
            ShowOvertime();
            return;
        }
        if (_isShowingOverTime) LeaveOvertime();
        ShowNumbers(health);
        if (_healthM < before) ShowLoss();
        else if (_healthM > before) ShowGain();
        else SetColors(_colors.playerUIColor, _backgroundColor);
    }

    public void RestoreFullHealth()
    {
        if (AssociatedPlayer is not { VontelHero: { } hero }) return;
        hero.Unit.Health.SetCurrentHealth(hero.Unit.Health.MaxHealth);
        UpdateHealthBar(hero.Unit);
        _bounce.Bounce(xM: 1.1f, xSpeed: -0.5f, yM: 0.7f, ySpeed: 45);
        // This comes after UpdateHealthBar, which sets the fill colour itself. The longer flash
        // time also replaces the one set there.
        _healthBarFill.Color = _colors.playerUIColor * 1.5f;
        _flashTime = 2 * FlashSeconds;
    }

    /// <summary>Covers the bar of a fallen player with a note that tells how to come back. Null if that isn't possible.</summary>
    public void ShowWayBack(string? wayBack)
    {
        var isShown = wayBack is not null && AssociatedPlayer is { HasSpawnedOnce: true, HasLivingHero: false, IsRespawning: false };
        if (isShown != _wayBack.ActiveSelf) _wayBack.SetActive(isShown);
        if (isShown) _wayBackText.Value = wayBack!;
    }

    public void SetFaded(bool shouldFade) => fadeGroup.Alpha = shouldFade ? 0.3f : 1;

    /// <summary>Prepares the bar for a player. When an earlier player in the list leaves, the bar gets another player.</summary>
    private void Reset(Player player)
    {
        // The colours must be replaced first, because the lines below and EndFlash read them.
        _colors = player.Details.Colors;
        _backgroundColor = _colors.playerUIColor.WithValueShift(-0.44f).WithSaturationShift(-0.35f);
        _photo.Color = _healthText.Color = _maxHealthText.Color = _colors.playerUIColor;
        // Both bars jump to full, so that they don't slide over from the earlier player's health.
        // A hero who is already hurt then shows a loss at the next update.
        _healthM = 1;
        _healthBar.SetFraction(1);
        _healthBarWhite.SetFraction(1);
        LeaveOvertime();
        EndFlash();
        // A player who has had no hero yet is not faded, only one whose hero is no longer living.
        SetFaded(player.VontelHero != null && !player.HasLivingHero);
    }

    private void ShowNumbers(Health health)
    {
        // Halves round up: of 10 points, 2.5 left reads 3, and 0.3 left reads 1. With a maximum of
        // 2, 0.04 left reads 0.1.
        var (decimals, least) = health.MaxHealth < FewHealth ? (1, 0.1f) : (0, 1);
        var most = MathF.Floor(health.MaxHealth);

        // A living hero's number is never 0.
        var left = health.IsAlive ? MathF.Max(least, MathF.Round(health.CurrentHealth, decimals, MidpointRounding.AwayFromZero)) : 0;
        // If LooksUnhurt is true, both numbers are the maximum rounded down: 7.5 points read 7 of
        // 7, where rounding would give 8.
        var numbers = (health: health.LooksUnhurt ? most : left, max: most);
        if (numbers == _shownNumbers) return;
        _shownNumbers = numbers;
        _healthText.Value = numbers.health.ToString("0.#", CultureInfo.InvariantCulture);
        _maxHealthText.Value = numbers.max.ToString(CultureInfo.InvariantCulture);
    }

    private void ShowLoss()
    {
        Flash();
        _healthBarOutline.GameObject.SetActive(true);
        // Any loss flashes and shows the outline, but only one that ends below half turns red: 0.5
        // keeps the colours, 0.49 doesn't.
        if (_healthM >= Critical) return;
        _healthBarFill.Material = _colors.healthBarGlowMaterial;
        SetColors(Color.Red, _criticalBackground);
    }

    private void ShowGain()
    {
        Flash();
        SetColors(_colors.playerUIColor, Color.Lerp(_colors.playerUIColor, Color.White, 0.9f));
    }

    private void ShowOvertime()
    {
        // The look is set up once, on entry. Later updates during overtime only bounce the bar.
        if (!_isShowingOverTime) EnterOvertime();
        _bounce.Bounce(xM: 1.004f, xSpeed: -1, yM: 0.5f, ySpeed: 25);
    }

    private void EnterOvertime()
    {
        Log.Info(" GGOING INTO OVERTIME  ");
        _isShowingOverTime = true;
        // So that the end of an earlier flash doesn't reset the colours.
        _flashTime = 0;
        // The texts are emptied next. Without this, ShowNumbers would skip an unchanged pair after
        // overtime and leave them blank.
        _shownNumbers = null;
        _healthText.Value = _maxHealthText.Value = "";
        _numberDivider.SetActive(false);
        _bounce.SetTargets(1, 2);
        SetColors(_overtimeColor, _overtimeColor);
        _healthBarOutline.GameObject.SetActive(true);
        _overtimeText.Enabled = true;
        _overtimeText.Value = LocalisationManager.LocaliseKey("UI_Label_HUD_Overtime").ToUpperInvariant();
        _bounceTextOvertime.Bounce(xM: 0.3f, xSpeed: 30, yM: 0.3f, ySpeed: 22);
        _healthBarWhite.SetFraction(0);
    }

    private void LeaveOvertime()
    {
        _isShowingOverTime = false;
        _bounce.SetTargets(1, 1);
        // Starts the countdown to EndFlash, which takes away the outline that overtime switched
        // on, even if the next update shows neither loss nor gain.
        _flashTime = FlashSeconds;
        _numberDivider.SetActive(true);
        _overtimeText.Enabled = false;
        _overtimeText.Value = "";
    }

    private void Flash()
    {
        _flashTime = FlashSeconds;
        _bounce.Bounce(xM: 1.004f, xSpeed: -1, yM: 0.5f, ySpeed: 35);
        _bounceText1.Bounce(xM: 1.2f, xSpeed: -12, yM: 0.5f, ySpeed: 27);
        _bounceText2.Bounce(xM: 1.2f, xSpeed: -12, yM: 0.5f, ySpeed: 27);
    }

    private void EndFlash()
    {
        // ShowLoss may have set the glow material, so the normal one is put back along with the
        // colours.
        _healthBarFill.Material = _colors.healthBarMaterial;
        SetColors(_colors.playerUIColor, _backgroundColor);
        _healthBarOutline.GameObject.SetActive(false);
    }

    private void SetColors(Color fill, Color background)
    {
        _healthBarFill.Color = fill;
        _healthBarBackground.Color = background;
    }
}
