/*
 * Evaluates a curve as cubic Hermite segments between keys sorted by time. The factory methods
 * differ in the tangents they give: Through derives them from neighbouring points, Linear takes
 * the slope of the line, and EaseInOut uses 0. Evaluate relies on the constructor's sorting when
 * it searches for the segment around a time.
 */
namespace CornerOffice.Engine;

/// <summary>A point of a curve: a value at a time, and the slopes before and after it.</summary>
public readonly record struct Keyframe(float Time, float Value, float InTangent, float OutTangent);

/// <summary>A smooth curve through points. Before its first point and after its last it keeps their values.</summary>
public sealed class AnimationCurve
{
    private readonly Keyframe[] _keys;

    /// <summary>
    /// The sort is stable, so keys that share a time keep their given order and the curve jumps
    /// there. It also copies the array, which shields the curve from later changes by the caller.
    /// </summary>
    public AnimationCurve(params Keyframe[] keys) => _keys = keys.OrderBy(k => k.Time).ToArray();

    /// <summary>Returns a curve through pairs of time and value. Its slopes are chosen so that it never overshoots a point.</summary>
    public static AnimationCurve Through(params (float time, float value)[] points)
    {
        var sorted = points.OrderBy(p => p.time).ToArray();
        var keys = new Keyframe[sorted.Length];
        for (var i = 0; i < sorted.Length; i++)
        {
            var slope = SlopeAt(sorted, i);
            keys[i] = new(sorted[i].time, sorted[i].value, slope, slope);
        }
        return new(keys);
    }

    public static AnimationCurve Linear(float timeStart, float valueStart, float timeEnd, float valueEnd)
    {
        var slope = timeEnd == timeStart ? 0 : (valueEnd - valueStart) / (timeEnd - timeStart);
        return new(new Keyframe(timeStart, valueStart, slope, slope), new Keyframe(timeEnd, valueEnd, slope, slope));
    }

    public static AnimationCurve EaseInOut(float timeStart, float valueStart, float timeEnd, float valueEnd) =>
        new(new Keyframe(timeStart, valueStart, 0, 0), new Keyframe(timeEnd, valueEnd, 0, 0));

    public ReadOnlySpan<Keyframe> Keys => _keys;
    public int Length => _keys.Length;
    /// <summary>
    /// Counts from time 0, not from the first key: keys at 1 and 3 give 3.
    /// </summary>
    public float Duration => _keys.Length == 0 ? 0 : _keys[^1].Time;

    public float Evaluate(float time)
    {
        if (_keys.Length == 0) return 0;
        if (time <= _keys[0].Time) return _keys[0].Value;
        if (time >= _keys[^1].Time) return _keys[^1].Value;

        // The time is now strictly between the first and last key, so the search ends inside the
        // array with a.Time < time <= b.Time. The span is therefore above 0.
        var next = 1;
        while (_keys[next].Time < time) next++;
        ref readonly var a = ref _keys[next - 1];
        ref readonly var b = ref _keys[next];
        var span = b.Time - a.Time;
        // An infinite tangent makes a step that holds the earlier value; the formula below would
        // give no finite result.
        if (float.IsInfinity(a.OutTangent) || float.IsInfinity(b.InTangent)) return a.Value;

        var t = (time - a.Time) / span;
        var (t2, t3) = (t * t, t * t * t);
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.OutTangent
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.InTangent;
    }

    private static float SlopeAt((float time, float value)[] points, int i)
    {
        if (points.Length < 2) return 0;
        if (i == 0) return Slope(points[0], points[1]);
        if (i == points.Length - 1) return Slope(points[^2], points[^1]);
        var (before, after) = (Slope(points[i - 1], points[i]), Slope(points[i], points[i + 1]));
        // The harmonic mean leans towards the flatter side: slopes 1 and 3 give 1.5, not 2. At a
        // peak, a dip or a flat side the slope is 0, which also avoids dividing by 0.
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    private static float Slope((float time, float value) a, (float time, float value) b) =>
        b.time == a.time ? 0 : (b.value - a.value) / (b.time - a.time);
}
