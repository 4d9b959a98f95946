namespace CornerOffice.Character;

/// <summary>
/// An invisible ball that rolls along the floor and takes the character's torso with it, for a roll forward. Between rolls, the ball is
/// an inactive child of the character.
/// </summary>
public sealed class RollingBall : Behaviour
{
    private const float Radius = 0.2f;
    private const float Sight = 1.2f;
    private const float SinkSpeed = 10;
    private const float Drive = 2000;

    /// <summary>The point of the torso at which the ball is connected.</summary>
    [Authored] private Vector3 _centerOfMassOffset = new(0, 0.09f, 0.33f);

    private CharacterMovement _movement = null!;
    private ConfigurableJoint? _joint;
    private float _lockedTime;
    private bool _lockedY;
    private float _targetYHeight;
    private float _targetXSpeed;
    private float _targetAngularSpeed;

    /// <summary>
    /// Rolls for a while. The message sets the speed and the height above the ground. With <c>specialEffect</c>, the ball collides with
    /// things.
    /// </summary>
    public void BecomeBallForTime(AnimationMessageData data)
    {
        _movement = RequireComponentInParent<CharacterMovement>();
        (_lockedTime, _lockedY) = (data.time, data.snapAxises.Contains(Axis.Y));
        (_targetYHeight, _targetXSpeed, _targetAngularSpeed) = (data.size, data.forwardForce, data.speed);

        MoveToTorso();
        Log.Info($"Become ball {Transform.Forward} _movement.Torso.transform.forward {_movement.Torso.Transform.Forward}");
        GameObject.SetActive(true);
        if (_joint != null) Destroy(_joint);
        _joint = JointUtils.CreateJoint(GameObject, _movement.Torso, _centerOfMassOffset, false, Drive, Drive);
        RequireComponent<Collider>().Enabled = data.specialEffect;
    }

    protected override void OnPhysicsStep()
    {
        _lockedTime -= Time.Delta;
        if (_lockedTime <= 0)
        {
            Release();
            return;
        }
        var facing = _movement.FacingDirection;
        if (!MeetsWall(facing)) Transform.Position += Vector3.Right * (facing * _targetXSpeed * Time.Delta);
        if (!_lockedY && HeightOffGround() > _targetYHeight) Transform.Position += Vector3.Down * (SinkSpeed * Time.Delta);
        Transform.Rotation *= Quaternion.Euler(0, 0, _targetAngularSpeed * facing * Time.Delta);
    }

    public void Release()
    {
        if (_joint == null) return;
        Destroy(_joint);
        _joint = null;
        GameObject.SetActive(false);
    }

    private void MoveToTorso()
    {
        var torso = _movement.Torso.Transform;
        var forward = torso.Forward.WithZ(0).Normalized;
        var place = torso.Position.WithZ(0) + forward * _centerOfMassOffset.Z + torso.Up * _centerOfMassOffset.Y;
        Transform.SetPositionAndRotation(place, Quaternion.LookRotation(Vector3.Back, -torso.Up.WithZ(0).Normalized));
        Transform.Position += Vector3.Up * MathF.Max(0, _targetYHeight - HeightOffGround());
    }

    /// <summary>Returns whether a wall is in front. Things that can be pushed don't count.</summary>
    private bool MeetsWall(int facing) =>
        Physics.SphereCast(Transform.Position, Radius, Vector3.Right * facing, out var hit, Sight, LayerMasks.Solid)
        && hit.Rigidbody == null;

    private float HeightOffGround()
    {
        var start = Transform.Position.WithZ(0).PlusY(0.2f);
        var isOverGround = Physics.SphereCast(start, 0.6f, Vector3.Down, out var hit, 100, LayerMasks.Footing);
        return isOverGround ? hit.Distance - 0.2f : 10;
    }
}
