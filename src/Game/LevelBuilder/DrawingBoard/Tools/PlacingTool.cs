/*
 * Turns the end of a stroke into a position and a rotation, shows the ghost there and leaves the
 * edit to the subclass. The two options change fields that the next proposal reads.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>Places an object at a point, with the rotation that the player has chosen.</summary>
public abstract class PlacingTool : DrawingTool
{
    private const float TurnStep = 45;

    [Authored] private float _degrees;

    private bool _snaps = true;

    /// <summary>
    /// A turn adds 45 degrees and wraps at 360, so 315 becomes 0.
    /// </summary>
    public override IEnumerable<Choice> Choices =>
    [
        new("Turn", string.Format(BuilderTexts.Get("Turn"), _degrees), () => _degrees = (_degrees + TurnStep) % 360),
        new("Snap", BuilderTexts.Get("Snap"), () => _snaps = !_snaps, _snaps),
    ];

    public override Proposal Propose(Stroke stroke)
    {
        var point = _snaps ? OnGrid(stroke).End : stroke.End;
        var rotation = Quaternion.Euler(0, _degrees, 0);
        Marks.ShowCursor(Builder.ObjectPlacementCursor, point);
        Marks.ShowGhost(point, rotation);
        // The ghost is shown before this check, so it also appears where placing is refused.
        if (Level.LevelBuilderType == ELevelBuilderMode.XZ && !HasGround(point)) return Proposal.Refusal("No Ground");
        return Propose(point, rotation);
    }

    protected abstract Proposal Propose(Vector3 point, Quaternion rotation);
}
