namespace CornerOffice.Engine;

/// <summary>Places elements in rows of equal cells, from the upper left corner.</summary>
public sealed class Grid : Layout
{
    [Authored] private int _columns = 1;
    [Authored] private Vector2 _cell = new(100, 100);

    public int Columns { get => _columns; set => _columns = value; }

    public Vector2 CellSize { get => _cell; set => _cell = value; }

    private protected override Vector2 Measure(List<RectTransform> elements)
    {
        var columns = Math.Min(elements.Count, Math.Max(1, _columns));
        return columns == 0 ? default : new(Extent(columns, _cell.X), Extent((elements.Count + columns - 1) / columns, _cell.Y));
    }

    private protected override void Place(List<RectTransform> elements)
    {
        var columns = Math.Max(1, _columns);
        for (var i = 0; i < elements.Count; i++)
        {
            elements[i].FixToTopLeft();
            elements[i].SizeDelta = _cell;
            PlaceAt(elements[i], new(i % columns * (_cell.X + Spacing), i / columns * (_cell.Y + Spacing)));
        }
    }

    private protected override void Describe(ref HashCode state)
    {
        state.Add(_columns);
        state.Add(_cell);
    }

    private float Extent(int count, float cell) => count * cell + (count - 1) * Spacing;
}
