/*
 * Runs a flight in phases, choosing one in each physics step. EnterState fixes the landing place
 * and direction once and launches the body; RunState then climbs until flyHeight is passed, dives
 * while the body is high, and settles it close to the floor. The flag _hasFlownUp separates the
 * climb from the descent and is never reset here. Landing or the time limit ends the state through
 * Land, and ExitState queues the follow-up and has Abandon release the trails and the looping
 * sound.
 */
namespace CornerOffice.States;

/// <summary>
/// The character flies up, and lands opposite its target, on the other side of the world's origin, facing the target. For levels that are
/// seen from above.
/// </summary>
public sealed class FlyAwayEnemyMovementState : SlowMovementMovementState
{
    /// <summary>
    /// These are compared with the world Y of the character, not with its height above the ground,
    /// so they presume a floor near Y = 0.
    /// </summary>
    private const float LowHeight = 3, HoverHeight = 1.6f, LandingHeight = 1.4f;
    private const float NearDistance = 0.5f, LandingDistance = 0.3f;

    /// <summary>
    /// The longest flight in seconds. Without this limit, the flight would not end if another character stood at the landing place.
    /// </summary>
    private const float LongestFlightSeconds = 6;

    public CharacterMovementState? followUpState;

    /// <summary>How far from the world's origin the character lands.</summary>
    public float attackFromOffset = 2;
    public float speed = 3;
    public float facingForce = 12;
    /// <summary>
    /// The velocity lost per second, as a share, applied step by step. At 5 and a step of 0.02 s,
    /// Settle keeps 0.9 of the velocity and Dive 0.96. Keep drag * Time.Delta below 1, or the
    /// factor in Settle reaches zero or turns negative and reverses the motion.
    /// </summary>
    public float drag = 5;

    /// <summary>Has no effect: the arrow on the floor is requested, but never shown.</summary>
    public float warningWidth;
    public float warningDelay = 0.2f;
    /// <summary>
    /// If this is set below LowHeight, the descent can start in Settle without a Dive.
    /// </summary>
    public float flyHeight = 5;
    public bool makeInvulnerable = true;
    public string droppingDownAnimation = "";

    /// <summary>Has no effect: the explosion is requested, but never created.</summary>
    [Template] public Explosion? explosionPrefab;
    public EffectSoundBank? boosterLoop;

    private ParticleTrail[] _trails = [];
    private EffectSoundInstance? _boosterLoopInstance;
    private Vector3 _targetPos;
    private Vector3 _targetDirection;
    private bool _hasFlownUp;
    private bool _hasWarned;

    protected override IEnumerable<string> ClipNames => [fullBodyAnimationState, droppingDownAnimation];

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        character.Health.RemoveEmbeddedObjects();
        // Foresee adds 0.8 s of the target's velocity to its position. Without a target, or with
        // an aim exactly at the origin, there is no direction to derive, so the character's own
        // facing is used.
        var aim = character.AI?.TargetUnit is { } target ? RepositionEnemyMovementState.Foresee(target).WithY(0) : Vector3.Zero;
        _targetDirection = aim == Vector3.Zero ? character.XZFacingDirection : aim.Normalized;
        // An aim of (3, 0, 4) gives the direction (0.6, 0, 0.8) and, with an offset of 2, the
        // place (-1.2, 0, -1.6). The target's distance from the origin doesn't matter, and later
        // movement of the target changes nothing.
        _targetPos = _targetDirection * -attackFromOffset;

        character.AddVelocityToAllBodies(Vector3.Up * 8);
        PushTrunk(character, Vector3.Up * 6);
        AddForceForTime.AddForce(character.Torso.GameObject, Vector3.Up * 8, offset: Vector3.Up, time: 0.3f, useVelocityChange: true);
        if (makeInvulnerable) character.Health.SetInvulnerable(1);
        if (explosionPrefab != null) EffectsController.SpawnExplosion(explosionPrefab, character.Position, character);
        _trails = [AddTrail(character.LeftLeg), AddTrail(character.RightLeg)];
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        if (!_hasWarned && warningWidth > 0 && time > warningDelay)
        {
            _hasWarned = true;
            EffectsController.CreateFloorArrow(_targetPos, _targetDirection, warningWidth);
        }

        var way = (_targetPos - character.Position).WithY(0);
        var height = character.Position.Y;
        if (!_hasFlownUp) Climb(character, physics, way);
        else if (height < LowHeight) Settle(character, way);
        else Dive(character, way);

