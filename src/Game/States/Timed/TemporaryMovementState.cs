namespace CornerOffice.States;

/// <summary>Lasts a while, then leaves the character to itself again.</summary>
public class TemporaryMovementState : CharacterMovementState
{
    public float duration = 4;

    /// <summary>How much shorter or longer it may last, as a part of the duration.</summary>
    public float randomAmount;

    /// <summary>Ends at once when its time is over, not only when the character wants something else.</summary>
    public bool alwaysExitState;

    public bool cannotBeInterruptedByDamage;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        duration *= Random.Range(1 - randomAmount, 1 + randomAmount);
        base.EnterState(character, input, physics);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (time <= duration) return;
        ReleaseControl();
        ConsiderExitingState(character, input, physics, time);
    }

    /// <summary>In every step after its time.</summary>
    public virtual void ConsiderExitingState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (alwaysExitState) character.ExitState();
    }

    public override bool CannotBeInterruptedByDamage() => cannotBeInterruptedByDamage;
}
