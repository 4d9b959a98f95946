namespace CornerOffice.States;

/// <summary>
/// In levels that are seen from above: the character slides to a free place beside its target, on alternating sides, and faces the target
/// from there.
/// </summary>
public sealed class RepositionEnemyMovementState : SlowMovementMovementState
{
    private const float ForesightSeconds = 0.8f;
    private const float HopSeconds = 0.2f;
    private const float ArrivalDistance = 0.2f;
    private const int MaxCandidates = 20;
    private const float RetryDegrees = 15;

    /// <summary>
    /// The longest slide in seconds. Without this limit, the slide would not end if another character stood at the destination.
    /// </summary>
    private const float LongestSlideSeconds = 2.5f;

    [PerRun] private static int _side = 1;

    public CharacterMovementState? followUpState;

    /// <summary>
    /// By how many degrees the attack's direction is turned away from the straight way to the target, if the target is on the left. For a
    /// target on the right, the direction is also mirrored left to right. The character then usually slides past the target, and attacks it
    /// from the far side.
    /// </summary>
    public float angleDifference = 45;

    /// <summary>How far from its target the character stops.</summary>
    public float attackFromOffset = 2;
    public float speed = 3;
    public float drag = 5;

    /// <summary>Has no effect: the arrow on the floor is requested, but never shown.</summary>
    public float warningWidth;

    private Vector3 _targetPos;
    private Vector3 _targetDirection;

    private bool IsPlaceTaken => Physics.CheckSphere(_targetPos.WithY(2), 1.5f, LayerMasks.Ground);

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        (_targetPos, _targetDirection) = (character.Position, character.XZFacingDirection);
        if (character.AI?.TargetUnit is { } target) ChoosePlace(character.Position, target);
        if (warningWidth > 0) EffectsController.CreateFloorArrow(_targetPos, _targetDirection, warningWidth);
        Face(character, _targetPos - character.Position);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        var torso = character.Torso;
        var step = speed * Time.Delta;
        var way = (_targetPos - character.Position).WithY(0);
        Face(character, way);
        if (time < HopSeconds) torso.AddForce((way + Vector3.Up) * step, ForceMode.VelocityChange);

        var lead = way - torso.Velocity.WithY(0) * 0.15f;
        torso.AddForce(lead * step, ForceMode.VelocityChange);
        character.AddVelocityToAllBodies(lead * (0.5f * step));
        if (time > LongestSlideSeconds || (time > HopSeconds && way.Magnitude < ArrivalDistance))
        {
            Face(character, _targetDirection);
            character.ExitState();
        }
        else character.MultiplyVelocities(1 - drag * Time.Delta);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.QueueMovementState(followUpState);
        base.ExitState(character, input, physics, time);
    }

    /// <summary>Returns where a unit will soon be if it keeps going.</summary>
    internal static Vector3 Foresee(Unit target) => target.Position + target.Movement.Torso.Velocity * ForesightSeconds;

    private static void Face(CharacterMovement character, Vector3 way)
    {
        if (way.WithY(0) != Vector3.Zero) character.ForceFacingDirection(way.WithY(0).Normalized);
    }

    private void ChoosePlace(Vector3 from, Unit target)
    {
        var aim = Foresee(target);
        if (Physics.CheckSphere(aim.WithY(1.4f), 1, LayerMasks.Ground)) aim = target.Position.WithY(0);
        var way = aim - from.WithY(0);
        var angle = Vector3.Angle(way, Vector3.Forward);

        if (!FindClearPlace(from, aim, angle))
        {
            Log.Info("cannot get position");
            _targetDirection = way.Normalized;
            _targetPos = target.Position - _targetDirection * attackFromOffset;
        }
        // As a last resort, the character slides to the middle of the room.
        if (IsPlaceTaken) (_targetPos, _targetDirection) = (Vector3.Up, aim.WithY(0).Normalized);
        Log.Info($"Starting angle {angle} direction {(target.Position - from).Normalized} _targetDirection {_targetDirection}");
    }

    private bool FindClearPlace(Vector3 from, Vector3 aim, float angle)
    {
        for (var i = 0; i < MaxCandidates; i++)
        {
            var heading = MathUtils.AngleToVector(angle + angleDifference * _side + (i == 0 ? 0 : RetryDegrees));
            _side = -_side;
            _targetDirection = new(-heading.X, 0, heading.Y);
            _targetPos = aim - _targetDirection * attackFromOffset;

            var slide = _targetPos - from;
            if (!IsPlaceTaken && UnitManager.IsClear(from.PlusY(0.5f), slide, radius: 0.4f, slide.Magnitude + 2)) return true;
        }
        return false;
    }
}
