/*
 * Checks the geometry helpers with small figures whose answers can be worked out by hand:
 * segments, rays and planes, angles, rotations, thrown objects, hanging ropes and compass
 * directions. The tests share no state, and each passes literal input straight to the helpers.
 * Theories that need vectors or segments take them as text, because attributes accept only
 * constants, and a local Read function parses them. The two Near methods at the end give the
 * tolerance for calculated positions and numbers.
 */
namespace CornerOffice.Framework.Tests;

public sealed class GeometryQueryTests
{
    /// <summary>
    /// Segments on the same line count only when the last argument is true, as for 0 to 2 and 1 to
    /// 3. A segment of zero length acts as a point: it meets a segment that it lies on, but not a
    /// different point.
    /// </summary>
    [Theory]
    [InlineData("0,0 2,2", "0,2 2,0", true, true)]
    [InlineData("0,0 1,0", "1,0 1,1", true, true)]
    [InlineData("0,0 1,0", "0,1 1,1", false, false)]
    [InlineData("0,0 2,0", "1,0 3,0", false, true)]
    [InlineData("0,0 2,0", "3,0 1,0", false, true)]
    [InlineData("0,0 1,0", "2,0 3,0", false, false)]
    [InlineData("1,0 1,0", "0,0 2,0", false, true)]
    [InlineData("1,1 1,1", "0,0 2,0", false, false)]
    [InlineData("1,1 1,1", "2,2 2,2", false, false)]
    public void SegmentsCrossTouchAndOverlap(string first, string second, bool crosses, bool meets)
    {
        var (a, b) = (Read(first), Read(second));
        Assert.Equal((crosses, meets), (MathUtils.LineSegementsIntersect(a, b), MathUtils.LineSegementsIntersect(a, b, true)));
        // Swapping the two segments must not change either answer.
        Assert.Equal((crosses, meets), (MathUtils.LineSegementsIntersect(b, a), MathUtils.LineSegementsIntersect(b, a, true)));

        static Line2 Read(string text)
        {
            var n = text.Split(' ', ',').Select(float.Parse).ToArray();
            return new(new(n[0], n[1]), new(n[2], n[3]));
        }
    }

    [Fact]
    public void PointsProjectOntoTheirSegment()
    {
        var line = new Line3(Vector3.Zero, new(2, 0, 0));
        // -1 is before the segment, 0 on it and 1 beyond it. The start of the segment counts as before it.
        Assert.Equal([-1, 0, 0, 1, -1],
            new[] { 0f, 1, 2, 3, -1 }.Select(x => MathUtils.CheckPointRelativeToLineSegment(line, new(x, 0, 0))));
        // Only the nearest point of the segment counts, so x = 5 is pulled back to the end at 2
        // and x = -3 to the start at 0.
        Assert.Equal([1, 2, 0], new Vector3[] { new(1, 5, 0), new(5, 1, 0), new(-3, 1, 0) }.Select(p => p.ProjectedOnLineSegment(line).X));
        Assert.True(new Vector3(2, 0, 0).IsOnLineSegment(line) && !new Vector3(2.01f, 0, 0).IsOnLineSegment(line));
    }

    [Fact]
    public void RaysAndPlanesMeet()
    {
        var right = new Ray(Vector3.Zero, Vector3.Right);
        Assert.True(right.CheckRayRayIntersection(new(new(2, -1, 0), Vector3.Up), out var point) && point == new Vector3(2, 0, 0));
        // The lines cross at (-2, 0, 0), which is behind the start of the first ray, so there is
        // no hit.
        Assert.False(right.CheckRayRayIntersection(new(new(-2, -1, 0), Vector3.Up), out _));
        Assert.False(right.CheckRayRayIntersection(new(Vector3.Up, Vector3.Right), out _));

        // The closest point on the second ray is (0, 1, 0), one unit behind its start at (0, 1,
        // 1). So this check treats both rays as endless lines, unlike the intersection check
        // above.
        Assert.True(MathUtils.CheckClosestPointsOnTwoRays(right, new(new(0, 1, 1), Vector3.Forward), out var onA, out var onB));
        Assert.True(onA == Vector3.Zero && onB == Vector3.Up);

        var ground = new Plane(Vector3.Up, 0);
        // The second plane is x = 1, because its distance of -1 is added to the dot product. It
        // cuts the ground in a line through (1, 0, 0), and the direction of that line is the cross
        // product of up and right, which is back.
        Assert.True(ground.IntersectsPlane(new(Vector3.Right, -1), out var edge) && edge.Origin == Vector3.Right
            && edge.Direction == Vector3.Back);
        Assert.False(ground.IntersectsPlane(new(Vector3.Up, 3), out edge));
        // A plane behind a ray counts, too.
        Assert.True(new Ray(Vector3.Up, Vector3.Up).IntersectsPlane(ground, out point) && point == Vector3.Zero);
    }

