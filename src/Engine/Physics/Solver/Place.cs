namespace CornerOffice.Engine;

internal readonly struct Place(Vector3 position, Quaternion rotation)
{
    public static readonly Place Zero = new(default, Quaternion.Identity);

    public readonly Vector3 Position = position;
    public readonly Quaternion Rotation = rotation;

    public static Place Of(Transform transform) => new(transform.Position, transform.Rotation);

    /// <summary>Returns this place in the space of another one.</summary>
    public Place SeenFrom(Place other)
    {
        var back = Quaternion.Inverse(other.Rotation);
        return new(back * (Position - other.Position), back * Rotation);
    }

    /// <summary>Returns a place between two others, for drawing. They are so near each other that a straight line will do.</summary>
    public static Place Between(in Place a, in Place b, float t) =>
        new(Vector3.LerpUnclamped(a.Position, b.Position, t), Quaternion.Lerp(a.Rotation, b.Rotation, t));

    /// <summary>Returns whether two positions differ by more than rounding errors.</summary>
    public static bool Differ(Vector3 a, Vector3 b) => (a - b).SqrMagnitude > 1e-12f * (1 + a.SqrMagnitude);

    /// <summary>Returns whether two rotations differ by more than rounding errors.</summary>
    public static bool Differ(Quaternion a, Quaternion b)
    {
        var (x, y, z, w) = (a.X - b.X, a.Y - b.Y, a.Z - b.Z, a.W - b.W);
        return x * x + y * y + z * z + w * w > 1e-12f;
    }

    public bool DiffersFrom(in Place other) => Differ(Position, other.Position) || Differ(Rotation, other.Rotation);
}
