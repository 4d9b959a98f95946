namespace CornerOffice.Flow;

/// <summary>The shop or the kind of device that the game was built for.</summary>
public enum EPlatform
{
    None,
    STEAM,
    Phone,
}
