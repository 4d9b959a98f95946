namespace CornerOffice.Combat;

/// <content>The effects of heroes' passives on hits.</content>
public sealed partial class Health
{
    /// <summary>Whether hits hurt without interrupting what the unit does.</summary>
    public bool IsRockHard => _rockHardTime > 0 || (IsHero && PassiveManager.Current.IsRockHard(Unit.Hero));

    private void ApplyPassives(Damage damage)
    {
        var passives = PassiveManager.Current;
        if (!IsHero)
        {
            if (damage.damageType == DamageType.Bullet) passives.ConsiderSpawningLuckyRocket(Unit);
            return;
        }
        if (damage.damageAmount > 0 && damage.damagedRigidbody == _character.Head && passives.HasBigHead(Unit.Hero)) SoftenHeadHit(damage);
        if (Random.Value < ChanceOfStolenCredit(passives.HowMuchCreditIsTaken(Unit.Hero))) StealCredit(damage);
        if (damage.damageAmount > 0 && passives.HasCaffeineHigh(Unit.Hero)) SpendCaffeineHigh(damage);
        if (damage.damageAmount > 1 && passives.ReduceDamage(Unit.Hero)) damage.damageAmount--;
    }

    private void SoftenHeadHit(Damage damage)
    {
        damage.damageAmount = MathF.Max(damage.damageAmount - 1, 0);
        if (damage.damageAmount > 0) return;
        _character.ProtectCombo();
        SetInvulnerable(0.05f);
    }

    private static float ChanceOfStolenCredit(int level) => level switch
    {
        <= 0 => 0,
        1 => 0.1f,
        2 => 0.25f,
        _ => 0.4f,
    };

    /// <summary>Turns the hit into healing.</summary>
    private void StealCredit(Damage damage)
    {
        if (damage.damageAmount > 0) PassiveManager.Current.RemarkOnHit(Unit.Hero, static passive => passive.creditTakerLevel > 0);
        damage.damageAmount = -damage.damageAmount;
    }

    /// <summary>Makes the hit take no health. Instead, the hero's next hits no longer count double.</summary>
    private void SpendCaffeineHigh(Damage damage)
    {
        damage.damageAmount = 0;
        _character.ProtectCombo();
        if (ComboCounterManager.CounterOf(Unit.Hero) is { } counter) counter.ResetDamageMultiplier();
        PassiveManager.Current.RemarkOnHit(Unit.Hero, static passive => passive.caffeineHigh);
    }

    /// <summary>
    /// Returns whether a passive or the god mode stops the hit. Passives that work only once are not used up by a push that takes no
    /// health.
    /// </summary>
    private bool IgnoresHit(Damage damage)
    {
        if (!IsHero || IsSafe) return false;
        if (_godmode == EGodmode.IgnoreHits) return true;
        if (damage.damageAmount <= 0) return false;
        return PassiveManager.Current.CanIgnoreDamage(Unit.Hero) || PassiveManager.Current.CanIgnoreHit;
    }

    private void BeginIgnoring()
    {
        SetInvulnerable(0.1f);
        _character.SetStunInvulnerabilityTime(0.1f);
        if (ActivePassiveManager.HasInstance) PassiveManager.Current.SetCanIgnoreHit(Unit, false);
    }
}
