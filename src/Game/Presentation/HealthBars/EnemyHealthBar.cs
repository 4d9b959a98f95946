namespace CornerOffice.Presentation;

/// <summary>The one bar for a boss. It shows the boss that was handed to it last, and stays a moment after the fall.</summary>
public sealed class EnemyHealthBar : SingletonBehaviour<EnemyHealthBar>
{
    private const float SecondsAfterDeath = 2;
    private const float FlashSeconds = 0.15f;

    /// <summary>An empty bar would say that the boss has fallen.</summary>
    private const float SmallestSliver = 0.015f;

    public Health? enemyHealth;
    public Transform barFill = null!;
    public GameObject barHolder = null!;
    public float disappearDelay = SecondsAfterDeath;

    [Authored] private ScaleSpringBounce? _bounce;

    /// <summary>Says who it is. What is written there stands for bosses without a title.</summary>
    [Authored] private Text _titleLabel = null!;

    /// <summary>Has the same place, and gives way to a boss.</summary>
    [Authored] private GameObject? _hiddenMeanwhile;

    /// <summary>Over the signs of a floor that shows above the boss's, which would mix with the bar.</summary>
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

    /// <summary>A high room keeps its own walls in the light.</summary>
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
