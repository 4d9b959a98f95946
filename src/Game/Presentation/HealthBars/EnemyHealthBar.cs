namespace CornerOffice.Presentation;

/// <summary>The health bar for bosses. It shows the boss that was assigned last, and stays for a moment after his death.</summary>
public sealed class EnemyHealthBar : SingletonBehaviour<EnemyHealthBar>
{
    private const float SecondsAfterDeath = 2;
    private const float FlashSeconds = 0.15f;

    /// <summary>The smallest fraction that is shown while the boss is alive, because an empty bar would mean that he is dead.</summary>
    private const float SmallestSliver = 0.015f;

    public Health? enemyHealth;
    public Transform barFill = null!;
    public GameObject barHolder = null!;
    public float disappearDelay = SecondsAfterDeath;

    [Authored] private ScaleSpringBounce? _bounce;

    /// <summary>The label with the title of the boss. For a boss without a title, it shows its original text.</summary>
    [Authored] private Text _titleLabel = null!;

    /// <summary>An object in the same place, which is hidden while the bar is shown.</summary>
    [Authored] private GameObject? _hiddenMeanwhile;

    /// <summary>A dark area that covers the signs of the floor above the boss, because they would be hard to tell from the bar.</summary>
    [Authored] private GameObject? _shade;

    private Image _barFillImage = null!;
    private Color _originalColor;
    private string _originalTitle = "";
    private float _lastNormHealth = 1;
    private float _flashTime;
    private bool _isUnderAnotherFloor;

    public bool IsDisplaying => barHolder.ActiveSelf;
    public bool ShowsTheLiving => enemyHealth != null && enemyHealth.IsAlive;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (enemyHealth == null) barHolder.SetActive(false);
        _barFillImage = barFill.RequireComponent<Image>();
        _originalColor = _barFillImage.Color;
        _originalTitle = _titleLabel.Value;
    }

    public void Assign(Health health, string title)
    {
        enemyHealth = health;
        _titleLabel.Value = title == "" ? _originalTitle : title;
        _isUnderAnotherFloor = IsUnderAnotherFloor(health.Unit.Floor);
    }

    protected override void OnFrame()
    {
        if (ShowsTheLiving)
        {
            barHolder.SetActive(true);
            disappearDelay = SecondsAfterDeath;
        }
        else if (disappearDelay > 0) disappearDelay -= Time.Delta;
        else barHolder.SetActive(false);
        if (_hiddenMeanwhile != null) _hiddenMeanwhile.SetActive(!IsDisplaying);
        if (_shade != null) _shade.SetActive(IsDisplaying && _isUnderAnotherFloor);

        if (enemyHealth != null) Show(enemyHealth.NormalizedHealth);
        if (_flashTime <= 0) return;
        _flashTime -= Time.RealDelta;
        if (_flashTime <= 0) _barFillImage.Color = _originalColor;
    }

    /// <summary>
    /// Returns whether another floor begins right above a storey. In a high room, the next storey belongs to the same floor, whose walls
    /// must stay bright.
    /// </summary>
    private static bool IsUnderAnotherFloor(int storey) => LevelGenerator.HasInstance
        && LevelGenerator.Instance.GetFloor(storey + 1) is { } above && above != LevelGenerator.Instance.GetFloor(storey);

    private void Show(float fraction)
    {
        if (_bounce != null && fraction < _lastNormHealth)
        {
            _bounce.Bounce(xM: 1.01f, xSpeed: -0.5f, yM: 0.5f, ySpeed: 93);
            _barFillImage.Color = _originalColor.WithValueShift(0.5f).WithSaturationShift(0.6f);
            _flashTime = FlashSeconds;
        }
        barFill.SetFraction(fraction > 0 ? MathF.Max(fraction, SmallestSliver) : 0);
        _lastNormHealth = fraction;
    }
}
