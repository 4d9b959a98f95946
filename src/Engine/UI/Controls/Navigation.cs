namespace CornerOffice.Engine;

public enum MoveDirection
{
    Up,
    Down,
    Left,
    Right,
}

public enum NavigationMode
{
    /// <summary>Directions lead to the neighbours that are set, or else to the nearest control.</summary>
    Automatic,

    /// <summary>Directions lead only to the neighbours that are set.</summary>
    Explicit,

    /// <summary>The control is for pointers only. Neither a click nor a direction selects it, so no key or pad can confirm it.</summary>
    None,
}

/// <summary>Decides to which control each direction leads.</summary>
public sealed class Navigation
{
    public NavigationMode mode;

    /// <summary>
    /// Whether a direction without a neighbour leads to the control at the opposite end. This works only in the automatic mode.
    /// </summary>
    public bool wraps;

    public Selectable? up;
    public Selectable? down;
    public Selectable? left;
    public Selectable? right;

    public Selectable? this[MoveDirection direction] => direction switch
    {
        MoveDirection.Up => up,
        MoveDirection.Down => down,
        MoveDirection.Left => left,
        _ => right,
    };
}
