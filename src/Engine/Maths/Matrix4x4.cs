using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>
/// A matrix for column vectors: the last column holds the translation, and <c>a * b</c> applies b first. It is stored column by column,
/// as graphics cards expect it.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Matrix4x4(Vector4 column0, Vector4 column1, Vector4 column2, Vector4 column3) : IEquatable<Matrix4x4>
{
    public static readonly Matrix4x4 Identity = new(new(1, 0, 0, 0), new(0, 1, 0, 0), new(0, 0, 1, 0), new(0, 0, 0, 1));

    public Vector4 Column0 = column0;
    public Vector4 Column1 = column1;
    public Vector4 Column2 = column2;
    public Vector4 Column3 = column3;

    public float this[int row, int column]
    {
        readonly get => GetColumn(column)[row];
        set
        {
            switch (column)
            {
                case 0: Column0[row] = value; break;
                case 1: Column1[row] = value; break;
                case 2: Column2[row] = value; break;
                case 3: Column3[row] = value; break;
                default: throw new IndexOutOfRangeException($"A matrix has no column {column}");
            }
        }
    }

    public readonly Vector4 GetColumn(int index) => index switch
    {
        0 => Column0,
        1 => Column1,
        2 => Column2,
        3 => Column3,
        _ => throw new IndexOutOfRangeException($"A matrix has no column {index}"),
    };

    public readonly Vector4 GetRow(int index) => new(Column0[index], Column1[index], Column2[index], Column3[index]);

    /// <summary>The inverse matrix, or all zeros when there is none.</summary>
    public readonly Matrix4x4 Inverse =>
        System.Numerics.Matrix4x4.Invert(Numeric(this), out var inverse) ? FromNumeric(inverse) : default;

    /// <summary>Returns a matrix that scales, then rotates, then moves.</summary>
    public static Matrix4x4 TRS(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var (x, y, z) = (rotation * Vector3.Right * scale.X, rotation * Vector3.Up * scale.Y, rotation * Vector3.Forward * scale.Z);
        return new(x, y, z, new(position.X, position.Y, position.Z, 1));
    }

    public static Matrix4x4 Translate(Vector3 by) => TRS(by, Quaternion.Identity, Vector3.One);
    public static Matrix4x4 Rotate(Quaternion by) => TRS(Vector3.Zero, by, Vector3.One);
    public static Matrix4x4 Scale(Vector3 by) => TRS(Vector3.Zero, Quaternion.Identity, by);

    /// <summary>Transforms a point, without a perspective division.</summary>
    public readonly Vector3 MultiplyPoint3x4(Vector3 p) => (Vector3)(Column0 * p.X + Column1 * p.Y + Column2 * p.Z + Column3);

    /// <summary>Transforms a point, and divides it by its w.</summary>
    public readonly Vector3 MultiplyPoint(Vector3 p)
    {
        var v = this * new Vector4(p.X, p.Y, p.Z, 1);
        return (Vector3)v / v.W;
    }

    public static Vector4 operator *(in Matrix4x4 m, Vector4 v) => m.Column0 * v.X + m.Column1 * v.Y + m.Column2 * v.Z + m.Column3 * v.W;
    public static Matrix4x4 operator *(in Matrix4x4 a, in Matrix4x4 b) => new(a * b.Column0, a * b.Column1, a * b.Column2, a * b.Column3);
    public static bool operator ==(in Matrix4x4 a, in Matrix4x4 b) =>
        a.Column0 == b.Column0 && a.Column1 == b.Column1 && a.Column2 == b.Column2 && a.Column3 == b.Column3;
    public static bool operator !=(in Matrix4x4 a, in Matrix4x4 b) => !(a == b);

    public readonly bool Equals(Matrix4x4 other) =>
        Column0.Equals(other.Column0) && Column1.Equals(other.Column1) && Column2.Equals(other.Column2) && Column3.Equals(other.Column3);
    public override readonly bool Equals(object? other) => other is Matrix4x4 m && Equals(m);
    public override readonly int GetHashCode() => HashCode.Combine(Column0, Column1, Column2, Column3);

    // .NET stores its matrices row by row, so the same memory is the transposed matrix there, and the inverse is transposed, too.
    private static System.Numerics.Matrix4x4 Numeric(Matrix4x4 m) =>
        MemoryMarshal.Cast<Matrix4x4, System.Numerics.Matrix4x4>(new Span<Matrix4x4>(ref m))[0];
    private static Matrix4x4 FromNumeric(System.Numerics.Matrix4x4 m) =>
        MemoryMarshal.Cast<System.Numerics.Matrix4x4, Matrix4x4>(new Span<System.Numerics.Matrix4x4>(ref m))[0];
}
