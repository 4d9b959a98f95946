/*
 * Samples one-dimensional noise at a position that moves with time. Clock multiplies the time by
 * the frequency, the seed is added as an offset, and the amplitude scales the result. The 2D and
 * 3D versions read the same noise once for each component, at different offsets. Nothing is
 * stored, so equal arguments at the same moment give equal results.
 */
namespace CornerOffice.Framework;

/// <content>Noise that changes over the game's time or over real time.</content>
public static partial class Noise
{
    public static float GetAnimatedPerlin(float seed, float frequency, float amplitude, bool unscaledTime) =>
        GetPerlin(Clock(frequency, unscaledTime) + seed) * amplitude;

    /// <summary>
    /// The noise repeats after 256 cells of 0.5, which is 128 units. The y offset of 463 therefore
    /// acts like 79, and y doesn't run in step with x.
    /// </summary>
    public static Vector2 GetAnimatedPerlin2D(float seed, float frequency, float amplitude, bool unscaledTime) =>
        GetAnimatedPerlin2D(seed, seed + Y_SEED_MODIFIER, frequency, amplitude, unscaledTime);

    /// <summary>
    /// Takes a separate offset for each component. Equal offsets, or offsets 128 apart, make both
    /// components move together.
    /// </summary>
    public static Vector2 GetAnimatedPerlin2D(float x, float y, float frequency, float amplitude, bool unscaledTime)
    {
        var t = Clock(frequency, unscaledTime);
        return new Vector2(GetPerlin(t + x), GetPerlin(t + y)) * amplitude;
    }

    public static Vector3 GetAnimatedPerlin3D(float seed, float frequency, float amplitude, bool unscaledTime) =>
        GetAnimatedPerlin3D(seed, seed + Y_SEED_MODIFIER, seed + Z_SEED_MODIFIER, frequency, amplitude, unscaledTime);

    public static Vector3 GetAnimatedPerlin3D(float x, float y, float z, float frequency, float amplitude, bool unscaledTime)
    {
        var t = Clock(frequency, unscaledTime);
        return new Vector3(GetPerlin(t + x), GetPerlin(t + y), GetPerlin(t + z)) * amplitude;
    }

    /// <summary>
    /// The noise is brought to 0 to 1 before scaling, so the result runs from 0 to the amplitude
    /// instead of to both sides of 0.
    /// </summary>
    public static float GetNormalizedAnimatedPerlin(float seed, float frequency, float amplitude, bool unscaledTime) =>
        GetNormalizedPerlin(Clock(frequency, unscaledTime) + seed) * amplitude;

    public static Vector2 GetNormalizedAnimatedPerlin2D(float seed, float frequency, float amplitude, bool unscaledTime) =>
        GetNormalizedAnimatedPerlin2D(seed, seed + Y_SEED_MODIFIER, frequency, amplitude, unscaledTime);

    public static Vector2 GetNormalizedAnimatedPerlin2D(float x, float y, float frequency, float amplitude, bool unscaledTime)
    {
        var t = Clock(frequency, unscaledTime);
        return new Vector2(GetNormalizedPerlin(t + x), GetNormalizedPerlin(t + y)) * amplitude;
    }

    public static Vector3 GetNormalizedAnimatedPerlin3D(float seed, float frequency, float amplitude, bool unscaledTime) =>
        GetNormalizedAnimatedPerlin3D(seed, seed + Y_SEED_MODIFIER, seed + Z_SEED_MODIFIER, frequency, amplitude, unscaledTime);

    public static Vector3 GetNormalizedAnimatedPerlin3D(float x, float y, float z, float frequency, float amplitude, bool unscaledTime)
    {
        var t = Clock(frequency, unscaledTime);
        return new Vector3(GetNormalizedPerlin(t + x), GetNormalizedPerlin(t + y), GetNormalizedPerlin(t + z)) * amplitude;
    }

    /// <summary>
    /// The whole time is multiplied, so changing the frequency midway makes the noise jump: at time
    /// 100, going from 1 to 1.1 moves the position from 100 to 110.
    /// </summary>
    private static float Clock(float frequency, bool unscaledTime) => (unscaledTime ? Time.RealNow : Time.Now) * frequency;
}
