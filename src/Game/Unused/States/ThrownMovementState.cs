/*
 * Steers a thrown character by easing its sideways speed toward a value that is recomputed from
 * facing and input on each run. Once the time passed to RunState exceeds the flight time, the
 * state asks the character to leave it.
 */
namespace CornerOffice.States;

/// <summary>
/// The movement state of a character that was thrown. For 0.3 seconds, the character drifts backward, but can steer strongly.
/// </summary>
public sealed class ThrownMovementState : CharacterMovementState
{
    private const float SteerSpeed = 14;
    private const float DriftSpeed = 3;
    private const float FlightTime = 0.3f;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        HoldLegs(input, physics);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.CalculateFacingDirection();
        // The drift opposes the facing direction. With a direction of 1 it is -3, so holding right
        // gives 11, holding left -17, and holding both leaves -3.
        var speed = -DriftSpeed * character.FacingDirection;
        if (input.HoldingLeft()) speed -= SteerSpeed;
        if (input.HoldingRight()) speed += SteerSpeed;
        character.Torso.EaseX(speed, MobileMovementState.StopRate);
        HoldLegs(input, physics);
        if (time > FlightTime) character.ExitState();
    }

    /// <summary>
    /// Leg correction is on only while neither direction is held. EnterState sets it before the
    /// first run, and RunState keeps it in step with the input.
    /// </summary>
    private static void HoldLegs(CharacterInput input, CharacterPhysics physics) =>
        physics.SetLegCorrection(!input.HoldingLeft() && !input.HoldingRight());
}
