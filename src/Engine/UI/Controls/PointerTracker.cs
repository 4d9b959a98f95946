/*
 * Turns the state of the mouse or a finger into calls on the handlers of the elements under it.
 * FollowMouse and Follow store the position in the shared _event, update the hovered element, and
 * then run Begin, Drag and End in that order. Hover must come first, because Begin and End search
 * upward from _hovered. What Begin finds stays in a Press until End, so later steps still reach
 * those elements after the pointer has left them. Handlers receive the same event object each
 * time, so they must read it during the call.
 */
namespace CornerOffice.Engine;

/// <summary>Follows the mouse or one finger, and sends its events to the elements under it.</summary>
internal sealed class PointerTracker
{
    /// <summary>
    /// The number of pixels that the pointer may move during a click on an element that can be dragged. If the pointer moves farther, it
    /// drags the element.
    /// </summary>
    private const float ClickReach = 10;

    /// <summary>
    /// The index of a button here is also the index of its press in _presses and its value as a
    /// PointerButton.
    /// </summary>
    private static readonly MouseControl[] _buttons = [MouseControl.LeftButton, MouseControl.RightButton, MouseControl.MiddleButton];

    private readonly PointerEvent _event = new();
    private readonly Press[] _presses = [new(), new(), new()];
    private bool _isPresent;
    private GameObject? _hovered;

    private sealed class Press
    {
        public GameObject? Pressed;
        public GameObject? Clickable;
        public GameObject? Draggable;
        public Vector2 Start;
        public bool IsDrag;
    }

    /// <summary>
    /// Where == counts an object as null although the reference is not, this returns a real null,
    /// so that the ?. in Hover and NearestClickable stops there.
    /// </summary>
    public GameObject? Hovered => _hovered == null ? null : _hovered;

    public void FollowMouse()
    {
        // Before the mouse is first used, its position is unknown, and there may be no mouse at all.
        _isPresent |= Input.PointerDelta != Vector2.Zero || Input.WasPressed(MouseControl.LeftButton);
        if (!_isPresent) return;

        (_event.Position, _event.Delta, _event.Scroll) = (Input.Pointer, Input.PointerDelta, Input.Wheel);
        Hover(PointerTarget.Find(Input.Pointer));
        for (var i = 0; i < _presses.Length; i++)
        {
            _event.Button = (PointerButton)i;
            // A button that is pressed and released within one frame still passes through Begin
            // and End, and so can click.
            if (Input.WasPressed(_buttons[i])) Begin(_presses[i]);
            if (Input.PointerDelta != Vector2.Zero) Drag(_presses[i]);
            if (Input.WasReleased(_buttons[i])) End(_presses[i]);
        }
        if (Input.Wheel != 0)
            Tell<IScrollHandler>(Nearest<IScrollHandler>(_hovered), static (handler, pointer) => handler.OnScroll(pointer));
    }

    /// <summary>Follows a finger, which counts as the left button. Once it is lifted, it is over no element.</summary>
    public void Follow(Finger finger)
    {
        if (!finger.Touch.IsHeld && !finger.Touch.WasReleased) return;
        (_event.Position, _event.Delta) = (finger.Position, finger.Delta);
        Hover(PointerTarget.Find(finger.Position));
        if (finger.Touch.WasPressed) Begin(_presses[0]);
        if (finger.Delta != Vector2.Zero) Drag(_presses[0]);
        if (!finger.Touch.WasReleased) return;
        End(_presses[0]);
        // This must follow End, which compares the element under the finger with the pressed one
        // to decide on a click.
        Hover(null);
    }

    /// <summary>Notifies the elements that the pointer has left or entered, and their parents.</summary>
    private void Hover(GameObject? target)
    {
        var before = Hovered;
        _hovered = target;
        if (target == before) return;
        // Parents that the old and the new element share are told nothing. From button A to button
        // B in one panel, A gets an exit and B an enter, but the panel gets neither.
        for (var at = before?.Transform; at is not null; at = at.Parent)
            if (target == null || !target.Transform.IsChildOf(at))
                Tell<IPointerExitHandler>(at.GameObject, static (handler, pointer) => handler.OnPointerExit(pointer));
        for (var at = target?.Transform; at is not null; at = at.Parent)
            if (before == null || !before.Transform.IsChildOf(at))
                Tell<IPointerEnterHandler>(at.GameObject, static (handler, pointer) => handler.OnPointerEnter(pointer));
    }

    private void Begin(Press press)
    {
        // The three searches are separate, so one press can involve different elements, such as a
        // button inside a parent that can be dragged.
        press.Pressed = Nearest<IPointerDownHandler>(_hovered);
        press.Clickable = NearestClickable();
        press.Draggable = Nearest<IDragHandler>(_hovered);
        (press.Start, press.IsDrag) = (_event.Position, false);
        // This comes before OnPointerDown, in which a Selectable may select itself. The other way
        // round, that new selection could be cleared again.
        if (_event.Button == PointerButton.Left && Nearest<ISelectHandler>(_hovered) != EventSystem.Selected) EventSystem.Selected = null;
        Tell<IPointerDownHandler>(press.Pressed, static (handler, pointer) => handler.OnPointerDown(pointer));
    }

    private void Drag(Press press)
    {
        if (press.Draggable == null) return;
        // Once set, IsDrag lasts until the next Begin, even if the pointer returns. From (100,
        // 100), a move to (106, 108) is exactly 10 pixels and no drag yet, but (107, 108) is one.
        press.IsDrag |= Vector2.Distance(press.Start, _event.Position) > ClickReach;
        if (press.IsDrag) Tell<IDragHandler>(press.Draggable, static (handler, pointer) => handler.OnDrag(pointer));
    }

    private void End(Press press)
    {
        Tell<IPointerUpHandler>(press.Pressed, static (handler, pointer) => handler.OnPointerUp(pointer));
        // A click needs the same clickable element at both ends of the press. Without a draggable
        // element IsDrag stays false, so the distance moved in between doesn't matter.
        if (!press.IsDrag && press.Clickable != null && press.Clickable == NearestClickable()) Click(press.Clickable);
        (press.Pressed, press.Clickable, press.Draggable) = (null, null, null);
    }

    private void Click(GameObject target)
    {
        if (target.GetComponent<IClickInterceptor>() is null)
            Tell<IPointerClickHandler>(target, static (handler, pointer) => handler.OnPointerClick(pointer));
        else Tell<IClickInterceptor>(target, static (handler, pointer) => handler.OnClickIntercepted(pointer));
    }

    private GameObject? NearestClickable()
    {
        // Both kinds of handler are checked at each level, so the closest element wins, whichever
        // kind it has.
        for (var at = Hovered?.Transform; at is not null; at = at.Parent)
            if (at.GetComponent<IClickInterceptor>() is not null || at.GetComponent<IPointerClickHandler>() is not null)
                return at.GameObject;
        return null;
    }

    private static GameObject? Nearest<T>(GameObject? from) where T : class =>
        from != null && from.GetComponentInParent<T>() is Component component ? component.GameObject : null;

    private void Tell<T>(GameObject? target, Action<T, PointerEvent> call) where T : class => EventSystem.Tell(target, call, _event);
}
