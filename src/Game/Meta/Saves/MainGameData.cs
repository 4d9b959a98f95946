namespace CornerOffice.Meta;

/// <summary>The main save: all progress that outlives a run. Money is in thousands.</summary>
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

    /// <summary>The cash of all runs. It is never spent: its level pays the expansion points.</summary>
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

    /// <summary>A mode that is newer than the save gets its record here.</summary>
    public void OnDeserialize()
    {
        AddMissingLevels();
        StockExchangeState ??= new(GameSettings.MetaCurrencySettings);
    }

    /// <summary>Makes this the progress of somebody who has never played.</summary>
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

    /// <summary>An expansion may have been given a career since it was bought, and cannot be bought again.</summary>
    public void UnlockArchetypesOfOwnedExpansions()
    {
        foreach (var record in LevelSaveDatas)
            foreach (var archetype in record.PurchasedExpansions.SelectMany(expansion => expansion.archetypesToUnlock))
                record.SetArchetypeUnlocked(archetype);
    }

    /// <summary>The caller makes sure that there are enough.</summary>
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
