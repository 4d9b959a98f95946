namespace CornerOffice.Abilities;

/// <summary>The hero plays a move, as soon as nothing else is in the way.</summary>
public sealed class ActivePassivePerformMove : ActivePassiveActOnCooldown
{
    public CharacterMovementState movementState = null!;

    public override bool CanPerformPassive(Unit unit) => IsInterruptible(unit);

    public override bool PerformPassiveAction(Unit unit)
    {
        unit.Movement.PlayMovementState(movementState, forceInterrupt: true);
        return true;
    }
}
