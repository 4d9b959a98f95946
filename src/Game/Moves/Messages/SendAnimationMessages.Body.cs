namespace CornerOffice.Moves;

/// <content>Messages that move the whole body, such as leaps, dashes, rolls and spins.</content>
public sealed partial class SendAnimationMessages
{
    private static readonly Vector3 _overhead = new(0, 1, 0);
    private static readonly Vector3 _underfoot = new(0, -1, 0);

    public void SpinSpineForward() => AddTorqueForTime.AddTorque(_movement.Torso.GameObject, Axis.X, 167, 0.14f);

    /// <summary>Turns the torso. The head only follows.</summary>
    public void SpinHeadForward() => AddTorqueForTime.AddTorque(_movement.Torso.GameObject, Axis.X, 67, 0.14f);

    public void PushSpineForward(float force)
    {
        Accelerate(_movement.Torso, Forward * (force * 3), 0.15f);
        Accelerate(_movement.Spine1, Forward * (force * 5), 0.15f);
        Accelerate(_movement.Spine2, Forward * (force * 8), 0.15f);
    }

    public void LiftUp(AnimationMessageData data)
    {
        _movement.AddVelocityToAllBodies(Turned(data.instantForce));
        var force = LevelManager.MovingOnXZ ? _movement.XZFacingDirection * data.force.X + Vector3.Up * data.force.Y : Turned(data.force);
        Push(_movement.Torso, force, data.time, data.offset);
    }

    /// <summary>Makes a small jump, which is lower for a body that is already rising.</summary>
    public void LiftUpShort()
    {
        var rise = _movement.Torso.Velocity.Y;
        var lift = rise > 0 ? MathF.Max(6 - rise, 1.5f) : 6;
        _movement.AddVelocityToAllBodies(Vector3.Up * lift);
        Push(_movement.Torso, Vector3.Up * (lift * 10), 0.16f, _overhead);
    }

    public void JumpUp(float velocity) => _movement.AddVelocityToAllBodies(Vector3.Up * (velocity * _jumpForcesM));

    public void JumpForward(AnimationMessageData data)
    {
        var lift = data.clampYForce ? Clamped(data.instantForce.Y, 5) : data.instantForce.Y;
        _movement.AddVelocityToAllBodies(Along(data.instantForce.WithY(lift)));
        Push(_movement.Torso, Along(data.force.WithY(data.force.Y * _jumpForcesM)), data.time, _overhead);
    }

    public void JumpForwardWithYForce(float ySpeed) =>
        _movement.AddVelocityToAllBodies((Forward + Vector3.Up * (Clamped(ySpeed, 3) * _jumpForcesM)) * 4);

    public void AddForceToAllBodies(AnimationMessageData data)
    {
        var lift = data.instantForce.Y;
        if (data.clampYForce)
        {
            lift = Clamped(lift, 5);
            _movement.Torso.Velocity = _movement.Torso.Velocity.WithY(MathF.Max(0, _movement.Torso.Velocity.Y));
        }
        _movement.AddVelocityToAllBodies(Along(data.instantForce.WithY(lift)));
        Accelerate(_movement.Torso, Along(data.force), data.time);
        if (data.instantForce.X > 0 && _movement.TryGetComponent<ReachGround>(out var reach)) reach.BeginLunge();
    }

    /// <summary>Makes a back flip.</summary>
    public void SpinBackwards(AnimationMessageData? data)
    {
        var (torque, time) = data is null ? (-10, 0.2f) : (data.speed, data.time);
        AddTorqueForTime.AddRelativeTorque(_movement.Torso.GameObject, Axis.X, torque, time);
    }

    /// <summary>Turns the body about its upright axis.</summary>
    public void SpinCorkscrew(float force)
    {
        _movement.Torso.AddRelativeTorque(Vector3.Up * (force * 0.5f), ForceMode.Impulse);
        AddTorqueForTime.AddTorque(_movement.Torso.GameObject, Axis.Y, force, 0.3f);
    }

    /// <summary>Makes the body rise and turn. With <c>specialEffect</c>, it soon stops rising, and also rolls over.</summary>
    public void LiftUpAndSpin(AnimationMessageData data)
    {
        if (data.specialEffect) StartRoutine(IncreaseYDragForTime(0.05f, data.time - 0.05f, 15));
        _movement.AddVelocityToAllBodies(Turned(data.instantForce));
        Push(_movement.Torso, Turned(data.force), data.time, _overhead);
        AddTorqueForTime.AddTorque(_movement.Torso.GameObject, Axis.Y, data.speed, data.time);
        if (data.specialEffect) RollOver(data);
    }

    /// <summary>Rolls forward on an invisible ball. With <c>specialEffect</c>, the ball collides with things.</summary>
    public void RollForward(AnimationMessageData data) => _movement.GetComponentInChildren<RollingBall>(true)!.BecomeBallForTime(data);

    /// <summary>Makes all enemies on the character's storey fall when a hand or a leg lands.</summary>
    public void SetupEarthquakeSlam()
    {
        _movement.RightHand.GameObject.AddComponent<EarthquakeCollisionTriggerer>();
        _movement.LeftHand.GameObject.AddComponent<EarthquakeCollisionTriggerer>();
        _movement.RightLeg.GameObject.AddComponent<EarthquakeCollisionTriggerer>();
        _movement.LeftLeg.GameObject.AddComponent<EarthquakeCollisionTriggerer>();
    }

    /// <summary>Makes the body roll over, by pushing its head forward and its legs back.</summary>
    private void RollOver(AnimationMessageData data)
    {
        Roll(_movement.Head, 12, _overhead);
        Roll(_movement.Spine1, 6, _overhead);
        Roll(_movement.Spine1, -6, _underfoot);
        Roll(_movement.Torso, 6, _overhead);
        Roll(_movement.Torso, -12, _underfoot);
        Roll(_movement.LeftLeg, -3, _overhead);
        Roll(_movement.RightLeg, -3, _overhead);

        void Roll(Rigidbody body, float m, Vector3 at) =>
            Push(body, data.force.WithX(data.force.X * m * _movement.FacingDirection), data.time, at);
    }

    /// <summary>
    /// Returns less lift for a torso that is already rising, but at least the lift divided by <paramref name="divisor"/>.
    /// </summary>
    private float Clamped(float lift, float divisor)
    {
        var rise = _movement.Torso.Velocity.Y;
        return rise > 0 ? MathF.Max(lift - rise, lift / divisor) : lift;
    }
}
