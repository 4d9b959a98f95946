namespace CornerOffice.Character;

/// <content>Pushes the whole body.</content>
public sealed partial class CharacterMovement
{
    /// <summary>The speed at which a body moves forward by itself while it winds up for an attack.</summary>
    private const float SwaySpeed = 0.4f;

    /// <summary>
    /// The greatest upward speed of a throw. Without it, the attacks of several players would add up, and could throw a character out of
    /// a level that has no ceiling.
    /// </summary>
    private const float FastestUpwardThrow = 20;

    /// <summary>
    /// The greatest height to which a boss is thrown. Any higher, the heroes couldn't follow him, and he would recover there.
    /// </summary>
    private const float HighestThrowOfBoss = 6;

    /// <summary>Throws the body away from a point, and can make it spin.</summary>
    public void Knock(Vector3 force, Vector3 fromPosition, float explosionForce, float spinForce, float spinZForce)
    {
        _lastDamageDealtVelocity = force;
        var way = Center - fromPosition;
        var push = force + way.Normalized * (explosionForce / Mathf.Clamp(way.Magnitude, 1, 100));
        foreach (var body in _allRigidbodies) body.AddForceAtPosition(push, fromPosition, ForceMode.Impulse);
        if (spinForce != 0) SpinAround(force, spinForce);
        if (spinZForce != 0) SpinOver(force, spinZForce);
    }

    public void AddVelocityToAllBodies(Vector3 velocity)
    {
        foreach (var body in _allRigidbodies) body.AddForce(velocity, ForceMode.VelocityChange);
    }

    public void AddVelocityToAllBodiesAtPosition(Vector3 velocity, Vector3 point)
    {
        foreach (var body in _allRigidbodies) body.AddForceAtPosition(velocity, point, ForceMode.VelocityChange);
    }

    public void MultiplyVelocities(float m)
    {
        foreach (var body in _allRigidbodies) body.Velocity *= m;
    }

    /// <summary>Limits the forward speed of the body as a whole to <see cref="SwaySpeed"/>. Single limbs can still move faster.</summary>
    public void ResistPushFromBehind()
    {
        var (momentum, mass) = (0f, 0f);
        foreach (var body in _allRigidbodies)
            (momentum, mass) = (momentum + body.Mass * Vector3.Dot(body.Velocity, Forward), mass + body.Mass);
        var push = momentum / mass - SwaySpeed;
        if (push > 0) AddVelocityToAllBodies(-push * Forward);
    }

    public void StopMovement()
    {
        foreach (var body in _allRigidbodies) (body.Velocity, body.AngularVelocity) = (default, default);
    }

    public void StopHorizontalMovement()
    {
        foreach (var body in _allRigidbodies) body.Velocity = body.Velocity.WithX(0);
    }

    public void SlowMovement(float deltaTime)
    {
        foreach (var body in _allRigidbodies)
        {
            body.Velocity *= 1 - deltaTime;
            body.AngularVelocity *= 1 - deltaTime;
        }
    }

    public void SlowVerticalMovement(float deltaTime)
    {
        foreach (var body in _allRigidbodies) body.Velocity = body.Velocity.MultiplyY(1 - deltaTime);
    }

    public void SlowHorizontalMovement(float deltaTime)
    {
        foreach (var body in _allRigidbodies) body.Velocity = body.Velocity.MultiplyX(1 - deltaTime);
    }

    /// <summary>Turns the weight of all parts on or off. Without weight a hero swims in the air, and others tumble.</summary>
    public void ApplyGravityToAllBodies(bool gravityOn)
    {
        foreach (var body in _allRigidbodies)
            if (body != null) body.UseGravity = gravityOn;
        if (!_health.IsAlive) return;

        if (gravityOn) FallFromAir();
        else if (IsHero && airSwimmingState != null) PlayMovementState(airSwimmingState, true);
        else TumbleOutOfAir();
    }

    /// <summary>Turns every part of the body about an axis of the world for a number of seconds.</summary>
    public void AddTorque(float torque, Axis axis, float duration) => StartRoutine(AddTorqueRoutine(torque * axis.ToVector(), duration));

