using System.Text.RegularExpressions;

namespace CornerOffice.Abilities;

/// <summary>Fills in the health that a passive gives to each player, since players share it.</summary>
public static partial class SharedHealth
{
    /// <summary>Returns the text with a number in place of each mark: <c>{health:4}</c> becomes 4 for one player, and 2 for two.</summary>
    public static string FillIn(string text) =>
        Marks().Replace(text, static mark => Divide(int.Parse(mark.Groups[1].ValueSpan), Math.Max(1, PlayerManager.PlayerCount)));

    /// <summary>
    /// Returns one player's share of the health. If it can't be divided evenly, the text names both possible shares, such as 1–2 when
    /// three players share 4.
    /// </summary>
    private static string Divide(int health, int players)
    {
        if (health % players == 0) return $"{health / players}";
        if (players % health == 0) return $"1/{players / health}";
        return health < players ? $"{health}/{players}" : $"{health / players}–{health / players + 1}";
    }

    [GeneratedRegex(@"\{health:(\d+)\}")]
    private static partial Regex Marks();
}
