namespace CornerOffice.LevelBuilder;

/// <summary>Draws nothing: while it is in hand, the <see cref="DrawingSheet"/> lets a finger or the left button move the view.</summary>
public sealed class PanTool : DrawingTool
{
    public override Proposal Propose(Stroke stroke) => Proposal.Nothing;
}
