namespace CornerOffice.States;

/// <summary>A button with four attacks. The direction that the player holds chooses one.</summary>
public sealed class FightingGameMovementState : CharacterMovementState
{
    public CharacterMovementState? upwardState;

    /// <summary>How strongly the attacker is drawn to an enemy in range, or 0 for not at all.</summary>
    public float upwardClosingForce;
    public float upwardClosingRange = 3;

    public CharacterMovementState? forwardState;
    public float forwardClosingForce;
    public float forwardClosingRange = 3;

    public CharacterMovementState? neutralState;
    public CharacterMovementState? downwardState;

    /// <summary>A push on the whole body at the start: x forward, y up.</summary>
    public Vector3 addInstantForce;

    /// <summary>The fraction of its speed that the body keeps at the start.</summary>
    public float instantSlowM = 1;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        if (input.HoldingLeft() && character.FacingDirection > 0) character.ForceFacingDirection(-1);
        else if (input.HoldingRight() && character.FacingDirection < 0) character.ForceFacingDirection(1);
        character.PushAlongFacing(addInstantForce);
        if (instantSlowM < 1) character.MultiplyVelocities(instantSlowM);
        Choose(character, input);
    }

    private void Choose(CharacterMovement character, CharacterInput input)
    {
        if (input.HoldingUp()) Attack(character, upwardState, upwardClosingForce, upwardClosingRange);
        else if (input.HoldingDown()) Attack(character, downwardState);
        else if (!input.HoldsSideways()) Attack(character, neutralState);
        else Attack(character, forwardState, forwardClosingForce, forwardClosingRange);
    }

    private void Attack(CharacterMovement character, CharacterMovementState? attack, float closingForce = 0, float closingRange = 0)
    {
        character.PlayMovementState(attack, true, MoveObject);
        if (closingForce > 0)
            CloserForce.TryCloseUponEnemy(character.Unit, closingForce, closingRange, Vector3.Zero, minRange: 0.8f, maxAngle: 70);
    }
}
