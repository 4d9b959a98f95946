namespace CornerOffice.Combat;

/// <summary>Hit points, and the one way to take damage. Whoever wants to know whether somebody lives asks here.</summary>
public sealed class Health : Behaviour
{
    public enum EGodmode
    {
        None,
        IgnoreHits,
        IgnoreDamageOnly,
    }

    [Authored] private float _maxHealth = 1;
    [Authored] private bool _isBoss;
    [Authored] private bool _isFragile;
    [Authored] private int _xpPoints = 10;

    private float _health;

    /// <summary>Before the body dies.</summary>
    public event Action? UnitDiedEvent { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }

    private CharacterMovement _movement = null!;

    protected override void OnCreate()
    {
        _movement = RequireComponent<CharacterMovement>();
        _health = _maxHealth;
    }

    /// <summary>Granted by passives.</summary>
    public int ExtraHealth { get; set; }

    public bool IsAlive => _health > 0;
    public float MaxHealth => _maxHealth;
    public float CurrentHealth => _health;

    /// <summary>0 to 1.</summary>
    public float NormalizedHealth => Mathf.Clamp01(_health / _maxHealth);

    public bool IsHurt => throw new NotImplementedException();
    public bool IsSeriouslyHurt => throw new NotImplementedException();
    public bool IsInOverTime => throw new NotImplementedException();
    public bool IsFragile => _isFragile;
    public bool IsBoss => _isBoss;
    public int XpPoints => _xpPoints;

    /// <summary>The corpse is being thrown about and stays.</summary>
    public bool HasBecomeDebris { get; set; }

    public Unit Unit => throw new NotImplementedException();
    public CharacterOnFire CharacterOnFire => throw new NotImplementedException();
    public CharacterColors? Colorizer => throw new NotImplementedException();
    public Unit? LastUnitToCauseDamage { get; private set; }

    /// <summary>The one entry for all harm. The record is changed on the way.</summary>
    public void TakeDamage(Damage damage)
    {
        if (!IsAlive) return;
        _health -= damage.damageAmount;
        LastUnitToCauseDamage = damage.owner;
        if (IsAlive) _movement.Hurt(damage, false);
        else _movement.Die(damage);
    }

    public void ReceiveHealing(float healing, bool showDamageNumber) => throw new NotImplementedException();
    public void DelayedHealing(float healAmount, float delay) => throw new NotImplementedException();
    public void Reset() => throw new NotImplementedException();
    public bool WasRecentlyAlive(float timeAgo) => throw new NotImplementedException();
    public void SetCurrentHealth(float health) => _health = health;
    public void SetMaxHealth(float newMaxHealth) => _maxHealth = newMaxHealth;

    /// <summary>No hit costs anything for so many seconds.</summary>
    public void SetInvulnerable(float duration) { }

    /// <summary>Hits hurt, but do not interrupt.</summary>
    public void SetRockHard(float duration) => throw new NotImplementedException();

    /// <summary>Every hit interrupts.</summary>
    public void SetVulnerable(float duration) { }

    /// <summary>Called in every frame while something heals.</summary>
    public void IncreaseHealthOverTime(float healthMultiplier) => throw new NotImplementedException();

    /// <summary>Called in every frame while something drains.</summary>
    public void DecreaseHealthOverTime(float decreaseMultiplier) => throw new NotImplementedException();

    public void AddEmbeddedObject(IEmbeddable embeddable) => throw new NotImplementedException();
    public void RemoveEmbeddedObject(IEmbeddable embeddable) => throw new NotImplementedException();

    /// <summary>Whoever moves a body has what sticks in it let go first.</summary>
    public void RemoveEmbeddedObjects() { }

    public void AddConstrainingObject(IConstraining constraining) => throw new NotImplementedException();
    public void RemoveConstrainingObject(IConstraining constraining) => throw new NotImplementedException();

    /// <summary>Whoever moves a body has what holds it let go first.</summary>
    public void RemoveConstrainingObjects() { }
}
