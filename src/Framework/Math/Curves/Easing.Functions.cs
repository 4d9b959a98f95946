/*
 * Computes easing curves as plain functions of t, without state. Every curve clamps its input,
 * directly or through a curve it calls, but the elastic and back curves still return values
 * outside 0 to 1 on the way. In curves start slowly, and Out curves are their mirror images. InOut
 * curves stretch t to 0 to 2 and switch formula at 1, while OutIn curves join a halved Out curve
 * and a halved In curve at 0.5.
 */
namespace CornerOffice.Framework;

public static partial class Easing
{
    /// <summary>Robert Penner's curves, which run from 0 to 1. A t outside 0 to 1 is clamped.</summary>
    public static class Functions
    {
        private const float Overshoot = 1.70158f;
        /// <summary>
        /// Equals 1.525 times Overshoot. Halving the curve would halve its dip, so the larger value
        /// keeps the dip at about 0.1.
        /// </summary>
        private const float OvershootInOut = 2.5949094f;

        public static float Linear(float t) => Mathf.Clamp01(t);

        public static float QuadraticIn(float t) => Power(Linear(t), 2);
        public static float QuadraticOut(float t) => -Linear(t) * (Linear(t) - 2);
        /// <summary>
        /// At t = 0.5, u is 1 and the second formula applies. It gives 0.5 there and 1 at u = 2, so
        /// the halves meet.
        /// </summary>
        public static float QuadraticInOut(float t) => Both(t, out var u) ? 0.5f * u * u : -0.5f * ((u - 1) * (u - 3) - 1);

        public static float CubicIn(float t) => Power(Linear(t), 3);
        public static float CubicOut(float t) => 1 - Power(1 - Linear(t), 3);
        public static float CubicInOut(float t) => Both(t, out var u) ? 0.5f * Power(u, 3) : 0.5f * (Power(u - 2, 3) + 2);

        public static float QuarticIn(float t) => Power(Linear(t), 4);
        /// <summary>
        /// An even power loses the sign of t - 1, so it is subtracted from 1. The odd power in
        /// QuinticOut stays negative and is added.
        /// </summary>
        public static float QuarticOut(float t) => 1 - Power(Linear(t) - 1, 4);
        public static float QuarticInOut(float t) => Both(t, out var u) ? 0.5f * Power(u, 4) : -0.5f * (Power(u - 2, 4) - 2);

        public static float QuinticIn(float t) => Power(Linear(t), 5);
        public static float QuinticOut(float t) => Power(Linear(t) - 1, 5) + 1;
        public static float QuinticInOut(float t) => Both(t, out var u) ? 0.5f * Power(u, 5) : 0.5f * (Power(u - 2, 5) + 2);

        public static float SineIn(float t) => 1 - MathF.Cos(Linear(t) * MathUtils.PI_OVER_TWO);
        public static float SineOut(float t) => MathF.Sin(Linear(t) * MathUtils.PI_OVER_TWO);

        /// <summary>
        /// Returns the height of a curve that is slow in the middle. The other <c>InOut</c> curves are slow at both ends.
        /// </summary>
        public static float SineInOut(float t) =>
            Both(t, out var u) ? 0.5f * MathF.Sin(u * MathF.PI * 0.5f) : -0.5f * (MathF.Cos((u - 1) * MathF.PI * 0.5f) - 2);

        /// <summary>
        /// The power alone would give 2^-10, about 0.001, at t = 0, so the start is set to exactly
        /// 0. ExponentialOut does the same for its end.
        /// </summary>
        public static float ExponentialIn(float t) => t <= 0 ? 0 : MathF.Pow(2, 10 * (Linear(t) - 1));
        public static float ExponentialOut(float t) => t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * Linear(t));

        public static float ExponentialInOut(float t)
        {
            if (t is <= 0 or >= 1) return Linear(t);
            return Both(t, out var u) ? 0.5f * MathF.Pow(2, 10 * (u - 1)) : 0.5f * (2 - MathF.Pow(2, -10 * (u - 1)));
        }

        /// <summary>
        /// Follows a quarter of a circle. Without clamping, a t above 1 would make the root's
        /// argument negative and the result NaN.
        /// </summary>
        public static float CircularIn(float t) => 1 - MathF.Sqrt(1 - Power(Linear(t), 2));
        public static float CircularOut(float t) => MathF.Sqrt(1 - Power(Linear(t) - 1, 2));

        public static float CircularInOut(float t) =>
            Both(t, out var u) ? -0.5f * (MathF.Sqrt(1 - u * u) - 1) : 0.5f * (MathF.Sqrt(1 - Power(u - 2, 2)) + 1);

        public static float ElasticIn(float t) => t >= 1 ? 1 : -MathF.Pow(2, 10 * (Linear(t) - 1)) * Wave(Linear(t) - 1, 0.3f);
        /// <summary>
        /// The wave hasn't quite died away at t = 1, where the formula gives about 1.0005, so the
        /// end is returned directly.
        /// </summary>
        public static float ElasticOut(float t) => t >= 1 ? 1 : MathF.Pow(2, -10 * Linear(t)) * Wave(Linear(t), 0.3f) + 1;

