namespace CornerOffice.Combat;

/// <content>Changes the health without a hit.</content>
public sealed partial class Health
{
    /// <summary>Restores full health.</summary>
    public void Reset()
    {
        _health = _maxHealth;
        RefreshBar();
    }

    public void SetCurrentHealth(float health)
    {
        _health = health;
        RefreshBar();
    }

    public void SetMaxHealth(float newMaxHealth)
    {
        _maxHealth = newMaxHealth;
        _health = MathF.Min(_health, _maxHealth);
    }

    /// <summary>Heals the unit. Does nothing if the unit is dead.</summary>
    public void ReceiveHealing(float healing, bool showDamageNumber)
    {
        if (!IsAlive) return;
        _health = MathF.Min(_maxHealth, _health + healing);
        ArmRescue();
        RefreshBar();
        if (showDamageNumber) ShowHealingNumber(healing);
    }

    /// <summary>
    /// Takes healing back, even from a unit that can't be hurt. A unit that loses its last health by this dies as from a hit.
    /// </summary>
    public void TakeBackHealing(float healing)
    {
        if (!IsAlive) return;
        _health -= healing;
        if (!IsAlive && !WorkOvertime(DamageType.Force)) Die(new(null, healing, DamageType.Force, null));
        RefreshBar();
    }

    /// <summary>Heals up to a value. A unit with more health keeps it.</summary>
    public void HealUpTo(float health)
    {
        if (_health < health) ReceiveHealing(health - _health, showDamageNumber: true);
    }

    public void DelayedHealing(float healAmount, float delay) => StartRoutine(DelayedHealingRoutine(healAmount, delay));

    /// <summary>Heals a number of points per second. Call this in every frame while something heals the unit.</summary>
    public void IncreaseHealthOverTime(float healthMultiplier)
    {
        if (IsAlive && _health < _maxHealth) _health += Time.Delta * healthMultiplier;
        RefreshBar();
    }

    /// <summary>
    /// Takes a number of points per second. Call this in every frame while something drains the unit. A unit with one point or less dies
    /// at once.
    /// </summary>
    public void DecreaseHealthOverTime(float decreaseMultiplier)
    {
        if (_health > 1) _health -= Time.Delta * decreaseMultiplier;
        else if (IsAlive) FadeAway();
        RefreshBar();
    }

    /// <summary>
    /// Kills the unit without a hit. Unlike <see cref="Die"/>, this raises no event, and the death isn't counted in the statistics.
    /// </summary>
    private void FadeAway()
    {
        _health = 0;
        _deathTime = Time.Now;
        if (HasBody) _character.Die(new(null, 0, DamageType.OutOfBounds, null));
        if (Unit.Faction == FactionType.Hero && UnitManager.HasInstance) UnitManager.Instance.RemoveUnit(Unit);
    }

    private IEnumerator DelayedHealingRoutine(float healAmount, float delay)
    {
        yield return Wait.Seconds(delay);
        ReceiveHealing(healAmount, true);
    }
}
