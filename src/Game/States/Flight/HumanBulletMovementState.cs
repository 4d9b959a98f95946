/*
 * Holds the torso in place, releases it with a burst of speed, and keeps turning the body so that
 * the head leads. The direction comes from the speed at entry until the launch, and from the
 * head's movement afterwards. The torso's constraints mark the phases: fully held before the
 * launch, and free except for depth from then on.
 */
namespace CornerOffice.States;

/// <summary>A character that was thrown hangs in the air for a moment, and then flies on head first.</summary>
public sealed class HumanBulletMovementState : CharacterMovementState
{
    private const float SpinBrake = 9;

    /// <summary>The force that turns the body along its flight.</summary>
    public float facingForce = 100;

    public float duration = 0.5f;
    public float launchTime = 0.3f;
    public float launchSpeed = 5;
    public EffectSoundBank? launchSound;

    private Vector3 _direction;
    private bool _hasLaunched;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        // The direction must be read before the torso is frozen, because a held body no longer
        // shows where it was flying.
        _direction = character.Torso.Velocity.Normalized;
        character.Torso.Constraints = RigidbodyConstraints.FreezePosition;
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        // The launch needs a duration longer than launchTime. With the default values the flight
        // is steered for about 0.2 s, from 0.3 s to 0.5 s.
        if (!_hasLaunched && time > launchTime) Launch(character);
        if (time > duration)
        {
            character.TumbleOutOfAir();

            // Bosses refuse to tumble, and would lie there until somebody hits them out of this state.
            if (character.CurrentMovementState == this) character.ExitState();
            return;
        }
        if (_hasLaunched) _direction = character.Head.Velocity.WithZ(0).Normalized;
        LineUp(character, _direction * (facingForce * Time.Delta));
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        // The state can be interrupted before the launch. Without this line the torso would then
        // stay fixed in the air.
        character.Torso.Constraints = RigidbodyConstraints.FreezePositionZ;
        base.ExitState(character, input, physics, time);
    }

    private void Launch(CharacterMovement character)
    {
        _hasLaunched = true;
        // The torso has to be released before the speed is added, or it would be held back while
        // the other bodies fly off.
        character.Torso.Constraints = RigidbodyConstraints.FreezePositionZ;
        character.AddVelocityToAllBodies(_direction * launchSpeed);
        character.HeadBecomeFragile(isFragile: true);
        launchSound.Play(character.Position);
    }

    /// <summary>
    /// Pulls the head forward and the torso and legs back. The pushes cancel out, -1 - 1 - 1 + 3 =
    /// 0 times the pull, so they turn the body without speeding up the flight as a whole. Braking
    /// the spin first keeps the body from swinging past its line.
    /// </summary>
    private static void LineUp(CharacterMovement character, Vector3 pull)
    {
        character.Torso.BrakeSpin(SpinBrake);
        character.Spine2.BrakeSpin(SpinBrake);
        character.Head.BrakeSpin(SpinBrake);
        character.Torso.PushAt(Vector3.Down, -pull, ForceMode.Impulse);
        character.LeftLeg.PushAt(Vector3.Up, -pull, ForceMode.Impulse);
        character.RightLeg.PushAt(Vector3.Up, -pull, ForceMode.Impulse);
        character.Spine2.AddCouple(0.6f * pull, Vector3.Up);
        character.Head.PushAt(Vector3.Up, 3 * pull, ForceMode.Impulse);
    }
}
