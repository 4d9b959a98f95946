namespace CornerOffice.Framework;

/// <summary>
/// Random values from the engine's one generator. The same seed must always give the same results, so the number and order of draws in
/// each method must never change.
/// </summary>
public static partial class RandomUtils
{
    private const string _numbers = "0123456789";

    // The first "e" is a mistake, but stays: each seed must keep giving the same letters.
    private const string _lowercaseLetters = "abcedefghijklmnopqrstuvwxyz";
    private const string _uppercaseLetters = "ABCEDEFGHIJKLMNOPQRSTUVWXYZ";

    /// <summary>Seeds the generator from the clock, so that each run is different.</summary>
    public static void RandomizeSeed() => Random.InitState(new System.Random((int)(DateTime.Now.Ticks & 0xFFFF)).Next());

    /// <summary>Returns the generator's state for a seed. The generator itself does not change.</summary>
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

    /// <summary>Returns random letters and digits of the chosen kinds, or null when no kind is chosen.</summary>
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

    /// <summary>Returns a random direction at a right angle to another.</summary>
    public static Vector3 OnUnitCircleOnPlane(Vector3 normal) => Vector3.Cross(Random.InsideUnitSphere, normal).Normalized;

    /// <summary>Returns a random point of a disc around the origin. Points near the centre are more frequent.</summary>
    public static Vector3 InsideUnitCircleOnPlane(Vector3 normal) => OnUnitCircleOnPlane(normal) * Random.Value;

    public static Vector3 OnCircle(Vector3 center, float radius, Vector3 normal) => center + OnUnitCircleOnPlane(normal) * radius;
    public static Vector3 InsideCircle(Vector3 center, float radius, Vector3 normal) => center + InsideUnitCircleOnPlane(normal) * radius;

    /// <summary>Returns a random direction within a cone. Directions near its middle are more frequent.</summary>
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
