/*
 * Splits a matrix into its parts by reading the columns, and rebuilds it with one part exchanged.
 * The With methods read the parts they keep through the Get methods, so anything those can't
 * express, such as shear, is lost.
 */
namespace CornerOffice.Framework;

/// <summary>Methods that read position, rotation and scale from a matrix, or replace them. A negative scale becomes positive.</summary>
public static class MatrixExtensions
{
    public static Vector3 GetTranslation(this Matrix4x4 m) => (Vector3)m.Column3;
    /// <summary>
    /// Column 2 serves as forward and column 1 as up. A positive scale changes only their lengths,
    /// not the rotation.
    /// </summary>
    public static Quaternion GetRotation(this Matrix4x4 m) => Quaternion.LookRotation((Vector3)m.Column2, (Vector3)m.Column1);
    public static Vector3 GetScale(this Matrix4x4 m) => new(m.Column0.Magnitude, m.Column1.Magnitude, m.Column2.Magnitude);

    public static Matrix4x4 WithTranslation(this Matrix4x4 TRSMatrix, Vector3 translation) =>
        Matrix4x4.TRS(translation, TRSMatrix.GetRotation(), TRSMatrix.GetScale());

    public static Matrix4x4 WithRotation(this Matrix4x4 TRSMatrix, Quaternion rotation) =>
        Matrix4x4.TRS(TRSMatrix.GetTranslation(), rotation, TRSMatrix.GetScale());

    public static Matrix4x4 WithScale(this Matrix4x4 TRSMatrix, Vector3 scale) =>
        Matrix4x4.TRS(TRSMatrix.GetTranslation(), TRSMatrix.GetRotation(), scale);
}
