namespace CornerOffice.States;

/// <summary>
/// A state in which the character strikes one or more heavy blows. Before each blow, the body is braked, and the character winds up until
/// the clip calls for the blow.
/// </summary>
public abstract class RepeatedBlowMovementState : CharacterMovementState
{
    /// <summary>How long the body is braked before each blow.</summary>
    public float slowForTime = 0.1f;

    public float slowAmount = 20;

    /// <summary>Whether the state ends with the last blow. If not, the clip ends it.</summary>
    public bool exitStateImmediately = true;

    /// <summary>Whether an enemy keeps facing its target until the clip calls for the blow.</summary>
    public bool keepFacing;

    private float _originalSlowForTime;
    private Unit? _targetCharacter;

    protected bool IsStriking { get; set; }

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        if (keepFacing && character.AI != null) _targetCharacter = character.AI.TargetUnit;
        _originalSlowForTime = slowForTime;
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (time < slowForTime) character.Torso.Brake(slowAmount);
        if (IsStriking) Strike(character, physics, time);
        else if (_targetCharacter != null) Face(character, _targetCharacter);
    }

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data) =>
        IsStriking = true;

    /// <summary>
    /// Called in every physics step while <see cref="IsStriking"/> is true. That begins when the clip calls for the blow.
    /// </summary>
    protected abstract void Strike(CharacterMovement character, CharacterPhysics physics, float time);

    protected void WindUpAgain(CharacterPhysics physics, float time)
    {
        physics.animator.Play(fullBodyAnimationState, layer: 0, normalizedTime: 0);
        Log.Info("Try reset animation!", this);
        IsStriking = false;
        slowForTime = _originalSlowForTime + time;
    }

    protected static void MakeRing(Vector3 point)
    {
        var ring = EffectsController.CreateWhiteRing(point, Vector3.Up);
        Log.Info(ring == null ? "Bounce null" : $"Bounce {ring.Transform.Position * 100}");
    }

    protected static void StopSideways(Rigidbody torso) => torso.Velocity = new(0, torso.Velocity.Y);

    private static void Face(CharacterMovement character, Unit target) =>
        character.ForceFacingDirection((target.Position - character.Position).WithY(0).Normalized);
}
