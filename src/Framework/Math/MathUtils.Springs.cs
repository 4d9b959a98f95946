/*
 * Moves values toward a target with the closed solution of the spring equation, so a long step is
 * as exact as several short ones while the target stays put. CalculateDampedSpringMotionParameters
 * picks one of three solutions by the damping ratio and returns four factors, which
 * SimpleHarmonicMotion applies to a value and its velocity. The caller keeps both between frames
 * and passes them back in. The overloads that take a damping ratio advance by the frame time, so
 * each call is one more step.
 */
namespace CornerOffice.Framework;

/// <content>The exact motion of a damped spring over a stretch of time.</content>
public static partial class MathUtils
{
    /// <summary>
    /// Computes the factors of one step. The new distance from the target is <c>distance · pp + velocity · pv</c>, and the new velocity
    /// is <c>distance · vp + velocity · vv</c>.
    /// </summary>
    public static void CalculateDampedSpringMotionParameters(float dampingRatio, float angularFrequency, float deltaTime,
        out float pp, out float pv, out float vp, out float vv)
    {
        // Without a noticeable frequency there is no pull, and value and velocity both stay as
        // they are. This comes first because the solutions below divide by multiples of the
        // frequency. Close to a ratio of 1 those divisors also approach 0, so the critical
        // solution covers that narrow band. A negative ratio counts as 0, which swings on without
        // growing.
        if (angularFrequency < 0.0001f) (pp, pv, vp, vv) = (1, 0, 0, 1);
        else if (dampingRatio > 1.0001f) (pp, pv, vp, vv) = Overdamped(dampingRatio, angularFrequency, deltaTime);
        else if (dampingRatio < 0.9999f) (pp, pv, vp, vv) = Underdamped(MathF.Max(dampingRatio, 0), angularFrequency, deltaTime);
        else (pp, pv, vp, vv) = CriticallyDamped(angularFrequency, deltaTime);
    }

    public static void SimpleHarmonicMotion(ref float currentValue, ref float velocity, float targetValue, float pp, float pv,
        float vp, float vv)
    {
        // Both results need the old distance, so it is kept before the value changes. The velocity
        // has to be updated last, because the new value depends on the old one.
        var distance = currentValue - targetValue;
        currentValue = targetValue + (distance * pp + velocity * pv);
        velocity = distance * vp + velocity * vv;
    }

    /// <summary>Moves a value for one frame as if a damped spring pulled it toward the target.</summary>
    public static void SimpleHarmonicMotion(ref float currentValue, ref float velocity, float targetValue, float dampingRatio,
        float angularFrequency)
    {
        CalculateDampedSpringMotionParameters(dampingRatio, angularFrequency, Time.Delta, out var pp, out var pv, out var vp, out var vv);
        SimpleHarmonicMotion(ref currentValue, ref velocity, targetValue, pp, pv, vp, vv);
    }

    public static void SimpleHarmonicMotion(ref Vector2 currentValue, ref Vector2 velocity, Vector2 targetValue, float dampingRatio,
        float angularFrequency)
    {
        // The factors don't depend on value or target, so one set serves all components.
        CalculateDampedSpringMotionParameters(dampingRatio, angularFrequency, Time.Delta, out var pp, out var pv, out var vp, out var vv);
        SimpleHarmonicMotion(ref currentValue.X, ref velocity.X, targetValue.X, pp, pv, vp, vv);
        SimpleHarmonicMotion(ref currentValue.Y, ref velocity.Y, targetValue.Y, pp, pv, vp, vv);
    }

    public static void SimpleHarmonicMotion(ref Vector3 currentValue, ref Vector3 velocity, Vector3 targetValue, float dampingRatio,
        float angularFrequency)
    {
        CalculateDampedSpringMotionParameters(dampingRatio, angularFrequency, Time.Delta, out var pp, out var pv, out var vp, out var vv);
        SimpleHarmonicMotion(ref currentValue.X, ref velocity.X, targetValue.X, pp, pv, vp, vv);
        SimpleHarmonicMotion(ref currentValue.Y, ref velocity.Y, targetValue.Y, pp, pv, vp, vv);
        SimpleHarmonicMotion(ref currentValue.Z, ref velocity.Z, targetValue.Z, pp, pv, vp, vv);
    }

    private static (float pp, float pv, float vp, float vv) Overdamped(float damping, float frequency, float delta)
    {
        var za = -frequency * damping;
        var zb = frequency * MathF.Sqrt(damping * damping - 1);
        // The two rates of decay, both negative: a ratio of 1.25 and a frequency of 4 give -8 and
        // -2. In the result, e2 - z2 * b stands for -z1 * b, as the rates differ by 2 * zb.
        var (z1, z2) = (za - zb, za + zb);
        var (e1, e2) = (MathF.Exp(z1 * delta), MathF.Exp(z2 * delta));
        var inverse = 1 / (2 * zb);
        var (a, b) = (e1 * inverse, e2 * inverse);
        return (e2 + (z2 * a - z2 * b), b - a, z2 * (e2 + (z1 * a - z2 * b)), z2 * b - z1 * a);
    }

    private static (float pp, float pv, float vp, float vv) Underdamped(float damping, float frequency, float delta)
    {
        var decay = frequency * damping;
        // Damping slows the swing: a ratio of 0.6 and a frequency of 5 give a decay of 3 and a
        // swing of 4 radians per second.
        var alpha = frequency * MathF.Sqrt(1 - damping * damping);
        var e = MathF.Exp(-decay * delta);
        var (sin, cos) = MathF.SinCos(alpha * delta);
        var q = decay * e * sin / alpha;
        return (e * cos + q, e * sin / alpha, -alpha * e * sin - decay * q, e * cos - q);
    }

    private static (float pp, float pv, float vp, float vv) CriticallyDamped(float frequency, float delta)
    {
        // With a frequency of 2 and a step of 0.5, e and f are both about 0.37, so a value at rest
        // keeps about 0.74 of its distance.
        var e = MathF.Exp(-frequency * delta);
        var t = e * delta;
        var f = frequency * t;
        return (e + f, t, -frequency * f, e - f);
    }
}
