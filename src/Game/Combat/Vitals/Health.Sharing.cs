namespace CornerOffice.Combat;

/// <content>Players share out one health, and with it what an attack takes beyond a plain blow. None fells one from full health.</content>
public sealed partial class Health
{
    private const float PlainBlow = 1;

    /// <summary>The blows of one attack come no further apart.</summary>
    private const float LongestPause = 2;

    private (Unit? attacker, float start, DamageData? kind) _lastAttack;
    private float _lastBlowTime = float.NegativeInfinity;

    /// <summary>What the running attack still takes in full.</summary>
    private float _plainPart;

    private void ShareOut(Damage damage)
    {
        var players = PlayerManager.PlayerCount;
        if (!IsHero || players < 2 || damage.damageAmount <= 0 || damage.damageType == DamageType.OutOfBounds) return;
        if (damage.owner is { Faction: FactionType.Hero }) return;

        // What falls from above has no attacker.
        var attack = (damage.owner, damage.owner?.Movement?.LastAttackTime ?? 0, damage.data);
        if (attack != _lastAttack || Time.Now - _lastBlowTime > LongestPause) _plainPart = PlainBlow;
        (_lastAttack, _lastBlowTime) = (attack, Time.Now);

        var inFull = MathF.Min(damage.damageAmount, _plainPart);
        _plainPart -= inFull;
        damage.damageAmount = inFull + (damage.damageAmount - inFull) / players;
    }
}
