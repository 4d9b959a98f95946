/*
 * Turns two opposite corners into a rectangle of ground and builds a boundary wall along each
 * side. The rectangle, centre and size are computed from the stored corners on each use, so they
 * follow any change to the corners, whereas the walls keep the lines they were built with. Areas
 * are compared by id alone, and the instantiated object isn't among the exchanged values.
 */
using static CornerOffice.LevelBuilder.LevelBuilderXZBoundaryWallContainer;

namespace CornerOffice.LevelBuilder;

/// <summary>A rectangle of ground with a boundary wall on each side.</summary>
public sealed class LevelBuilderXZBuildableArea : LevelBuilderDataObject, ILevelRecord
{
    public int AreaID;
    public string? AreaFloorMaterialName;
    public SerializableVector3[] AreaRectVerts;
    public List<LevelBuilderXZBoundaryWallContainer> Walls = [];
    public GameObject? InstantiatedAreaObject;

    public LevelBuilderXZBuildableArea(Vector3 startCorner, Vector3 endCorner, int areaId)
    {
        AreaID = areaId;
        AreaRectVerts = GroundShapes.CornersBetween(startCorner, endCorner);
        for (var side = 0; side < AreaRectVerts.Length; side++)
        {
            // The side number doubles as the wall's normal, so the corners must be in the order of
            // the enum. Side 0 runs from corner 0 to corner 1, and side 3 wraps round to corner 0.
            var next = AreaRectVerts[(side + 1) % AreaRectVerts.Length];
            Walls.Add(new(AreaRectVerts[side].Vector3, next.Vector3, (EBoundaryWallNormal)side, GetFirstAvailableWallID(), AreaID));
        }
    }

    public bool IsValid => AreaRectVerts is { Length: > 0 };

    /// <inheritdoc cref="GroundShapes.RectOf"/>
    public Rect AreaRect2D => GroundShapes.RectOf(AreaRectVerts);
    public Vector3 AreaCenterPoint => GroundShapes.CenterOf(AreaRectVerts);

    /// <summary>
    /// The size of the area, as negative numbers, because <see cref="AreaRect2D"/> starts at the corner with the greatest x and z.
    /// <see cref="AreaBounds"/> has the positive size.
    /// </summary>
    public Vector3 AreaSize => AreaRect2D.Size.ToVector3XZ();
    public Bounds AreaBounds => new(AreaRect2D.Center.ToVector3XZ(), Vector3.Abs(AreaSize));

    /// <summary>
    /// Looks only at this area's walls, so walls of different areas can have the same id.
    /// </summary>
    public int GetFirstAvailableWallID() => Walls.FirstFreeId(wall => wall.WallId);

    /// <summary>
    /// At equal distances, the wall that comes first in the list wins. Without walls, the result is
    /// null.
    /// </summary>
    public LevelBuilderXZBoundaryWallContainer? GetClosestWallForPoint(Vector3 point) =>
        Walls.MinBy(wall => wall.BuildLine.DistanceTo(point));

    public Vector3 ClosestPointOnArea(Vector3 samplePos) => GroundShapes.ClosestPointOn(InstantiatedAreaObject, samplePos, AreaCenterPoint);
    public bool IntersectsOtherRect(Rect rectToCheck) => GroundShapes.Overlap(AreaRect2D, rectToCheck);

    public override bool Equals(object? other) => other is LevelBuilderXZBuildableArea area && area.AreaID == AreaID;
    public override int GetHashCode() => AreaID;

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(AreaID), ref AreaID);
        values.Exchange(nameof(AreaFloorMaterialName), ref AreaFloorMaterialName);
        values.Exchange(nameof(AreaRectVerts), ref AreaRectVerts);
        values.Exchange(nameof(Walls), ref Walls);
    }
}
