namespace CornerOffice.Weapons;

/// <summary>
/// A stretch of the way of a unit that runs straight on: a slope of the floor, or the air beyond an edge, through which the unit falls.
/// </summary>
/// <param name="Distance">Where it begins, from the start of the way.</param>
/// <param name="Height">The height at its beginning.</param>
/// <param name="Rise">How much a slope rises on each unit of the way.</param>
/// <param name="IsFloor">False for air.</param>
internal readonly record struct FloorStretch(float Distance, float Height, float Rise, bool IsFloor)
{
    /// <summary>The highest step that a running unit takes. It also hits whoever stands no further below its feet.</summary>
    private const float HighestStep = 0.7f;

    /// <summary>A smaller change of height or rise does not end a slope.</summary>
    private const float SmallestBend = 0.02f;

    private const float RunningSpeed = 11;

    /// <summary>Returns the height of the unit's feet at a distance from the start of the way.</summary>
    public float HeightAt(float distance)
    {
        if (IsFloor) return Height + Rise * (distance - Distance);
        var fallingSeconds = (distance - Distance) / RunningSpeed;
        return Height + Physics.Gravity.Y / 2 * fallingSeconds * fallingSeconds;
    }

    /// <summary>Returns the stretch that the unit has reached at a distance: this one where it goes on.</summary>
    public FloorStretch FindNext(Vector3 start, Vector3 forward, float distance)
    {
        var height = HeightAt(distance);
        var above = (start + forward * distance).WithY(height + HighestStep);
        if (!Physics.Raycast(above, Vector3.Down, out var floor, 2 * HighestStep, LayerMasks.Footing))
            return IsFloor ? new(distance, height, Rise: 0, IsFloor: false) : this;

        var rise = -Vector3.Dot(floor.Normal, forward) / floor.Normal.Y;
        var goesOn = IsFloor && MathF.Abs(floor.Point.Y - height) < SmallestBend && MathF.Abs(rise - Rise) < SmallestBend;
        return goesOn ? this : new(distance, floor.Point.Y, rise, IsFloor: true);
    }
}
