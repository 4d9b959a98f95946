/*
 * Wraps vectors, rotations and lines in records of plain floats, so that other records can store
 * them. Constructors copy the components in, a property such as Vector3 builds a new value from
 * them at each read, and Exchange hands over each float by name. To change a record, set its
 * fields, because changing a value that a property returned doesn't reach them.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>
/// Compares by content, unlike the other classes here, which keep the default comparison by
/// reference.
/// </summary>
public sealed class SerializableVector2(float x, float y) : ILevelRecord
{
    public float X = x;
    public float Y = y;

    public SerializableVector2(Vector2 vector) : this(vector.X, vector.Y) { }
    public SerializableVector2(Vector2Int vector) : this(vector.X, vector.Y) { }

    public Vector2 Vector2 => new(X, Y);

    /// <summary>The vector, rounded to whole numbers. Halves are rounded to the nearest even number.</summary>
    public Vector2Int Vector2Int => new(Mathf.RoundToInt(X), Mathf.RoundToInt(Y));

    /// <summary>
    /// Goes through the overload for Vector2, which compares exactly and without tolerance.
    /// </summary>
    public bool Equals(SerializableVector2? other) => other is not null && Equals(other.Vector2);
    public bool Equals(Vector2 other) => X == other.X && Y == other.Y;
    public override bool Equals(object? other) => Equals(other as SerializableVector2);
    /// <summary>
    /// Follows the mutable fields, so X and Y mustn't change while the vector is a key in a hash
    /// set or dictionary.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(X, Y);

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(X), ref X);
        values.Exchange(nameof(Y), ref Y);
    }
}

public sealed class SerializableVector3(Vector3 vector) : ILevelRecord
{
    public float X = vector.X;
    public float Y = vector.Y;
    public float Z = vector.Z;

    public Vector3 Vector3 => new(X, Y, Z);

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(X), ref X);
        values.Exchange(nameof(Y), ref Y);
        values.Exchange(nameof(Z), ref Z);
    }
}

public sealed class SerializableQuaternion(Quaternion rotation) : ILevelRecord
{
    public float X = rotation.X;
    public float Y = rotation.Y;
    public float Z = rotation.Z;
    public float W = rotation.W;

    /// <summary>
    /// Passes the four components on as they are, without normalizing them.
    /// </summary>
    public Quaternion Quaternion => new(X, Y, Z, W);

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(X), ref X);
        values.Exchange(nameof(Y), ref Y);
        values.Exchange(nameof(Z), ref Z);
        values.Exchange(nameof(W), ref W);
    }
}

/// <summary>
/// Keeps the direction of the line: the fields ending in 1 hold its start, those ending in 2 its
/// end.
/// </summary>
public sealed class SerializableLine3(Line3 line) : ILevelRecord
{
    public float X1 = line.Start.X;
    public float Y1 = line.Start.Y;
    public float Z1 = line.Start.Z;
    public float X2 = line.End.X;
    public float Y2 = line.End.Y;
    public float Z2 = line.End.Z;

    public Line3 Line3 => new(new(X1, Y1, Z1), new(X2, Y2, Z2));

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(X1), ref X1);
        values.Exchange(nameof(Y1), ref Y1);
        values.Exchange(nameof(Z1), ref Z1);
        values.Exchange(nameof(X2), ref X2);
        values.Exchange(nameof(Y2), ref Y2);
        values.Exchange(nameof(Z2), ref Z2);
    }
}
