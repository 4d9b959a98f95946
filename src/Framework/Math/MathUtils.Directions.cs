namespace CornerOffice.Framework;

/// <content>Methods for angles between directions, and for points on circles and spheres.</content>
public static partial class MathUtils
{
    private const float MinSlant = 0.00001f;

    /// <summary>
    /// Returns the triple product: the volume that two vectors span with a normal. It is negative if the cross product of the two vectors
    /// points against the normal.
    /// </summary>
    public static float DotProductSigned(Vector3 vectorA, Vector3 vectorB, Vector3 normal) =>
        Vector3.Dot(normal, Vector3.Cross(vectorA, vectorB));

    /// <summary>
    /// Returns the radians between two vectors. They are negative if the cross product of the two vectors points against the normal.
    /// </summary>
    public static float VectorAngleSigned(Vector3 vectorA, Vector3 vectorB, Vector3 normal)
    {
        var angle = Vector3.Angle(vectorA, vectorB) * Mathf.DegToRad;
        return DotProductSigned(vectorA, vectorB, normal) < 0 ? -angle : angle;
    }

    /// <summary>
    /// Returns the radians between a vector and a plane. They are negative if the vector points against the plane's normal.
    /// </summary>
    public static float VectorPlaneAngle(Vector3 vector, Plane plane) =>
        MathF.Asin(Mathf.Clamp(Vector3.Dot(vector.Normalized, plane.Normal), -1, 1));

    /// <summary>Returns the radians between two vectors of length 1.</summary>
    public static float DotProductAngle(Vector3 vectorA, Vector3 vectorB) =>
        (float)Math.Acos(Math.Clamp(Vector3.Dot(vectorA, vectorB), -1.0, 1));

    /// <summary>
    /// Returns the rotation that turns <paramref name="worldForward"/> into <paramref name="forward"/>, and <paramref name="worldUp"/>
    /// into <paramref name="up"/>.
    /// </summary>
    public static Quaternion LookRotationExtended(Vector3 forward, Vector3 up, Vector3 worldForward, Vector3 worldUp) =>
        Quaternion.LookRotation(forward, up) * Quaternion.Inverse(Quaternion.LookRotation(worldForward, worldUp));

    /// <summary>
    /// Returns a point of a circle with the given normal. The angle is in degrees, clockwise from the top for somebody who looks along
    /// the normal.
    /// </summary>
    public static Vector3 GetPointOnCircle(Vector3 center, float radius, Vector3 normal, float angle) =>
        center + Quaternion.LookRotation(normal) * (AngleToVector(angle) * radius);

    /// <summary>Returns a point of a circle that faces the viewer, by its angle clockwise from the top.</summary>
    public static Vector3 GetPointOnCircle(Vector3 center, float radius, float angle) =>
        center + (AngleToVector(angle) * radius).ToVector3();

    /// <summary>
    /// Returns a point of the unit circle that contains <paramref name="normal"/> and the horizontal direction to its right. An angle of
    /// 0 gives the normal itself, and 90 gives the horizontal direction.
    /// </summary>
    public static Vector3 GetPointOnUnitCircle(float angle, Vector3 normal) =>
        Quaternion.LookRotation(normal) * AngleToVector(angle).ToVector3XZ();

    /// <summary>
    /// Returns the position of a camera that looks at a point from a distance. With angles of 0 it is in front of the point.
    /// </summary>
    public static Vector3 GetOrbitalPosition(Vector3 focalPoint, float distance, float horizontalAngle, float verticalAngle) =>
        focalPoint + Quaternion.Euler(Mathf.Clamp(verticalAngle, -90, 90), horizontalAngle, 0) * (Vector3.Back * distance);

    /// <summary>
    /// Gets the horizontal and the vertical angle between two directions, in degrees and without a sign. If the two directions are more
    /// than 90 degrees apart, the second is first turned to the front, by 180 degrees about the vertical axis.
    /// </summary>
    public static void GetComponentAngles(Vector3 from, Vector3 to, out float horizontalAngle, out float verticalAngle)
    {
        GetComponentAnglesSigned(from, to, out horizontalAngle, out verticalAngle);
        (horizontalAngle, verticalAngle) = (MathF.Abs(horizontalAngle), MathF.Abs(verticalAngle));
    }

    /// <summary>
    /// Gets how many degrees a direction lies to the right of another, and how many above it. A direction that points backward is first
    /// turned to the front, by 180 degrees about the vertical axis.
    /// </summary>
    public static void GetComponentAnglesSigned(Vector3 from, Vector3 to, out float horizontalAngle, out float verticalAngle)
    {
        horizontalAngle = verticalAngle = 0;
        if (from == Vector3.Zero || to == Vector3.Zero || from == to) return;
        var local = Quaternion.Inverse(Quaternion.LookRotation(from)) * to;
        var aside = HypotenuseFromOppositeAndAdjacent(local.X, local.Z);
        verticalAngle = AngleFromOppositeAndAdjacent(local.Y, aside);

        // If the direction is almost straight up or down, rounding errors would decide the horizontal angle, so it stays 0.
        if (aside > MathF.Abs(local.Y) * MinSlant) horizontalAngle = AngleFromOppositeAndAdjacent(local.X, local.Z);
    }

    /// <summary>Turns a vector until it is within a number of degrees of a direction.</summary>
    public static Vector3 ClampVectorToDirection(Vector3 vector, Vector3 clampDirection, float maxAngleDifference)
    {
        if (Vector3.Angle(vector, clampDirection) <= maxAngleDifference) return vector;
        var turn = Quaternion.AngleAxis(-maxAngleDifference, Vector3.Cross(vector, clampDirection));
        return (turn * clampDirection).WithMagnitude(vector.Magnitude);
    }
}
