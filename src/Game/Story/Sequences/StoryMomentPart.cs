namespace CornerOffice.Story;

/// <summary>A part of a <see cref="StoryMomentSequence"/>: a condition, event, trigger or action.</summary>
public abstract class StoryMomentPart
{
    public StoryMomentSequence? parentSequence { get; internal set; }
    public string parentSequenceName => parentSequence?.Name ?? "";
}
