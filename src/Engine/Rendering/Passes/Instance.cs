using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>One solid of a frame, in the form that shaders read.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Instance
{
    /// <summary>The number of vectors in an instance, each of which is a vertex attribute.</summary>
    public const int Parts = 6;

    /// <summary>The solid's axes, scaled to its size. Their w components hold its position, which saves a fourth column.</summary>
    public Vector4 ColumnX, ColumnY, ColumnZ;

    public Color Color;

    /// <summary>The light that the solid gives off. w is how much it glows in its own colour.</summary>
    public Vector4 Emission;

    /// <summary>
    /// x is the rounding of the edges, or -1 for the mesh of a <see cref="MeshRenderer"/>, which has none. y and z are the width and
    /// depth of the upper face, as fractions of those of the lower one. w is the pattern.
    /// </summary>
    public Vector4 Form;

    /// <summary>
    /// Mirrors the solid along its own x axis. If its matrix is mirrored, this makes its triangles face outward again. Its shape stays
    /// the same, since the left and right half of every solid are alike.
    /// </summary>
    public void MirrorX() => ColumnX = new(-ColumnX.X, -ColumnX.Y, -ColumnX.Z, ColumnX.W);

    public void StandAt(in Matrix4x4 matrix)
    {
        var at = matrix.Column3;
        ColumnX = new(matrix.Column0.X, matrix.Column0.Y, matrix.Column0.Z, at.X);
        ColumnY = new(matrix.Column1.X, matrix.Column1.Y, matrix.Column1.Z, at.Y);
        ColumnZ = new(matrix.Column2.X, matrix.Column2.Y, matrix.Column2.Z, at.Z);
    }
}