    public void ReleaseTorsoHeightLock() => _lockTorsoHeight.Release();

    /// <summary>
    /// Whether the character is a boss who was thrown. In a state with <c>cannotEverBeInterruptedWhileAlive</c>, a boss doesn't count as
    /// thrown, because such states can make him rise on purpose.
    /// </summary>
    private bool IsThrownBoss =>
        _unit.IsBoss && _health.WasJustHit && _currentMovementState is not { cannotEverBeInterruptedWhileAlive: true };

    private void LimitUpwardThrow()
    {
        var speed = _torso.Velocity.Y;
        var fastest = IsStunned || !_health.IsAlive ? FastestUpwardThrow : float.PositiveInfinity;
        if (speed > 0 && IsThrownBoss) fastest = GetFastestThrowOfBoss();
        if (speed > fastest) AddVelocityToAllBodies(Vector3.Down * (speed - fastest));
    }

    private float GetFastestThrowOfBoss()
    {
        var heightLeft = HighestThrowOfBoss - GetHeightOffGround(0, excludeEnemies: true);
        return MathF.Sqrt(2 * -Physics.Gravity.Y * MathF.Max(0, heightLeft));
    }

    private void FallFromAir()
    {
        if (!IsAirSwimming()) return;
        Log.Info("fall from air ");
        var isHigh = IsInAir(1.5f);
        Log.Info(isHigh ? "fall from air... is stunned " : "Exit State from air... is stunned ");
        if (isHigh) TumbleOutOfAir();
        else ExitState();
    }

    private IEnumerator AddTorqueRoutine(Vector3 torque, float duration)
    {
        for (; duration > 0; duration -= Time.Delta)
        {
            yield return Wait.EndOfFrame;
            foreach (var body in _allRigidbodies) body.AddTorque(torque * Time.Delta, ForceMode.Impulse);
        }
    }

    private void KnockBy(Damage damage)
    {
        if (damage.damageType is DamageType.None or DamageType.OutOfBounds) return;
        if (damage.damageType == DamageType.Panic)
        {
            if (!IsNearGround()) AddTorqueForTime.AddTorque(_torso.GameObject, Axis.X, -30, 0.34f);
            return;
        }
        Knock(damage.damageVelocity, damage.damagePoint, damage.explosionForce, SpinOf(damage), damage.data?.spinZForce ?? 0);
    }

    private float SpinOf(Damage damage) => (damage.data?.spinForce ?? 0) * (_moveOnXZPlane ? 1 : _facingDirection);

    private void SpinAround(Vector3 force, float spin)
    {
        SpinTrunk(Axis.Y, 0.25f * spin * _facingDirection, 0.4f, isRelative: true);
        PushHeadAhead(force, 0.4f);
        _head.AddForce(force, ForceMode.Impulse);
    }

    private void SpinOver(Vector3 force, float spin)
    {
        if (_moveOnXZPlane) SpinTrunk(Axis.X, 0.55f * spin * _facingDirection, 0.2f, isRelative: true);
        else SpinTrunk(Axis.Z, -0.55f * spin * Mathf.Sign(force.X), 0.2f, isRelative: false);
        PushHeadAhead(force, 0.2f);
    }

    private void SpinTrunk(Axis axis, float torque, float time, bool isRelative)
    {
        Twist(_torso);
        Twist(_spine1);
        Twist(_spine2);
        Twist(_head);

        void Twist(Rigidbody part)
        {
            if (isRelative) AddTorqueForTime.AddRelativeTorque(part.GameObject, axis, torque, time);
            else AddTorqueForTime.AddTorque(part.GameObject, axis, torque, time);
        }
    }

    private void PushHeadAhead(Vector3 force, float time)
    {
        AddForceForTime.AddForce(_head.GameObject, 12 * force, time);
        AddForceForTime.AddForce(_torso.GameObject, -12 * force, time);
    }

    private void Spin(Axis axis, float torsoTorque, float headTorque, float time)
    {
        AddTorqueForTime.AddTorque(_torso.GameObject, axis, torsoTorque, time);
        AddTorqueForTime.AddTorque(_head.GameObject, axis, headTorque, time);
    }
}
