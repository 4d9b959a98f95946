namespace CornerOffice.Story;

public sealed class StorySequenceSettings : DataAsset
{
    /// <summary>The sequences. If the conditions of several are true, the first one is played.</summary>
    public List<StoryMomentSequence> AllStorySequences = [];
}
