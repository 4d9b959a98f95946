namespace CornerOffice.States;

/// <summary>
/// Plays another clip when the character faces left, so that the blow can always come from the hand nearer to the viewer.
/// </summary>
public sealed class AlternateLeftRightMovementState : SlowMovementMovementState
{
    public string leftStateName = "";

    protected override IEnumerable<string> ClipNames => [fullBodyAnimationState, leftStateName];

    public override void PlayAnimation(CharacterMovement character, CharacterPhysics physics)
    {
        if (character.FacingDirection >= 0) base.PlayAnimation(character, physics);
        else physics.animator.Play(leftStateName, layer: 0, normalizedTime: 0);
    }
}
