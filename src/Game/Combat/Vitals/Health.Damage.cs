namespace CornerOffice.Combat;

/// <content>Takes hits: reduces them, subtracts them from the health, and makes the unit react.</content>
public sealed partial class Health
{
    /// <summary>Raised after a hit has been subtracted from the health, and before the body reacts.</summary>
    public event Action<Damage>? DamagedEvent;

    /// <summary>Takes a hit. All hits must go through this method, which may change <paramref name="damage"/>.</summary>
    public void TakeDamage(Damage damage)
    {
        Blame(damage.Culprit);
        if (!damage.HasPlace) damage.damagePoint = Unit.HeadPosition;
        _lastHitTime = Time.Now;
        // A passive can turn a hit into healing.
        var wasHarmful = damage.damageAmount > 0;
        ApplyPassives(damage);
        ShareOut(damage);
        Resist(damage);
        ShowDamageNumber(damage, isCreditStolen: wasHarmful && damage.damageAmount < 0);

        var before = _health;
        Lose(damage);
        DamagedEvent?.Invoke(damage);
        if (!HasBody)
        {
            if (before > 0 && !IsAlive) _deathTime = Time.Now;
            return;
        }
        RequestHitEffects(damage, wasAlive: before > 0);
        if (before > 0 && damage.damageAmount > 0 && IsStaff) SpecialAbilities.CountBlow();
        if (before <= 0) KnockCorpse(damage);
        else if (IsAlive) React(damage, before);
        else if (!WorkOvertime(damage.damageType)) Die(damage);

        if (damage.damageType == DamageType.Fire && before > 0) CatchFire(damage.owner);
        if (damage.damageAmount > 0) _lastDamageTime = Time.Now;
        RefreshBar();
        if (before > 0) Colorizer.Flash();
        ShowInEyes(damage.damageAmount);
    }

    /// <summary>
    /// Whether the unit can't be hurt now. Heroes are safe while a promotion menu is open, because time only slows down then, and an
    /// attack may already be on its way.
    /// </summary>
    private bool IsSafe => IsInvulnerable || (IsHero && UpgradeMenuContoller.IsOpen);

    private bool IsInvulnerable =>
        IsProtected || _invulnerabilityTime > 0 || (HasBody && _character.CurrentMovementState is InvulnerableMovementState);

    private void Resist(Damage damage)
    {
        if (IgnoresHit(damage)) BeginIgnoring();
        if (damage.damageType != DamageType.OutOfBounds && IsSafe) GlanceOff(damage);
        else if (damage.damageType == DamageType.Electric && HasBody) StoreElectricity(damage);
        if (_godmode == EGodmode.IgnoreDamageOnly) damage.damageAmount = 0;
    }

    /// <summary>Turns a hit into a light push, which neither hurts the unit nor sets it on fire.</summary>
    private static void GlanceOff(Damage damage)
    {
        damage.damageAmount = 0;
        damage.damageType = DamageType.Melee;
        damage.damageVelocity *= 0.33f;
    }

    private void StoreElectricity(Damage damage)
    {
        var isStored = _character.Electrocution.Electrocute((int)damage.damageAmount);
        damage.damageAmount = isStored ? 0 : _health;
        if (!isStored) Log.Info("Die now from electricity");
    }

    /// <summary>Subtracts the hit from the health. A negative amount heals, but not the dead.</summary>
    private void Lose(Damage damage)
    {
        if (damage.damageAmount < 0)
        {
            if (!IsAlive) return;
            ArmRescue();
        }
        _health -= damage.damageAmount;
        if (_isFragile) _health = MathF.Min(_health, 0);
    }

    private void React(Damage damage, float before)
    {
        if (damage.data is { causeFragileHead: true }) _character.HeadBecomeFragile(true);
        var standsIt = IsRockHard || _character.CannotBeInterruptedByDamage();
        if (_vulnerableTime > 0 || !standsIt) _character.Hurt(damage, IsBig(damage, before));
    }

    /// <summary>
    /// Returns whether a hit is big enough to stun: it takes more than half of the remaining health, or it is a shove and the unit is no
    /// boss. Some smaller hits stun, too.
    /// </summary>
    private bool IsBig(Damage damage, float before) =>
        damage.damageAmount > 0.5f * before || (damage.damageType == DamageType.Force && !_isBoss);

    private void CatchFire(Unit? attacker) => CharacterOnFire.StartBurning(1.6f + 0.5f * Random.Value, attacker, Unit);

    private void ShowInEyes(float amount)
    {
        if (_googlyEyes == null || !_googlyEyes.GameObject.ActiveInHierarchy) return;
        _googlyEyes.Blink();
        var half = 0.5f * _maxHealth;
        if (_health > half) _googlyEyes.BecomeHealthy();
        else if (_health + amount > half) _googlyEyes.BecomeHurt();
    }
}