    [Fact]
    public void AnglesAreMeasuredClampedAndTurnedIntoPositions()
    {
        // The vectors are 90 degrees apart, so the first is turned until only 30 remain: sin 30 =
        // 0.5 aside and cos 30 = 0.866 ahead.
        Assert.True(Near(MathUtils.ClampVectorToDirection(Vector3.Right, Vector3.Forward, 30), new(0.5f, 0, 0.8660f)));
        // An elevation of 120 stops at straight up instead of going over the top and down the
        // other side.
        Assert.True(Near(MathUtils.GetOrbitalPosition(Vector3.Zero, 10, 0, 120), new(0, 10, 0)));
        Assert.True(Near(MathUtils.GetPointOnCircle(Vector3.Zero, 2, Vector3.Right, 90), new(0, 0, -2)));
        // The angle is in radians and does not depend on the lengths 5 and 3. Its sign comes from
        // the axis: the turn from right to up is negative around back.
        Assert.Equal(-MathUtils.PI_OVER_TWO, MathUtils.VectorAngleSigned(new(5, 0, 0), new(0, 3, 0), Vector3.Back), 0.0001f);
    }

    /// <summary>
    /// A direction that points backward is first turned to the front, by 180 degrees. So the first row gives 45 degrees, not 135.
    /// </summary>
    [Theory]
    [InlineData("0 0 1", "1 0 -1", 45, 0)]
    [InlineData("0 0 1", "0 1 0", 0, 90)]
    [InlineData("1 0 2", "0 -3 0", 0, 90)]
    [InlineData("1 0 0", "0 0 -2", 90, 0)]
    [InlineData("0 2 0", "0 5 0", 0, 0)]
    public void AnglesAreSplitIntoAHorizontalAndAVerticalPart(string from, string to, float horizontal, float vertical)
    {
        // A target straight up or down has no horizontal direction, so its horizontal angle is 0.
        // The vertical angle has no sign: down gives 90, just as up does.
        MathUtils.GetComponentAngles(Read(from), Read(to), out var beside, out var above);
        Assert.Equal((horizontal, vertical), (MathF.Round(beside, 3), MathF.Round(above, 3)));

        static Vector3 Read(string text)
        {
            var n = text.Split(' ').Select(float.Parse).ToArray();
            return new(n[0], n[1], n[2]);
        }
    }

    [Fact]
    public void RotationsAreSplitIntoSwingAndTwistAndBlended()
    {
        var turn = Quaternion.AngleAxis(90, Vector3.Up);
        turn.Decompose(Vector3.Up, out var swing, out var twist);
        // The whole turn is around the up axis, so all of it is twist and nothing is left for the
        // swing.
        Assert.True(twist == turn && swing == Quaternion.Identity);
        // The limit is in radians while AngleAxis takes degrees: a quarter of pi cuts the turn of
        // 90 degrees to 45.
        Assert.True(turn.Constrain(MathUtils.PI_OVER_FOUR) == Quaternion.AngleAxis(45, Vector3.Up));
        // The turn takes forward to right. Its mirror image runs the other way round and takes
        // forward to left.
        Assert.True(turn.Reflect(Vector3.Right) * Vector3.Forward == Vector3.Left);

        // The last end equals the start, so a blend with no difference between its rotations is
        // covered as well.
        foreach (var end in new[] { turn, Quaternion.Euler(30, 170, 60), Quaternion.AngleAxis(180, Vector3.Right),
            Quaternion.Euler(10, 20, 30) })
        {
            var start = Quaternion.Euler(10, 20, 30);
            // Quaternion.Angle compares the rotations themselves, so a result with all signs
            // reversed, which is the same rotation, also passes.
            Assert.True(Quaternion.Angle(MathUtils.Sterp(start, end, Vector3.Up, 0), start) < 0.1f);
            Assert.True(Quaternion.Angle(MathUtils.Sterp(start, end, Vector3.Up, 1), end) < 0.1f);
        }
        Assert.True(MathUtils.Sterp(Quaternion.Identity, turn, Vector3.Up, 0.5f) == Quaternion.AngleAxis(45, Vector3.Up));

        var matrix = Matrix4x4.TRS(new(1, 2, 3), turn, new(2, 3, 4)).WithTranslation(Vector3.One);
        Assert.True(matrix.GetTranslation() == Vector3.One && matrix.GetScale() == new Vector3(2, 3, 4) && matrix.GetRotation() == turn);
    }

