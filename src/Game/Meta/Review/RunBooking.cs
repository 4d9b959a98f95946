namespace CornerOffice.Meta;

/// <summary>
/// Adds the earnings of the main player's run to the save, exactly once. Until then they are stored beside the save, so that a run that
/// was cut off is paid at the next start.
/// </summary>
public static class RunBooking
{
    public const string UnbookedRunKey = "UnbookedRun";

    /// <summary>The cash of runs that were given up or cut off since the last review, in thousands.</summary>
    [PerRun] public static int UnreviewedCash { get; private set; }

    /// <summary>
    /// Books what the run has earned, if it isn't booked yet. Call this when a run ends early, for example because the players quit. A run
    /// in the Annex counts as lost.
    /// </summary>
    public static void BookUnbookedRun()
    {
        LevelManager.CountPendingWin();
        if (LevelGeneratorXZ.HasInstance) BookWithoutReview(LevelManager.Level!);
        if (PlayerManager.Main?.Stats.RunStats is not { AwaitsReview: true, IsBooked: false } run) return;
        UnreviewedCash += MeasurePaidRun(run).Cash;
        Book();
    }

    /// <summary>Returns the cash of runs without a review, and forgets it. The caller must show it.</summary>
    public static int TakeUnreviewedCash()
    {
        var cash = UnreviewedCash;
        UnreviewedCash = 0;
        return cash;
    }

    /// <summary>Forgets the cash of runs without a review. Call this when all progress is deleted.</summary>
    public static void ForgetUnreviewedCash() => UnreviewedCash = 0;

    public static void Book()
    {
        if (GameSaveDataController.Current is not { } save || PlayerManager.Main?.Stats.RunStats is not { IsBooked: false } run) return;
        MarkBooked();
        MeasurePaidRun(run).AddTo(save);
        GameSaveDataController.TrySave();
    }

    /// <summary>Books a run of a mode that has no review and pays nothing. Only the mode's own totals and careers count.</summary>
    public static void BookWithoutReview(LevelInfo level)
    {
        if (GameSaveDataController.GetLevelData(level) is null) return;
        if (PlayerManager.Main?.Stats.RunStats is not { IsBooked: false } run) return;
        MarkBooked();
        var earnings = new RunEarnings(level);
        earnings.CountTotals(run);
        earnings.AddTo(GameSaveDataController.Current!);
        GameSaveDataController.TrySave();
    }

    /// <summary>Stores what would be booked if the player left now. It is written to the disk together with the save.</summary>
    public static void KeepUnbookedRun()
    {
        if (!GameSaveDataController.IsInitialised) return;
        if (MeasureUnbookedRun() is { } earnings) PlayerPrefs.SetObj(UnbookedRunKey, earnings);
        else PlayerPrefs.DeleteKey(UnbookedRunKey);
    }

    /// <summary>Called at the start. Books the run in which the game was cut off the last time, as if the player had left it.</summary>
    public static void BookRunThatWasCutOff()
    {
        if (!PlayerPrefs.HasKey(UnbookedRunKey)) return;
        try
        {
            if (PlayerPrefs.GetObj<RunEarnings>(UnbookedRunKey, null) is { } earnings)
            {
                Log.Info($"The last run was cut off, and pays {earnings.Cash} now.");
                UnreviewedCash += earnings.Cash;
                earnings.AddTo(GameSaveDataController.Current!);
            }
        }
        catch (InvalidDataException error)
        {
            Log.Error($"The last run was cut off, and what it earned cannot be read. {error.Message}");
        }
        PlayerPrefs.DeleteKey(UnbookedRunKey);
        GameSaveDataController.TrySave();
    }

    /// <summary>Returns what the run has earned and the save does not have yet, or null when there is nothing.</summary>
    private static RunEarnings? MeasureUnbookedRun()
    {
        if (PlayerManager.Main?.Stats.RunStats is not { IsBooked: false } run) return null;
        if (run.AwaitsReview) return MeasurePaidRun(run);
        if (!LevelManager.IsWinPending && !LevelGeneratorXZ.HasInstance) return null;
        var earnings = new RunEarnings(LevelManager.Level!);
        if (LevelManager.IsWinPending) earnings.CountWin();
        if (LevelGeneratorXZ.HasInstance) earnings.CountTotals(run);
        return earnings;
    }

    /// <summary>Returns what a run with a review has earned. Only <see cref="LevelInfo.NormalTower"/> has reviews.</summary>
    private static RunEarnings MeasurePaidRun(PlayerRunStats run)
    {
        var earnings = new RunEarnings(LevelInfo.NormalTower);
        if (LevelManager.IsWinPending) earnings.CountWin();
        earnings.CountCash(run);
        earnings.CountTotals(run);
        return earnings;
    }

    /// <summary>
    /// Marks the run as booked for all players. Any of them may be the main player next, and would otherwise book the same run again.
    /// </summary>
    private static void MarkBooked()
    {
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.IsBooked = true;
    }
}
