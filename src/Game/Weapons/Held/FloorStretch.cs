namespace CornerOffice.Weapons;

/// <summary>
/// One stretch of the path of a unit that runs straight ahead: a slope of the floor, or the fall beyond an edge. A
/// <see cref="ReachMark"/> lights up the slopes.
/// </summary>
/// <param name="Distance">The distance from the start of the path to the beginning of the stretch.</param>
/// <param name="Height">The height at that distance.</param>
/// <param name="Rise">The rise of a slope, divided by its horizontal length. 0 for a fall.</param>
/// <param name="IsFloor">Whether there is a floor. It is false beyond an edge.</param>
internal readonly record struct FloorStretch(float Distance, float Height, float Rise, bool IsFloor)
{
    /// <summary>The highest step, up or down, that a running unit can take. Where the floor drops further, the unit falls.</summary>
    private const float HighestStep = 0.7f;

    /// <summary>A smaller change of height or rise does not end a slope.</summary>
    private const float SmallestBend = 0.02f;

    private const float RunningSpeed = 11;

    /// <summary>Returns the height of the unit's feet at a distance from the start of the path.</summary>
    public float HeightAt(float distance)
    {
        if (IsFloor) return Height + Rise * (distance - Distance);
        var fallingSeconds = (distance - Distance) / RunningSpeed;
        return Height + Physics.Gravity.Y / 2 * fallingSeconds * fallingSeconds;
    }

    /// <summary>
    /// Returns the stretch at a distance from the start of the path, for a unit that comes along this stretch. If this stretch goes on
    /// there, returns this one.
    /// </summary>
    public FloorStretch FindNext(Vector3 start, Vector3 forward, float distance)
    {
        var height = HeightAt(distance);
        var above = (start + forward * distance).WithY(height + HighestStep);
        if (!PhysicsUtils.RaycastFirm(above, Vector3.Down, out var floor, 2 * HighestStep, LayerMasks.Footing))
            return IsFloor ? new(distance, height, Rise: 0, IsFloor: false) : this;

        var rise = -Vector3.Dot(floor.Normal, forward) / floor.Normal.Y;
        var goesOn = IsFloor && MathF.Abs(floor.Point.Y - height) < SmallestBend && MathF.Abs(rise - Rise) < SmallestBend;
        return goesOn ? this : new(distance, floor.Point.Y, rise, IsFloor: true);
    }
}
