namespace CornerOffice.Flow;

/// <summary>
/// Tells whether a place is outside the level, where nobody can play on. Whoever gets there dies or is brought back:
/// <see cref="CharacterMovement"/> kills characters beyond the side walls, and <see cref="ReturnIntoLevel"/> brings back heroes and bosses
/// from everywhere else.
/// </summary>
public static class LevelLimits
{
    /// <summary>The greatest distance to the left or right of the middle of a tower.</summary>
    private const float HalfWidth = 16;

    // The front and the back of every building that is seen from the side.
    private const float Front = -2.7f;
    private const float Back = 4.5f;

    /// <summary>In levels that are seen from above, everything on which somebody could stand is lower than this.</summary>
    private const float TopSeenFromAbove = 8;

    private static float Top
    {
        get
        {
            if (LevelManager.MovingOnXZ) return TopSeenFromAbove;
            if (HorizontalLevelGenerator.HasInstance) return HorizontalLevelGenerator.RoofHeight;
            if (LevelGenerator.HasInstance && LevelGenerator.Instance.TopFloor is { } top) return top.Bottom + top.height;
            return float.PositiveInfinity;
        }
    }

    /// <summary>Returns whether a point is to the left or right of a building. The warehouse is too long to have this limit.</summary>
    public static bool IsBeside(Vector3 point) => MathF.Abs(point.X) > HalfWidth && !HorizontalLevelGenerator.HasInstance;

    /// <summary>Returns whether a point is in front of a building or behind it, or where nothing below would ever end a fall.</summary>
    public static bool IsOutside(Vector3 point) => (!LevelManager.MovingOnXZ && point.Z is < Front or > Back) || IsBottomless(point);

    /// <summary>
    /// Returns whether a point is above the last floor. Where the top is open, a character can be thrown that high, but can't stand there.
    /// </summary>
    public static bool IsAbove(Vector3 point) => point.Y > Top;

    private static bool IsBottomless(Vector3 point) =>
        !Physics.Raycast(point, Vector3.Down, layerMask: LayerMasks.Solid | LayerMasks.Footing);
}
