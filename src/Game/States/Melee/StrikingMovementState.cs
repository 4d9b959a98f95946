namespace CornerOffice.States;

/// <summary>
/// Winds up on the spot until its clip calls for the strike, and strikes until something is hit; then it may wind up
/// again.
/// </summary>
public abstract class StrikingMovementState : CharacterMovementState
{
    public float slowForTime = 0.1f;
    public float slowAmount = 20;

    /// <summary>Ends with the last strike, and not only with the clip.</summary>
    public bool exitStateImmediately = true;

    /// <summary>An enemy turns with its target until it strikes.</summary>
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
        else if (keepFacing && _targetCharacter != null) Face(character, _targetCharacter);
    }

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data) => IsStriking = true;

    /// <summary>In every step from the clip's call until a hit.</summary>
    protected abstract void Strike(CharacterMovement character, CharacterPhysics physics, float time);

    protected void WindUpAgain(CharacterPhysics physics, float time)
    {
        IsStriking = false;
        slowForTime = _originalSlowForTime + time;
        physics.skeleton.Play(fullBodyAnimationState, 0, 0);
    }

    private static void Face(CharacterMovement character, Unit target)
    {
        var way = character.Position.To(target.Position).WithY(0).Normalized;
        if (way != Vector3.Zero) character.ForceFacingDirection(way);
    }
}
