/*
 * Runs a homing strike in three steps: slow down, fly at the target, attack. EnterState picks the
 * target once, and RunState then measures the way to it on each step and launches, steers or
 * attacks. Two flags keep the order: the launch ends the first braking, and the attack ends the
 * steering for good.
 */
namespace CornerOffice.States;

/// <summary>Flies at an enemy ahead, preferably at one that was thrown into the air, and strikes when it is near.</summary>
public sealed class CloserMovementState : CharacterMovementState
{
    private const float AttackDistance = 3;
    private const float AttackBrakeSeconds = 0.3f;
    private const float LaunchSpeed = 8;

    /// <summary>The clip of the attack. It must have an <c>ExitState</c> event, because the state doesn't end by itself.</summary>
    public string attackStateName = "FlyKick";

    public float slowForTime = 0.3f;
    public float slowAmount = 20;
    public float launchTime = 0.2f;

    /// <summary>The acceleration toward the enemy during the flight.</summary>
    public float launchForce = 100;

    private Unit? _targetUnit;
    private bool _hasAttacked;
    private bool _hasLaunched;

    protected override IEnumerable<string> ClipNames => [fullBodyAnimationState, attackStateName];

    /// <summary>
    /// Without a target the attack starts at once, and RunState then does nothing but brake until
    /// slowForTime.
    /// </summary>
    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        _targetUnit = UnitManager.Instance.GetNearestLaunchedEnemy(character.Unit, character.FacingDirection);
        if (_targetUnit != null) return;
        Log.Info("NO TARGET UNIT! ");
        Attack(physics);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        // With the default values the launch comes just after 0.2 s and cuts the braking short of
        // its 0.3 s, since braking would work against the flight. After the attack it may brake
        // again.
        if (time < slowForTime && (!_hasLaunched || _hasAttacked)) character.Torso.Brake(slowAmount);
        if (time <= launchTime || _hasAttacked) return;
        // The target can also vanish during the flight. The attack then comes without the extra
        // braking of Arrive.
        if (_targetUnit == null)
        {
            Attack(physics);
            return;
        }
        var way = (_targetUnit.Movement.Position - character.Position).WithZ(0);
        // This is tested before the launch, so an enemy who is already nearer than 3 units is
        // struck without any flight.
        if (way.Magnitude < AttackDistance) Arrive(physics, time);
        else if (_hasLaunched) Steer(character, physics, way.Normalized);
        else Launch(physics, way.Normalized);
    }

    private void Launch(CharacterPhysics physics, Vector3 direction)
    {
        _hasLaunched = true;
        physics.SlowMovement(0.2f);
        physics.AddForce(direction * LaunchSpeed, ForceMode.VelocityChange);
    }

    private void Steer(CharacterMovement character, CharacterPhysics physics, Vector3 direction)
    {
        physics.SlowMovement(1 - 2 * Time.Delta);
        character.Torso.PushAt(new(0, 0.4f), direction * (launchForce * Time.Delta), ForceMode.VelocityChange);
    }

    private void Arrive(CharacterPhysics physics, float time)
    {
        Attack(physics);
        // Moves the end of the braking, which RunState compares with the state's time. An arrival
        // at 0.6 s brakes until 0.9 s.
        slowForTime = time + AttackBrakeSeconds;
        physics.SlowMovement(0.7f);
    }

    private void Attack(CharacterPhysics physics)
    {
        _hasAttacked = true;
        physics.animator.Play(attackStateName);
    }
}
