namespace CornerOffice.Moves;

/// <content>Jumps and dashes in the air.</content>
public sealed partial class SendAnimationMessages
{
    /// <summary>Seconds after an upward air jump in which the next one is weak.</summary>
    private const float AirJumpRest = 0.7f;

    // The pushes for a body that is too slow. The columns are the fraction of the wanted speed below which a row applies, the push on all
    // bodies, and an additional push on the torso. All rows that apply add up.
    private static readonly (float fraction, float all, float torso)[] _rising = [(0, 10, 2), (0.33f, 8, 2), (0.66f, 3, 1), (1, 2, 0)];
    private static readonly (float fraction, float all, float torso)[] _sinking = [(0, 10, 2), (0.33f, 4, 2), (1, 2, 1)];
    private static readonly (float fraction, float all, float torso)[] _dashing = [(0.33f, 8, 3), (0.66f, 6, 2), (1, 1, 0)];

    /// <summary>
    /// When the last upward jump in the air began. Jumps in the first second after a jump from the ground aren't counted.
    /// </summary>
    public float LastAirJumpUpwards { get; private set; }

    /// <summary>
    /// Brings the body up to the velocity in the message's <c>force</c>. With <c>specialEffect</c>, the vertical movement is braked.
    /// </summary>
    public void JumpAir(AnimationMessageData data) => StartRoutine(JumpAirRoutine(data));

    private IEnumerator JumpAirRoutine(AnimationMessageData data)
    {
        var chest = _movement.Torso.Transform.TransformPoint(new(0, 0.3f, 0));
        EffectsController.CreateWindParticles(count: 4, chest, radius: 0.3f, -Along(data.force), explosionForce: 1);
        _movement.AddVelocityToAllBodies(Along(data.instantForce));
        var push = Along(data.force) * Time.PhysicsStep;
        var target = data.force;
        if (target.Y > MathF.Abs(target.X) && Time.Now - _movement.LastJumpFromGroundTime > 1)
        {
            if (Time.Now - LastAirJumpUpwards < AirJumpRest) (push.Y, target.Y) = (push.Y * 0.5f, target.Y * 0.4f);
            LastAirJumpUpwards = Time.Now;
        }
        for (var left = data.time; left > 0; left -= Time.PhysicsStep)
        {
            Steer(push, target);
            if (data.specialEffect) _movement.SlowVerticalMovement(Time.PhysicsStep * 20);
            yield return Wait.PhysicsStep;
        }
    }

    /// <summary>
    /// Pushes the body toward a target velocity. If the body's path points lower than the target velocity, the body gets an extra
    /// horizontal push. The pushes of a dash depend on the body's vertical speed instead of its horizontal speed, so a body that rises or
    /// falls fast gets weaker ones.
    /// </summary>
    private void Steer(Vector3 push, Vector3 target)
    {
        var speed = _movement.Torso.Velocity;
        if (target.Y > 0) CatchUp(speed.Y, target.Y, push, _rising);
        if (target.Y < 0) CatchUp(-speed.Y, -target.Y, push, _sinking);
        if (speed.Y / MathF.Abs(speed.X) < target.Y / MathF.Abs(target.X)) PushOn(push.WithY(0), all: 8, torso: 3);
        if (target.X != 0) CatchUp(MathF.Abs(speed.Y), MathF.Abs(target.X), push, _dashing);
    }

    private void CatchUp(float speed, float wanted, Vector3 push, (float fraction, float all, float torso)[] steps)
    {
        foreach (var (fraction, all, torso) in steps)
            if (speed < wanted * fraction) PushOn(push, all, torso);
    }

    private void PushOn(Vector3 push, float all, float torso)
    {
        _movement.AddVelocityToAllBodies(push * all);
        _movement.Torso.AddForce(push * torso, ForceMode.VelocityChange);
    }
}
