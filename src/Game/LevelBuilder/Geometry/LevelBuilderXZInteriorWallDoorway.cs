/*
 * Records which segments of an interior wall a doorway takes up and where it starts and ends. The
 * positions and the wall's id are copied on construction, so later changes to the wall don't reach
 * them. The parent wall uses the segment indices to keep those segments empty and to space
 * doorways apart.
 */
using static CornerOffice.LevelBuilder.LevelBuilderController;

namespace CornerOffice.LevelBuilder;

/// <summary>An opening in an interior wall. The opening is three segments wide.</summary>
public sealed class LevelBuilderXZInteriorWallDoorway(int startSegment, LevelBuilderXZInteriorWallObject parentWall)
    : LevelBuilderDataObject, ILevelRecord
{
    public int DoorwayID;
    public int ParentWallID = parentWall.WallId;
    public List<int> SegmentIndicesInParentWall = [.. Enumerable.Range(startSegment, c_BrickWallDoorWidthInWallUnits)];
    public Vector3 DoorStartPos = parentWall.StartPointOfSegment(startSegment);
    /// <summary>
    /// The end is the start of the segment after the opening: a doorway from segment 4 covers 4, 5
    /// and 6 and ends where 7 starts. This also works at the end of the wall, where no such segment
    /// exists.
    /// </summary>
    public Vector3 DoorEndPos = parentWall.StartPointOfSegment(startSegment + c_BrickWallDoorWidthInWallUnits);
    public GameObject? InstantiatedDoorway;

    /// <summary>
    /// Relies on the indices being in ascending order and not empty.
    /// </summary>
    public int FirstSegment => SegmentIndicesInParentWall[0];
    public Line3 BuildLine => new(DoorStartPos, DoorEndPos);
    public Vector3 CenterPoint => BuildLine.MidPoint;
    public Vector3 BuildAxis => BuildLine.Direction;
    public Quaternion BuildRotation => GroundShapes.RotationAlong(BuildAxis);

    public bool AnyOfTheseCollidersAreInDoorChildren(Collider[] collidersToCheck) =>
        GroundShapes.HoldsAnyOf(InstantiatedDoorway, collidersToCheck);

    public override bool Equals(object? other) => other is LevelBuilderXZInteriorWallDoorway doorway && doorway.DoorwayID == DoorwayID;
    public override int GetHashCode() => DoorwayID;

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(DoorwayID), ref DoorwayID);
        values.Exchange(nameof(ParentWallID), ref ParentWallID);
        values.Exchange(nameof(SegmentIndicesInParentWall), ref SegmentIndicesInParentWall);
        values.ExchangeWrapped(nameof(DoorStartPos), ref DoorStartPos);
        values.ExchangeWrapped(nameof(DoorEndPos), ref DoorEndPos);
    }
}
