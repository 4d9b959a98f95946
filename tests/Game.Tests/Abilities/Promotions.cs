namespace CornerOffice.Tests;

/// <summary>Opens a promotion of a certain number, for tests and looks in the tower.</summary>
internal static class Promotions
{
    public static IReadOnlyList<PromotionCard> Cards => UpgradeManager.Instance.Cards;

    /// <summary>Opens the menu of the run's promotion with this number.</summary>
    public static void Open(int number)
    {
        SkipTo(number);
        ExperienceUI.Instance.ReceivePromotion(reduceXP: true);
    }

    /// <summary>Makes the run's next promotion the one with this number.</summary>
    public static void SkipTo(int number)
    {
        foreach (var stats in PlayerManager.AllPlayers.Select(static player => player.Stats.RunStats))
            while (stats.GetPromotionsEarned() < number - 1) stats.SetPromotionEarned(0, isDummyData: true);
    }
}
