namespace CornerOffice.Moves;

/// <content>Farts, and the push that they give to opponents behind.</content>
public sealed partial class SendAnimationMessages
{
    private const float WiggleTime = 0.15f;

    /// <summary>
    /// Makes the character jump, and pushes away the opponents behind. In levels that are seen from above, the character is only pushed,
    /// and opponents aren't affected. With <c>specialEffect</c>, the character jumps higher from the ground, and the camera shakes.
    /// </summary>
    public void MakeFart(AnimationMessageData data)
    {
        Recoil(data);
        Log.Info($"Fart {data.spawnObject != null}");
        RequestCloud(data);
        if (!data.specialEffect) return;
        CameraShake.TryRumble(duration: 0.4f, strengthM: 0.6f, speedM: 1.5f);
        StartRoutine(EggMayoFartRoutine(data));
    }

    private void RequestCloud(AnimationMessageData data) =>
        EffectsController.MakeFartCloud(Unit, Unit.Position - Forward / 2, -Forward, data.lifeTime, data.spawnObject);

    private IEnumerator EggMayoFartRoutine(AnimationMessageData data)
    {
        for (var i = 0; i < 4; i++)
        {
            yield return Wait.Seconds(0.08f);
            EffectsController.MakePooProjectile(_movement, Unit.Position, -Forward);
        }
        yield return Wait.Seconds(0.16f);
        RequestCloud(data);
    }

    private void Recoil(AnimationMessageData data)
    {
        data.sound.Play(_movement.Torso.Position);
        if (LevelManager.MovingOnXZ)
        {
            var force = _movement.XZFacingDirection * data.force.X + Vector3.Up * data.force.Y;
            if (data.time > 0) Accelerate(_movement.Torso, force / data.time, data.time);
            return;
        }
        Jump(data);
        if (data.time > 0) Accelerate(_movement.Torso, Turned(data.force) / data.time, data.time);
        if (data.time > 0 && data.forwardForce != 0) PushForward(data.forwardForce / data.time, data.time);
        PushThoseBehind();
        for (var i = 0; i < 4; i++)
        {
            var torque = i % 2 == 0 ? -data.speed : data.speed;
            AddTorqueForTime.AddTorque(_movement.Torso.GameObject, Axis.Y, torque, WiggleTime, i * WiggleTime);
        }
    }

    private void Jump(AnimationMessageData data)
    {
        var torso = _movement.Torso;
        if (data.instantForce.Magnitude <= 0.1f) return;
        if (torso.Velocity.Y < 0) torso.Velocity = torso.Velocity.WithY(0);
        var isOnGround = data.specialEffect && !_movement.IsInAir(1);
        _movement.AddVelocityToAllBodies(Turned(data.instantForce).PlusY(isOnGround ? 2 * _jumpForcesM : 0));
    }

    /// <summary>Pushes the torso forward. The direction follows the torso as it turns.</summary>
    private void PushForward(float acceleration, float time) => AddForceForTime
        .AddForce(_movement.Torso.GameObject, Vector3.Forward * acceleration, new Vector3(0, -0.2f, 1), time, useVelocityChange: true)
        .SetLocalDirection();

    private void PushThoseBehind()
    {
        var facing = _movement.FacingDirection;
        _movement.ForceFacingDirection(-facing);
        ForcePush(2.9f, Vector3.Up * 0.4f, 3);
        _movement.ForceFacingDirection(facing);
    }
}
