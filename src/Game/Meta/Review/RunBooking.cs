namespace CornerOffice.Meta;

/// <summary>Writes what the main player's run has earned into the save, once.</summary>
public static class RunBooking
{
    /// <summary>Of runs that were given up since the last review, in thousands.</summary>
    [PerRun] public static int UnreviewedCash { get; private set; }

    /// <summary>Which such runs have unlocked.</summary>
    [PerRun] private static readonly List<OfficeArchitype> _unannouncedCareers = [];

    /// <summary>For whatever keeps a run from its review, such as somebody who has to go home.</summary>
    public static void BookIfAwaitingReview()
    {
        LevelManager.CountPendingWin();
        if (PlayerManager.Main?.Stats.RunStats is not { AwaitsReview: true, IsBooked: false } run) return;
        UnreviewedCash += run.CountCashSoFar();
        _unannouncedCareers.AddRange(run.ArchetypesUnlockedThisRun);
        Book();
    }

    /// <summary>A review tells it once.</summary>
    public static int TakeUnreviewedCash()
    {
        var cash = UnreviewedCash;
        UnreviewedCash = 0;
        return cash;
    }

    /// <summary>The first page that presents careers tells them, once.</summary>
    public static List<OfficeArchitype> TakeUnannouncedCareers()
    {
        var careers = _unannouncedCareers.ToList();
        _unannouncedCareers.Clear();
        return careers;
    }

    public static void Book()
    {
        if (GameSaveDataController.Current is not { } save || PlayerManager.Main?.Stats.RunStats is not { IsBooked: false } run) return;
        MarkBooked();
        run.CollapseDuplicatedStats();
        BankCash(save, run.GetAllFloorCashEarned() + run.CashEarnedInRun);
        if (save.GetLevelData(LevelInfo.NormalTower) is { } progress) AddTotals(progress, run);
        GameSaveDataController.TrySave();
    }

    /// <summary>For a mode that pays nothing: only its own totals and careers.</summary>
    public static void BookWithoutReview(LevelInfo level)
    {
        if (GameSaveDataController.GetLevelData(level) is not { } progress) return;
        if (PlayerManager.Main?.Stats.RunStats is not { IsBooked: false } run) return;
        MarkBooked();
        AddTotals(progress, run);
        GameSaveDataController.TrySave();
    }

    /// <summary>For everybody: whoever is the main player next had a part in the same run.</summary>
    private static void MarkBooked()
    {
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.IsBooked = true;
    }

    private static void BankCash(MainGameData save, int cash)
    {
        var settings = GameSettings.MetaCurrencySettings;
        var levelBefore = settings.GetLevelForCashAmount(save.OwnedMetaCurrency);
        save.OwnedMetaCurrency += cash;
        save.StockExchangeState.CashEarnedToAnimate += cash;
        var levelAfter = settings.GetLevelForCashAmount(save.OwnedMetaCurrency);
        save.OwnedExpansionPoints += settings.GetExpansionPointsEarnedLeveling(levelBefore.level, levelAfter.level);
    }

    private static void AddTotals(LevelSaveData progress, PlayerRunStats run)
    {
        foreach (var archetype in run.ArchetypesUnlockedThisRun) progress.SetArchetypeUnlocked(archetype);
        progress.SetPromotionsReceived(run.GetPromotionsEarned());
        progress.SetCoworkerFired(PlayerRunStats.GetCoworkersFiredByAllPlayers());
        progress.SetBossesDefeated(PlayerRunStats.GetBossesKilledByAllPlayers());
    }
}
