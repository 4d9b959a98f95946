namespace CornerOffice.Enemies;

/// <content>
/// The unhurt pass a heart by, and it tells them why. While somebody near it is badly hurt, so does everybody else, and it says for whom.
/// Ammunition is kept in the same way for a hero who has something to refill.
/// </content>
public sealed partial class BonusPresent
{
    // A hero who lacks no more than this, and no larger share, looks unhurt on their bar.
    private const float Scratch = 0.5f;
    private const float ScratchShare = 0.05f;

    /// <summary>From its middle to that of somebody who stands in it.</summary>
    private const float Touch = 1;

    [Authored] private WaitSign? _keptSign;

    private readonly List<CharacterMovement> _passingBy = [];

    public bool IsOfUseTo(CharacterMovement character)
    {
        if (_receiveAmmo) return LacksAmmo(character.Unit.ControllingPlayer) || !IsKept();
        if (!_receiveHealth) return true;
        return !LooksUnhurt(character.Health) && (character.Health.IsSeriouslyHurt || !IsKept());
    }

    private static bool LooksUnhurt(Health health) =>
        health.MaxHealth - health.CurrentHealth <= MathF.Min(Scratch, ScratchShare * health.MaxHealth);

    private void ShowForWhomItIs()
    {
        if (_keptSign == null || !UnitManager.HasInstance) return;
        _passingBy.Clear();
        var isTried = false;
        foreach (var hero in UnitManager.Instance.LivingHeroes)
        {
            if (NeedsIt(hero)) continue;
            _passingBy.Add(hero.Movement);
            isTried |= Vector3.Distance(hero.Position, Transform.Position) < Touch && !IsOfUseTo(hero.Movement);
        }
        _keptSign.SetVisible(!_isSuckingTowardsHero && (isTried || (_passingBy.Count > 0 && IsKept())), _passingBy);
    }

    /// <summary>A heart of which a part would be lost on somebody does not come by itself: they may want it later.</summary>
    private bool CouldWaitFor(Health health) =>
        _receiveHealth && health.MaxHealth - health.CurrentHealth < MathF.Min(FullHealing, health.MaxHealth / 2);

    private bool IsKept()
    {
        if (!UnitManager.HasInstance) return false;
        foreach (var hero in UnitManager.Instance.LivingHeroes)
            if (NeedsIt(hero)) return true;
        return false;
    }

    private bool NeedsIt(Unit hero)
    {
        if (!hero.Health.IsAlive || !IsOnThisStorey(hero)) return false;
        return _receiveAmmo ? LacksAmmo(hero.ControllingPlayer) : hero.Health.IsSeriouslyHurt;
    }

    private bool IsOnThisStorey(Unit hero) => hero.Floor == FloorHolder.StoreyAt(Transform.Position.Y);

    /// <summary>A hero who has nothing to refill takes it along for somebody who is out, and is back on the next floor.</summary>
    private static Player? FindFallenToRefill(Player? taker) =>
        LacksAmmo(taker) ? null : PlayerManager.AllPlayers.Find(static player => !player.HasLivingHero && LacksAmmo(player));

    private static bool LacksAmmo(Player? player)
    {
        if (player?.Abilities.PrimaryMoveList is not { } list) return false;
        foreach (var move in list.Moves)
            if (move.CurrentAmmo < move.MaxAmmo) return true;
        return false;
    }
}
