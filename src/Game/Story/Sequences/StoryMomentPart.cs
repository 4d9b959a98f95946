namespace CornerOffice.Story;

/// <summary>A condition, event, trigger or action. Its sequence sets itself as the owner when it is loaded.</summary>
public abstract class StoryMomentPart
{
    public StoryMomentSequence? parentSequence { get; internal set; }
    public string parentSequenceName => parentSequence?.Name ?? "";
}
