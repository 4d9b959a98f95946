namespace CornerOffice.States;

/// <summary>An attack that first draws the body to the nearest enemy in sight.</summary>
public sealed class CloseTowardsEnemyMovementState : SlowMovementMovementState
{
    /// <summary>The force toward the enemy, or 0 for none.</summary>
    public float closerForce = 20;

    public float closerRange = 3;
    public float closerAngle = 60;

    /// <summary>Shifts the point in front of the enemy to which the body is drawn.</summary>
    public Vector3 closeOffset;

    /// <summary>If the enemy is no further away than this, the body isn't drawn to it.</summary>
    public float closerMinRange = 0.8f;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        if (closerForce > 0)
            CloserForce.TryCloseUponEnemy(character.Unit, closerForce, closerRange, closeOffset, closerMinRange, closerAngle);
    }
}
