namespace CornerOffice.Combat;

/// <content>
/// Reduces the damage to heroes who play together, because they divide the health of one hero among them. The first point of an attack's
/// damage counts in full, and the rest is divided by the number of players. A hero with full health survives any usual attack, and even
/// several at once.
/// </content>
public sealed partial class Health
{
    private const float PlainBlow = 1;

    /// <summary>The longest pause in seconds between two hits of the same attack, unless the attack's state says otherwise.</summary>
    public const float LongestPause = 2;

    /// <summary>
    /// Seconds after a hit at full health in which no usual attack can kill the hero. In this time, players can notice a crowd of
    /// attackers and get away.
    /// </summary>
    private const float SecondsAtOnce = 2;

    private const float LeftAtLeast = 0.2f;

    private (Unit? attacker, float start, DamageData? kind) _lastAttack;
    private float _lastBlowTime = float.NegativeInfinity;

    /// <summary>How much more damage the present attack can do before the rest is divided among the players.</summary>
    private float _plainPart;

    /// <summary>When the hero was last hit at full health.</summary>
    private float _firstBlowTime = float.NegativeInfinity;

    /// <summary>Returns how much health a hero loses by an attack that consists of a single hit.</summary>
    internal static float ShareOfBlow(float damage) => ShareOfBlow(damage, PlainBlow);

    /// <param name="plainPart">The damage that isn't divided.</param>
    private static float ShareOfBlow(float damage, float plainPart)
    {
        var inFull = MathF.Min(damage, plainPart);
        return inFull + (damage - inFull) / PlayerManager.PlayerCount;
    }

    private void ShareOut(Damage damage)
    {
        if (!IsHero || PlayerManager.PlayerCount < 2 || damage.damageAmount <= 0 || damage.damageType == DamageType.OutOfBounds) return;
        var isSelfInflicted = damage.owner == Unit;
        if (!isSelfInflicted && damage.owner is { Faction: FactionType.Hero }) return;

        // If an attack throws heroes to the floor, their fall hurts them by themselves, but belongs to that attack. Things that fall on
        // heroes have no attacker. Their hits count as one attack if they have the same damage data.
        var attack = isSelfInflicted ? _lastAttack : (damage.owner, damage.owner?.Movement?.LastAttackTime ?? 0, damage.data);
        var longestPause = damage.owner?.Movement?.CurrentMovementState?.longestPauseBetweenBlows ?? LongestPause;
        if (attack != _lastAttack || Time.Now - _lastBlowTime > longestPause) _plainPart = PlainBlow;
        (_lastAttack, _lastBlowTime) = (attack, Time.Now);

        var whole = damage.damageAmount;
        damage.damageAmount = ShareOfBlow(whole, _plainPart);
        _plainPart = MathF.Max(0, _plainPart - whole);

        // A hit that would kill a player who is alone also kills in a group.
        if (whole < _maxHealth * PlayerManager.PlayerCount) LeaveSomething(damage);
    }

    private void LeaveSomething(Damage damage)
    {
        if (_health >= _maxHealth) _firstBlowTime = Time.Now;
        if (Time.Now - _firstBlowTime > SecondsAtOnce) return;
        damage.damageAmount = Mathf.Clamp(damage.damageAmount, 0, MathF.Max(0, _health - LeftAtLeast));
    }
}
