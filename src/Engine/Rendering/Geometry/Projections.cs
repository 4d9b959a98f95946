namespace CornerOffice.Engine;

/// <summary>Makes projection matrices for OpenGL, from a space in which z points away from the camera.</summary>
internal static class Projections
{
    public static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far)
    {
        var scale = 1 / MathF.Tan(fieldOfView * Mathf.DegToRad / 2);
        return new(
            new(scale / aspect, 0, 0, 0),
            new(0, scale, 0, 0),
            new(0, 0, (far + near) / (far - near), 1),
            new(0, 0, -2 * far * near / (far - near), 0));
    }

    public static Matrix4x4 Orthographic(float halfWidth, float halfHeight, float near, float far) => new(
        new(1 / halfWidth, 0, 0, 0),
        new(0, 1 / halfHeight, 0, 0),
        new(0, 0, 2 / (far - near), 0),
        new(0, 0, -(far + near) / (far - near), 1));
}
