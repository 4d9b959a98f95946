namespace CornerOffice.Combat;

/// <content>What gives and takes health without a hit. The dead stay dead, whatever reaches them late.</content>
public sealed partial class Health
{
    /// <summary>Full health.</summary>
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

    public void ReceiveHealing(float healing, bool showDamageNumber)
    {
        if (!IsAlive) return;
        _health = MathF.Min(_maxHealth, _health + healing);
        ArmRescue();
        RefreshBar();
        if (showDamageNumber) ShowHealingNumber(healing);
    }

    /// <summary>Takes healing back. Nothing wards that off, and the last of the health is lost as to a blow.</summary>
    public void TakeBackHealing(float healing)
    {
        if (!IsAlive) return;
        _health -= healing;
        if (!IsAlive && !WorkOvertime(DamageType.Force)) Die(new(null, healing, DamageType.Force, null));
        RefreshBar();
    }

    /// <summary>A unit that has more keeps it.</summary>
    public void HealUpTo(float health)
    {
        if (_health < health) ReceiveHealing(health - _health, showDamageNumber: true);
    }

    public void DelayedHealing(float healAmount, float delay) => StartRoutine(DelayedHealingRoutine(healAmount, delay));

    /// <summary>Called in every frame while something heals.</summary>
    public void IncreaseHealthOverTime(float healthMultiplier)
    {
        if (IsAlive && _health < _maxHealth) _health += Time.Delta * healthMultiplier;
        RefreshBar();
    }

    /// <summary>Called in every frame while something drains. The last point goes at once.</summary>
    public void DecreaseHealthOverTime(float decreaseMultiplier)
    {
        if (_health > 1) _health -= Time.Delta * decreaseMultiplier;
        else if (IsAlive) Die(new(null, 0, DamageType.OutOfBounds, null));
        RefreshBar();
    }

    private IEnumerator DelayedHealingRoutine(float healAmount, float delay)
    {
        yield return Wait.Seconds(delay);
        ReceiveHealing(healAmount, true);
    }
}
