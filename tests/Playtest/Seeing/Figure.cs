namespace CornerOffice.Playtest;

/// <summary>A member of the staff or a rival hero, as seen at one moment.</summary>
/// <param name="State">The name of the fighter's movement state.</param>
/// <param name="IsStriking">Whether the movement state is an attack.</param>
internal sealed record Figure(
    Vector3 Position, float Speed, int Facing, float Health, bool IsHostile, string State, float StateSeconds, bool IsStriking)
{
    /// <summary>Seconds between seeing something and reacting to it.</summary>
    public const float ReactionSeconds = 0.25f;

    /// <summary>The x that the fighter will have reached when a player reacts, if its speed stays the same.</summary>
    public float ExpectedX => Position.X + Speed * ReactionSeconds;

    public static Figure Of(Unit unit)
    {
        var body = unit.Movement;
        var state = body.CurrentMovementState;
        return new(unit.Position, body.Torso.Velocity.X, body.FacingDirection, unit.Health.CurrentHealth, unit.Faction == FactionType.Enemy,
            state?.prefab?.Name ?? "", body.CurrentMovementStateTimer, IsStriking: state?.damageData is not null);
    }
}
