namespace CornerOffice.Engine;

/// <summary>Places the elements directly below it, in their order; inactive ones take no space.</summary>
public abstract class Layout : UIComponent
{
    [Authored] private float _spacing;
    [Authored] private float _padding;

    /// <summary>Between neighbours.</summary>
    public float Spacing { get => _spacing; set => _spacing = value; }

    /// <summary>Around all of them.</summary>
    public float Padding { get => _padding; set => _padding = value; }
}

/// <summary>Side by side, from the left.</summary>
public sealed class Row : Layout;

/// <summary>One below the other, from the top.</summary>
public sealed class Column : Layout;

/// <summary>In rows of equal cells.</summary>
public sealed class Grid : Layout
{
    [Authored] private int _columns = 1;
    [Authored] private Vector2 _cell = new(100, 100);

    public int Columns { get => _columns; set => _columns = value; }
    public Vector2 CellSize { get => _cell; set => _cell = value; }
}
