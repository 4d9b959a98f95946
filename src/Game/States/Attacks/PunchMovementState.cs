namespace CornerOffice.States;

/// <summary>
/// A punch with one fist. Which fist it is depends on the move's place in the hero's list, so that punches in a row alternate.
/// </summary>
public sealed class PunchMovementState : CharacterMovementState
{
    private const float PunchRate = 14;
    private const float PullBackRate = 9;
    private const float StepRate = 12;
    private const float PunchTime = 0.35f;

    /// <summary>Seconds after the swing until the next punch may begin.</summary>
    private const float ComboDelay = 0.04f;

    /// <summary>The clip of the right fist. That of the left one is <see cref="CharacterMovementState.fullBodyAnimationState"/>.</summary>
    public string fullBodyAnimationState2 = "PunchRight";

    public float punchSpeed = 23;

    private Rigidbody _punchingFist = null!;
    private Rigidbody _otherFist = null!;
    private float _swingTime = float.PositiveInfinity;

    protected override IEnumerable<string> ClipNames => [fullBodyAnimationState, fullBodyAnimationState2];

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        // Turning around swaps the fists, so that a punch in the first place of the list always comes with the fist that is farther from
        // the viewer.
        var punchIndex = character.PrimaryMoveIndex + (character.FacingDirection < 0 ? 1 : 0);
        var isLeft = punchIndex % 2 == 0;
        _punchingFist = isLeft ? character.LeftHand : character.RightHand;
        _otherFist = isLeft ? character.RightHand : character.LeftHand;
        if (!isLeft && fullBodyAnimationState2.Length > 0) fullBodyAnimationState = fullBodyAnimationState2;

        base.EnterState(character, input, physics);
        if (input.HoldsSideways())
            EffectsController.MakeSparks(character.Torso.WorldCenterOfMass, Vector3.Right * (9 * character.FacingDirection));
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        var punch = Vector3.Right * (punchSpeed * character.FacingDirection);
        _punchingFist.Ease(punch, PunchRate);
        _otherFist.Ease(-punch, PullBackRate);
        if (input.HoldsSideways()) character.Torso.EaseX(character.RunSpeed * character.FacingDirection, StepRate);
        else character.Torso.EaseX(0, MobileMovementState.StopRate);

        if (Time.Now - _swingTime > ComboDelay) canInterrupt = canInterruptWithSameState = true;
        if (time > PunchTime) character.ExitState();
    }

    /// <summary>Pushes the fist forward.</summary>
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        _punchingFist.Velocity = Vector3.Right * (punchSpeed * character.FacingDirection);
        _swingTime = Time.Now;
    }
}
