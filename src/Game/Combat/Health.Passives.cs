/*
 * Lets passives weaken, reverse or cancel a hit on a hero, and keeps the godmode that a key
 * switches. AskPassives rewrites the damage record in place, while IgnoresHit only answers whether
 * a hit is to be ignored and BeginIgnoring opens a short spell of invulnerability. That spell
 * shares _invulnerabilityTime with TakeDamage, which lets hits glance off while it lasts.
 */
namespace CornerOffice.Combat;

/// <content>What the passive abilities of heroes make of a hit, and the key that makes a hero immortal for a try.</content>
public sealed partial class Health
{
    /// <summary>
    /// HearGodmodeKey steps through these by adding 1, so their order matters and IgnoreDamageOnly
    /// must stay last.
    /// </summary>
    public enum EGodmode
    {
        None,
        IgnoreHits,
        IgnoreDamageOnly,
    }

    private EGodmode _godmode;

    private bool IsRockHard => _rockHardTime > 0 || (IsHero && PassiveManager.HasInstance && PassiveManager.Instance.IsRockHard(Unit.Hero));

    private void AskPassives(Damage damage)
    {
        if (!PassiveManager.HasInstance) return;
        var passives = PassiveManager.Instance;
        if (!IsHero)
        {
            if (damage.damageType == DamageType.Bullet) passives.ConsiderSpawningLuckyRocket(Unit);
            return;
        }
        if (damage.damageAmount > 0 && damage.damagedRigidbody == _character.Head && passives.HasBigHead(Unit.Hero)) SoftenHeadHit(damage);
        // TakeDamage subtracts the amount, so a negative one heals. At level 0 the chance is 0,
        // and the strict comparison can't succeed.
        if (Random.Value < ChanceOfStolenCredit(passives.HowMuchCreditIsTaken(Unit.Hero))) damage.damageAmount = -damage.damageAmount;
        if (passives.HasCaffeineHigh(Unit.Hero)) SoberUp(damage);
        // Comes last and needs more than 1, so a hit of 2 costs 1, but a hit of 1 stays 1.
        if (damage.damageAmount > 1 && passives.ReduceDamage(Unit.Hero)) damage.damageAmount--;
    }

    private void SoftenHeadHit(Damage damage)
    {
        // A hit of 3 becomes 2 and goes on as usual; a hit of 1 becomes 0 and also keeps the
        // combo.
        damage.damageAmount--;
        if (damage.damageAmount != 0) return;
        _character.ProtectCombo();
        _invulnerabilityTime = 0.05f;
    }

    private static float ChanceOfStolenCredit(int level) => level switch
    {
        <= 0 => 0,
        1 => 0.1f,
        2 => 0.25f,
        _ => 0.4f,
    };

    /// <summary>The hit costs the high, and nothing else.</summary>
    private void SoberUp(Damage damage)
    {
        damage.damageAmount = 0;
        _character.ProtectCombo();
        if (ComboCounterManager.CounterOf(Unit.Hero) is { } counter) counter.ResetDamageMultiplier();
    }

    private bool IgnoresHit()
    {
        // During invulnerability the passives aren't asked, as TakeDamage already weakens such
        // hits.
        if (!IsHero || _invulnerabilityTime > 0) return false;
        if (_godmode == EGodmode.IgnoreHits) return true;
        return PassiveManager.HasInstance && (PassiveManager.Instance.CanIgnoreDamage(Unit.Hero) || PassiveManager.Instance.CanIgnoreHit());
    }

    private void BeginIgnoring()
    {
        _invulnerabilityTime = 0.1f;
        _character.SetStunInvulnerabilityTime(0.1f);
        if (ActivePassiveManager.HasInstance) PassiveManager.Instance.SetCanIgnoreHit(Unit, false);
    }

    private void HearGodmodeKey()
    {
        if (!IsHero || PlayerManager.PlayerCount > 2 || !Input.WasReleased(Key.G) || !Input.IsHeld(Key.LeftControl)) return;
        _godmode = _godmode == EGodmode.IgnoreDamageOnly ? EGodmode.None : _godmode + 1;
    }
}
