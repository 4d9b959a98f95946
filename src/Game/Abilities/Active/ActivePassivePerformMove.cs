namespace CornerOffice.Abilities;

/// <summary>
/// An ability that makes the hero play a move after each cooldown, as soon as the hero's current move can be interrupted.
/// </summary>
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
