namespace CornerOffice.Meta;

/// <summary>What a run adds to the save. Everything except the cash counts only if the save has a record for the run's mode.</summary>
public sealed class RunEarnings : ISaveRecord
{
    private readonly LevelInfo? _mode;
    private int _promotions;
    private int _coworkers;
    private int _bosses;
    private bool _isWin;
    private OfficeArchitype[] _winners = [];

    /// <summary>The careers that the run has unlocked.</summary>
    private OfficeArchitype[] _careers = [];

    public RunEarnings(LevelInfo mode) => _mode = mode;

    public RunEarnings(NamedValues values)
    {
        _mode = LevelSaveData.Find<LevelInfo>(values.GetText("Mode"));
        Cash = values.GetCount("Cash");
        _promotions = values.GetCount("Promotions");
        _coworkers = values.GetCount("Coworkers");
        _bosses = values.GetCount("Bosses");
        _careers = LevelSaveData.FindAll<OfficeArchitype>(values, "Careers");
        _isWin = values.GetBool("IsWin");
        _winners = LevelSaveData.FindAll<OfficeArchitype>(values, "Winners");
    }

    /// <summary>The cash in thousands.</summary>
    public int Cash { get; private set; }

    public void GetObjectData(NamedValues values)
    {
        values.Add("Mode", _mode?.Name);
        values.Add("Cash", Cash);
        values.Add("Promotions", _promotions);
        values.Add("Coworkers", _coworkers);
        values.Add("Bosses", _bosses);
        values.Add("Careers", LevelSaveData.NamesOf(_careers));
        values.Add("IsWin", _isWin);
        values.Add("Winners", LevelSaveData.NamesOf(_winners));
    }

    /// <summary>
    /// Counts the cash that the run pays. If <see cref="CountWin"/> is needed, call it first, because a won run is also paid for its last
    /// room.
    /// </summary>
    public void CountCash(PlayerRunStats run) => Cash = run.CountCashSoFar(isWon: _isWin);

    public void CountTotals(PlayerRunStats run)
    {
        _promotions = run.GetPromotionsEarned();
        _coworkers = PlayerRunStats.GetCoworkersFiredByAllPlayers();
        _bosses = PlayerRunStats.GetBossesKilledByAllPlayers();
        _careers = [.. run.ArchetypesUnlockedThisRun];
    }

    /// <summary>
    /// Counts the run as won. Call this only while <see cref="LevelManager.IsWinPending"/> is true. Once the level itself has counted this
    /// win in the save, <see cref="AddTo"/> would add it a second time.
    /// </summary>
    public void CountWin()
    {
        _isWin = true;
        _winners = [.. UnlockManager.FindWinners(_mode!)];
    }

    public void AddTo(MainGameData save)
    {
        if (Cash > 0) AddCashTo(save);
        if (_mode is null || save.GetLevelData(_mode) is not { } progress) return;
        if (_isWin) progress.SetRunCompleted();
        foreach (var winner in _winners) progress.RaiseTrophy(winner);
        foreach (var career in _careers)
        {
            progress.SetArchetypeUnlocked(career);
            UnlockScreen.PresentLater(career);
        }
        progress.SetPromotionsReceived(_promotions);
        progress.SetCoworkerFired(_coworkers);
        progress.SetBossesDefeated(_bosses);
    }

    private void AddCashTo(MainGameData save)
    {
        var settings = GameSettings.MetaCurrencySettings;
        var levelBefore = settings.GetLevelForCashAmount(save.OwnedMetaCurrency);
        save.OwnedMetaCurrency += Cash;
        save.StockExchangeState.CashEarnedToAnimate += Cash;
        var levelAfter = settings.GetLevelForCashAmount(save.OwnedMetaCurrency);
        save.OwnedExpansionPoints += settings.GetExpansionPointsEarnedLeveling(levelBefore.level, levelAfter.level);
    }
}
