namespace CornerOffice.LevelBuilder;

/// <summary>
/// Draws nothing. While this tool is chosen, <see cref="DrawingSheet"/> lets a finger or the left mouse button move the view.
/// </summary>
public sealed class PanTool : DrawingTool
{
    public override Proposal Propose(Stroke stroke) => Proposal.Nothing;
}
