namespace CornerOffice.Sounds;

/// <summary>How strength and pitch move with the time, from 0 to 1 or from -1 to 1.</summary>
internal static class Shapes
{
    /// <summary>Comes in, stays, and goes out at the end of its length.</summary>
    public static float Held(float time, float length, float attack, float release) =>
        MathF.Min(1, time / attack) * MathF.Min(1, (length - time) / release);

    /// <summary>Rises to the middle of its length, and falls.</summary>
    public static float Swell(float time, float length) => MathF.Sin(MathF.PI * time / length);

    /// <summary>Up and down so many times a second.</summary>
    public static float Waver(float time, float rate) => MathF.Sin(2 * MathF.PI * rate * time);
}
