namespace CornerOffice.Units;

/// <summary>What tells a player from the others: a number, a name, colours.</summary>
public sealed class PlayerDetails : Behaviour
{
    public string PlayerName { get; private set; } = "";

    /// <summary>0 for the first; no two players have the same.</summary>
    public int PlayerIndex { get; private set; }

    /// <summary>The number as texts show it.</summary>
    public string Sign => SignOf(PlayerIndex);

    /// <summary>For texts whose own colour is another.</summary>
    public string ColoredSign => $"<color=#{Colors.playerUIColor.ToHex()}>{Sign}</color>";

    public VontelColorConfig Colors
    {
        get;
        private set => RequireComponent<PlayerInput>().ControlSet.Color = (field = value).playerUIColor;
    } = null!;

    public static string SignOf(int playerIndex) => $"<sprite=Person>{playerIndex + 1}";

    public void SetIndex(int playerIndex)
    {
        PlayerIndex = playerIndex;
        PlayerName = GameObject.Name = $"Player {playerIndex}";
        Colors = GameSettings.Colors.GetPlayerColors(playerIndex);
    }

    /// <summary>The level's own colours for this player, where it has some.</summary>
    public void GetPlayerColorsForLevel()
    {
        var own = LevelManager.Level is { useVontelColorOverride: true } level ? level.overrideColorConfig : [];
        Colors = PlayerIndex < own.Count ? own[PlayerIndex] : GameSettings.Colors.GetPlayerColors(PlayerIndex);
    }

    /// <summary>The colours that a spawner gives to the player who starts there, if it does.</summary>
    public void GetPlayerColorsFromVontelSpawner(PlayerVontelSpawner? spawner)
    {
        if (spawner != null && spawner.ColorOverride is { } colors) Colors = colors;
    }
}
