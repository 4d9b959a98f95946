/*
 * Chooses one of four attack states from the direction held at the moment of entry and has the
 * character play it. All the work happens in EnterState: it turns the character, applies the push
 * and the slowdown, and then calls Attack. The upward and forward attacks may also draw the
 * character to an enemy through CloseIn.
 */
namespace CornerOffice.States;

/// <summary>One button, four attacks: plays that of the direction held, and is gone.</summary>
public sealed class FightingGameMovementState : CharacterMovementState
{
    private const float NearestPull = 0.8f;
    private const float PullAngle = 70;

    public CharacterMovementState? upwardState;
    /// <summary>
    /// Zero or less switches the pull towards an enemy off.
    /// </summary>
    public float upwardClosingForce;
    public float upwardClosingRange = 3;
    public CharacterMovementState? forwardState;
    public float forwardClosingForce;
    public float forwardClosingRange = 3;
    public CharacterMovementState? neutralState;
    public CharacterMovementState? downwardState;

    /// <summary>Pushes the whole body: x along the facing, y up.</summary>
    public Vector3 addInstantForce;

    /// <summary>
    /// Factor for the velocities at entry; 1 or more leaves them alone.
    /// </summary>
    public float instantSlowM = 1;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        // Turning comes before the push, which goes along the facing, and before the attack
        // starts.
        if (input.HoldingLeft() && character.FacingDirection > 0) character.ForceFacingDirection(-1);
        else if (input.HoldingRight() && character.FacingDirection < 0) character.ForceFacingDirection(1);
        character.PushAlongFacing(addInstantForce);
        if (instantSlowM < 1) character.MultiplyVelocities(instantSlowM);
        Attack(character, input);
    }

    private void Attack(CharacterMovement character, CharacterInput input)
    {
        // Up wins over down, and down over sideways, so up and right together give the upward
        // attack.
        if (input.HoldingUp())
        {
            character.PlayMovementState(upwardState, true, MoveObject);
            CloseIn(character, upwardClosingForce, upwardClosingRange);
        }
        else if (input.HoldingDown()) character.PlayMovementState(downwardState, true, MoveObject);
        else if (!input.HoldsSideways()) character.PlayMovementState(neutralState, true, MoveObject);
        else
        {
            character.PlayMovementState(forwardState, true, MoveObject);
            CloseIn(character, forwardClosingForce, forwardClosingRange);
        }
    }

    private static void CloseIn(CharacterMovement character, float force, float range)
    {
        if (force > 0) CloserForce.TryCloseUponEnemy(character.Unit, force, range, Vector3.Zero, NearestPull, PullAngle);
    }
}
