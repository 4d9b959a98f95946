namespace CornerOffice.States;

/// <summary>
/// A condition for playing a state. It is true if at least one of the checks that are switched on is true. If it is false,
/// <see cref="alternateState"/> is played instead, or nothing if that isn't set.
/// </summary>
public sealed class MovementStateCondition
{
    private const float SteadyRise = 2;
    private const float SteadySpeed = 5;

    public CharacterMovementState? alternateState;

    [Authored] private bool _isInAir;
    [Authored] private bool _isOnGround;
    [Authored] private bool _isNotTumbling;
    [Authored] private bool _isNotOnFire;

    /// <summary>Switches on a check that fails for heroes while any player has the passive for toxic odours.</summary>
    [Authored] private bool _affectedByToxicOdours;

    /// <summary>Switches on a check that fails for a hero who has the passive for a big head.</summary>
    [Authored] private bool _affectedByBoredom;

    public bool Evaluate(CharacterMovement character) =>
        (_isInAir && character.IsInAir(1.1f)) ||
        (_isOnGround && !character.IsInAir(1)) ||
        (_isNotOnFire && !character.Health.CharacterOnFire.IsBurning) ||
        (_isNotTumbling && IsSteady(character)) ||
        (_affectedByToxicOdours && !(character.IsHero && PassiveManager.Current.AreOdoursToxic(character.Unit.Hero))) ||
        (_affectedByBoredom && !(character.IsHero && PassiveManager.Current.HasBigHead(character.Unit.Hero)));

    private static bool IsSteady(CharacterMovement character)
    {
        if (character.IsInAir(1)) return false;
        var torso = character.Torso;
        var speed = torso.Velocity;
        return torso.Transform.Up.Y > 0 && MathF.Abs(speed.Y) < SteadyRise && MathF.Abs(speed.X) < SteadySpeed;
    }
}
