namespace CornerOffice.Combat;

/// <content>
/// Players share out one health, and with it what an attack takes beyond a plain blow. No attack fells one from full health, nor do
/// several that come at once.
/// </content>
public sealed partial class Health
{
    private const float PlainBlow = 1;

    /// <summary>The blows of one attack come no further apart, unless its state says so.</summary>
    public const float LongestPause = 2;

    /// <summary>A hero whom a crowd attacks has this long to see it and get away.</summary>
    private const float SecondsAtOnce = 2;

    private const float LeftAtLeast = 0.2f;

    private (Unit? attacker, float start, DamageData? kind) _lastAttack;
    private float _lastBlowTime = float.NegativeInfinity;

    /// <summary>What the running attack still takes in full.</summary>
    private float _plainPart;

    /// <summary>When the hero last had full health, and was hit.</summary>
    private float _firstBlowTime = float.NegativeInfinity;

    /// <summary>What the only blow of an attack takes from each of those who play.</summary>
    internal static float ShareOfBlow(float damage) => ShareOfBlow(damage, PlainBlow);

    /// <param name="plainPart">What is taken in full.</param>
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

        // What falls from above has no attacker. A head that then hits the floor belongs to the blow that sent it there.
        var attack = isSelfInflicted ? _lastAttack : (damage.owner, damage.owner?.Movement?.LastAttackTime ?? 0, damage.data);
        var longestPause = damage.owner?.Movement?.CurrentMovementState?.longestPauseBetweenBlows ?? LongestPause;
        if (attack != _lastAttack || Time.Now - _lastBlowTime > longestPause) _plainPart = PlainBlow;
        (_lastAttack, _lastBlowTime) = (attack, Time.Now);

        var whole = damage.damageAmount;
        damage.damageAmount = ShareOfBlow(whole, _plainPart);
        _plainPart = MathF.Max(0, _plainPart - whole);

        // What would fell somebody who is alone does so in a party too.
        if (whole < _maxHealth * PlayerManager.PlayerCount) LeaveSomething(damage);
    }

    private void LeaveSomething(Damage damage)
    {
        if (_health >= _maxHealth) _firstBlowTime = Time.Now;
        if (Time.Now - _firstBlowTime > SecondsAtOnce) return;
        damage.damageAmount = Mathf.Clamp(damage.damageAmount, 0, MathF.Max(0, _health - LeftAtLeast));
    }
}
