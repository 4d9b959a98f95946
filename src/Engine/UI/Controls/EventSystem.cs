namespace CornerOffice.Engine;

/// <summary>Manages the selection, and sends events of the pointer, the keys and the pads to UI elements.</summary>
public static class EventSystem
{
    private static readonly PointerEvent _noPointer = new();

    [PerRun] private static GameObject? _selected;
    [PerRun] private static MenuControls _controls = null!;
    [PerRun] private static PointerTracker _pointer = null!;
    [PerRun] private static PointerTracker[] _fingers = null!;

    /// <summary>The object that is selected when a direction is pressed while nothing is selected.</summary>
    [PerRun] public static GameObject? FirstSelected;

    /// <summary>The selected object, or null. Setting it notifies the old object and the new one.</summary>
    public static GameObject? Selected
    {
        get => _selected == null ? null : _selected;
        set
        {
            if (value == _selected) return;
            var before = _selected;
            _selected = value;
            Tell<IDeselectHandler>(before, static (handler, _) => handler.OnDeselect());
            Tell<ISelectHandler>(value, static (handler, _) => handler.OnSelect());
        }
    }

    /// <summary>The object under the mouse pointer: a UI element or, if there is none, an object in the scene with a collider.</summary>
    public static GameObject? Hovered => _pointer.Hovered;

    /// <summary>Whether a text field is selected, so that keys type letters.</summary>
    public static bool IsTyping => Selected is { } selected && selected.GetComponent<TextField>() != null;

    /// <summary>Whether an input method is composing text, so that it needs all keys.</summary>
    internal static bool IsComposing => Selected?.GetComponent<TextField>() is { IsComposing: true };

    /// <summary>Calls all enabled handlers of a type on one object.</summary>
    public static void Tell<T>(GameObject? target, Action<T, PointerEvent> call, PointerEvent? pointer = null) where T : class
    {
        if (target == null) return;
        for (var i = 0; i < target.Components.Count; i++)
        {
            if (target.Components[i] is not T handler || handler is Behaviour { Enabled: false }) continue;
            try
            {
                call(handler, pointer ?? _noPointer);
            }
            catch (Exception error)
            {
                Log.Exception(error, target);
            }
        }
    }

    /// <summary>Creates the pointer trackers and the menu controls when the game begins.</summary>
    internal static void Begin()
    {
        _pointer = new();
        _controls = new();
        _fingers = Array.ConvertAll(Finger.All, static _ => new PointerTracker());
    }

    internal static void BeginFrame()
    {
        _pointer.FollowMouse();
        for (var i = 0; i < _fingers.Length; i++) _fingers[i].Follow(Finger.All[i]);
        Navigate();
    }

    private static void Navigate()
    {
        var isWriting = IsTyping && _controls.LastInput == InputKind.Key;
        if (!isWriting && _controls.Direction is { } direction) Move(direction);
        if (Selected is not { } selected || IsComposing) return;
        if (_controls.Submit.WasPressed && !isWriting) Tell<ISubmitHandler>(selected, static (handler, _) => handler.OnSubmit());
        if (_controls.Cancel.WasPressed) Cancel(selected);
    }

    private static void Move(MoveDirection direction)
    {
        if (Selected is not { } selected)
        {
            if (FirstSelected != null && FirstSelected.ActiveInHierarchy) Selected = FirstSelected;
            return;
        }
        if (selected.GetComponent<Selectable>() is { } control && control.Neighbour(direction) is { } neighbour) neighbour.Select();
    }

    /// <summary>Calls the nearest handler for going back, on the object or one of its parents.</summary>
    private static void Cancel(GameObject from)
    {
        if (from.GetComponentInParent<ICancelHandler>() is Component nearest)
            Tell<ICancelHandler>(nearest.GameObject, static (handler, _) => handler.OnCancel());
    }
}
