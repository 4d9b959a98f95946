namespace CornerOffice.Engine;

/// <summary>The base of rows and columns: it places elements one after the other.</summary>
public abstract class LineLayout : Layout
{
    [Authored] private LayoutAlignment _align;

    public LayoutAlignment Alignment { get => _align; set => _align = value; }

    /// <summary>The axis along which the elements follow each other: 0 to the right, 1 downward.</summary>
    private protected abstract int Along { get; }

    private int Across => 1 - Along;

    private protected override Vector2 Measure(List<RectTransform> elements)
    {
        var size = Vector2.Zero;
        foreach (var element in elements)
        {
            size[Along] += element.Rect.Size[Along];
            size[Across] = MathF.Max(size[Across], element.Rect.Size[Across]);
        }
        if (elements.Count > 1) size[Along] += Spacing * (elements.Count - 1);
        return size;
    }

    private protected override void Place(List<RectTransform> elements)
    {
        var place = Vector2.Zero;
        foreach (var element in elements)
        {
            if (_align == LayoutAlignment.Stretch) Stretch(element);
            var size = element.Rect.Size;
            place[Across] = (Room[Across] - size[Across]) * Share(_align);
            PlaceAt(element, place);
            place[Along] += size[Along] + Spacing;
        }
    }

    private protected override void Describe(ref HashCode state) => state.Add(_align);

    private void Stretch(RectTransform element)
    {
        element.FixToTopLeft();
        if (Along == 0) element.Height = Room.Y;
        else element.Width = Room.X;
    }

    private static float Share(LayoutAlignment alignment) => alignment switch
    {
        LayoutAlignment.Center => 0.5f,
        LayoutAlignment.End => 1,
        _ => 0,
    };
}

/// <summary>Places elements side by side, from the left.</summary>
public sealed class Row : LineLayout
{
    /// <summary>
    /// Whether the last element gets all the width that the others leave, so that its text wraps there. The row needs a width of its own.
    /// </summary>
    [Authored] private bool _lastFills;

    private protected override int Along => 0;

    private protected override void Place(List<RectTransform> elements)
    {
        if (_lastFills && elements is [.., var last]) last.Width += Room.X - Measure(elements).X;
        base.Place(elements);
    }
}

/// <summary>Places elements below each other, from the top.</summary>
public sealed class Column : LineLayout
{
    private protected override int Along => 1;
}
