namespace CornerOffice.States;

/// <summary>Plays one of several clips.</summary>
public sealed class RandomAnimationMovementState : SlowMovementMovementState
{
    public string[] possibleAnimations = [];

    protected override IEnumerable<string> ClipNames => possibleAnimations;

    public override void PlayAnimation(CharacterMovement character, CharacterPhysics physics) =>
        physics.animator.Play(RandomUtils.Choose(possibleAnimations), layer: 0, normalizedTime: 0);

    protected override IEnumerable<string> FindFaults() =>
        possibleAnimations.Length == 0 ? [$"{Name} lists no possibleAnimations"] : base.FindFaults();
}
