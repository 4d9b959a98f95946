namespace CornerOffice.Engine;

/// <summary>How elements are aligned across a row or column: vertically in a row, horizontally in a column.</summary>
public enum LayoutAlignment
{
    Center,

    /// <summary>At the top of a row, or at the left of a column.</summary>
    Start,

    End,

    /// <summary>As high as the row, or as wide as the column.</summary>
    Stretch,
}

/// <summary>
/// Places its direct children, in their order. Inactive ones take no space, and those with <c>IsFree</c> are ignored. The children are
/// placed only when something has changed: the children, a size or a setting. In between, a tween may move them.
/// </summary>
public abstract class Layout : UIComponent, ISized, IArranger
{
    private readonly List<RectTransform> _elements = [];

    [Authored] private float _spacing;
    [Authored] private float _padding;

    private int _arranged;

    public float Spacing { get => _spacing; set => _spacing = value; }

    /// <summary>The space around all elements.</summary>
    public float Padding { get => _padding; set => _padding = value; }

    Vector2 ISized.NaturalSize => Measure(Elements()) + Vector2.One * (2 * _padding);

    bool IArranger.Arrange()
    {
        var elements = Elements();
        var state = Describe(elements);
        if (state == _arranged) return false;
        _arranged = state;
        Place(elements);
        return true;
    }

    /// <summary>Returns the space that the elements take, without padding.</summary>
    private protected abstract Vector2 Measure(List<RectTransform> elements);

    private protected abstract void Place(List<RectTransform> elements);

    /// <summary>
    /// Adds the settings of this kind of layout, such as its columns, to <paramref name="state"/>. When the state changes, the elements
    /// are placed again.
    /// </summary>
    private protected abstract void Describe(ref HashCode state);

    /// <summary>The size of the rectangle without its padding.</summary>
    private protected Vector2 Room => RectTransform.Rect.Size - Vector2.One * (2 * _padding);

    private protected void PlaceAt(RectTransform element, Vector2 place) =>
        element.PlaceFromTopLeft(place.X + _padding, place.Y + _padding);

    private List<RectTransform> Elements()
    {
        _elements.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i) is RectTransform { IsFree: false } element && element.GameObject.ActiveSelf) _elements.Add(element);
        return _elements;
    }

    private int Describe(List<RectTransform> elements)
    {
        var state = new HashCode();
        state.Add(RectTransform.Rect.Size);
        state.Add(_spacing);
        state.Add(_padding);
        Describe(ref state);
        foreach (var element in elements)
        {
            state.Add(element.InstanceId);
            state.Add(element.Rect.Size);
        }
        return state.ToHashCode();
    }
}
