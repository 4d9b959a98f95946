namespace CornerOffice.Engine;

/// <summary>What is selected, and who hears of the pointer and of the keys that lead through menus.</summary>
public static class EventSystem
{
    private static readonly PointerEvent _noPointer = new();

    [PerRun] private static GameObject? _selected;
    [PerRun] private static MenuControls _controls = null!;
    [PerRun] private static PointerTracker _pointer = null!;
    [PerRun] private static PointerTracker[] _fingers = null!;

    /// <summary>Selected when a direction is pressed while nothing is.</summary>
    [PerRun] public static GameObject? FirstSelected;

    /// <summary>The selection; setting it tells the old and the new one.</summary>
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

    /// <summary>What lies under the pointer: a UI element, or else a thing in the scene with a collider.</summary>
    public static GameObject? Hovered => _pointer.Hovered;

    /// <summary>Whether the player is writing, so that keys mean letters.</summary>
    public static bool IsTyping => Selected is { } selected && selected.GetComponent<TextField>() != null;

    /// <summary>Whether an input method is at work, to which all keys belong.</summary>
    internal static bool IsComposing => Selected?.GetComponent<TextField>() is { IsComposing: true };

    /// <summary>Calls all handlers of a kind on one object, as selecting or clicking it would.</summary>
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

    /// <summary>Readies it for a run.</summary>
    internal static void Begin()
    {
        (_pointer, _controls) = (new(), new());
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

    /// <summary>The nearest upward that knows what to do.</summary>
    private static void Cancel(GameObject from)
    {
        if (from.GetComponentInParent<ICancelHandler>() is Component nearest)
            Tell<ICancelHandler>(nearest.GameObject, static (handler, _) => handler.OnCancel());
    }
}
