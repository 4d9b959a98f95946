namespace CornerOffice.Character;

/// <summary>The colours of all players, by their index.</summary>
public sealed class ColorSettings : DataAsset
{
    public List<VontelColorConfig> playerVontelColors = [];

    public VontelColorConfig GetPlayerColors(int playerIndex) => playerVontelColors[playerIndex % playerVontelColors.Count];
}
