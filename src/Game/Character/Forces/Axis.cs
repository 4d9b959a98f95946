namespace CornerOffice.Character;

public enum Axis
{
    None = 0,
    X = 1,
    Y = 2,
    Z = 4,
    All = 7,
}

public static class AxisExtensions
{
    /// <summary>Returns the direction of a single axis. <c>None</c> and <c>All</c> count as <c>Y</c>.</summary>
    public static Vector3 ToVector(this Axis axis) => axis switch
    {
        Axis.X => Vector3.Right,
        Axis.Z => Vector3.Forward,
        _ => Vector3.Up,
    };
}
