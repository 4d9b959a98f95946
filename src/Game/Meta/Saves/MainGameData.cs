namespace CornerOffice.Meta;

/// <summary>The main save, with all progress that is kept after a run. Money is in thousands.</summary>
public sealed class MainGameData : ISaveRecord
{
    public MainGameData() { }

    public MainGameData(NamedValues values)
    {
        OwnedMetaCurrency = values.GetCount("OwnedMetaCurrency");
        OwnedExpansionPoints = values.GetCount("OwnedExpansionPoints");
        StockMarketUnlocked = values.GetBool("StockMarketUnlocked");
        LevelSaveDatas = values.GetRecords<LevelSaveData>("LevelSaveDatas") ?? [];
        StockExchangeState = values.GetRecord<StockExchangeSaveData>("StockExchangeState")!;
    }

    /// <summary>
    /// The cash of all runs together. It is never spent. Each <see cref="MetaCurrencyLevel"/> that it reaches brings expansion points.
    /// </summary>
    public int OwnedMetaCurrency { get; set; }

    public int OwnedExpansionPoints { get; set; }
    public bool StockMarketUnlocked { get; set; }
    public List<LevelSaveData> LevelSaveDatas { get; private set; } = [];
    public StockExchangeSaveData StockExchangeState { get; private set; } = null!;

    public void GetObjectData(NamedValues values)
    {
        values.Add("OwnedMetaCurrency", OwnedMetaCurrency);
        values.Add("OwnedExpansionPoints", OwnedExpansionPoints);
        values.Add("StockMarketUnlocked", StockMarketUnlocked);
        values.Add("LevelSaveDatas", LevelSaveDatas);
        values.Add("StockExchangeState", StockExchangeState);
    }

    /// <summary>Adds what an older save lacks: the records of newer modes, and the stock exchange.</summary>
    public void OnDeserialize()
    {
        AddMissingLevels();
        StockExchangeState ??= new(GameSettings.MetaCurrencySettings);
    }

    /// <summary>Fills a new save with what every player has at the start.</summary>
    public void InitialiseMainData()
    {
        LevelSaveDatas = [];
        AddMissingLevels();
        UnlockStarterArchetypes();
        StockExchangeState = new(GameSettings.MetaCurrencySettings);
    }

    public void UnlockStarterArchetypes()
    {
        foreach (var record in LevelSaveDatas)
            foreach (var archetype in record.AssociatedLevel?.archetypes ?? [])
                if (archetype.unlockedAtStart) record.SetArchetypeUnlocked(archetype);
    }

    /// <summary>
    /// Unlocks the archetypes of all expansions that the player owns. A new version of the game can add an archetype to an expansion that
    /// was bought earlier, and that can't be bought again.
    /// </summary>
    public void UnlockArchetypesOfOwnedExpansions()
    {
        foreach (var record in LevelSaveDatas)
            foreach (var archetype in record.PurchasedExpansions.SelectMany(expansion => expansion.archetypesToUnlock))
                record.SetArchetypeUnlocked(archetype);
    }

    /// <summary>Spends expansion points. The caller must check that there are enough.</summary>
    public void SpendExpansionPoint(int expansionCost) => OwnedExpansionPoints -= expansionCost;

    public LevelSaveData? GetLevelData(LevelInfo level)
    {
        foreach (var record in LevelSaveDatas)
            if (record.AssociatedLevel == level) return record;
        return null;
    }

    private void AddMissingLevels()
    {
        foreach (var level in LevelInfo.AllLevelInfos)
            if (level.hasSaveData && GetLevelData(level) is null) LevelSaveDatas.Add(new(level));
    }
}
