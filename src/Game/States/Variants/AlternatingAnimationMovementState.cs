namespace CornerOffice.States;

/// <summary>Alternates between two clips. All characters share one counter.</summary>
public sealed class AlternatingAnimationMovementState : SlowMovementMovementState
{
    [PerRun] private static int _playCount;

    [Authored] private string _alternateAnimationName = "";

    protected override IEnumerable<string> ClipNames => [fullBodyAnimationState, _alternateAnimationName];

    public override void PlayAnimation(CharacterMovement character, CharacterPhysics physics)
    {
        var isOdd = _playCount++ % 2 == 1;
        if (fullBodyAnimationState.Length > 0)
            physics.animator.Play(isOdd ? _alternateAnimationName : fullBodyAnimationState, layer: 0, normalizedTime: 0);
    }
}
