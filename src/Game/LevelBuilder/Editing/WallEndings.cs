using static CornerOffice.LevelBuilder.LevelBuilderXZInteriorWallObject;

namespace CornerOffice.LevelBuilder;

/// <summary>Chooses the piece for each end of an interior wall, depending on the other walls that it meets there.</summary>
internal static class WallEndings
{
    /// <summary>Updates the ends of all walls. Where several walls meet, the first one decides for all of them.</summary>
    public static void Resolve(List<LevelBuilderXZInteriorWallObject> walls)
    {
        var resolved = new List<Vector3>();
        foreach (var wall in walls.Where(wall => wall.NumberOfSegments > 0))
        {
            Resolve(new WallEnd(wall, IsStart: true), walls, resolved);
            Resolve(new WallEnd(wall, IsStart: false), walls, resolved);
        }
    }

    /// <summary>Chooses the pieces of this end and of all other wall ends at the same point, unless that was done before.</summary>
    private static void Resolve(WallEnd end, List<LevelBuilderXZInteriorWallObject> walls, List<Vector3> resolved)
    {
        var point = end.Point;
        if (resolved.Exists(other => AreSamePoint(other, point))) return;
        resolved.Add(point);

        var met = walls.FindAll(wall => !ReferenceEquals(wall, end.Wall) && wall.HasJointAt(point));
        if (met.Count == 0) end.Show(ESegmentState.Start, ESegmentState.End);

        var same = TakeEndsAt(point, met, end.IsStart);
        if (same.Count > 0) end.Show(ESegmentState.StartOverlap, ESegmentState.EndOverlap);
        foreach (var other in same) other.ShowPlain();

        foreach (var opposite in TakeEndsAt(point, met, !end.IsStart))
        {
            if (same.Count > 0) opposite.ShowInterior();
            else
            {
                end.ShowPlain();
                opposite.ShowPlain();
            }
        }

        var meetsAMiddle = met.Count > 0;
        if (meetsAMiddle) end.ShowInterior();
    }

    private static List<WallEnd> TakeEndsAt(Vector3 point, List<LevelBuilderXZInteriorWallObject> met, bool starts)
    {
        var ends = met.Select(wall => new WallEnd(wall, starts)).Where(end => AreSamePoint(end.Point, point)).ToList();
        foreach (var end in ends) met.Remove(end.Wall);
        return ends;
    }

    private readonly record struct WallEnd(LevelBuilderXZInteriorWallObject Wall, bool IsStart)
    {
        public Vector3 Point => IsStart ? Wall.WallStartPos : Wall.ActualWallEndPoint;

        public void Show(ESegmentState atStart, ESegmentState atEnd)
        {
            if (IsStart) Wall.SetPieceState(0, atStart);
            else Wall.SetPieceState(Wall.EndSegment, atEnd);
        }

        public void ShowPlain() => Show(ESegmentState.Normal, ESegmentState.Normal);
        public void ShowInterior() => Show(ESegmentState.InteriorStart, ESegmentState.InteriorEnd);
    }
}
