using System.Text.RegularExpressions;

namespace CornerOffice.Abilities;

/// <summary>
/// Fills in the amounts of health in the descriptions of passives. Players share that health equally, so the amounts depend on the number
/// of players.
/// </summary>
public static partial class SharedHealth
{
    /// <summary>Returns the text with a number in place of each mark: <c>{health:4}</c> becomes 4 for one player, and 2 for two.</summary>
    public static string FillIn(string text) =>
        Marks().Replace(text, static mark => Divide(int.Parse(mark.Groups[1].ValueSpan), Math.Max(1, PlayerManager.PlayerCount)));

    /// <summary>
    /// Returns one player's share of the health. A share below 1 is a fraction, such as 1/2. If a larger share isn't a whole number, the
    /// text names the numbers around it, such as 1–2 when three players share 4.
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
