/*
 * Solves flight under constant gravity in both directions. The angle methods turn a speed and a
 * target into an elevation, LaunchToward turns that elevation into a launch velocity, and the
 * position and arc methods turn a launch velocity into places over time. The methods that take
 * gravity as a number use its magnitude, so its sign doesn't matter, but those that take a vector
 * add it as it is, so it must point down. Overloads without gravity pass on that of the physics
 * settings.
 */
namespace CornerOffice.Framework;

/// <content>
/// Methods for projectiles without air resistance. Elevations are in degrees above the horizontal. The result is NaN if the projectile
/// can't rise to the height of the target.
/// </content>
public static partial class MathUtils
{
    /// <summary>Returns the elevation that carries furthest, if the projectile lands at the height of the target.</summary>
    public static float CalculateMaxRangeProjectileAngle(Vector3 launchPosition, Vector3 targetPosition, float launchVelocity,
        float gravity)
    {
        // Positive if the target is lower than the launch, which makes the best elevation flatter.
        // At equal height the cosine is the root of 1/2, so 45 degrees. With speed 10, gravity 10
        // and a target 15 lower, it is the root of 400/500, so about 26.6 degrees.
        var fall = 2 * MathF.Abs(gravity) * (launchPosition.Y - targetPosition.Y);
        var square = launchVelocity * launchVelocity;
        return MathF.Acos(MathF.Sqrt((square + fall) / (2 * square + fall))) * Mathf.RadToDeg;
    }

    public static float CalculateMaxRangeProjectileAngle(Vector3 launchPosition, Vector3 targetPosition, float launchVelocity) =>
        CalculateMaxRangeProjectileAngle(launchPosition, targetPosition, launchVelocity, Physics.Gravity.Y);

    /// <summary>
    /// Returns the greatest horizontal distance at which a target at the height of <paramref name="targetPosition"/> can be hit.
    /// </summary>
    public static float CalculateMaxProjectileRange(Vector3 launchPosition, Vector3 targetPosition, float launchVelocity, float gravity)
    {
        // The elevation comes back in degrees, but SinCos needs radians. If it is NaN, so is the
        // range.
        var angle = CalculateMaxRangeProjectileAngle(launchPosition, targetPosition, launchVelocity, gravity) * Mathf.DegToRad;
        var (sin, cos) = MathF.SinCos(angle);
        gravity = MathF.Abs(gravity);
        var fall = 2 * gravity * (launchPosition.Y - targetPosition.Y);
        return cos * launchVelocity / gravity * (sin * launchVelocity + MathF.Sqrt(fall + launchVelocity * launchVelocity * Sin2(angle)));
    }

    public static float CalculateMaxProjectileRange(Vector3 launchPosition, Vector3 targetPosition, float launchVelocity) =>
        CalculateMaxProjectileRange(launchPosition, targetPosition, launchVelocity, Physics.Gravity.Y);

    /// <summary>
    /// Only the heights set the elevation here, and the target's horizontal position just gives the
    /// heading. A target nearer than the greatest range is therefore overshot, not hit.
    /// </summary>
    public static Vector3 CalculateMaxRangeProjectileLaunchVelocity(Vector3 launchPosition, Vector3 targetPosition,
        float launchVelocityMagnitude, float gravity) =>
        LaunchToward(launchPosition, targetPosition, launchVelocityMagnitude,
            CalculateMaxRangeProjectileAngle(launchPosition, targetPosition, launchVelocityMagnitude, gravity));

    public static Vector3 CalculateMaxRangeProjectileLaunchVelocity(Vector3 launchPosition, Vector3 targetPosition,
        float launchVelocityMagnitude) =>
        CalculateMaxRangeProjectileLaunchVelocity(launchPosition, targetPosition, launchVelocityMagnitude, Physics.Gravity.Y);

