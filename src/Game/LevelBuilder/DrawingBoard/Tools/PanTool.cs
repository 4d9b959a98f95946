namespace CornerOffice.LevelBuilder;

/// <summary>Draws nothing. While it is chosen, a finger or the left button moves the view, which <see cref="DrawingSheet"/> does.</summary>
public sealed class PanTool : DrawingTool
{
    public override Proposal Propose(Stroke stroke) => Proposal.Nothing;
}