        public static float ElasticInOut(float t)
        {
            if (t >= 1) return 1;
            var isFirstHalf = Both(t, out var u);
            // Runs from -1 to 1 and is 0 in the middle. There the wave is -1 and both formulas
            // give 0.5, so the swing grows up to the middle and fades after it.
            var b = u - 1;
            return isFirstHalf ? -0.5f * MathF.Pow(2, 10 * b) * Wave(b, 0.45f) : 0.5f * MathF.Pow(2, -10 * b) * Wave(b, 0.45f) + 1;
        }

        /// <summary>
        /// Dips to about -0.1 near t = 0.42 before it rises. BackOut mirrors this and peaks at
        /// about 1.1.
        /// </summary>
        public static float BackIn(float t) => Back(Linear(t), Overshoot);
        public static float BackOut(float t) => Back(Linear(t) - 1, -Overshoot) + 1;

        public static float BackInOut(float t) =>
            Both(t, out var u) ? 0.5f * Back(u, OvershootInOut) : 0.5f * (Back(u - 2, -OvershootInOut) + 2);

        /// <summary>
        /// Turns BounceOut around in both time and height: at t = 0.5 it returns 1 - 0.765625 =
        /// 0.234375.
        /// </summary>
        public static float BounceIn(float t) => 1 - BounceOut(1 - Linear(t));

        public static float BounceOut(float t)
        {
            var c = Linear(t);
            // Four parabolas of equal steepness meet at height 1, at 4/11, 8/11 and 10/11. The
            // later ones have their lowest points at 0.75, 0.9375 and 0.984375, so the bounces get
            // smaller. At t = 0.5 the second one gives 0.765625.
            if (c < 0.36363637f) return 7.5625f * c * c;
            if (c < 0.72727275f) return 7.5625f * Power(c - 0.54545456f, 2) + 0.75f;
            if (c < 2.5 / 2.75) return 7.5625f * Power(c - 0.8181818f, 2) + 0.9375f;
            return 7.5625f * Power(c - 0.95454544f, 2) + 0.984375f;
        }

        public static float BounceInOut(float t) => Both(t, out var u) ? 0.5f * BounceIn(u) : 0.5f * BounceOut(u - 1) + 0.5f;

        /// <summary>
        /// At t = 0.25 this is half of ExponentialOut(0.5), 0.484375. A t outside 0 to 1 needs no
        /// check here, since the called curves clamp it.
        /// </summary>
        public static float ExponentialOutIn(float t) =>
            t < 0.5f ? 0.5f * ExponentialOut(2 * t) : 0.5f * ExponentialIn((t - 0.5f) * 2) + 0.5f;
        public static float SineOutIn(float t) => t < 0.5f ? 0.5f * SineOut(2 * t) : 0.5f * SineIn((t - 0.5f) * 2) + 0.5f;
        public static float CubicOutIn(float t) => t < 0.5f ? 0.5f * CubicOut(2 * t) : 0.5f * CubicIn((t - 0.5f) * 2) + 0.5f;
        public static float QuinticOutIn(float t) => t < 0.5f ? 0.5f * QuinticOut(2 * t) : 0.5f * QuinticIn((t - 0.5f) * 2) + 0.5f;
        public static float CircularOutIn(float t) => t < 0.5f ? 0.5f * CircularOut(2 * t) : 0.5f * CircularIn((t - 0.5f) * 2) + 0.5f;
        public static float ElasticOutIn(float t) => t < 0.5f ? 0.5f * ElasticOut(2 * t) : 0.5f * ElasticIn((t - 0.5f) * 2) + 0.5f;
        public static float QuadraticOutIn(float t) => t < 0.5f ? 0.5f * QuadraticOut(2 * t) : 0.5f * QuadraticIn((t - 0.5f) * 2) + 0.5f;
        public static float QuarticOutIn(float t) => t < 0.5f ? 0.5f * QuarticOut(2 * t) : 0.5f * QuarticIn((t - 0.5f) * 2) + 0.5f;
        /// <summary>
        /// Passes 0.5 early, up to about 0.55, and falls back to about 0.45 after the middle.
        /// </summary>
        public static float BackOutIn(float t) => t < 0.5f ? 0.5f * BackOut(2 * t) : 0.5f * BackIn((t - 0.5f) * 2) + 0.5f;
        public static float BounceOutIn(float t) => t < 0.5f ? 0.5f * BounceOut(2 * t) : 0.5f * BounceIn((t - 0.5f) * 2) + 0.5f;

        /// <summary>Doubles t for curves that consist of two halves. Returns true in the first half.</summary>
        private static bool Both(float t, out float u) => (u = 2 * Linear(t)) < 1;

        /// <summary>
        /// A negative overshoot goes with a negative a. The absolute value keeps the factor of a
        /// positive, so that a = 1 gives 1 and a = -1 gives -1, which the callers shift to the
        /// curve's ends.
        /// </summary>
        private static float Back(float a, float overshoot) => a * a * ((MathF.Abs(overshoot) + 1) * a - overshoot);
        /// <summary>
        /// The shift by a quarter period makes the wave -1 at a = 0, so that ElasticOut starts at
        /// -1 + 1 = 0.
        /// </summary>
        private static float Wave(float a, float period) => MathF.Sin((a - period / 4) * MathUtils.TWO_PI / period);

        /// <summary>
        /// Multiplies repeatedly, so a negative value keeps its sign under odd exponents. The
        /// exponent must be at least 1, since a smaller one returns the value itself.
        /// </summary>
        private static float Power(float value, int exponent)
        {
            var power = value;
            for (var i = 1; i < exponent; i++) power *= value;
            return power;
        }
    }
}
