namespace CornerOffice.States;

/// <summary>Doubles the next <see cref="numberOfDeaths"/> gains of experience, such as those from kills.</summary>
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
