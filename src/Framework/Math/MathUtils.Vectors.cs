namespace CornerOffice.Framework;

/// <content>Methods that compare vectors, and methods that find the cells of a grid in a flat array, where x varies fastest.</content>
public static partial class MathUtils
{
    /// <summary>Returns the longer vector, or the first of two equally long ones.</summary>
    public static Vector3 Max(Vector3 a, Vector3 b) => b.SqrMagnitude > a.SqrMagnitude ? b : a;

    /// <inheritdoc cref="Max(Vector3, Vector3)"/>
    public static Vector3 Max(Vector3 a, Vector3 b, Vector3 c) => Max(Max(a, b), c);

    /// <inheritdoc cref="Max(Vector3, Vector3)"/>
    public static Vector3 Max(params Vector3[] vectors)
    {
        var longest = vectors[0];
        foreach (var vector in vectors) longest = Max(longest, vector);
        return longest;
    }

    public static Vector3 Floor(Vector3 vector) => new(MathF.Floor(vector.X), MathF.Floor(vector.Y), MathF.Floor(vector.Z));
    public static Vector3 Ceil(Vector3 vector) => new(MathF.Ceiling(vector.X), MathF.Ceiling(vector.Y), MathF.Ceiling(vector.Z));
    public static Vector3 Abs(Vector3 vector) => Vector3.Abs(vector);

    /// <summary>Returns the distance on the ground, without the difference in height.</summary>
    public static float DistanceXZ(Vector3 pointA, Vector3 pointB) =>
        HypotenuseFromOppositeAndAdjacent(pointA.X - pointB.X, pointA.Z - pointB.Z);

    public static int ManhattanDistance(Vector2Int a, Vector2Int b) => Math.Abs(a.X - b.X) + Math.Abs(a.Y - b.Y);
    public static float ManhattanDistance(Vector2 a, Vector2 b) => MathF.Abs(a.X - b.X) + MathF.Abs(a.Y - b.Y);

    /// <summary>Returns whether all components are equal, except for rounding errors.</summary>
    public static bool Approximately(Vector2 a, Vector2 b) => Mathf.Approximately(a.X, b.X) && Mathf.Approximately(a.Y, b.Y);

    /// <inheritdoc cref="Approximately(Vector2, Vector2)"/>
    public static bool Approximately(Vector3 a, Vector3 b) =>
        Mathf.Approximately(a.X, b.X) && Mathf.Approximately(a.Y, b.Y) && Mathf.Approximately(a.Z, b.Z);

    /// <inheritdoc cref="Approximately(Vector2, Vector2)"/>
    public static bool Approximately(Vector4 a, Vector4 b) => Approximately((Vector3)a, (Vector3)b) && Mathf.Approximately(a.W, b.W);

    /// <summary>
    /// Returns whether all components are equal, except for rounding errors. A quaternion and its negative are not equal here, although
    /// both stand for the same rotation.
    /// </summary>
    public static bool Approximately(Quaternion a, Quaternion b) =>
        Approximately(new Vector4(a.X, a.Y, a.Z, a.W), new Vector4(b.X, b.Y, b.Z, b.W));

    public static int Get1DArrayIndex(int x, int y, int width) => x + y * width;
    public static int Get1DArrayIndex(int x, int y, int z, int width, int height) => x + width * (y + z * height);

    public static Vector2Int Get2DArrayIndex(int index, int width) => new(Get2DArrayXIndex(index, width), Get2DArrayYIndex(index, width));
    public static int Get2DArrayXIndex(int index, int width) => index % width;
    public static int Get2DArrayYIndex(int index, int width) => index / width;

    public static Vector3Int Get3DArrayIndex(int index, int width, int height) =>
        new(Get3DArrayIndexX(index, width, height), Get3DArrayIndexY(index, width, height), Get3DArrayIndexZ(index, width, height));

    public static int Get3DArrayIndexX(int index, int width, int height) => index % (width * height) % width;
    public static int Get3DArrayIndexY(int index, int width, int height) => index % (width * height) / width;
    public static int Get3DArrayIndexZ(int index, int width, int height) => index / (width * height);
}
