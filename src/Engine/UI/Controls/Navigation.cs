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
    /// <summary>By position, where no neighbour is set.</summary>
    Automatic,

    /// <summary>Only to the neighbours that are set.</summary>
    Explicit,

    /// <summary>For pointers alone: neither a press nor a direction selects it, so no key or pad confirms it.</summary>
    None,
}

/// <summary>Where the directions lead from a control.</summary>
public sealed class Navigation
{
    public NavigationMode mode;

    /// <summary>Whether a direction without a neighbour leads round to the far end.</summary>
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
