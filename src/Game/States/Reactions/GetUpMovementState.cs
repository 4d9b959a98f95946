namespace CornerOffice.States;

/// <summary>Gets up from the floor, from lying on the front or on the back.</summary>
public sealed class GetUpMovementState : SlowMovementMovementState
{
    private const float FaceDown = 0.33f;

    public string getUpFrontAnimationState = "";
    public string getUpBackAnimationState = "";

    /// <summary>The acceleration that turns the torso fully onto its front or back at the start, in units per second squared.</summary>
    public float correctionForce = 200;

    /// <summary>Seconds at the start for which the torso is turned onto its front or back.</summary>
    public float correctionTime = 0.4f;

    private bool _gettingUpFromFront;
    private bool _gettingUpFromBack;

    protected override IEnumerable<string> ClipNames => [getUpFrontAnimationState, getUpBackAnimationState];

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        _gettingUpFromFront = character.Torso.Transform.Forward.Y < FaceDown;
        _gettingUpFromBack = !_gettingUpFromFront;
        fullBodyAnimationState = _gettingUpFromFront ? getUpFrontAnimationState : getUpBackAnimationState;
        base.EnterState(character, input, physics);
        if (_gettingUpFromBack) physics.SetMaintainHeightOffset(maintainHeightOffset - 0.12f);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        if (time >= correctionTime) return;
        if (_gettingUpFromBack) Lever(character.Torso, Vector3.Forward);
        if (_gettingUpFromFront) Lever(character.Torso, Vector3.Back);
    }

    /// <summary>Called when the feet are under the body.</summary>
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        (_gettingUpFromFront, _gettingUpFromBack) = (false, false);
        physics.SetHoldUprightForce(1);
        physics.SetMaintainHeightComponents(true);
    }

    private void Lever(Rigidbody torso, Vector3 risingSide)
    {
        var push = Vector3.Up * (correctionForce * Time.Delta);
        torso.PushAt(risingSide, push * 1.2f, ForceMode.VelocityChange);
        torso.PushAt(-risingSide, -push, ForceMode.VelocityChange);
    }
}
