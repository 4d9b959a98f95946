/*
 * Proposes a piece for the boundary wall closest to the pointer. The pointer is snapped, and the
 * wall turns that point into a stretch as wide as the piece. The mark, the edit and the room check
 * share this stretch, so they agree about the place.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>Puts a window or another piece into the nearest boundary wall.</summary>
public sealed class BoundaryPieceTool : DrawingTool
{
    private const float Height = 3.3f;
    private const float Thickness = 0.5f;

    private LevelBuilderXZBoundaryWallObjectPrefab? _piece;

    public override IEnumerable<Choice> Choices => ChoicesOf(Pieces, piece => piece.UID, _piece, piece => _piece = piece);

    private List<LevelBuilderXZBoundaryWallObjectPrefab> Pieces => Builder.ExteriorSet?.ExteriorObjectPrefabs ?? [];

    /// <summary>
    /// An earlier choice is kept when the tool is chosen again.
    /// </summary>
    public override void Prepare() => _piece ??= Pieces.FirstOrDefault();

    public override Proposal Propose(Stroke stroke)
    {
        if (_piece is not { } piece || Level.GetClosestBoundaryWall(stroke.End) is not { } wall) return Proposal.Refusal("No Ground");
        var middle = Builder.GetSnappedPosition(stroke.End, ELevelBuilderSnappingMode.ExteriorWallGrid, stroke.Sight);
        var stretch = wall.StretchAround(middle, piece.ObjectWidth);
        var outwards = wall.FacingDirection * Vector3.Forward;
        // Walls that don't face the camera are built low, so that they hide nothing.
        Marks.ShowBox(stretch.Start - outwards * 0.2f, stretch.End + outwards * Thickness, wall.IsCameraFacing ? Height : Height / 4);
        // The box is already shown here, so the player also sees where a piece without room would
        // go.
        return new(() => Builder.AddBoundaryWallObject(stretch.Start, stretch.End, piece, wall),
            wall.HasRoomFor(stretch) ? null : "No Room");
    }
}
