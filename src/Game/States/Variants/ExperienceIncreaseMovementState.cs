namespace CornerOffice.States;

/// <summary>Makes the next kills give twice the experience.</summary>
public sealed class ExperienceIncreaseMovementState : SlowMovementMovementState
{
    public int numberOfDeaths = 1;

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (time < slowForTime) character.Torso.Brake(slowAmount);
    }

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        if (ExperienceUI.HasInstance) ExperienceUI.Instance.DoubleExperienceFor(numberOfDeaths);
    }
}
