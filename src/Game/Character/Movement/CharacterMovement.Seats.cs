/*
 * Holds the chair the character sits on, and notifies the old and new one on assignment.
 */
namespace CornerOffice.Character;

public sealed partial class CharacterMovement
{
    private OfficeChair? _sittingOnChair;

    /// <summary>None while it stands.</summary>
    public OfficeChair? SittingOnChair
    {
        get => _sittingOnChair;
        set
        {
            if (_sittingOnChair != null) _sittingOnChair.EndSittingOnChair(this);
            // Stored between the two calls, so each chair still finds itself in SittingOnChair.
            _sittingOnChair = value;
            if (value != null) value.StartSittingOnChair(this);
        }
    }
}
