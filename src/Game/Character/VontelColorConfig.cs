namespace CornerOffice.Character;

/// <summary>The colours of one player.</summary>
public sealed class VontelColorConfig
{
    /// <summary>The player's pointer and menus.</summary>
    public Color playerUIColor = Color.White;
}
