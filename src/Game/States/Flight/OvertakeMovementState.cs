namespace CornerOffice.States;

/// <summary>The character leaps forward, and can pull somebody who is right in front of it back and down.</summary>
public sealed class OvertakeMovementState : CharacterMovementState
{
    private const float ReachX = 1;
    private const float ReachY = 2;

    /// <summary>Whether the character pulls somebody back, friends included. It then leaps only if somebody is in reach.</summary>
    public bool pullEnemies = true;

    public float jumpUpSpeed = 5;
    public float jumpForwardSpeed = 2;
    public float pullBackwardsForce = 4;

    /// <summary>Makes the character leap. If <see cref="pullEnemies"/> is true and nobody is in reach, the state ends instead.</summary>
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
