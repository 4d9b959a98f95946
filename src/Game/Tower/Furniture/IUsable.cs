namespace CornerOffice.Tower;

/// <summary>A dispenser or container that heroes use through a <see cref="PlayerMovementTrigger"/>.</summary>
public interface IUsable
{
    void Use(CharacterMovement character);

    bool CanUse();
}
