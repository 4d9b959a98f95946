namespace CornerOffice.Tower;

/// <summary>Something that heroes use through a <see cref="PlayerMovementTrigger"/>, such as a water cooler or a chest.</summary>
public interface IUsable
{
    void Use(CharacterMovement character);

    bool CanUse();
}
