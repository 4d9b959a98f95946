namespace CornerOffice.Combat;

/// <summary>Draws in whatever is near.</summary>
public class BlackHoleSuction : Behaviour
{
    /// <summary>Whose it is.</summary>
    [NotAuthored] public CharacterMovement? character;
}
