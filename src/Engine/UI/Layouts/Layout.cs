namespace CornerOffice.Engine;

/// <summary>The position of elements in a row or column, across its direction.</summary>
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
/// Places its direct children, in their order. Inactive ones take no space. It does so only when a child is added, is removed or changes
/// its size. In between, a tween may move the children.
/// </summary>
public abstract class Layout : UIComponent, ISized, IArranger
{
    private readonly List<RectTransform> _elements = [];

    [Authored] private float _spacing;
    [Authored] private float _padding;

    private int _arranged;

    /// <summary>The space between neighbours.</summary>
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
    /// Adds everything that decides the elements' positions, except for their sizes. When it changes, the elements are placed again.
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
