using static CornerOffice.LevelBuilder.LevelBuilderController;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// A straight wall inside an area. It is divided into segments of one grid unit, and the state of each segment decides which template is
/// used.
/// </summary>
public sealed class LevelBuilderXZInteriorWallObject : LevelBuilderDataObject, ILevelRecord
{
    public enum ESegmentState
    {
        Normal,

        /// <summary>The first segment of a wall, if no other wall touches its start.</summary>
        Start,
        End,

        /// <summary>
        /// The first segment of a wall, if other walls start at the same point. Only one of these walls gets this state; the others get
        /// <c>Normal</c>.
        /// </summary>
        StartOverlap,
        EndOverlap,

        /// <summary>The start of a wall that branches off another wall, or the first segment after a doorway.</summary>
        InteriorStart,
        InteriorEnd,

        EmptyForDoor,
    }

    public int WallId;
    public Vector3 WallStartPos;

    /// <summary>The end of the wall as it was drawn. <see cref="ActualWallEndPoint"/> is up to half a segment away.</summary>
    public Vector3 WallEndPos;
    public int NumberOfSegments;
    public List<ESegmentState> CurrentPieceStates = [];
    public List<LevelBuilderXZInteriorWallDoorway> DoorwayObjects = [];
    public Transform? InstantiatedWallParent;
    public Transform? InstantiatedDoorParent;
    public List<GameObject> InstantiatedWallPieces = [];

    public LevelBuilderXZInteriorWallObject(Vector3 start, Vector3 end)
    {
        WallStartPos = start;
        WallEndPos = end;
        UpdateWallForNewPoles();
    }

    public Vector3 BuildAxis => DrawnLine.Direction;
    public Quaternion BuildRotation => GroundShapes.RotationAlong(BuildAxis);
    public Vector3 CenterPoint => DrawnLine.MidPoint;
    public int EndSegment => NumberOfSegments - 1;
    public Vector3 ActualWallEndPoint => EndPointOfSegment(EndSegment);
    public List<Vector3> WallSegmentStartPositions => [.. Segments.Select(StartPointOfSegment)];
    public List<Vector3> WallSegmentEndPositions => [.. Segments.Select(EndPointOfSegment)];

    private Line3 DrawnLine => new(WallStartPos, WallEndPos);
    private IEnumerable<int> Segments => Enumerable.Range(0, NumberOfSegments);

    /// <summary>
    /// Returns whether two points are the same, apart from rounding. The grid unit has no exact float value, so a grid point is slightly
    /// different along each wall.
    /// </summary>
    public static bool AreSamePoint(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < MathUtils.ROUNDING_ERROR_TOLERENCE;

    public void UpdateWallForNewPoles()
    {
        NumberOfSegments = Mathf.RoundToInt(DrawnLine.Length / c_BrickWallGridUnit);
        CurrentPieceStates = [.. Enumerable.Repeat(ESegmentState.Normal, NumberOfSegments)];
    }

    public Vector3 StartPointOfSegment(int segment) => PointAt(segment);
    public Vector3 EndPointOfSegment(int segment) => PointAt(segment + 1);
    public Vector3 MidPointOfSegment(int segment) => PointAt(segment + 0.5f);

    public float DistanceTo(Vector3 point) => DrawnLine.DistanceTo(point);

    /// <summary>Returns whether one of the wall's segments starts or ends at a point.</summary>
    public bool HasJointAt(Vector3 point)
    {
        var nearest = Mathf.RoundToInt(Vector3.Dot(point - WallStartPos, BuildAxis) / c_BrickWallGridUnit);
        return NumberOfSegments > 0 && AreSamePoint(point, PointAt(Mathf.Clamp(nearest, 0, NumberOfSegments)));
    }

    public Vector3 ClosestPointOnWall(Vector3 samplePos) =>
        GroundShapes.ClosestPointOn(InstantiatedWallParent.OrNull()?.GameObject, samplePos, CenterPoint);

    public string WallSegmentDescriptor(int segmentIndex, ESegmentState state) => $"Wall_{WallId}_Piece_{segmentIndex + 1}_{state}";

    public bool AnyOfTheseCollidersAreInWallChildren(Collider[] collidersToCheck) =>
        InstantiatedWallPieces.Exists(piece => GroundShapes.HoldsAnyOf(piece, collidersToCheck));

    public bool DoesIntersectOtherWall(LevelBuilderXZInteriorWallObject wallToCheck) =>
        GroundShapes.Intersect(DrawnLine, wallToCheck.DrawnLine);

    /// <summary>
    /// Finds a place for a new doorway that starts as near to a point as the ends of the wall allow. <paramref name="transformedPoint"/>
    /// is the middle of the doorway. <paramref name="validPosition"/> is false if another doorway is too near. Returns false if the wall
    /// is too short for any doorway.
    /// </summary>
    public bool GetClosestDoorPosition(Vector3 pos, out Vector3 transformedPoint, out int startSegment, out bool validPosition)
    {
        transformedPoint = Vector3.Zero;
        startSegment = -1;
        validPosition = false;
        var lastStart = NumberOfSegments - c_BrickWallDoorWidthInWallUnits;
        if (lastStart < 0) return false;

        startSegment = Math.Min(lastStart, Segments.MinBy(segment => Vector3.Distance(pos, MidPointOfSegment(segment))));
        transformedPoint = PointAt(startSegment + c_BrickWallDoorWidthInWallUnits / 2f);
        validPosition = CanAddDoorAtSegment(startSegment);
        return true;
    }

    /// <summary>
    /// Does the same as <see cref="GetClosestDoorPosition"/>, but puts the middle of the doorway as near to the point as possible,
    /// instead of its start.
    /// </summary>
    public bool GetDoorPositionAround(Vector3 middle, out Vector3 transformedPoint, out int startSegment, out bool validPosition) =>
        GetClosestDoorPosition(middle - BuildAxis * c_BrickWallGridUnit, out transformedPoint, out startSegment, out validPosition);

    public bool CanAddDoorAtSegment(int segmentToAddAt) => DoorwayObjects.TrueForAll(doorway =>
        Math.Abs(doorway.FirstSegment - segmentToAddAt) >= c_BrickWallDoorWidthInWallUnits + c_SegmentSpacingBetweenDoors);

    /// <summary>Sets the state of a segment. Segments in a doorway always stay empty, and segments outside the wall are ignored.</summary>
    internal void SetPieceState(int segment, ESegmentState state)
    {
        if (segment < 0 || segment >= NumberOfSegments) return;
        var isInDoorway = DoorwayObjects.Exists(doorway => doorway.SegmentIndicesInParentWall.Contains(segment));
        CurrentPieceStates[segment] = isInDoorway ? ESegmentState.EmptyForDoor : state;
    }

    public override bool Equals(object? other) => other is LevelBuilderXZInteriorWallObject wall && wall.WallId == WallId;
    public override int GetHashCode() => WallId;

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(WallId), ref WallId);
        values.ExchangeWrapped(nameof(WallStartPos), ref WallStartPos);
        values.ExchangeWrapped(nameof(WallEndPos), ref WallEndPos);
        values.Exchange(nameof(NumberOfSegments), ref NumberOfSegments);
        values.Exchange(nameof(CurrentPieceStates), ref CurrentPieceStates);
        values.Exchange(nameof(DoorwayObjects), ref DoorwayObjects);
        InstantiatedWallPieces ??= [];
    }

    private Vector3 PointAt(float segments) => WallStartPos + BuildAxis * (segments * c_BrickWallGridUnit);
}
