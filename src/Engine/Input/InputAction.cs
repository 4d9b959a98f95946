namespace CornerOffice.Engine;

/// <summary>Something a player can do, and the controls that do it.</summary>
public sealed class InputAction
{
    private readonly ActionSet _set;
    private readonly List<Binding> _bindings = [];
    private readonly ControlState _state = new();
    private float _repeatsAt;

    internal InputAction(ActionSet set, string name) => (_set, Name) = (set, name);

    public string Name { get; }

    /// <summary>How far a control must be pushed to count as held.</summary>
    public float Threshold { get => _state.Threshold; set => _state.Threshold = value; }

    /// <summary>Real seconds until the action repeats when it is held.</summary>
    public float FirstRepeat { get; set; } = 0.5f;

    /// <summary>Real seconds between two repeats.</summary>
    public float RepeatEvery { get; set; } = 0.05f;

    /// <summary>The most that any of its controls is pushed, 0 to 1, or more for the mouse.</summary>
    public float Value => _state.Value;

    public bool IsHeld => _state.IsHeld;
    public bool WasPressed => _state.WasPressed;

    /// <inheritdoc cref="ControlState.IsHeldInPlay"/>
    public bool IsHeldInPlay => _state.IsHeldInPlay;

    public bool WasReleased => _state.WasReleased;

    /// <summary>Pressed in this frame, or held so long that it counts again: for moving through menus.</summary>
    public bool WasPressedOrRepeated { get; private set; }

    public void Bind(Key key) => Bind(new KeyBinding(key));
    public void Bind(MouseControl control) => Bind(new MouseBinding(control));
    public void Bind(GamepadControl control) => Bind(new GamepadBinding(control));

    /// <summary>What texts show for it to somebody who plays with fingers.</summary>
    public void BindTouchPicture(Sprite picture) => Bind(new TouchBinding(picture));

    public void ClearBindings()
    {
        _bindings.Clear();
        _set.Layout++;
    }

    /// <summary>The picture of what to press; of the kind that the player last used, if there is one.</summary>
    internal ButtonCap? CapFor(InputKind used, GamepadStyle style)
    {
        foreach (var binding in _bindings)
            if (FamilyOf(binding.Kind) == FamilyOf(used)) return binding.Cap(style);
        return _bindings.Count > 0 ? _bindings[0].Cap(style) : null;
    }

    private static InputKind FamilyOf(InputKind kind) => kind is InputKind.Gamepad or InputKind.Touch ? kind : InputKind.Key;

    /// <summary>However long it is held: it counts again once it is pressed anew.</summary>
    public void StopRepeating() => _repeatsAt = float.PositiveInfinity;

    internal void BeginFrame()
    {
        var value = 0f;
        foreach (var binding in _bindings) value = MathF.Max(value, binding.Read(_set));
        _state.Write(value);
        if (Input.IsTakingPresses) _state.BeginFrame();
        Repeat();
    }

    private void Bind(Binding binding)
    {
        _bindings.Add(binding);
        _set.Layout++;
    }

    private void Repeat()
    {
        WasPressedOrRepeated = WasPressed || (IsHeld && Time.RealNow >= _repeatsAt);
        if (WasPressedOrRepeated) _repeatsAt = Time.RealNow + (WasPressed ? FirstRepeat : RepeatEvery);
    }
}

/// <summary>Two actions that pull against each other.</summary>
public sealed class AxisAction(InputAction negative, InputAction positive)
{
    /// <summary>-1 to 1; 0 when both are held alike.</summary>
    public float Value => positive.Value - negative.Value;
}

/// <summary>Four actions that make a direction.</summary>
public sealed class DirectionAction(AxisAction x, AxisAction y)
{
    public Vector2 Value => new(x.Value, y.Value);
}
