namespace CornerOffice.Enemies;

/// <content>What all who run at somebody have in common.</content>
public sealed partial class EnemyAI
{
    /// <summary>A friend who stands higher above it than this, as on a platform, is not in its way.</summary>
    private const float HeadRoom = 1.5f;

    /// <summary>Does not leave its part of the floor by itself.</summary>
    internal void StayWithinLimits(ref EnemyButtons buttons)
    {
        buttons.Left &= _unit.X > _minPositionX;
        buttons.Right &= _unit.X < _maxPositionX;
    }

    /// <summary>The part of the way to its enemy that it goes.</summary>
    internal float StopShort(float way) => way - Mathf.SideOf(way) * _targetMovementRangeFromEnemy;

    internal Unit? FindFriendAhead(FactionType faction, int direction) =>
        UnitManager.Instance.FindNearestUnitOfFaction(faction, _unit.Position.PlusX(0.1f * _movement.FacingDirection), direction,
            _unit.Floor);

    /// <summary>As far as the place behind a friend, if that one is on the way and will go on.</summary>
    internal float StopBehind(Unit friend, float way)
    {
        if (KeepsItsDistance(friend) || friend.Position.Y > _unit.Position.Y + HeadRoom) return way;
        if (MathF.Abs(way) <= MathF.Abs(friend.Position.X - _movement.Position.X)) return way;
        return friend.Position.X - _leavePaddingFromOtherEnemies * _movement.FacingDirection - _unit.Position.X;
    }

    /// <summary>One who hits from afar comes no nearer, and a queue behind it would wait for ever. Nobody overtakes the boss.</summary>
    private bool KeepsItsDistance(Unit friend) =>
        friend is { IsBoss: false, AI: { } other } && other.AttackRange > _enemyAttackRange + _leavePaddingFromOtherEnemies;

    /// <summary>Seen from above: whether its chest points there, more or less.</summary>
    internal bool LooksTo(Vector3 direction) =>
        Vector3.Dot(_movement.Torso.Transform.Forward.WithY(0).Normalized, direction) >= 0.66f;
}
