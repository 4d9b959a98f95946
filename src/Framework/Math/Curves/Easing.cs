/*
 * Turns a progress value into the height of a named curve, and uses that height to blend numbers,
 * vectors and colours. The two-argument Ease picks the curve function, and an EasingType without
 * an arm of its own gets the linear curve instead of an exception. The overloads with two end
 * values call it and stretch the height between those ends. The EaseThereAndBack methods go
 * through ThereAndBack first, which runs one curve forward and another in reverse. The caller
 * keeps the time and passes t in on each call.
 */
namespace CornerOffice.Framework;

/// <summary>Moves values along a curve. <see cref="EasingType"/> names its shape.</summary>
public static partial class Easing
{
    /// <summary>Returns the height of a curve at t, which runs from 0 to 1.</summary>
    public static float Ease(float t, EasingType easingType) => easingType switch
    {
        EasingType.ExponentialIn => Functions.ExponentialIn(t),
        EasingType.ExponentialOut => Functions.ExponentialOut(t),
        EasingType.ExponentialInOut => Functions.ExponentialInOut(t),
        EasingType.ExponentialOutIn => Functions.ExponentialOutIn(t),
        EasingType.SineIn => Functions.SineIn(t),
        EasingType.SineOut => Functions.SineOut(t),
        EasingType.SineInOut => Functions.SineInOut(t),
        EasingType.SineOutIn => Functions.SineOutIn(t),
        EasingType.CubicIn => Functions.CubicIn(t),
        EasingType.CubicOut => Functions.CubicOut(t),
        EasingType.CubicInOut => Functions.CubicInOut(t),
        EasingType.CubicOutIn => Functions.CubicOutIn(t),
        EasingType.QuinticIn => Functions.QuinticIn(t),
        EasingType.QuinticOut => Functions.QuinticOut(t),
        EasingType.QuinticInOut => Functions.QuinticInOut(t),
        EasingType.QuinticOutIn => Functions.QuinticOutIn(t),
        EasingType.CircularIn => Functions.CircularIn(t),
        EasingType.CircularOut => Functions.CircularOut(t),
        EasingType.CircularInOut => Functions.CircularInOut(t),
        EasingType.CircularOutIn => Functions.CircularOutIn(t),
        EasingType.ElasticIn => Functions.ElasticIn(t),
        EasingType.ElasticOut => Functions.ElasticOut(t),
        EasingType.ElasticInOut => Functions.ElasticInOut(t),
        EasingType.ElasticOutIn => Functions.ElasticOutIn(t),
        EasingType.QuadraticIn => Functions.QuadraticIn(t),
        EasingType.QuadraticOut => Functions.QuadraticOut(t),
        EasingType.QuadraticInOut => Functions.QuadraticInOut(t),
        EasingType.QuadraticOutIn => Functions.QuadraticOutIn(t),
        EasingType.QuarticIn => Functions.QuarticIn(t),
        EasingType.QuarticOut => Functions.QuarticOut(t),
        EasingType.QuarticInOut => Functions.QuarticInOut(t),
        EasingType.QuarticOutIn => Functions.QuarticOutIn(t),
        EasingType.BackIn => Functions.BackIn(t),
        EasingType.BackOut => Functions.BackOut(t),
        EasingType.BackInOut => Functions.BackInOut(t),
        EasingType.BackOutIn => Functions.BackOutIn(t),
        EasingType.BounceIn => Functions.BounceIn(t),
        EasingType.BounceOut => Functions.BounceOut(t),
        EasingType.BounceInOut => Functions.BounceInOut(t),
        EasingType.BounceOutIn => Functions.BounceOutIn(t),
        _ => Functions.Linear(t),
    };

    /// <summary>
    /// The height is not clamped, so a curve that rises above 1 or dips below 0 carries the result
    /// past the ends: from 10 to 20, a height of 1.1 gives 21. The ends may come in either order,
    /// since the difference keeps its sign: from 20 to 10, a height of 0.25 gives 17.5.
    /// </summary>
    public static float Ease(float from, float to, float t, EasingType easingType) => (to - from) * Ease(t, easingType) + from;
    /// <summary>
    /// The unclamped blend keeps the overshoot of curves that leave the range from 0 to 1; a
    /// clamped one would hold the value still at the end for that time. One height serves both
    /// axes, so the point stays on the straight line through the two ends.
    /// </summary>
    public static Vector2 Ease(Vector2 from, Vector2 to, float t, EasingType easingType) =>
        Vector2.LerpUnclamped(from, to, Ease(t, easingType));
    /// <summary>
    /// Keeps the overshoot on all three axes: from (0, 0, 0) to (10, 0, 20), a height of 1.2 gives
    /// (12, 0, 24).
    /// </summary>
    public static Vector3 Ease(Vector3 from, Vector3 to, float t, EasingType easingType) =>
        Vector3.LerpUnclamped(from, to, Ease(t, easingType));

    /// <summary>Returns a colour between two others. It never leaves their range, even where the curve overshoots.</summary>
    public static Color Ease(Color from, Color to, float t, EasingType easingType) => Color.Lerp(from, to, Ease(t, easingType));

    /// <summary>Returns a value that moves to the end in the first half of the time, and back in the second.</summary>
    public static float EaseThereAndBack(float from, float to, float t, EasingType easingType) =>
        EaseThereAndBack(from, to, t, easingType, easingType);

    /// <inheritdoc cref="EaseThereAndBack(float, float, float, EasingType)"/>
    public static Vector2 EaseThereAndBack(Vector2 from, Vector2 to, float t, EasingType easingType) =>
        EaseThereAndBack(from, to, t, easingType, easingType);

    /// <inheritdoc cref="EaseThereAndBack(float, float, float, EasingType)"/>
    public static Vector3 EaseThereAndBack(Vector3 from, Vector3 to, float t, EasingType easingType) =>
        EaseThereAndBack(from, to, t, easingType, easingType);

    /// <inheritdoc cref="EaseThereAndBack(float, float, float, EasingType)"/>
    public static float EaseThereAndBack(float from, float to, float t, EasingType easingTypeThere, EasingType easingTypeBack) =>
        (to - from) * ThereAndBack(t, easingTypeThere, easingTypeBack) + from;

    /// <inheritdoc cref="EaseThereAndBack(float, float, float, EasingType)"/>
    public static Vector2 EaseThereAndBack(Vector2 from, Vector2 to, float t, EasingType easingTypeThere, EasingType easingTypeBack) =>
        Vector2.LerpUnclamped(from, to, ThereAndBack(t, easingTypeThere, easingTypeBack));

    /// <inheritdoc cref="EaseThereAndBack(float, float, float, EasingType)"/>
    public static Vector3 EaseThereAndBack(Vector3 from, Vector3 to, float t, EasingType easingTypeThere, EasingType easingTypeBack) =>
        Vector3.LerpUnclamped(from, to, ThereAndBack(t, easingTypeThere, easingTypeBack));

    /// <summary>
    /// Each half of the time covers a whole curve. At t = 0.25 the first curve is read at 0.5; at t
    /// = 0.75 the second is read at 1 - 0.5 = 0.5, on its way down from 1 to 0. The way back thus
    /// plays its curve in reverse. At exactly 0.5 the second curve is read at 1, so the two halves
    /// join without a jump only if both curves have the same height there. Nothing clamps t: 1.25
    /// reads the second curve at -0.5.
    /// </summary>
    private static float ThereAndBack(float t, EasingType there, EasingType back) =>
        t < 0.5f ? Ease(2 * t, there) : Ease(1 - (t - 0.5f) * 2, back);
}