    /// <summary>Returns the flatter of the two elevations that hit the target, or NaN if it is out of reach.</summary>
    public static float CalculateProjectileLaunchAngle(Vector3 launchPosition, Vector3 targetPosition, float launchVelocity, float gravity)
    {
        gravity = MathF.Abs(gravity);
        var distance = DistanceXZ(launchPosition, targetPosition);
        var square = launchVelocity * launchVelocity;
        var rise = gravity * (square * (2 * (targetPosition.Y - launchPosition.Y)));
        // What is under the root falls below 0 when the target is out of reach, which gives the
        // NaN. Subtracting the root below picks the flatter path, and adding it would give the
        // steeper one. With speed 10, gravity 10 and a level target 8 away, the root is 60 and the
        // tangent is (100 - 60) / 80, so about 26.6 degrees.
        var root = MathF.Sqrt(square * square - (rise + gravity * gravity * (distance * distance)));
        return AngleFromOppositeAndAdjacent(square - root, gravity * distance);
    }

    public static float CalculateProjectileLaunchAngle(Vector3 launchPosition, Vector3 targetPosition, float launchVelocity) =>
        CalculateProjectileLaunchAngle(launchPosition, targetPosition, launchVelocity, Physics.Gravity.Y);

    public static Vector3 CalculateProjectileLaunchVelocity(Vector3 launchPosition, Vector3 targetPosition, float launchVelocityMagnitude,
        float gravity) =>
        LaunchToward(launchPosition, targetPosition, launchVelocityMagnitude,
            CalculateProjectileLaunchAngle(launchPosition, targetPosition, launchVelocityMagnitude, gravity));

    public static Vector3 CalculateProjectileLaunchVelocity(Vector3 launchPosition, Vector3 targetPosition,
        float launchVelocityMagnitude) =>
        CalculateProjectileLaunchVelocity(launchPosition, targetPosition, launchVelocityMagnitude, Physics.Gravity.Y);

    /// <summary>
    /// Thrown straight up at 10 with gravity -10, a projectile is 5 higher after 1 second and back
    /// at launch height after 2.
    /// </summary>
    public static Vector3 CalculateProjectilePositionAtTime(Vector3 launchPosition, Vector3 launchVelocity, float time, Vector3 gravity) =>
        launchPosition + launchVelocity * time + gravity * (0.5f * time * time);

    public static Vector3 CalculateProjectilePositionAtTime(Vector3 launchPosition, Vector3 launchVelocity, float time) =>
        CalculateProjectilePositionAtTime(launchPosition, launchVelocity, time, Physics.Gravity);

    /// <summary>Returns the positions of a flight at each step of the physics until a time.</summary>
    public static Vector3[] CalculateProjectileArc(Vector3 launchPosition, Vector3 launchVelocity, float time, Vector3 gravity)
    {
        var arc = new List<Vector3>();
        // The launch position comes first, and the position at the end time itself is left out:
        // with a step of 0.02, a time of 0.05 gives the points at 0, 0.02 and 0.04. A time of 0 or
        // less gives an empty array.
        for (var t = 0f; t < time; t += Time.PhysicsStep)
            arc.Add(CalculateProjectilePositionAtTime(launchPosition, launchVelocity, t, gravity));
        return [.. arc];
    }

    public static Vector3[] CalculateProjectileArc(Vector3 launchPosition, Vector3 launchVelocity, float time) =>
        CalculateProjectileArc(launchPosition, launchVelocity, time, Physics.Gravity);

    private static Vector3 LaunchToward(Vector3 from, Vector3 to, float speed, float elevation)
    {
        // Without its height the direction is at right angles to up, so turning it about their
        // cross product raises it by exactly the elevation. A NaN elevation isn't caught here, so
        // callers have to check for it.
        var ahead = (to - from).WithY(0).Normalized;
        return Quaternion.AngleAxis(elevation, Vector3.Cross(ahead, Vector3.Up)) * ahead * speed;
    }
}
