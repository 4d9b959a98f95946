namespace CornerOffice.Playtest;

/// <summary>One member of the staff, as seen at one moment.</summary>
/// <param name="State">The name of its movement state.</param>
/// <param name="IsStriking">Whether its movement ends in a blow.</param>
internal sealed record Figure(
    Vector3 Position, float Speed, int Facing, float Health, bool IsHostile, string State, float StateSeconds, bool IsStriking)
{
    /// <summary>Seconds between seeing something and reacting to it.</summary>
    public const float ReactionSeconds = 0.25f;

    /// <summary>The x at which it will be once a player reacts to it, if it keeps its speed.</summary>
    public float ExpectedX => Position.X + Speed * ReactionSeconds;

    public static Figure Of(Unit unit)
    {
        var (body, state) = (unit.Movement, unit.Movement.CurrentMovementState);
        return new(unit.Position, body.Torso.Velocity.X, body.FacingDirection, unit.Health.CurrentHealth, unit.Faction == FactionType.Enemy,
            state?.prefab?.Name ?? "", body.CurrentMovementStateTimer, IsStriking: state?.damageData is not null);
    }
}
