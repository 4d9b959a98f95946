using static CornerOffice.LevelBuilder.LevelBuilderXZBoundaryWallContainer;

namespace CornerOffice.LevelBuilder;

/// <summary>The boundary wall on one side of an area, with the row of its pieces.</summary>
public sealed class LevelBuilderXZBoundaryWallContainer(Vector3 startPos, Vector3 endPos, EBoundaryWallNormal normal, int id, int parentId)
    : LevelBuilderDataObject, ILevelRecord
{
    /// <summary>The sides of an area: at the lowest x, the highest z, the highest x and the lowest z.</summary>
    public enum EBoundaryWallNormal
    {
        SW,
        NW,
        NE,
        SE,
    }

    public int ParentAreaId = parentId;
    public int WallId = id;
    public Line3 BuildLine = new(startPos, endPos);
    public EBoundaryWallNormal WallNormal = normal;
    public List<LevelBuilderXZBoundaryWallObject> WallObjects = [];
    public Transform? InstantiatedWallParent;

    /// <summary>Whether this is the far wall or the right wall, which are high. The others are low, so that they hide nobody.</summary>
    public bool IsCameraFacing => WallNormal is EBoundaryWallNormal.NW or EBoundaryWallNormal.NE;

    /// <summary>Whether the piece that closes the corner at the end of this wall is high.</summary>
    public bool FollowingCornerPieceIsCameraFacing => WallNormal != EBoundaryWallNormal.SE;

    /// <summary>The direction that points out of the area.</summary>
    public Quaternion FacingDirection => Quaternion.LookRotation(Vector3.Cross(BuildLine.ToVector(), Vector3.Up), Vector3.Up);

    public int GetFirstAvailableWallObjectID() => WallObjects.FirstFreeId(piece => piece.ObjectID);

    public void InsertWallObjectAndSort(LevelBuilderXZBoundaryWallObject wallObject) =>
        WallObjects = [.. WallObjects.Append(wallObject).OrderBy(piece => Vector3.Distance(BuildLine.Start, piece.StartPosition))];

    /// <summary>
    /// Returns the part of the wall that a piece of the given width covers around a point. Near a corner, the piece is moved so that it
    /// stays within the wall.
    /// </summary>
    public Line3 StretchAround(Vector3 point, float width)
    {
        var start = MathF.Max(0, MathF.Min(Along(point) - width / 2, BuildLine.Length - width));
        return new(BuildLine.Start + BuildLine.Direction * start, BuildLine.Direction, width);
    }

    /// <summary>
    /// Returns whether a part of the wall is free. It must lie within the wall, and can't overlap another piece except for fillers.
    /// </summary>
    public bool HasRoomFor(Line3 stretch)
    {
        var from = Along(stretch.Start) + MathUtils.ROUNDING_ERROR_TOLERENCE;
        var to = Along(stretch.End) - MathUtils.ROUNDING_ERROR_TOLERENCE;
        return to <= BuildLine.Length
            && !WallObjects.Exists(piece => !piece.IsFillerObject && Along(piece.StartPosition) < to && Along(piece.EndPosition) > from);
    }

    public override bool Equals(object? other) =>
        other is LevelBuilderXZBoundaryWallContainer wall && wall.ParentAreaId == ParentAreaId && wall.WallNormal == WallNormal;

    public override int GetHashCode() => HashCode.Combine(ParentAreaId, WallNormal);

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(ParentAreaId), ref ParentAreaId);
        values.Exchange(nameof(WallId), ref WallId);
        values.ExchangeWrapped(nameof(BuildLine), ref BuildLine);
        values.Exchange(nameof(WallNormal), ref WallNormal);
        values.Exchange(nameof(WallObjects), ref WallObjects);
    }

    private float Along(Vector3 point) => Vector3.Dot(point - BuildLine.Start, BuildLine.Direction);
}
