namespace CornerOffice.Engine;

public enum PointerButton
{
    Left,
    Right,
    Middle,
}

/// <summary>What the pointer does on an element.</summary>
public sealed class PointerEvent
{
    /// <summary>In pixels of the window, from its lower left corner.</summary>
    public Vector2 Position { get; set; }

    /// <summary>How far it moved since the last frame.</summary>
    public Vector2 Delta { get; set; }

    public PointerButton Button { get; set; }

    /// <summary>How far the wheel was turned; up is positive.</summary>
    public float Scroll { get; set; }
}

public interface ISelectHandler
{
    void OnSelect();
}

public interface IDeselectHandler
{
    void OnDeselect();
}

/// <summary>The player confirmed the selected element.</summary>
public interface ISubmitHandler
{
    void OnSubmit();
}

/// <summary>The player wants to go back.</summary>
public interface ICancelHandler
{
    void OnCancel();
}

public interface IPointerEnterHandler
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerExitHandler
{
    void OnPointerExit(PointerEvent pointer);
}

public interface IPointerDownHandler
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>Told to the element that was told of the press, wherever the pointer is by then.</summary>
public interface IPointerUpHandler
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Pressed and let go on the same element.</summary>
public interface IPointerClickHandler
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Takes the clicks on its object for itself: the control beside it is neither selected nor clicked by the pointer.</summary>
public interface IClickInterceptor
{
    void OnClickIntercepted(PointerEvent pointer);
}

/// <summary>Each frame in which the pointer moves while pressed.</summary>
public interface IDragHandler
{
    void OnDrag(PointerEvent pointer);
}

public interface IScrollHandler
{
    void OnScroll(PointerEvent pointer);
}
