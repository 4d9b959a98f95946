namespace CornerOffice.Combat;

/// <content>The way of a hit: what weakens it, what it takes, and how the body answers.</content>
public sealed partial class Health
{
    /// <summary>The one entry for all harm. The record is changed on the way.</summary>
    public void TakeDamage(Damage damage)
    {
        if (damage.owner != null) LastUnitToCauseDamage = damage.owner;
        if (_invulnerabilityTime > 0 && damage.damageType != DamageType.OutOfBounds) GlanceOff(damage);

        var before = _health;
        _health -= damage.damageAmount;
        if (_isFragile) _health = MathF.Min(_health, 0);
        if (damage.damageAmount > 0) _lastDamageTime = Time.Now;

        if (before <= 0) _character.Knock(damage.damageVelocity * 0.8f, damage.damagePoint, damage.explosionForce * 0.8f, 0, 0);
        else if (!IsAlive) Die(damage);
        else _character.Hurt(damage, IsBig(damage, before));
    }

    private static void GlanceOff(Damage damage)
    {
        damage.damageAmount = 0;
        damage.damageType = DamageType.Melee;
        damage.damageVelocity *= 0.33f;
    }

    private bool IsBig(Damage damage, float before) =>
        damage.damageAmount > 0.5f * before || (damage.damageType == DamageType.Force && !_isBoss);
}
