namespace CornerOffice.States;

/// <summary>One button, four attacks: the held direction chooses.</summary>
public sealed class FightingGameMovementState : CharacterMovementState
{
    public CharacterMovementState? upwardState;

    /// <summary>Draws the attacker to an enemy in range; 0 for not at all.</summary>
    public float upwardClosingForce;
    public float upwardClosingRange = 3;

    public CharacterMovementState? forwardState;
    public float forwardClosingForce;
    public float forwardClosingRange = 3;

    public CharacterMovementState? neutralState;
    public CharacterMovementState? downwardState;

    /// <summary>Pushes the whole body first: x along the facing, y up.</summary>
    public Vector3 addInstantForce;

    /// <summary>What is left of the speed with which it begins.</summary>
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
