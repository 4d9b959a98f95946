namespace CornerOffice.Moves;

/// <summary>
/// Hears the messages of a character's clips, beside the animator that plays them, and turns them into pushes, blows and
/// rules. The public methods are the table of messages: a clip writes the name of one and, after a colon, its argument.
/// Some of them no clip sends yet.
/// </summary>
[AnswersClips]
public sealed partial class SendAnimationMessages : Behaviour
{
    /// <summary>How strongly this rig's legs kick and step.</summary>
    [Authored] private float _walkForcesM = 1;

    /// <summary>How strongly this rig jumps.</summary>
    [Authored] private float _jumpForcesM = 1;

    private CharacterMovement _movement = null!;

    public CharacterMovement Movement => _movement;

    private CharacterPhysics Body => _movement.CharacterPhysics;

    private string StateName => _movement.CurrentMovementState is { } state ? state.Name : "";

    /// <summary>Where the character faces; in side view to the right or to the left.</summary>
    private Vector3 Forward => _movement.Forward;

    /// <summary>To the right or to the left, in all kinds of play.</summary>
    private Vector3 Ahead => Vector3.Right * _movement.FacingDirection;

    /// <summary>A trap has no character, and its clips send only <see cref="HitGround"/>.</summary>
    protected override void OnCreate()
    {
        if (GetComponentInParent<Traps>() == null) _movement = RequireComponentInParent<CharacterMovement>();
    }

    /// <summary>A character that goes in the midst of a move leaves nothing behind.</summary>
    protected override void OnDisable()
    {
        if (_movement is null) return;
        StopAllRoutines();
        EndCooldownBoost();
        EndLastingEffects();
        ReleaseRightArm();
        PlayAtFullSpeed();
    }

    /// <summary>What is authored as x forward and y up, in the world.</summary>
    private Vector3 Along(Vector3 authored) => Forward * authored.X + Vector3.Up * authored.Y;

    /// <summary>What is authored for somebody who faces right, for one who may face left.</summary>
    private Vector3 Turned(Vector3 authored) => authored.WithX(authored.X * _movement.FacingDirection);

    /// <summary>A steady force on a point of the body, given in the body's own axes.</summary>
    private static void Push(Rigidbody body, Vector3 force, float time, Vector3 at)
    {
        if (time > 0) AddForceForTime.AddForce(body.GameObject, force, at, time);
    }

    /// <summary>A steady acceleration, unless the body is being pushed already.</summary>
    private static void Accelerate(Rigidbody body, Vector3 acceleration, float time)
    {
        if (time > 0) AddForceForTime.AddForce(body.GameObject, acceleration, time, true);
    }
}
