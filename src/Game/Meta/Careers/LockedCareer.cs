namespace CornerOffice.Meta;

/// <summary>Tells players what they still need to unlock a career.</summary>
public static class LockedCareer
{
    /// <summary>
    /// Returns a text with the expansion that unlocks the career, or with the number of promotions and bosses that are still missing.
    /// Null if neither applies.
    /// </summary>
    public static string? Advise(OfficeArchitype career)
    {
        if (LevelManager.Level is not { } level || GameSaveDataController.GetLevelData(level) is not { } progress) return null;
        if (level.expansions.Find(expansion => expansion.archetypesToUnlock.Contains(career)) is { } seller)
            return Say("Career Comes With", seller.nameKey.Localise());
        if (!career.isPromotionUnlock) return null;

        var promotions = career.promotionLevel - progress.TotalPromotionsEarned;
        var bosses = career.bossLevel - progress.TotalBossesDefeated;
        if (promotions > 0 && bosses > 0) return $"{Say("Career Promotions Left", promotions)}\n{Say("Career Bosses Left", bosses)}";
        if (promotions > 0) return Say("Career Promotions Left", promotions);
        return bosses > 0 ? Say("Career Bosses Left", bosses) : null;
    }

    private static string Say(string key, object detail) => string.Format(LocalisationManager.LocaliseKey(key), detail);
}
