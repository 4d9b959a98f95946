namespace CornerOffice.Playtest;

/// <summary>One of the staff, as seen at one moment.</summary>
/// <param name="State">The name of what it does.</param>
/// <param name="IsStriking">What it does ends in a blow.</param>
internal sealed record Figure(
    Vector3 Position, float Speed, int Facing, float Health, bool IsHostile, string State, float StateSeconds, bool IsStriking)
{
    /// <summary>How late a player acts on what was seen.</summary>
    public const float ReactionSeconds = 0.25f;

    /// <summary>Where it will be by the time that it is noticed, if it keeps going.</summary>
    public float ExpectedX => Position.X + Speed * ReactionSeconds;

    public static Figure Of(Unit unit)
    {
        var (body, state) = (unit.Movement, unit.Movement.CurrentMovementState);
        return new(unit.Position, body.Torso.Velocity.X, body.FacingDirection, unit.Health.CurrentHealth, unit.Faction == FactionType.Enemy,
            state?.prefab?.Name ?? "", body.CurrentMovementStateTimer, IsStriking: state?.damageData is not null);
    }
}
