namespace CornerOffice.Flow;

/// <summary>The shop for which the game was built.</summary>
public enum EPlatform
{
    None,
    STEAM,
    Phone,
}
