namespace CornerOffice.Sounds;

/// <summary>Curves for strength and pitch over time, from 0 to 1 or from -1 to 1.</summary>
internal static class Shapes
{
    /// <summary>
    /// Returns a strength that rises during the attack, stays at 1, and falls during the release at the end of the length.
    /// </summary>
    public static float Held(float time, float length, float attack, float release) =>
        MathF.Min(1, time / attack) * MathF.Min(1, (length - time) / release);

    /// <summary>Returns a strength that rises until the middle of the length, and then falls.</summary>
    public static float Swell(float time, float length) => MathF.Sin(MathF.PI * time / length);

    /// <summary>Returns a value that moves up and down. The rate is in waves per second.</summary>
    public static float Waver(float time, float rate) => MathF.Sin(2 * MathF.PI * rate * time);
}
