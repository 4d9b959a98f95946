namespace CornerOffice.Meta;

/// <summary>
/// The saved progress in one mode. Careers, expansions and sequences that the game no longer has are left out when it is read.
/// </summary>
public sealed class LevelSaveData : ISaveRecord
{
    /// <summary>
    /// The mode's name. It is stored here, so that progress in a mode that is missing now is still there when the mode returns.
    /// </summary>
    private readonly string? _levelName;

    public LevelSaveData(LevelInfo levelFor)
    {
        AssociatedLevel = levelFor;
        _levelName = levelFor.Name;
    }

    public LevelSaveData(NamedValues values)
    {
        _levelName = values.GetText("AssociatedLevel");
        AssociatedLevel = Find<LevelInfo>(_levelName);
        DifficultyLevel = values.GetCount("DifficultyLevel");
        MinimumWage = values.GetCount("MinimumWage");
        FriendsName = values.GetText("FriendsName");
        TimesCompleted = values.GetCount("TimesCompleted");
        TotalPromotionsEarned = values.GetCount("TotalPromotionsEarned");
        TotalCoworkersFired = values.GetCount("TotalCoworkersFired");
        TotalBossesDefeated = values.GetCount("TotalBossesDefeated");
        foreach (var (name, level) in values.GetMap("TrophyLevel"))
            if (Find<OfficeArchitype>(name) is { } archetype) TrophyLevel[archetype] = level;
        LevelHasBeenVisited = values.GetBool("LevelHasBeenVisited");
        HaveHadLevelNightmare = values.GetBool("HaveHadLevelNightmare");
        ArchetypesUnlocked = FindAll<OfficeArchitype>(values, "ArchetypesUnlocked");
        PurchasedExpansions = FindAll<ExpansionData>(values, "PurchasedExpansions");
        WatchedSequences = FindAll<StoryMomentSequence>(values, "WatchedSequences");
        EndOfLevelRequestsRejected = values.GetList<int>("EndOfLevelRequestsRejected") ?? [];
        LastTimesCompletedDisplayed = values.GetCount("LastTimesCompletedDisplayed");
        ExpansionsForcedToBuy = FindAll<ExpansionData>(values, "ExpansionsForcedToBuy");
    }

    public LevelInfo? AssociatedLevel { get; }

    /// <summary>The difficulty, which players choose as a salary. 0 is the usual salary.</summary>
    public int DifficultyLevel { get; private set; }

    /// <summary>Despite its name, the highest salary level that players may choose. 0 allows only the usual salary.</summary>
    public int MinimumWage { get; private set; }

    /// <summary>The name that the player gave the friend who referred the hero to the company.</summary>
    public string? FriendsName { get; private set; }
    public int TimesCompleted { get; private set; }
    public int TotalPromotionsEarned { get; private set; }
    public int TotalCoworkersFired { get; private set; }
    public int TotalBossesDefeated { get; private set; }
    public bool LevelHasBeenVisited { get; private set; }
    public bool HaveHadLevelNightmare { get; private set; }

    /// <summary>The trophies of the archetypes that have won. A trophy's number is the highest salary of a won run, plus 1.</summary>
    public Dictionary<OfficeArchitype, int> TrophyLevel { get; } = [];

    public OfficeArchitype[] ArchetypesUnlocked { get; private set; } = [];

    /// <summary>
    /// The expansions in the order in which they were bought. The order matters, because each adds to the pay for a floor and then
    /// multiplies it.
    /// </summary>
    public ExpansionData[] PurchasedExpansions { get; private set; } = [];

    public StoryMomentSequence[] WatchedSequences { get; private set; } = [];

    /// <summary>
    /// The values that <see cref="TimesCompleted"/> had when players refused the contract that the shareholders offer after the last
    /// boss.
    /// </summary>
    public List<int> EndOfLevelRequestsRejected { get; } = [];

    /// <summary>The value that <see cref="TimesCompleted"/> had when the board of expansions was last left.</summary>
    public int LastTimesCompletedDisplayed { get; set; }

    /// <summary>The expansions that a story makes the players buy.</summary>
    public ExpansionData[] ExpansionsForcedToBuy { get; private set; } = [];

