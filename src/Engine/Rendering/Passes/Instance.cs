using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>One solid of a frame, as the shaders read it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Instance
{
    public const int Parts = 6;

    /// <summary>Its axes, as long as it is; w holds where it stands, so that no row is wasted.</summary>
    public Vector4 ColumnX, ColumnY, ColumnZ;

    public Color Color;

    /// <summary>Light of its own; w is the share of its colour that glows.</summary>
    public Vector4 Emission;

    /// <summary>How round its edges are (-1 for a mesh), the size of its upper face, and its pattern.</summary>
    public Vector4 Form;

    /// <summary>
    /// Turns a mirrored solid right side out again. Its shape stays, since every solid is the same on its left and right.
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
