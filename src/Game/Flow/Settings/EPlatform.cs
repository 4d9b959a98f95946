namespace CornerOffice.Flow;

/// <summary>The shop that the game was built for.</summary>
public enum EPlatform
{
    None,
    STEAM,
    Phone,
}
