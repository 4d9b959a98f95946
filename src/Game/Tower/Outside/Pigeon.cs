namespace CornerOffice.Tower;

/// <summary>
/// A pigeon that sits until a hero comes near. It then flies to the nearest free perch that is far enough away. Once it has a perch, a shot
/// that a hero fires nearby also makes it fly.
/// </summary>
public sealed class Pigeon : Behaviour
{
    private const float ShortestFlight = 4;
    private const float LandingDistance = 0.15f;
    private const float FastestTurn = 80;

    /// <summary>The height below which heroes don't disturb the pigeon. The top storey of the cellar begins at this height.</summary>
    private const float LowestHero = -4;

    private const float NoBounceNearPerch = 1.5f;
    private const float BounceGapSeconds = 0.2f;

    /// <summary>The distance within which a hero disturbs the pigeon.</summary>
    [Authored] private float _disturbRange = 4;
    [Authored] private float _flySpeed = 4;
    [Authored] private string _flyingAnimationName = "BirdFlap";
    [Authored] private string _restingAnimationName = "BirdRest";
    [Authored] private EffectSoundBank? _flapSound;

    private Animation _animation = null!;
    private Rigidbody _rigidBody = null!;
    private PigeonPerchPoint? _perchPoint;
    private ConfigurableJoint? _perchJoint;
    private bool _isDisturbed;
    private float _lastDisturbTime;
    private float _extraHeight;

    /// <summary>Degrees per physics step.</summary>
    private float _turningSpeed;

    public bool IsFlying => _isDisturbed;

    protected override void OnBegin()
    {
        _animation = RequireComponent<Animation>();
        _rigidBody = RequireComponent<Rigidbody>();
    }

    protected override void OnPhysicsStep()
    {
        if (_isDisturbed && _perchPoint != null) Fly(_perchPoint);
        else if (IsHeroNear()) Disturb();
        else KeepUpright();
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (_perchPoint == null || Time.Now - _lastDisturbTime <= BounceGapSeconds) return;
        if (Vector3.Distance(Transform.Position, _perchPoint.Transform.Position) <= NoBounceNearPerch) return;
        AddForceForTime.AddForce(GameObject, contact.Points[0].Normal * _flySpeed, Vector3.Forward, time: 0.3f, useVelocityChange: true);
        _lastDisturbTime = Time.Now;
    }

    /// <summary>Makes the pigeon fly to another perch. If none is free, it stays where it is.</summary>
    public void Disturb()
    {
        if (PigeonPerchPoint.GetNearestPoint(Transform.Position, ShortestFlight) is not { } perch) return;
        if (_perchPoint != null) _perchPoint.Leave();
        Destroy(_perchJoint);
        _perchPoint = perch;
        perch.Occupy(this);

        _isDisturbed = true;
        _animation.Play(_flyingAnimationName);
        _rigidBody.IsKinematic = false;
        _rigidBody.Velocity = Transform.Forward + Vector3.Up;
        _turningSpeed = 2;
        _extraHeight = 4;
        _lastDisturbTime = Time.Now;
        _flapSound.Play(_rigidBody.WorldCenterOfMass);
    }

    private bool IsHeroNear() => UnitManager.HasInstance && UnitManager.Instance.GetNearestHero(_rigidBody.WorldCenterOfMass) is { } hero
        && hero.Position.Y > LowestHero && Vector3.Distance(hero.Position, _rigidBody.WorldCenterOfMass) < _disturbRange;

    private void Fly(PigeonPerchPoint perch)
    {
        var toTarget = _rigidBody.Position.To(AimAbove(perch.Transform.Position));
        var thrust = TurnToward(toTarget) * _flySpeed;
        PushAt(Transform.Forward, thrust);
        PushAt(-Transform.Forward, thrust * -0.5f);
        _rigidBody.AddForce((toTarget - _rigidBody.Velocity * 0.1f) * (0.4f * Time.Delta), ForceMode.VelocityChange);
        KeepUpright();
        _rigidBody.Velocity *= 1 - 2 * Time.Delta;
        if (toTarget.Magnitude < LandingDistance) AttachToPerch(perch.Transform);
    }

    /// <summary>
    /// Returns the point that the pigeon flies to, above the perch. The pigeon climbs at first, comes in from above, and drops onto the
    /// perch at the end.
    /// </summary>
    private Vector3 AimAbove(Vector3 perch)
    {
        var distance = _rigidBody.WorldCenterOfMass.To(perch).WithY(0).Magnitude;
        if (_extraHeight > 1) _extraHeight -= 3 * Time.Delta;
        else _extraHeight = Mathf.Clamp01(_extraHeight + (distance > 1 ? 1 : -6) * Time.Delta);
        return perch.PlusY(Mathf.Clamp(distance - 0.6f, 0, 4) * 0.5f + 1.2f * _extraHeight);
    }

    /// <summary>
    /// Returns the direction in which the pigeon flies. Its turns become tighter and tighter, so that it can't circle its perch forever.
    /// </summary>
    private Vector3 TurnToward(Vector3 toTarget)
    {
        var course = Quaternion.LookRotation(_rigidBody.Velocity.WithY(0));
        var heading = Quaternion.RotateTowards(course, Quaternion.LookRotation(toTarget), _turningSpeed);
        _turningSpeed = MathF.Min(_turningSpeed + (8 + Mathf.Clamp(_turningSpeed / 3, 0, 15)) * Time.Delta, FastestTurn);
        return heading * Vector3.Forward;
    }

    private void KeepUpright()
    {
        PushAt(Transform.Up, Vector3.Up);
        PushAt(-Transform.Up, Vector3.Down);
    }

    private void PushAt(Vector3 offset, Vector3 acceleration) =>
        _rigidBody.AddForceAtPosition(acceleration * Time.Delta, _rigidBody.Position + offset, ForceMode.VelocityChange);

    private void AttachToPerch(Transform perch)
    {
        _isDisturbed = false;
        _animation.Play(_restingAnimationName);
        // The joint keeps the rotation that the pigeon has now. The pigeon arrives with its head down, so it is put upright first.
        _rigidBody.Rotation = Quaternion.LookRotation(Transform.Forward.WithY(0));
        var holder = perch.GetComponentInParent<Rigidbody>();
        var anchor = holder == null ? perch.Position : holder.Transform.InverseTransformPoint(perch.Position);
        _perchJoint = JointUtils.CreateJoint(GameObject, holder, new(0, -0.02f, 0), anchor,
            freezeMotion: false, freezeAngle: false, motionDrive: 2000, angularDrive: 12);
    }
}
