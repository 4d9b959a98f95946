namespace CornerOffice.States;

/// <summary>A run along the floor that ends in an attack. It can only be steered in levels that are seen from above.</summary>
public abstract class ChargingMovementState : SlowMovementMovementState
{
    /// <summary>
    /// Seconds at the start in which a charge protects the character. In some charges, hits take no health then. In the others, hits don't
    /// stun.
    /// </summary>
    protected const float SafeStartSeconds = 0.4f;

    private const float ArrivalDistance = 0.5f;
    private const float StartSpeedM = 0.4f;

    public CharacterMovementState? attackState;
    public float chargeSpeed = 20;
    public float chargeSpeedLerp = 20;
    public float maxDistance = 5;

    /// <summary>Seconds after which the attack comes at the latest.</summary>
    public float maxTime = 2;

    /// <summary>Seconds until the run begins. With 0 it begins with a push.</summary>
    public float pausedStartTime;

    protected float TargetX { get; set; }
    protected int Direction { get; private set; }

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        Direction = character.FacingDirection;
        if (pausedStartTime <= 0) character.Torso.AddForce(character.Forward * (chargeSpeed * StartSpeedM), ForceMode.VelocityChange);
    }

    /// <summary>Ends the run early, and begins the attack.</summary>
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        chargeSpeed = 0;
        if (attackState != null) Attack(character);
    }

    protected void Attack(CharacterMovement character) => character.PlayMovementState(attackState, forceInterrupt: true, MoveObject);

    /// <summary>Returns whether the run is over. In levels that are seen from above, only the time ends it.</summary>
    protected bool HasArrived(CharacterMovement character, float time)
    {
        if (time > maxTime) return true;
        var way = TargetX - character.Position.X;
        return !LevelManager.MovingOnXZ && (MathF.Abs(way) < ArrivalDistance || Mathf.Sign(way) != Direction);
    }

    protected void Drive(CharacterMovement character, float time)
    {
        if (time < pausedStartTime) return;
        var torso = character.Torso;
        if (character.IsWalkingOnXZPlane) torso.Ease((character.XZFacingDirection * chargeSpeed).WithY(torso.Velocity.Y), chargeSpeedLerp);
        else torso.EaseX(chargeSpeed * Direction, chargeSpeedLerp);
    }
}
