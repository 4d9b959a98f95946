/*
 * Sorts its keys by time once, then blends the two around the requested time. Outside the keys the
 * nearest end colour holds, and without keys the result is white.
 */
namespace CornerOffice.Engine;

/// <summary>Colours along a line from 0 to 1.</summary>
public sealed class Gradient(params (float time, Color color)[] keys)
{
    private readonly (float time, Color color)[] _keys = keys.OrderBy(k => k.time).ToArray();

    public Color Evaluate(float time)
    {
        if (_keys.Length == 0) return Color.White;
        if (time <= _keys[0].time) return _keys[0].color;
        // Where two keys share a time, the earlier one applies exactly there and the later one
        // just after, which makes a hard edge.
        for (var i = 1; i < _keys.Length; i++)
            if (time <= _keys[i].time)
                return Color.Lerp(_keys[i - 1].color, _keys[i].color, Mathf.InverseLerp(_keys[i - 1].time, _keys[i].time, time));
        return _keys[^1].color;
    }
}
