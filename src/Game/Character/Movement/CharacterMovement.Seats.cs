namespace CornerOffice.Character;

public sealed partial class CharacterMovement
{
    /// <summary>None while it stands.</summary>
    public OfficeChair? SittingOnChair { get; set; }
}
