namespace CornerOffice.LevelBuilder;

public enum ELevelBuilderSnappingMode
{
    None,
    Grid,
    ExteriorWall,
    ExteriorWallGrid,
    Collider,
}

// The editing grids and cursors, snapping, and the geometry of points and rectangles.
public sealed partial class LevelBuilderController
{
    private LevelBuilderCursor[]? _cursors;

    private LevelBuilderCursor[] Cursors => _cursors ??=
        [MarqueeDrawingStartCursor, MarqueeDrawingEndCursor, LineDrawingStartCursor, LineDrawingEndCursor, ObjectPlacementCursor];

    public static Vector3 ToXZVector3(Vector2 vec2) => vec2.ToVector3XZ();
    public static Vector2 FromXZVector3(Vector3 vec3) => vec3.ToVector2XZ();

    /// <summary>
    /// Returns the rectangle that begins at the start point. Its width or height is negative if the end point has the smaller coordinate.
    /// </summary>
    public static Rect GetRectFromTwoPoints(Vector3 endPos, Vector3 startPos, bool isOnXZPlane) =>
        isOnXZPlane ? new(FromXZVector3(startPos), FromXZVector3(endPos - startPos)) : new(startPos, endPos - startPos);

    /// <summary>Returns the corners of a rectangle clockwise, beginning with the lower left one.</summary>
    public static Vector3[] GetRectVertsForTwoPoints(Vector3 endPos, Vector3 startPos, bool isOnXZPlane)
    {
        Vector3[] corners = [startPos, isOnXZPlane ? startPos.WithZ(endPos.Z) : startPos.WithY(endPos.Y), endPos, startPos.WithX(endPos.X)];
        Array.Sort(corners, new ClockwiseComparer((startPos + endPos) / 2, isOnXZPlane));
        return corners;
    }

    public static Vector3 GetClosestPointInXZGrid(Vector3 pointToCheck) => Snap(pointToCheck, c_BrickWallGridUnit).WithY(0);

    public Vector3 GetSnappedPosition(Vector3 position, ELevelBuilderSnappingMode snappingMode, Ray camRay) => snappingMode switch
    {
        ELevelBuilderSnappingMode.Grid when CurrentLevel.LevelBuilderType == ELevelBuilderMode.XY => Snap(position, GridUnit).WithZ(0),
        ELevelBuilderSnappingMode.Grid when CurrentLevel.LevelBuilderType == ELevelBuilderMode.XZ => Snap(position, GridUnit).WithY(0),
        ELevelBuilderSnappingMode.ExteriorWall => SnapToBoundary(position),
        ELevelBuilderSnappingMode.ExteriorWallGrid => Snap(SnapToBoundary(position), GridUnit).WithY(0),
        ELevelBuilderSnappingMode.Collider when Physics.Raycast(camRay.Origin, camRay.Direction, out var hit) =>
            hit.Collider.ClosestPoint(position),
        _ => position,
    };

    public void UpdateUIGrid(ELevelBuilderMode forMode)
    {
        XZGridVisualObject.GameObject.SetActive(forMode == ELevelBuilderMode.XZ);
        XYGridVisualObject.GameObject.SetActive(forMode == ELevelBuilderMode.XY);
        XZGridVisualObject.SetGridUnit(GridUnit);
        XYGridVisualObject.SetGridUnit(GridUnit);
        foreach (var cursor in Cursors) cursor.Transform.LocalRotation = Quaternion.Euler(forMode == ELevelBuilderMode.XY ? -90 : 0, 0, 0);
    }

    public void TurnEditingUIOff() => UpdateUIGrid(ELevelBuilderMode.None);

    public void ResetCursorObjects()
    {
        foreach (var cursor in Cursors) cursor.SetCursorState(LevelBuilderCursor.ELevelBuilderCursorState.Hidden, forceState: true);
    }

    private static Vector3 Snap(Vector3 point, float unit) => new(Snap(point.X, unit), Snap(point.Y, unit), Snap(point.Z, unit));
    private static float Snap(float value, float unit) => unit * (int)Math.Round((double)value / unit, MidpointRounding.AwayFromZero);

    /// <summary>Moves a point onto the nearest boundary wall. Returns the scene's origin if the level has no boundary walls.</summary>
    private Vector3 SnapToBoundary(Vector3 point) =>
        CurrentLevel.GetClosestBoundaryWall(point) is { } wall ? MathUtils.ProjectPointOnLineSegment(wall.BuildLine, point) : Vector3.Zero;
}
