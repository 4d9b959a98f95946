namespace CornerOffice.Framework;

/// <summary>Methods that wrap, round, blend and map values.</summary>
public static partial class MathUtils
{
    public const float ROUNDING_ERROR_TOLERENCE = 0.001f;
    public const float TWO_PI = 6.2831855f;
    public const float PI_OVER_TWO = 1.5707964f;
    public const float PI_OVER_FOUR = 0.7853982f;
    public const float PI_THREE_OVER_FOUR = 2.3561945f;
    public const float SQUARE_ROOT_TWO = 1.4142135f;
    public const float E = 2.7182817f;

    /// <summary>Returns the difference to the next lower whole number: -0.25 gives 0.75. A negative whole number gives 1.</summary>
    public static float Wrap01(float value)
    {
        var fraction = (float)(value - Math.Truncate((double)value));
        return value < 0 ? 1 + fraction : fraction;
    }

    /// <summary>Returns 0 for even numbers and 1 for odd ones.</summary>
    public static int Wrap01(int value) => value & 1;

    /// <summary>Wraps a value into a range. The upper bound becomes the lower one.</summary>
    public static float Wrap(float value, float lowerBound, float upperBound)
    {
        var length = upperBound - lowerBound;
        return value - length * MathF.Floor((value - lowerBound) / length);
    }

    /// <summary>Wraps a value into a range. Both bounds belong to the range.</summary>
    public static int Wrap(int value, int lowerBound, int upperBound)
    {
        var length = upperBound - lowerBound + 1;
        if (length == 0) return value;
        if (value < lowerBound) value += length * ((lowerBound - value) / length + 1);
        return value - length * ((value - lowerBound) / length);
    }

    /// <summary>Wraps an index into a list: -1 is the last element.</summary>
    public static int WrapIndex(int value, int numElements)
    {
        if (numElements == 0) return value;
        if (value < 0) value += numElements * (1 - value / numElements);
        return value % numElements;
    }

    /// <summary>
    /// Rounds to the nearest multiple of the interval. A value halfway between two goes to the even multiple: with an interval of 10, both
    /// 15 and 25 become 20.
    /// </summary>
    public static float RoundToNearest(float value, float interval) => MathF.Round(value / interval) * interval;

    /// <inheritdoc cref="RoundToNearest(float, float)"/>
    public static int RoundToNearest(int value, int interval) => Mathf.RoundToInt(RoundToNearest((float)value, interval));

    public static float FloorToNearest(float value, float interval) => MathF.Floor(value / interval) * interval;
    public static int FloorToNearest(int value, int interval) => Mathf.FloorToInt((float)value / interval) * interval;
    public static float CeilToNearest(float value, float interval) => MathF.Ceiling(value / interval) * interval;
    public static int CeilToNearest(int value, int interval) => Mathf.CeilToInt((float)value / interval) * interval;

    public static float ExponentialLerp(float min, float max, float t, float exponent) => min + (max - min) * MathF.Pow(t, exponent);

    /// <summary>Blends from a to b along a power curve that reaches <paramref name="midpointValue"/> when t is 0.5.</summary>
    public static float PowerLerp(float a, float b, float t, float midpointValue)
    {
        var exponent = Math.Log((midpointValue - a) / (b - a)) / Math.Log(0.5);
        return ExponentialLerp(a, b, t, (float)exponent);
    }

    /// <summary>Blends from min to the midpoint in the first half, and on to max in the second.</summary>
    public static float MidpointLerp(float min, float midpoint, float max, float t) =>
        t < 0.5f ? Mathf.Lerp(min, midpoint, t * 2) : Mathf.Lerp(midpoint, max, (t - 0.5f) * 2);

    /// <summary>Returns the value at the same position in another range. It never leaves that range.</summary>
    public static float Map(float value, float inputMin, float inputMax, float outputMin, float outputMax) =>
        Mathf.Lerp(outputMin, outputMax, Mathf.InverseLerp(inputMin, inputMax, value));

    /// <inheritdoc cref="Map(float, float, float, float, float)"/>
    public static float Map(float value, FloatRange inputRange, FloatRange outputRange) =>
        Map(value, inputRange.Min, inputRange.Max, outputRange.Min, outputRange.Max);

    /// <summary>
    /// Returns the value at the same position in another range. A value outside the first range ends up outside the second.
    /// </summary>
    public static float MapUnclamped(float value, float inputMin, float inputMax, float outputMin, float outputMax)
    {
        var place = inputMin == inputMax ? 0 : (value - inputMin) / (inputMax - inputMin);
        return Mathf.LerpUnclamped(outputMin, outputMax, place);
    }

    /// <inheritdoc cref="MapUnclamped(float, float, float, float, float)"/>
    public static float MapUnclamped(float value, FloatRange inputRange, FloatRange outputRange) =>
        MapUnclamped(value, inputRange.Min, inputRange.Max, outputRange.Min, outputRange.Max);

    /// <summary>Returns how far along the line from a to b a point is: 0 at a, 1 at b.</summary>
    public static float InverseLerp(Vector3 a, Vector3 b, Vector3 value) =>
        a == b ? 0 : Vector3.Dot(value - a, b - a) / Vector3.Dot(b - a, b - a);

    public static float NormalizedSin(float t) => (MathF.Sin(t) + 1) / 2;
    public static float NormalizedCos(float t) => (MathF.Cos(t) + 1) / 2;

    public static float MoveTowards(float from, float to, float speed) =>
        from < to ? MathF.Min(from + speed, to) : MathF.Max(from - speed, to);

    /// <summary>Moves a value toward 0 by an amount. It passes 0 if the amount is greater than the value's distance from 0.</summary>
    public static float ReduceLength(float value, float amount) => value - Mathf.Sign(value) * amount;

    public static float IncreaseLength(float value, float amount) => value + Mathf.Sign(value) * amount;
    public static bool IsValueNear(float value, float target, float tolerance) => MathF.Abs(value - target) <= tolerance;

    /// <summary>Returns the loudness for the position of a volume slider, both from 0 to 1.</summary>
    public static float GetLogarithmicVolume(float linearVolume) => MathF.Pow(Mathf.Clamp01(linearVolume), 2.0170333f);

    /// <summary>Returns the position of a volume slider for a loudness. The inverse of <see cref="GetLogarithmicVolume"/>.</summary>
    public static float GetLinearVolume(float logarthmicVolume) => MathF.Pow(Mathf.Clamp01(logarthmicVolume), 0.49577764f);

    public static float LinearToDecibel(float linearVolume) => linearVolume == 0 ? -144 : 20 * MathF.Log10(linearVolume);
    public static float DecibelToLinear(float decibelVolume) => MathF.Pow(10, decibelVolume / 20);

    /// <summary>Returns the factor by which an exposure value brightens a colour.</summary>
    public static float GetHDRColourIntensityMultiplier(float intensity) => MathF.Pow(2, intensity - 0.4169f);
}
