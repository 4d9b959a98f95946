namespace CornerOffice.Framework;

/// <summary>A cubic Bézier curve. It starts toward the first control point, and arrives from the direction of the second.</summary>
public sealed class BezierCurve(Vector3 startPoint, Vector3 startControlPoint, Vector3 endPoint, Vector3 endControlPoint)
{
    private const int Intervals = 10;
    private const int LongestSearch = 1001;

    public Vector3 StartPoint = startPoint;
    public Vector3 StartControlPoint = startControlPoint;
    public Vector3 EndControlPoint = endControlPoint;
    public Vector3 EndPoint = endPoint;

    /// <summary>Creates a curve that bends to one side at its start and to the other at its end.</summary>
    public BezierCurve(Vector3 startPoint, Vector3 endPoint, Vector3 normal, float perpendicularOffset, float parallelOffset)
        : this(startPoint, startPoint, endPoint, endPoint)
    {
        var direction = (endPoint - startPoint).Normalized;
        var offset = Vector3.Cross(direction, normal) * perpendicularOffset + direction * parallelOffset;
        StartControlPoint += offset;
        EndControlPoint -= offset;
    }

    /// <summary>Returns the point at t, which runs from 0 to 1.</summary>
    public Vector3 GetPosition(float t)
    {
        t = Mathf.Clamp01(t);
        var (a, b, c) = (Blend(StartPoint, StartControlPoint), Blend(StartControlPoint, EndControlPoint), Blend(EndControlPoint, EndPoint));
        return Blend(Blend(a, b), Blend(b, c));

        Vector3 Blend(Vector3 from, Vector3 to) => from * (1 - t) + to * t;
    }

    public Vector3 GetFirstDerivative(float t) => 3 * (StartControlPoint - StartPoint) + 6 * t * Bend + 3 * t * t * Twist;
    public Vector3 GetSecondDerivative(float t) => 6 * Bend + 6 * t * Twist;

    /// <summary>Returns how fast the point moves along the curve as t grows.</summary>
    public float GetArcLengthIntegrand(float t) => GetFirstDerivative(t).Magnitude;

    public Vector3 GetDirection(float t) => GetFirstDerivative(Mathf.Clamp01(t)).Normalized;

    public float EstimateLength(int numIntervals, bool highAccuracy) => EstimateLength(0, 1, numIntervals, highAccuracy);

    /// <summary>
    /// Returns the length between two values of t. High accuracy uses Simpson's rule, otherwise straight pieces are added up.
    /// </summary>
    public float EstimateLength(float tStart, float tEnd, int numIntervals, bool highAccuracy)
    {
        if (!highAccuracy) return MeasureChain(tStart, tEnd, numIntervals);
        if (numIntervals % 2 == 1) numIntervals++;
        var step = (tEnd - tStart) / numIntervals;
        var sum = GetArcLengthIntegrand(tStart) + GetArcLengthIntegrand(tEnd);
        for (var i = 1; i < numIntervals; i++) sum += (i % 2 == 1 ? 4 : 2) * GetArcLengthIntegrand(tStart + i * step);
        return step / 3 * sum;
    }

    public float GetTimeAtDistance(float distance) => GetTimeAtDistance(distance, EstimateLength(Intervals, true));

    /// <summary>Returns the t at which the curve has covered a distance. The search ends early where the point does not move.</summary>
    public float GetTimeAtDistance(float distance, float totalLength)
    {
        var t = totalLength == 0 ? 0 : distance / totalLength;
        for (var i = 0; i < LongestSearch; i++)
        {
            var speed = GetArcLengthIntegrand(t);
            if (speed == 0) return Mathf.Clamp01(t);
            var step = (EstimateLength(0, t, Intervals, true) - distance) / speed;
            if (MathF.Abs(step) < 0.001f) return t;
            t -= step;
        }
        return t;
    }

    /// <summary>Returns line segments along the curve, each covering the same length of it.</summary>
    public Line3[] DivideCurveIntoEqualSegments(int numSegments)
    {
        var segments = new Line3[numSegments];
        var length = EstimateLength(Intervals, true);
        var start = StartPoint;
        for (var i = 0; i < numSegments; i++)
        {
            var end = GetPosition(GetTimeAtDistance(length * (i + 1) / numSegments, length));
            segments[i] = new(start, end);
            start = end;
        }
        return segments;
    }

    private Vector3 Bend => StartPoint - 2 * StartControlPoint + EndControlPoint;
    private Vector3 Twist => EndPoint - 3 * EndControlPoint + 3 * StartControlPoint - StartPoint;

    private float MeasureChain(float tStart, float tEnd, int numIntervals)
    {
        var length = 0f;
        for (var i = 0; i < numIntervals; i++) length += Vector3.Distance(At(i), At(i + 1));
        return length;

        Vector3 At(int i) => GetPosition(tStart + i * (tEnd - tStart) / numIntervals);
    }
}
