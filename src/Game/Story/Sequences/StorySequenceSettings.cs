namespace CornerOffice.Story;

/// <summary>All sequences of the story.</summary>
public sealed class StorySequenceSettings : DataAsset
{
    /// <summary>The most important first.</summary>
    public List<StoryMomentSequence> AllStorySequences = [];
}
