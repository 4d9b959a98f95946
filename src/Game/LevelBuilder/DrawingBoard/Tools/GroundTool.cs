/*
 * Sorts strokes into clicks and rectangles for the tools that lay ground. Both ends are snapped
 * first, so a short drag within one snapping point still counts as a click. The subclass then
 * decides what the click or the rectangle changes.
 */
using static CornerOffice.LevelBuilder.LevelBuilderController;

namespace CornerOffice.LevelBuilder;

/// <summary>Draws a rectangle in the chosen material. A click changes the material of the rectangle under the pointer.</summary>
public abstract class GroundTool : DrawingTool
{
    private const float SwatchBrightness = 1.7f;

    [Authored] private Material _material = null!;

    public override IEnumerable<Choice> Choices => ChoicesOf(Builder.InteriorSet?.PossibleFloorMaterials ?? [], material => material.Name,
        _material, material => _material = material, material => (material.color * SwatchBrightness).WithAlpha(1));

    /// <summary>
    /// Edits pass on the name, and the controller looks the material up again when it styles the
    /// ground.
    /// </summary>
    protected string MaterialName => _material.Name;

    public override Proposal Propose(Stroke stroke)
    {
        var corners = OnGrid(stroke);
        ShowCorners(corners);
        if (corners.Start == corners.End) return ProposeMaterialAt(stroke.End);

        Marks.ShowBox(corners.Start, corners.End, height: 0);
        var rect = GetRectFromTwoPoints(corners.End, corners.Start, isOnXZPlane: true);
        // A drag along one grid line has no area: 4 wide and 0 high gives 4 * 0 = 0.
        return rect.Width * rect.Height == 0 ? Proposal.Refusal("Too Thin") : ProposeRectangle(corners.Start, corners.End, rect);
    }

    protected abstract Proposal ProposeMaterialAt(Vector3 point);
    protected abstract Proposal ProposeRectangle(Vector3 start, Vector3 end, Rect rect);
}
