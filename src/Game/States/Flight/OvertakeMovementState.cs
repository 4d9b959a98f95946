namespace CornerOffice.States;

/// <summary>Leaps over an enemy right in front, and pulls it back and down.</summary>
public sealed class OvertakeMovementState : CharacterMovementState
{
    private const float ReachX = 1;
    private const float ReachY = 2;

    /// <summary>Whether it pulls an enemy back. If so, it leaps only if there is one in reach.</summary>
    public bool pullEnemies = true;

    public float jumpUpSpeed = 5;
    public float jumpForwardSpeed = 2;
    public float pullBackwardsForce = 4;

    /// <summary>Takes off, or ends the state if there is nobody to pull.</summary>
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        Log.Info("performa");
        if (pullEnemies && !TryPullUnitAhead(character))
        {
            ExitState(character, character.Input, physics, 0);
            return;
        }
        Log.Info("Jump forward");
        Throw(character, new(character.FacingDirection * jumpForwardSpeed, jumpUpSpeed));
    }

    private bool TryPullUnitAhead(CharacterMovement character)
    {
        var facing = character.FacingDirection;
        var unit = UnitManager.Instance.FindNearestEnemyUnit(character.Unit, facing, ReachX, ReachY, includeFriends: true);
        if (unit == null) return false;
        unit.Movement.SlipBackwards();
        Throw(unit.Movement, new(-facing * pullBackwardsForce, -jumpUpSpeed));
        return true;
    }

    private static void Throw(CharacterMovement character, Vector3 speed)
    {
        character.CharacterPhysics.AddForce(0.33f * speed, ForceMode.VelocityChange);
        AddForceForTime.AddForce(character.Torso.GameObject, 4 * speed, 0.5f, useVelocityChange: true);
    }
}
