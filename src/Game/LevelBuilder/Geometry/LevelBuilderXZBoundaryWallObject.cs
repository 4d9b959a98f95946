using static CornerOffice.LevelBuilder.LevelBuilderXZBoundaryWallContainer;

namespace CornerOffice.LevelBuilder;

/// <summary>A piece of a boundary wall: either a chosen object, such as a window, or a filler, which is plain wall.</summary>
public sealed class LevelBuilderXZBoundaryWallObject(
    Vector3 startPos, Vector3 endPos, LevelBuilderXZBoundaryWallContainer wall, bool isFiller,
    LevelBuilderXZBoundaryWallObjectPrefab? objectPrefab) : LevelBuilderDataObject, ILevelRecord
{
    public int ObjectID = wall.GetFirstAvailableWallObjectID();
    public int ParentWallID = wall.WallId;
    public int ParentAreaID = wall.ParentAreaId;
    public string ObjectUID = string.IsNullOrEmpty(objectPrefab?.UID) ? "Filler" : objectPrefab.UID;
    public bool IsCameraFacing = wall.IsCameraFacing;
    public bool IsFillerObject = isFiller;
    public EBoundaryWallNormal ObjectNormal = wall.WallNormal;
    public Vector3 StartPosition = startPos;
    public Vector3 EndPosition = endPos;
    public GameObject? InstantiatedObject;

    public Line3 BuildLine => new(StartPosition, EndPosition);
    public Vector3 CenterPoint => BuildLine.MidPoint;

    /// <summary>The direction that points out of the area, with the length of the piece.</summary>
    public Vector3 FacingNormal => Vector3.Cross(EndPosition - StartPosition, Vector3.Up);
    public Quaternion FacingDirection => Quaternion.LookRotation(FacingNormal, Vector3.Up);

    /// <summary>Returns whether the line between two points crosses, touches or overlaps this piece.</summary>
    public bool ExtentsAreWithinLine(Vector3 ext1, Vector3 ext2) => GroundShapes.Intersect(new(ext1, ext2), BuildLine);

    public bool AnyOfTheseCollidersAreInWallChildren(Collider[] collidersToCheck) =>
        GroundShapes.HoldsAnyOf(InstantiatedObject, collidersToCheck);

    /// <summary>Compares the ids of two pieces of the same wall. Pieces of different walls can have the same id.</summary>
    public override bool Equals(object? other) => other is LevelBuilderXZBoundaryWallObject piece && piece.ObjectID == ObjectID;
    public override int GetHashCode() => ObjectID;

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(ObjectID), ref ObjectID);
        values.Exchange(nameof(ParentWallID), ref ParentWallID);
        values.Exchange(nameof(ParentAreaID), ref ParentAreaID);
        values.Exchange(nameof(ObjectUID), ref ObjectUID);
        values.Exchange(nameof(IsCameraFacing), ref IsCameraFacing);
        values.Exchange(nameof(IsFillerObject), ref IsFillerObject);
        values.Exchange(nameof(ObjectNormal), ref ObjectNormal);
        values.ExchangeWrapped(nameof(StartPosition), ref StartPosition);
        values.ExchangeWrapped(nameof(EndPosition), ref EndPosition);
    }
}
