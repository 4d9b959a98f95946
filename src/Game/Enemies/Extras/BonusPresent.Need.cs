namespace CornerOffice.Enemies;

/// <content>
/// Decides which heroes can take a present. Unhurt heroes can't take a heart, and a sign tells them why. While a hero on the storey is
/// badly hurt, the heart is kept for that hero, and the sign shows for whom it is. Ammunition is kept in the same way for heroes who have
/// something to refill.
/// </content>
public sealed partial class BonusPresent
{
    /// <summary>The greatest distance between the middle of the present and the middle of a hero who touches it.</summary>
    private const float Touch = 1;

    [Authored] private WaitSign? _keptSign;

    private readonly List<CharacterMovement> _passingBy = [];

    public bool IsOfUseTo(CharacterMovement character)
    {
        if (_receiveAmmo) return LacksAmmo(character.Unit.ControllingPlayer) || !IsKept();
        if (!_receiveHealth) return true;
        return !character.Health.LooksUnhurt && (character.Health.IsSeriouslyHurt || !IsKept());
    }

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

    /// <summary>
    /// Returns whether a hero has more than half of the full health, and would waste part of the heart. The heart then doesn't drift to
    /// the hero, who may need it more later.
    /// </summary>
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
        if (!hero.Health.IsAlive || !IsOnThisStorey(hero) || hero.ControllingPlayer is { IsAway: true }) return false;
        return _receiveAmmo ? LacksAmmo(hero.ControllingPlayer) : hero.Health.IsSeriouslyHurt;
    }

    private bool IsOnThisStorey(Unit hero) => hero.Floor == FloorHolder.StoreyAt(Transform.Position.Y);

    /// <summary>
    /// Returns a dead player who needs ammunition, if the hero who takes the present needs none. The dead player comes back on the next
    /// floor.
    /// </summary>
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
