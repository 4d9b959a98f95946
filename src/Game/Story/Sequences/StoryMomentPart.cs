namespace CornerOffice.Story;

/// <summary>A condition, event, trigger or action. When a sequence is loaded, it sets itself as the owner of its parts.</summary>
public abstract class StoryMomentPart
{
    public StoryMomentSequence? parentSequence { get; internal set; }
    public string parentSequenceName => parentSequence?.Name ?? "";
}
