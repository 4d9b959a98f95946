namespace CornerOffice.Meta;

/// <summary>How far the players have come in one mode.</summary>
public sealed class LevelSaveData
{
    private readonly List<ExpansionData> _purchasedExpansions = [];

    public bool LevelHasBeenVisited { get; private set; }

    /// <summary>The nightmare has been dreamt.</summary>
    public bool HaveHadLevelNightmare { get; set; }

    public int TimesCompleted { get; private set; }

    /// <summary>0 for the usual one.</summary>
    public int DifficultyLevel { get; set; }

    public bool HasExpansion(ExpansionData expansion) => _purchasedExpansions.Contains(expansion);
    public void SetExpansionPurchased(ExpansionData expansion) => _purchasedExpansions.AddIfNotContained(expansion);
    public void SetLevelHasBeenVisited() => LevelHasBeenVisited = true;
    public void SetRunCompleted() => TimesCompleted++;
}
