using System.Runtime.Intrinsics;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>A list of boxes, sorted by where they begin on x. Eight of them are compared with another box at once.</summary>
internal sealed class BoxRow
{
    private float[] _minX = [], _minY = [], _maxY = [], _minZ = [], _maxZ = [];
    private int[] _indices = [];
    private int _count;

    /// <summary>
    /// Empties the list, and makes room for a number of boxes and eight places of padding, which <see cref="Close"/> fills.
    /// </summary>
    public void Clear(int most)
    {
        _count = 0;
        var length = most + Vector256<float>.Count;
        if (_minX.Length >= length) return;
        length *= 2;
        _minX = new float[length];
        _minY = new float[length];
        _maxY = new float[length];
        _minZ = new float[length];
        _maxZ = new float[length];
        _indices = new int[length];
    }

    /// <summary>
    /// Adds a box. Add boxes in the order in which they begin on x. <see cref="IndexOf"/> returns the index that is given here.
    /// </summary>
    public void Add(in JBoundingBox box, int index)
    {
        (_minX[_count], _minY[_count], _minZ[_count]) = (box.Min.X, box.Min.Y, box.Min.Z);
        (_maxY[_count], _maxZ[_count]) = (box.Max.Y, box.Max.Z);
        _indices[_count++] = index;
    }

    /// <summary>
    /// Call this after the last box. Fills the places behind it with boxes that touch nothing, since eight are always compared at once.
    /// </summary>
    public void Close() => _minX.AsSpan(_count, Vector256<float>.Count).Fill(float.PositiveInfinity);

    /// <summary>Returns the index that was given for the box at a position in this list.</summary>
    public int IndexOf(int position) => _indices[position];

    /// <summary>
    /// Returns whether the box at a position in this list begins before another box ends. If not, none of the boxes behind it does.
    /// </summary>
    public bool BeginsBefore(in BoxSides other, int position) => _minX[position] <= other.EndX;

    /// <summary>
    /// Compares a box with eight boxes of this list, beginning at a position. Returns one bit for each that overlaps it. The eight must
    /// not begin before the box on x, because their ends on x aren't checked.
    /// </summary>
    public uint FindNear(in BoxSides other, int position) =>
        (Vector256.LessThanOrEqual(Vector256.Create(_minX, position), other.MaxX)
            & Vector256.LessThanOrEqual(Vector256.Create(_minY, position), other.MaxY)
            & Vector256.GreaterThanOrEqual(Vector256.Create(_maxY, position), other.MinY)
            & Vector256.LessThanOrEqual(Vector256.Create(_minZ, position), other.MaxZ)
            & Vector256.GreaterThanOrEqual(Vector256.Create(_maxZ, position), other.MinZ)).ExtractMostSignificantBits();
}

/// <summary>The sides of one box, each repeated eight times.</summary>
internal readonly struct BoxSides(in JBoundingBox box)
{
    public readonly float EndX = box.Max.X;
    public readonly Vector256<float> MaxX = Vector256.Create(box.Max.X);
    public readonly Vector256<float> MinY = Vector256.Create(box.Min.Y);
    public readonly Vector256<float> MaxY = Vector256.Create(box.Max.Y);
    public readonly Vector256<float> MinZ = Vector256.Create(box.Min.Z);
    public readonly Vector256<float> MaxZ = Vector256.Create(box.Max.Z);
}
