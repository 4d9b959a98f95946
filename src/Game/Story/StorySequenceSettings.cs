namespace CornerOffice.Story;

/// <summary>All sequences of the story, the most important first.</summary>
public sealed class StorySequenceSettings : DataAsset;
