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
    /// <summary>The pointer's position in pixels of the window, from its lower left corner.</summary>
    public Vector2 Position { get; set; }

    /// <summary>How many pixels the pointer has moved since the last frame.</summary>
    public Vector2 Delta { get; set; }

    public PointerButton Button { get; set; }

    /// <summary>How many notches the mouse wheel was turned. Up is positive.</summary>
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

/// <summary>Called when the player confirms while the object is selected.</summary>
public interface ISubmitHandler
{
    void OnSubmit();
}

/// <summary>Called when the player wants to go back, on the selected object or the nearest parent with this handler.</summary>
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

/// <summary>
/// Called when the button is released, on the element on which it was pressed, wherever the pointer is by then. The element must also
/// have an <see cref="IPointerDownHandler"/>.
/// </summary>
public interface IPointerUpHandler
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>
/// Called when the button is pressed and released on the same element. If an <see cref="IDragHandler"/> was dragged in between, it is no
/// click.
/// </summary>
public interface IPointerClickHandler
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>
/// Receives the clicks on its object instead of the object's control, such as a button. The pointer neither selects nor clicks that
/// control.
/// </summary>
public interface IClickInterceptor
{
    void OnClickIntercepted(PointerEvent pointer);
}

/// <summary>
/// Called in each frame in which the pointer moves while a button that was pressed on the element is held. The first few pixels don't
/// count, because they may belong to a click.
/// </summary>
public interface IDragHandler
{
    void OnDrag(PointerEvent pointer);
}

public interface IScrollHandler
{
    void OnScroll(PointerEvent pointer);
}
