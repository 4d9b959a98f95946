namespace CornerOffice.LevelBuilder;

/// <summary>A game of a player's own making. It names assets by their names, as its file does.</summary>
public sealed class CustomGameData
{
    public List<string> playerMoves = [];
    public List<string> playerPassives = [];
    public string playerSpecial = "";
}
