namespace CornerOffice.Weapons;

/// <summary>
/// What lies under the way of somebody who runs straight on: a slope of the floor, or the air beyond an edge, through which they fall.
/// </summary>
/// <param name="Distance">From the start of the way.</param>
/// <param name="Height">There.</param>
/// <param name="Rise">For each unit of the way.</param>
/// <param name="IsFloor">False beyond an edge.</param>
internal readonly record struct FloorStretch(float Distance, float Height, float Rise, bool IsFloor)
{
    /// <summary>A runner strides over what is lower, and hits whoever stands no further below.</summary>
    private const float HighestStep = 0.7f;

    private const float SmallestBend = 0.02f;
    private const float RunningSpeed = 11;

    public float HeightAt(float distance)
    {
        var way = distance - Distance;
        return IsFloor ? Height + Rise * way : Height + Physics.Gravity.Y / 2 * (way / RunningSpeed) * (way / RunningSpeed);
    }

    /// <summary>What the runner has below at a distance, coming from this stretch: the same one where it goes on.</summary>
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
