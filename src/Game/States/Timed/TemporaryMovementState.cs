namespace CornerOffice.States;

/// <summary>Lasts for a while. Then the character can do something else.</summary>
public class TemporaryMovementState : CharacterMovementState
{
    public float duration = 4;

    /// <summary>How much the duration varies, as a fraction of it.</summary>
    public float randomAmount;

    /// <summary>Whether the state ends as soon as its time is over, instead of going on until the character wants something else.</summary>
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

    /// <summary>Called in every physics step after the time is over.</summary>
    public virtual void ConsiderExitingState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (alwaysExitState) character.ExitState();
    }

    public override bool CannotBeInterruptedByDamage() => cannotBeInterruptedByDamage;
}
