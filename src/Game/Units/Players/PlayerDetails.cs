namespace CornerOffice.Units;

/// <summary>A player's number, name and colours.</summary>
public sealed class PlayerDetails : Behaviour
{
    public string PlayerName { get; private set; } = "";

    /// <summary>The number of the player, beginning with 0. No two players have the same.</summary>
    public int PlayerIndex { get; private set; }

    /// <summary>The player's number as texts show it, with the glyph of a person.</summary>
    public string Sign => SignOf(PlayerIndex);

    /// <summary>The player's number in the player's colour, for texts of another colour.</summary>
    public string ColoredSign => $"<color=#{Colors.playerUIColor.ToHex()}>{Sign}</color>";

    public VontelColorConfig Colors
    {
        get;
        private set
        {
            field = value;
            RequireComponent<PlayerInput>().ControlSet.Color = value.playerUIColor;
        }
    } = null!;

    public static string SignOf(int playerIndex) => $"<sprite=Person>{playerIndex + 1}";

    public void SetIndex(int playerIndex)
    {
        PlayerIndex = playerIndex;
        PlayerName = GameObject.Name = $"Player {playerIndex}";
        Colors = GameSettings.Colors.GetPlayerColors(playerIndex);
    }

    /// <summary>Gives the player the colours that the level sets for this player number, or else the usual ones.</summary>
    public void GetPlayerColorsForLevel()
    {
        var own = LevelManager.Level is { useVontelColorOverride: true } level ? level.overrideColorConfig : [];
        Colors = PlayerIndex < own.Count ? own[PlayerIndex] : GameSettings.Colors.GetPlayerColors(PlayerIndex);
    }

    /// <summary>Gives the player the colours of a spawner, if the spawner sets any.</summary>
    public void GetPlayerColorsFromVontelSpawner(PlayerVontelSpawner? spawner)
    {
        if (spawner != null && spawner.ColorOverride is { } colors) Colors = colors;
    }
}
