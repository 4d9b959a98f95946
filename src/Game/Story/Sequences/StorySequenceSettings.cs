namespace CornerOffice.Story;

/// <summary>All sequences of the story.</summary>
public sealed class StorySequenceSettings : DataAsset
{
    /// <summary>The sequences, the most important first.</summary>
    public List<StoryMomentSequence> AllStorySequences = [];
}
