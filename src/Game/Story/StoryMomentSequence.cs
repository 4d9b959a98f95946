namespace CornerOffice.Story;

/// <summary>A scene of the story. Saves remember it by its name.</summary>
public sealed class StoryMomentSequence : DataAsset
{
    /// <summary>All must hold for it to be chosen.</summary>
    public List<StoryMomentCondition> conditions = [];
}