    [Fact]
    public void BallisticThrowsHitTheirTargetAndRopesSag()
    {
        var (from, level, below) = (Vector3.Zero, new Vector3(10, 0, 0), new Vector3(10, -5, 0));
        // On level ground 45 degrees carries farthest, with a range of 10 * 10 / 9.81 = 10.194.
        // With the target 5 lower, a flatter throw wins: the range is 10 / 9.81 * sqrt(100 + 2 *
        // 9.81 * 5) = 14.35.
        Assert.Equal([45, 35.39f],
            new[] { level, below }.Select(to => MathUtils.CalculateMaxRangeProjectileAngle(from, to, 10, -9.81f)), Near);
        Assert.Equal([10.194f, 14.35f],
            new[] { level, below }.Select(to => MathUtils.CalculateMaxProjectileRange(from, to, 10, -9.81f)), Near);
        // Two angles reach a range of 10, about 39.4 and 50.6 degrees. The lower one is expected.
        Assert.Equal(39.4f, MathUtils.CalculateProjectileLaunchAngle(from, level, 10, -9.81f), 0.05f);
        // A target 20 away is beyond the greatest range of 10.194. The failure shows only as NaN
        // in the result, so callers have to test for it.
        Assert.True(MathUtils.CalculateProjectileLaunchVelocity(from, new(20, 0, 0), 10, -9.81f).HasNaNComponent());

        var velocity = MathUtils.CalculateProjectileLaunchVelocity(from, below, 12, -9.81f);
        // The horizontal speed stays constant, so the flight over 10 units takes 10 / velocity.X
        // seconds.
        Assert.True(Near(MathUtils.CalculateProjectilePositionAtTime(from, velocity, 10 / velocity.X, new(0, -9.81f, 0)), below));

        // A rope of 5 cannot span a gap of 10. The result is then just the two ends, whatever
        // number of segments was asked for.
        Assert.Equal([from, level], MathUtils.CalculateCatenaryPoints(from, level, 5, 12));
        var rope = MathUtils.CalculateCatenaryPoints(from, level, 12, 12);
        // The horizontal distance between two points is the length of the rope divided by the number of segments. Here it is 1, so the
        // points are at x = 0, 1, 2 and so on to 10.
        Assert.Equal(11, rope.Length);
        Assert.True(Near(rope[0], from) && rope[5].Y < -2);
        // Straight pieces between points on a curve are slightly shorter than the curve, hence the
        // wide tolerance.
        Assert.Equal(12, rope.Zip(rope.Skip(1), Vector3.Distance).Sum(), 0.1f);
    }

    /// <summary>
    /// The rows include taut ropes, ropes with hardly any slack, and ends exactly or almost above
    /// each other. In the vertical rows with a gap of 4 and a length of 6, the spare 2 must still
    /// show up in the points, for example as a fold 1 down and 1 up.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 10)]
    [InlineData(10, 0, 10.0001f)]
    [InlineData(8, -6, 10.001f)]
    [InlineData(10, 4, 15)]
    [InlineData(0.05f, 0, 6)]
    [InlineData(0.01f, -100, 100)]
    [InlineData(0, -4, 4)]
    [InlineData(0, -4, 6)]
    [InlineData(0, 4, 6)]
    public void ARopeKeepsItsLengthBetweenItsEnds(float aside, float above, float length)
    {
        var (hook, other) = (new Vector3(3, 2, 1), new Vector3(3 + aside, 2 + above, 1));
        var rope = MathUtils.CalculateCatenaryPoints(hook, other, length, 100);
        Assert.Equal((hook, other), (rope[0], rope[^1]));
        Assert.Equal(length, rope.Zip(rope.Skip(1), Vector3.Distance).Sum(), 0.01f);
    }

    [Fact]
    public void CompassDirectionsRotateAndClassifyVectors()
    {
        // Steps go round in fours, so 6 clockwise steps from up are the same as 2 and end at down.
        Assert.Equal([Cardinal4.Up, Cardinal4.Left, Cardinal4.Down],
            [Cardinal4.Left.RotatedClockwise(1), Cardinal4.Up.RotatedAntiClockwise(1), Cardinal4.Up.RotatedClockwise(6)]);
        // The larger component decides. On a tie the vertical one wins, so (1, 1) is up and (-1,
        // -1) is down, and a zero vector counts as up.
        Assert.Equal([Cardinal4.Up, Cardinal4.Right, Cardinal4.Down, Cardinal4.Left, Cardinal4.Right, Cardinal4.Up, Cardinal4.Up,
            Cardinal4.Down],
            new Vector2[] { new(0, 1), new(1, 0), new(0, -1), new(-1, 0), new(0.9f, 0.5f), default, new(1, 1), new(-1, -1) }.Select(v =>
                v.ToCardinal4()));
        // The vector (1, 0.3) is about 17 degrees from east, less than the 22.5 at which
        // north-east would begin.
        Assert.Equal([Cardinal8.NorthEast, Cardinal8.SouthWest, Cardinal8.East],
            new Vector2[] { new(1, 1), new(-1, -1), new(1, 0.3f) }.Select(v => v.ToCardinal8()));
        Assert.True(new Vector2(0.2f, -3).SnapToCardinal4() == Vector2.Down
            && Vector2.One.SnapToCardinal8() == Cardinal8.NorthEast.ToVector());
        Assert.Equal((270, Cardinal4.Right, true),
            (Cardinal4.Left.Angle(), Cardinal8.SouthEast.ToCardinal4(), Cardinal8.SouthWest.IsDiagonal()));
        // A number that is no direction throws instead of giving a zero vector.
        Assert.Throws<ArgumentException>(() => ((Cardinal4)4).ToVector());
    }

    private static bool Near(Vector3 a, Vector3 b) => (a - b).Magnitude < 0.01f;
    /// <summary>
    /// Also passed to Assert.Equal as the comparer for sequences of numbers.
    /// </summary>
    private static bool Near(float a, float b) => MathF.Abs(a - b) < 0.01f;
}