        // The flag is needed because a character that starts low and close to the landing place
        // would otherwise land before it has climbed.
        var hasLanded = _hasFlownUp && way.Magnitude < LandingDistance && height < LandingHeight;
        if (hasLanded || time > LongestFlightSeconds) Land(character, input);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.QueueMovementState(followUpState);
        character.ForceFacingDirection(_targetDirection);
        Abandon(character);
        base.ExitState(character, input, physics, time);
    }

    /// <summary>
    /// Can run repeatedly: after the first call the array is empty and the sound is null, so
    /// nothing is released twice.
    /// </summary>
    public override void Abandon(CharacterMovement character)
    {
        foreach (var trail in _trails) Destroy(trail);
        _trails = [];
        if (_boosterLoopInstance != null) _boosterLoopInstance.StopAndDestroy();
        _boosterLoopInstance = null;
    }

    private static ParticleTrail AddTrail(Rigidbody leg)
    {
        var trail = leg.GameObject.AddComponent<ParticleTrail>();
        trail.SetOffset(Vector3.Up * 0.33f);
        return trail;
    }

    private static void PushTrunk(CharacterMovement character, Vector3 push)
    {
        character.Spine2.PushAt(Vector3.Up, push, ForceMode.VelocityChange);
        character.Spine1.PushAt(Vector3.Up, push, ForceMode.VelocityChange);
        character.Torso.PushAt(Vector3.Up, push, ForceMode.VelocityChange);
    }

    private void Climb(CharacterMovement character, CharacterPhysics physics, Vector3 way)
    {
        PushTrunk(character, (way.Normalized + Vector3.Up) * (speed * Time.Delta));
        // Passing flyHeight lets the lines below run just once, since RunState stops calling Climb
        // when the flag is set.
        if (character.Position.Y <= flyHeight) return;

        _hasFlownUp = true;
        physics.animator.Play(droppingDownAnimation);
        physics.SetArmsJointForces(armsJointFollowForceM * 0.4f);
        character.GetComponent<FallingDamageCalculator>()?.DisableFor(3);
        // The loop starts only here, so a flight that ends during the climb leaves the field null.
        _boosterLoopInstance = boosterLoop.Play(character.Torso.Transform)?.SetLooping(isLooping: true);
    }

    private void Dive(CharacterMovement character, Vector3 way)
    {
        character.MultiplyVelocities(1 - 0.4f * drag * Time.Delta);
        PushTrunk(character, (way.Normalized + Vector3.Down) * (speed * Time.Delta));
    }

    private void Settle(CharacterMovement character, Vector3 way)
    {
        var torso = character.Torso;
        var step = speed * Time.Delta;
        character.MultiplyVelocities(1 - drag * Time.Delta);
        // Far from the place and already below HoverHeight, the body isn't pushed down, so that it
        // glides across instead of touching the floor early. The sink is steeper the closer it
        // gets: 0.5 away it slopes at 45 degrees, 2 away it is mostly sideways.
        if (way.Magnitude < NearDistance || character.Position.Y > HoverHeight)
        {
            var sink = (way * 2 + Vector3.Down).Normalized * step;
            character.Spine2.PushAt(Vector3.Down, sink * 0.2f, ForceMode.VelocityChange);
            character.Spine1.PushAt(Vector3.Down, sink * 0.2f, ForceMode.VelocityChange);
            torso.PushAt(Vector3.Down, sink, ForceMode.VelocityChange);
        }
        // Equal and opposite pushes at front and back cancel as a force and leave a twist that
        // turns the torso toward _targetDirection.
        var turn = _targetDirection * (facingForce * Time.Delta);
        torso.PushAt(Vector3.Forward, turn, ForceMode.Impulse);
        torso.PushAt(Vector3.Back, -turn, ForceMode.Impulse);
        if (way.Magnitude <= NearDistance) return;

        // Here way keeps its length, so the pull weakens as the place gets nearer. The lift on
        // spine and head counters the tilt, and the second damping brings the kept velocity from
        // 0.9 to 0.81 per step in the example of drag.
        torso.PushAt(Vector3.Down, way * (3 * step), ForceMode.VelocityChange);
        character.Spine2.PushAt(Vector3.Up, Vector3.Up * step, ForceMode.VelocityChange);
        character.Head.PushAt(Vector3.Up, Vector3.Up * step, ForceMode.VelocityChange);
        character.MultiplyVelocities(1 - drag * Time.Delta);
    }

    /// <summary>
    /// Also reached through the time limit, so the character may still be in the air or away from
    /// _targetPos.
    /// </summary>
    private void Land(CharacterMovement character, CharacterInput input)
    {
        character.ForceFacingDirection(_targetDirection);
        character.AI?.AlignXZDirection();
        input.ForcePlayerInputXZDirection(_targetDirection, 0.75f);
        character.ExitState();
    }
}
