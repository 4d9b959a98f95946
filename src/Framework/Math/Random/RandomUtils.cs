namespace CornerOffice.Framework;

/// <summary>Draws from the engine's one source of chance. How many draws each takes, and in which order, is part of its promise.</summary>
public static partial class RandomUtils
{
    private const string _numbers = "0123456789";

    // The second "e" stays: seeded names depend on it.
    private const string _lowercaseLetters = "abcedefghijklmnopqrstuvwxyz";
    private const string _uppercaseLetters = "ABCEDEFGHIJKLMNOPQRSTUVWXYZ";

    /// <summary>Makes what follows different each time.</summary>
    public static void RandomizeSeed() => Random.InitState(new System.Random((int)(DateTime.Now.Ticks & 0xFFFF)).Next());

    /// <summary>The state that a seed leads to; the source itself stays as it is.</summary>
    public static Random.State GetNewRandomStateFromSeed(int seed)
    {
        using (new TemporaryRandomSeed(seed)) return Random.CurrentState;
    }

    public static Quaternion GetRandomYRotation() => Quaternion.Euler(0, Random.Value * 360, 0);
    public static Vector2 GetRandomVector2() => new(Random.Value, Random.Value);
    public static Vector3 GetRandomVector3() => new(Random.Value, Random.Value, Random.Value);
    public static Vector4 GetRandomVector4() => new(Random.Value, Random.Value, Random.Value, Random.Value);

    public static bool CoinToss() => Random.Value < 0.5f;
    public static int DiceRoll() => Random.Range(1, 7);
    public static bool Chance(float probability) => Random.Value < Mathf.Clamp01(probability);

    /// <summary>A text of letters and digits of the wanted kinds; null when none is wanted.</summary>
    public static string? GetRandomCharacters(int numChars, bool allowNumbers, bool allowLowercaseLetters, bool allowUppercaseLetters)
    {
        var pool = allowNumbers ? _numbers : "";
        if (allowLowercaseLetters) pool += _lowercaseLetters;
        if (allowUppercaseLetters) pool += _uppercaseLetters;
        if (pool == "") return null;
        var characters = new char[numChars];
        for (var i = 0; i < numChars; i++) characters[i] = pool[Random.Range(0, pool.Length)];
        return new(characters);
    }

    /// <summary>A direction at right angles to another.</summary>
    public static Vector3 OnUnitCircleOnPlane(Vector3 normal) => Vector3.Cross(Random.InsideUnitSphere, normal).Normalized;

    /// <summary>A point of the disc around the origin, more often near its centre than at its edge.</summary>
    public static Vector3 InsideUnitCircleOnPlane(Vector3 normal) => OnUnitCircleOnPlane(normal) * Random.Value;

    public static Vector3 OnCircle(Vector3 center, float radius, Vector3 normal) => center + OnUnitCircleOnPlane(normal) * radius;
    public static Vector3 InsideCircle(Vector3 center, float radius, Vector3 normal) => center + InsideUnitCircleOnPlane(normal) * radius;

    /// <summary>A direction within a cone, more often near its middle than at its edge.</summary>
    public static Vector3 OnUnitSphereCap(Vector3 coneDirection, float coneAngle)
    {
        var (sin, cos) = MathF.SinCos(Random.Range(0, Mathf.Clamp(coneAngle * 0.5f, 0, 180)) * Mathf.DegToRad);
        var side = Random.InsideUnitCircle.Normalized * sin;
        return Quaternion.LookRotation(coneDirection) * new Vector3(side.X, side.Y, cos);
    }

    public static Vector3 InsideBounds(Bounds bounds)
    {
        var place = new Vector3(Random.Range(-1f, 1f), Random.Range(-1f, 1f), Random.Range(-1f, 1f));
        return bounds.Center + place.MultiplyComponentWise(bounds.Extents);
    }
}
