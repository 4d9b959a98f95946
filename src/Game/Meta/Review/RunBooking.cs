namespace CornerOffice.Meta;

/// <summary>
/// Writes what the main player's run has earned into the save, once. Until then it lies beside the save, so that a game that is
/// cut off pays it at the next start.
/// </summary>
public static class RunBooking
{
    public const string UnbookedRunKey = "UnbookedRun";

    /// <summary>Of runs that were given up or cut off since the last review, in thousands.</summary>
    [PerRun] public static int UnreviewedCash { get; private set; }

    /// <summary>Which such runs have unlocked.</summary>
    [PerRun] private static readonly List<OfficeArchitype> _unannouncedCareers = [];

    /// <summary>For whatever keeps a run from its review, such as somebody who has to go home.</summary>
    public static void BookIfAwaitingReview()
    {
        LevelManager.CountPendingWin();
        if (PlayerManager.Main?.Stats.RunStats is not { AwaitsReview: true, IsBooked: false } run) return;
        AnnounceLater(MeasurePaidRun(run));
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

    /// <summary>With the progress, what it still had to tell is gone.</summary>
    public static void ForgetUnreviewedRuns()
    {
        UnreviewedCash = 0;
        _unannouncedCareers.Clear();
    }

    public static void Book()
    {
        if (GameSaveDataController.Current is not { } save || PlayerManager.Main?.Stats.RunStats is not { IsBooked: false } run) return;
        MarkBooked();
        MeasurePaidRun(run).AddTo(save);
        GameSaveDataController.TrySave();
    }

    /// <summary>For a mode that pays nothing: only its own totals and careers.</summary>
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

    /// <summary>Stores what would be booked if the player left now. The disk gets it together with the save.</summary>
    public static void KeepUnbookedRun()
    {
        if (!GameSaveDataController.IsInitialised) return;
        if (MeasureUnbookedRun() is { } earnings) PlayerPrefs.SetObj(UnbookedRunKey, earnings);
        else PlayerPrefs.DeleteKey(UnbookedRunKey);
    }

    /// <summary>At the start: pays the run in which the game was cut off the last time, as if the player had left.</summary>
    public static void BookRunThatWasCutOff()
    {
        if (!PlayerPrefs.HasKey(UnbookedRunKey)) return;
        try
        {
            if (PlayerPrefs.GetObj<RunEarnings>(UnbookedRunKey, null) is { } earnings)
            {
                Log.Info($"The last run was cut off, and pays {earnings.Cash} now.");
                AnnounceLater(earnings);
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

    /// <summary>Null while there is nothing to lose.</summary>
    private static RunEarnings? MeasureUnbookedRun()
    {
        if (PlayerManager.Main?.Stats.RunStats is not { IsBooked: false } run) return null;
        if (run.AwaitsReview) return MeasurePaidRun(run);
        if (!LevelManager.IsWinPending) return null;
        var earnings = new RunEarnings(LevelManager.Level!);
        earnings.CountWin();
        if (LevelGeneratorXZ.HasInstance) earnings.CountTotals(run);
        return earnings;
    }

    private static RunEarnings MeasurePaidRun(PlayerRunStats run)
    {
        var earnings = new RunEarnings(LevelInfo.NormalTower);
        if (LevelManager.IsWinPending) earnings.CountWin();
        earnings.CountCash(run);
        earnings.CountTotals(run);
        return earnings;
    }

    private static void AnnounceLater(RunEarnings earnings)
    {
        UnreviewedCash += earnings.Cash;
        _unannouncedCareers.AddRange(earnings.Careers);
    }

    /// <summary>For all players: another may be the main player next, and had a part in the same run.</summary>
    private static void MarkBooked()
    {
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.IsBooked = true;
    }
}