    public void GetObjectData(NamedValues values)
    {
        values.Add("AssociatedLevel", _levelName);
        values.Add("DifficultyLevel", DifficultyLevel);
        values.Add("MinimumWage", MinimumWage);
        values.Add("FriendsName", FriendsName);
        values.Add("TimesCompleted", TimesCompleted);
        values.Add("TotalPromotionsEarned", TotalPromotionsEarned);
        values.Add("TotalCoworkersFired", TotalCoworkersFired);
        values.Add("TotalBossesDefeated", TotalBossesDefeated);
        values.Add("TrophyLevel", TrophyLevel.ToDictionary(trophy => trophy.Key.Name, trophy => trophy.Value));
        values.Add("LevelHasBeenVisited", LevelHasBeenVisited);
        values.Add("HaveHadLevelNightmare", HaveHadLevelNightmare);
        values.Add("ArchetypesUnlocked", NamesOf(ArchetypesUnlocked));
        values.Add("PurchasedExpansions", NamesOf(PurchasedExpansions));
        values.Add("WatchedSequences", NamesOf(WatchedSequences));
        values.Add("EndOfLevelRequestsRejected", EndOfLevelRequestsRejected);
        values.Add("LastTimesCompletedDisplayed", LastTimesCompletedDisplayed);
        values.Add("ExpansionsForcedToBuy", NamesOf(ExpansionsForcedToBuy));
    }

    public void SetDifficultyLevel(int levelToSet) => DifficultyLevel = levelToSet;
    public void SetMinimumWage(int minimumWage) => MinimumWage = minimumWage;
    public void SetFriendsName(string? nameToSet) => FriendsName = nameToSet;
    public void SetRunCompleted() => TimesCompleted++;
    public void SetPromotionsReceived(int numberToAdd) => TotalPromotionsEarned += numberToAdd;
    public void SetCoworkerFired(int numberFired) => TotalCoworkersFired += numberFired;
    public void SetBossesDefeated(int numberDefeated) => TotalBossesDefeated += numberDefeated;
    public void SetLevelHasBeenVisited() => LevelHasBeenVisited = true;
    public void SetHaveHadLevelNightmare() => HaveHadLevelNightmare = true;

    public void SetTrophyLevel(OfficeArchitype archetype, int levelToSet) => TrophyLevel[archetype] = levelToSet;

    /// <summary>Returns the trophy of an archetype, or 0 if it has never won.</summary>
    public int GetTrophyLevel(OfficeArchitype archetype) => TrophyLevel.GetValueOrDefault(archetype);

    /// <summary>Raises the trophy of an archetype that has just won at the chosen salary.</summary>
    public void RaiseTrophy(OfficeArchitype winner) => SetTrophyLevel(winner, Math.Max(GetTrophyLevel(winner), DifficultyLevel + 1));

    public void SetWatchedStorySequence(StoryMomentSequence sequenceWatched) => WatchedSequences = With(WatchedSequences, sequenceWatched);
    public bool HasWatchedSequence(StoryMomentSequence sequenceToCheck) => Holds(WatchedSequences, sequenceToCheck);

    public void SetShareholderRequestRejected() => EndOfLevelRequestsRejected.AddIfNotContained(TimesCompleted);
    public bool HasEverRejectedRequest() => EndOfLevelRequestsRejected.Count > 0;
    public bool HasRejectedThisRunRequest() => EndOfLevelRequestsRejected.Contains(TimesCompleted);

    public void SetArchetypeUnlocked(OfficeArchitype archetypeToUnlock) => ArchetypesUnlocked = With(ArchetypesUnlocked, archetypeToUnlock);
    public bool HasArchetypeUnlocked(OfficeArchitype archetype) => Holds(ArchetypesUnlocked, archetype);

    public void SetExpansionPurchased(ExpansionData expansion) => PurchasedExpansions = With(PurchasedExpansions, expansion);
    public bool HasExpansion(ExpansionData? expansion) => Holds(PurchasedExpansions, expansion);

    public void SetExpansionForcedToBuy(ExpansionData expansion) => ExpansionsForcedToBuy = With(ExpansionsForcedToBuy, expansion);
    public List<ExpansionData> GetForcedExpansionsNotOwned() => [.. ExpansionsForcedToBuy.Where(expansion => !HasExpansion(expansion))];

    internal static List<string> NamesOf(IEnumerable<DataAsset?> assets) => [.. assets.OfType<DataAsset>().Select(asset => asset.Name)];

    /// <summary>
    /// Returns the asset with the given name, or null when the game no longer has it. It does not load other assets, which would delay
    /// the start.
    /// </summary>
    internal static T? Find<T>(string? name) where T : DataAsset => name is null ? null : Assets.Find<T>(name);

    internal static T[] FindAll<T>(NamedValues values, string listName) where T : DataAsset =>
        [.. (values.GetList<string>(listName) ?? []).Select(Find<T>).OfType<T>()];

    private static bool Holds<T>(T[] assets, T? asset) where T : DataAsset => Array.IndexOf(assets, asset) >= 0;
    private static T[] With<T>(T[] assets, T asset) where T : DataAsset => Holds(assets, asset) ? assets : [.. assets, asset];
}
