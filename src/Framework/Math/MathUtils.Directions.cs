namespace CornerOffice.Framework;

/// <summary>Angles between directions, and places on circles and around a point.</summary>
public static partial class MathUtils
{
    private const float LeastSlant = 0.00001f;

    /// <summary>The volume that two vectors span with a normal, negative when they turn the other way about it.</summary>
    public static float DotProductSigned(Vector3 vectorA, Vector3 vectorB, Vector3 normal) =>
        Vector3.Dot(normal, Vector3.Cross(vectorA, vectorB));

    /// <summary>Radians between two vectors, negative when the turn runs against the normal.</summary>
    public static float VectorAngleSigned(Vector3 vectorA, Vector3 vectorB, Vector3 normal)
    {
        var angle = Vector3.Angle(vectorA, vectorB) * Mathf.DegToRad;
        return DotProductSigned(vectorA, vectorB, normal) < 0 ? -angle : angle;
    }

    /// <summary>Radians by which a vector rises out of a plane.</summary>
    public static float VectorPlaneAngle(Vector3 vector, Plane plane) =>
        MathF.Asin(Mathf.Clamp(Vector3.Dot(vector.Normalized, plane.Normal), -1, 1));

    /// <summary>Radians between two vectors of length 1.</summary>
    public static float DotProductAngle(Vector3 vectorA, Vector3 vectorB) =>
        (float)Math.Acos(Math.Clamp(Vector3.Dot(vectorA, vectorB), -1.0, 1));

    /// <summary>The rotation that carries one pair of forward and up to another.</summary>
    public static Quaternion LookRotationExtended(Vector3 forward, Vector3 up, Vector3 worldForward, Vector3 worldUp) =>
        Quaternion.LookRotation(forward, up) * Quaternion.Inverse(Quaternion.LookRotation(worldForward, worldUp));

    /// <summary>A point of the circle that faces along a normal, clockwise from its top.</summary>
    public static Vector3 GetPointOnCircle(Vector3 center, float radius, Vector3 normal, float angle) =>
        center + Quaternion.LookRotation(normal) * (AngleToVector(angle) * radius);

    /// <summary>A point of the circle that faces the viewer, clockwise from its top.</summary>
    public static Vector3 GetPointOnCircle(Vector3 center, float radius, float angle) =>
        center + (AngleToVector(angle) * radius).ToVector3();

    /// <summary>A point of the circle that passes through a direction and lies level with it.</summary>
    public static Vector3 GetPointOnUnitCircle(float angle, Vector3 normal) =>
        Quaternion.LookRotation(normal) * AngleToVector(angle).ToVector3XZ();

    /// <summary>Where a camera stands that looks at a point from a distance; at angles of 0 it stands before it.</summary>
    public static Vector3 GetOrbitalPosition(Vector3 focalPoint, float distance, float horizontalAngle, float verticalAngle) =>
        focalPoint + Quaternion.Euler(Mathf.Clamp(verticalAngle, -90, 90), horizontalAngle, 0) * (Vector3.Back * distance);

    /// <summary>How far a direction lies beside and above another, in degrees without sign.</summary>
    public static void GetComponentAngles(Vector3 from, Vector3 to, out float horizontalAngle, out float verticalAngle)
    {
        GetComponentAnglesSigned(from, to, out horizontalAngle, out verticalAngle);
        (horizontalAngle, verticalAngle) = (MathF.Abs(horizontalAngle), MathF.Abs(verticalAngle));
    }

    /// <summary>
    /// How far a direction lies to the right of and above another, in degrees. What lies behind counts as if it lay
    /// before.
    /// </summary>
    public static void GetComponentAnglesSigned(Vector3 from, Vector3 to, out float horizontalAngle, out float verticalAngle)
    {
        horizontalAngle = verticalAngle = 0;
        if (from == Vector3.Zero || to == Vector3.Zero || from == to) return;
        var local = Quaternion.Inverse(Quaternion.LookRotation(from)) * to;
        var aside = HypotenuseFromOppositeAndAdjacent(local.X, local.Z);
        verticalAngle = AngleFromOppositeAndAdjacent(local.Y, aside);

        // Straight above, nothing but rounding would say to which side.
        if (aside > MathF.Abs(local.Y) * LeastSlant) horizontalAngle = AngleFromOppositeAndAdjacent(local.X, local.Z);
    }

    /// <summary>Turns a vector until it lies within so many degrees of a direction.</summary>
    public static Vector3 ClampVectorToDirection(Vector3 vector, Vector3 clampDirection, float maxAngleDifference)
    {
        if (Vector3.Angle(vector, clampDirection) <= maxAngleDifference) return vector;
        var turn = Quaternion.AngleAxis(-maxAngleDifference, Vector3.Cross(vector, clampDirection));
        return (turn * clampDirection).WithMagnitude(vector.Magnitude);
    }
}
