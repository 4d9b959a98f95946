namespace CornerOffice.Moves;

/// <summary>
/// Receives the calls of a character's clips. The public methods are all the calls that such a clip can make. An event of a clip is the
/// name of a method and, after a colon, its argument. Some methods are not used by any clip yet. The component belongs beside the animator.
/// </summary>
[AnswersClips]
public sealed partial class SendAnimationMessages : Behaviour
{
    /// <summary>The strength of kicks and steps for this kind of body.</summary>
    [Authored] private float _walkForcesM = 1;

    /// <summary>The strength of jumps for this kind of body.</summary>
    [Authored] private float _jumpForcesM = 1;

    private CharacterMovement _movement = null!;

    public CharacterMovement Movement => _movement;

    private CharacterPhysics Body => _movement.CharacterPhysics;

    private string StateName => _movement.CurrentMovementState is { } state ? state.Name : "";

    /// <summary>The direction that the character faces. In levels that are seen from the side, it is right or left.</summary>
    private Vector3 Forward => _movement.Forward;

    /// <summary>
    /// The side that the character faces, right or left. In levels that are seen from above, it is zero, except for enemies that keep
    /// their eyes on a target.
    /// </summary>
    private Vector3 Ahead => Vector3.Right * _movement.FacingDirection;

    /// <summary>A trap has no character, and its clips call only <see cref="HitGround"/>.</summary>
    protected override void OnCreate()
    {
        if (GetComponentInParent<Traps>() == null) _movement = RequireComponentInParent<CharacterMovement>();
    }

    /// <summary>Ends all lasting effects, in case the character is removed in the middle of a move.</summary>
    protected override void OnDisable()
    {
        if (_movement is null) return;
        StopAllRoutines();
        EndCooldownBoost();
        EndLastingEffects();
        ReleaseRightArm();
        PlayAtFullSpeed();
    }

    /// <summary>Returns the direction in the world for an authored one, in which x is forward and y is up.</summary>
    private Vector3 Along(Vector3 authored) => Forward * authored.X + Vector3.Up * authored.Y;

    /// <summary>Returns a vector that was authored for facing right, mirrored if the character faces left.</summary>
    private Vector3 Turned(Vector3 authored) => authored.WithX(authored.X * _movement.FacingDirection);

    /// <summary>Pushes a body for a while at a point in its own space.</summary>
    private static void Push(Rigidbody body, Vector3 force, float time, Vector3 at)
    {
        if (time > 0) AddForceForTime.AddForce(body.GameObject, force, at, time);
    }

    /// <summary>Accelerates a body for a while, unless it is being pushed already.</summary>
    private static void Accelerate(Rigidbody body, Vector3 acceleration, float time)
    {
        if (time > 0) AddForceForTime.AddForce(body.GameObject, acceleration, time, true);
    }
}
