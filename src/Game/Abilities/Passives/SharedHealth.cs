using System.Text.RegularExpressions;

namespace CornerOffice.Abilities;

/// <summary>The players share out the health that passives add, and texts name each one's part.</summary>
public static partial class SharedHealth
{
    /// <summary>Puts a number in the place of each mark: <c>{health:4}</c> is 4 for one player, and 2 for each of two.</summary>
    public static string FillIn(string text) =>
        Marks().Replace(text, static mark => Divide(int.Parse(mark.Groups[1].ValueSpan), Math.Max(1, PlayerManager.PlayerCount)));

    /// <summary>What is left over waits for the next share, so that three get 1 or 2 of 4.</summary>
    private static string Divide(int health, int players)
    {
        if (health % players == 0) return $"{health / players}";
        if (players % health == 0) return $"1/{players / health}";
        return health < players ? $"{health}/{players}" : $"{health / players}–{health / players + 1}";
    }

    [GeneratedRegex(@"\{health:(\d+)\}")]
    private static partial Regex Marks();
}
