namespace CornerOffice.Enemies;

/// <content>How far the character runs, what stops it on the way, and which way it looks.</content>
public sealed partial class EnemyAI
{
    /// <summary>How much higher a friend must stand, on a platform, to be out of the way.</summary>
    private const float HeadRoom = 1.5f;

    /// <summary>Releases the buttons that would lead the character out of its part of the floor.</summary>
    internal void StayWithinLimits(ref EnemyButtons buttons)
    {
        buttons.Left &= _unit.X > _minPositionX;
        buttons.Right &= _unit.X < _maxPositionX;
    }

    /// <summary>
    /// Returns how far the character runs when its target is at the distance <paramref name="way"/>. It stops short of the target.
    /// </summary>
    internal float StopShort(float way) => way - Mathf.SideOf(way) * _targetMovementRangeFromEnemy;

    internal Unit? FindFriendAhead(FactionType faction, int direction) =>
        UnitManager.Instance.FindNearestUnitOfFaction(faction, _unit.Position.PlusX(0.1f * _movement.FacingDirection), direction,
            _unit.Floor);

    /// <summary>
    /// Returns how far the character can run. It stops behind a friend who is in the way, and waits if it is already too close. But it
    /// runs past a friend who attacks from a greater distance than the character, because that friend goes no further.
    /// </summary>
    internal float StopBehind(Unit friend, float way)
    {
        if (KeepsItsDistance(friend) || friend.Position.Y > _unit.Position.Y + HeadRoom) return way;
        if (MathF.Abs(way) <= MathF.Abs(friend.Position.X - _movement.Position.X)) return way;
        var room = friend.Position.X - _leavePaddingFromOtherEnemies * _movement.FacingDirection - _unit.Position.X;

        // A character that backed off would turn its back on the friend, and turn round again in the next frame.
        return Mathf.SideOf(room) == Mathf.SideOf(way) ? room : 0;
    }

    /// <summary>
    /// Returns whether a friend attacks from a greater distance than the character. Such a friend goes no further, so a queue behind it
    /// would wait forever. Always false for a boss: the character stays behind a boss.
    /// </summary>
    private bool KeepsItsDistance(Unit friend) =>
        friend is { IsBoss: false, AI: { } other } && other.AttackRange > _enemyAttackRange + _leavePaddingFromOtherEnemies;

    /// <summary>Returns whether the character's hips roughly point in a direction. For levels that are seen from above.</summary>
    internal bool LooksTo(Vector3 direction) =>
        Vector3.Dot(_movement.Torso.Transform.Forward.WithY(0).Normalized, direction) >= 0.66f;
}
