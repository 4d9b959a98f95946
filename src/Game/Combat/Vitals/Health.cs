namespace CornerOffice.Combat;

/// <summary>The health of a unit. All hits go through <see cref="TakeDamage"/>, and all code asks here whether the unit is alive.</summary>
public sealed partial class Health : Behaviour
{
    private const float JustHitSeconds = 0.3f;

    // A unit looks unhurt if the missing health is at most this amount, and at most this fraction of the maximum.
    private const float Scratch = 0.5f;
    private const float ScratchShare = 0.05f;

    [Authored] private float _maxHealth = 1;
    [Authored] private bool _isBoss;

    /// <summary>Whether any hit kills.</summary>
    [Authored] private bool _isFragile;

    /// <summary>The experience that players get for the unit's death.</summary>
    [Authored] private int _xpPoints = 10;

    /// <summary>Whether a health bar is shown above the unit.</summary>
    [Authored] private bool _hasWorldHealthBar;

    private CharacterMovement _character = null!;
    private GooglyEyeResizer? _googlyEyes;
    private bool _hasRequestedWorldBar;
    private float _health;
    private float _lastDamageTime = float.NegativeInfinity;
    private float _lastHitTime = float.NegativeInfinity;
    private float _invulnerabilityTime;
    private float _rockHardTime;
    private float _vulnerableTime;

    public bool IsAlive => _health > 0;
    public float MaxHealth => _maxHealth;
    public float CurrentHealth => _health;

    /// <summary>The health as a fraction of full health, from 0 to 1.</summary>
    public float NormalizedHealth => Mathf.Clamp01(_health / _maxHealth);

    /// <summary>
    /// Whether the unit has lost almost nothing. A hero who looks unhurt can't take a heart, so the health bar shows the full number.
    /// </summary>
    public bool LooksUnhurt => _maxHealth - _health <= MathF.Min(Scratch, ScratchShare * _maxHealth);

    /// <summary>
    /// Whether hits neither hurt nor stun the unit, except for damage of the type OutOfBounds. Heroes who have won are protected in this
    /// way. The short protection of a dodge or another move is measured separately, so its end doesn't end this one.
    /// </summary>
    public bool IsProtected { get; set; }

    public bool IsHurt => NormalizedHealth <= 0.75f;
    public bool IsSeriouslyHurt => NormalizedHealth <= 0.334f;
    public bool IsFragile => _isFragile;
    public bool IsBoss => _isBoss;
    public int XPPoints => _xpPoints;

    /// <summary>Whether the unit was hit a moment ago, even if it lost no health.</summary>
    public bool WasJustHit => Time.Now - _lastHitTime < JustHitSeconds;

    /// <summary>Extra health from passives, before it is divided by the number of players.</summary>
    public int ExtraHealth { get; set; }

    /// <summary>Extra health from abilities. It isn't divided by the number of players.</summary>
    public int OwnExtraHealth { get; set; }

    public Unit Unit { get; private set; } = null!;
    public CharacterOnFire CharacterOnFire { get; private set; } = null!;
    public CharacterColors Colorizer { get; private set; } = null!;
    public Unit? LastUnitToCauseDamage { get => field.OrNull(); private set; }

    /// <summary>
    /// The hero who gets the credit when this unit hurts others by falling on them: the unit itself, or the hero who threw it.
    /// </summary>
    public Unit? Thrower
    {
        get
        {
            if (IsHero) return Unit;
            return LastUnitToCauseDamage is { Hero: not null } hero ? hero : null;
        }
    }

    private bool HasBody => _character is not null;
    private bool IsHero => Unit.Faction == FactionType.Hero;
    private bool IsStaff => Unit.Faction is FactionType.Enemy or FactionType.Neutral;

    protected override void OnCreate()
    {
        _health = _maxHealth;
        Unit = RequireComponent<Unit>();
        _character = GetComponent<CharacterMovement>()!;
        CharacterOnFire = GetComponent<CharacterOnFire>()!;
        Colorizer = GetComponent<CharacterColors>()!;
        _googlyEyes = GetComponentInChildren<GooglyEyeResizer>(true);
    }

    protected override void OnBegin()
    {
        RefreshBar();
        PrepareOvertime();
    }

    protected override void OnFrame()
    {
        RequestWorldBar();
        RunOvertime();
        RunDown(ref _invulnerabilityTime);
        RunDown(ref _rockHardTime);
        RunDown(ref _vulnerableTime);
        HandleDebugKeys();
        if (!IsAlive && IsDueToDisappear) Destroy(GameObject);
    }

    /// <summary>
    /// Remembers which unit gets the credit if this one dies, until another unit harms it. Every hit calls this method. Code that makes
    /// somebody fall, choke or be sick without a hit must call it, too.
    /// </summary>
    public void Blame(Unit? culprit)
    {
        if (culprit != null && culprit != Unit) LastUnitToCauseDamage = culprit;
    }

    /// <summary>
    /// Prevents hits from taking health for at least this number of seconds, except for damage of the type OutOfBounds. It never shortens
    /// a protection that lasts longer.
    /// </summary>
    public void SetInvulnerable(float duration) => _invulnerabilityTime = MathF.Max(_invulnerabilityTime, duration);

    /// <summary>Prevents hits from interrupting the unit for a number of seconds. They still hurt.</summary>
    public void SetRockHard(float duration) => _rockHardTime = duration;

    /// <summary>
    /// For a number of seconds, makes the unit react to every hit, even while it is rock-hard or in a movement state that hits can't
    /// interrupt.
    /// </summary>
    public void SetVulnerable(float duration) => _vulnerableTime = duration;

    /// <summary>Asks for a health bar once the HUD exists. The staff of the first floors are created earlier.</summary>
    private void RequestWorldBar()
    {
        if (!_hasWorldHealthBar || _hasRequestedWorldBar || !WorldHealthBarManager.HasInstance) return;
        _hasRequestedWorldBar = true;
        WorldHealthBarManager.Instance.SpawnNewBar(this, Unit.Position);
    }

    private void RefreshBar()
    {
        if (IsHero && HealthBarManager.HasInstance) HealthBarManager.Instance.UpdateHealthBar(Unit);
    }

    private static void RunDown(ref float time)
    {
        if (time > 0) time -= Time.Delta;
    }
}
