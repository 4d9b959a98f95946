namespace CornerOffice.Engine;

/// <summary>The game's random generator. Its state can be read and written, so that a fight can be played again.</summary>
public static class Random
{
    /// <summary>The generator's state, which decides all numbers to come.</summary>
    public readonly record struct State(uint A, uint B, uint C, uint D);

    [PerRun] private static State _state = Seeded(Environment.TickCount);

    public static State CurrentState { get => _state; set => _state = value; }

    public static void InitState(int seed) => _state = Seeded(seed);

    /// <summary>A random number from 0 to 1, both included.</summary>
    public static float Value => (Next() & 0x7FFFFF) / (float)0x7FFFFF;

    /// <summary>Returns a random whole number from min up to, but not including, max. Returns min if max is not above it.</summary>
    public static int Range(int min, int max) => max <= min ? min : (int)(min + Next() % (uint)((long)max - min));

    /// <summary>Returns a random number from min to max, both included.</summary>
    public static float Range(float min, float max) => min + (max - min) * Value;

    public static Vector3 OnUnitSphere
    {
        get
        {
            var height = Range(-1f, 1f);
            var angle = Range(0, 2 * MathF.PI);
            var radius = MathF.Sqrt(1 - height * height);
            return new(radius * MathF.Cos(angle), radius * MathF.Sin(angle), height);
        }
    }

    public static Vector3 InsideUnitSphere => OnUnitSphere * MathF.Cbrt(Value);

    public static Vector2 InsideUnitCircle
    {
        get
        {
            var angle = Range(0, 2 * MathF.PI);
            return new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * MathF.Sqrt(Value);
        }
    }

    public static Quaternion Rotation => Quaternion.AngleAxis(Range(0f, 360f), OnUnitSphere);

    private static State Seeded(int seed)
    {
        var a = (uint)seed;
        var b = a * 1812433253 + 1;
        var c = b * 1812433253 + 1;
        return new(a, b, c, c * 1812433253 + 1);
    }

    // Xorshift with 128 bits: it is fast, and its state is only four numbers.
    private static uint Next()
    {
        var (a, b, c, d) = _state;
        var t = a ^ a << 11;
        var next = d ^ d >> 19 ^ t ^ t >> 8;
        _state = new(b, c, d, next);
        return next;
    }
}
