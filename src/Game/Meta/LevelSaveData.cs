namespace CornerOffice.Meta;

/// <summary>What was reached in one mode.</summary>
public sealed class LevelSaveData(LevelInfo associatedLevel)
{
    private readonly List<ExpansionData> _purchasedExpansions = [];

    public LevelInfo AssociatedLevel { get; } = associatedLevel;

    /// <summary>0 for the usual one.</summary>
    public int DifficultyLevel { get; set; }

    public bool HasExpansion(ExpansionData expansion) => _purchasedExpansions.Contains(expansion);
    public void SetExpansionPurchased(ExpansionData expansion) => _purchasedExpansions.AddIfNotContained(expansion);
}
