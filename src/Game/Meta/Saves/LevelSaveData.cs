namespace CornerOffice.Meta;

/// <summary>How far the players have come in one mode. Assets are stored by name; a name that none bears is dropped when read.</summary>
public sealed class LevelSaveData : ISaveRecord
{
    /// <summary>Kept apart from the mode, so that the progress of a mode that is missing today is still there when it returns.</summary>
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

    /// <summary>The salary chosen; 0 for the usual one.</summary>
    public int DifficultyLevel { get; private set; }

    /// <summary>The highest salary that may be chosen.</summary>
    public int MinimumWage { get; private set; }

    public string? FriendsName { get; private set; }
    public int TimesCompleted { get; private set; }
    public int TotalPromotionsEarned { get; private set; }
    public int TotalCoworkersFired { get; private set; }
    public int TotalBossesDefeated { get; private set; }
    public bool LevelHasBeenVisited { get; private set; }
    public bool HaveHadLevelNightmare { get; private set; }

    /// <summary>For each archetype that has won: its highest salary in a victory, plus one.</summary>
    public Dictionary<OfficeArchitype, int> TrophyLevel { get; } = [];

    public OfficeArchitype[] ArchetypesUnlocked { get; private set; } = [];

    /// <summary>In the order bought, which is the order in which they change a floor's cash.</summary>
    public ExpansionData[] PurchasedExpansions { get; private set; } = [];

    public StoryMomentSequence[] WatchedSequences { get; private set; } = [];

    /// <summary>The values of <see cref="TimesCompleted"/> at which the shareholders were refused.</summary>
    public List<int> EndOfLevelRequestsRejected { get; } = [];

    /// <summary>The <see cref="TimesCompleted"/> with which the board of expansions was left last.</summary>
    public int LastTimesCompletedDisplayed { get; set; }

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

    /// <summary>0 for an archetype that has never won.</summary>
    public int GetTrophyLevel(OfficeArchitype archetype) => TrophyLevel.GetValueOrDefault(archetype);

    /// <summary>After a victory at the chosen salary.</summary>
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

    /// <summary>Null for what the game no longer has. The others are not read for this: that would hold up the start.</summary>
    internal static T? Find<T>(string? name) where T : DataAsset => name is null ? null : Assets.Find<T>(name);

    internal static T[] FindAll<T>(NamedValues values, string listName) where T : DataAsset =>
        [.. (values.GetList<string>(listName) ?? []).Select(Find<T>).OfType<T>()];

    private static bool Holds<T>(T[] assets, T? asset) where T : DataAsset => Array.IndexOf(assets, asset) >= 0;
    private static T[] With<T>(T[] assets, T asset) where T : DataAsset => Holds(assets, asset) ? assets : [.. assets, asset];
}
