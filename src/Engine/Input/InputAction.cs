namespace CornerOffice.Engine;

/// <summary>Something that a player can do, with the controls that trigger it.</summary>
public sealed class InputAction
{
    private readonly ActionSet _set;
    private readonly List<Binding> _bindings = [];
    private readonly ControlState _state = new();
    private float _repeatsAt;

    internal InputAction(ActionSet set, string name) => (_set, Name) = (set, name);

    public string Name { get; }

    /// <summary>How far a control must be pushed to count as held, from 0 to 1.</summary>
    public float Threshold { get => _state.Threshold; set => _state.Threshold = value; }

    /// <summary>Real seconds until a held action repeats for the first time.</summary>
    public float FirstRepeat { get; set; } = 0.5f;

    /// <summary>Real seconds between two repeats.</summary>
    public float RepeatEvery { get; set; } = 0.05f;

    /// <summary>The value of the control that is pushed farthest, from 0 to 1. Movements of the mouse can be higher.</summary>
    public float Value => _state.Value;

    public bool IsHeld => _state.IsHeld;
    public bool WasPressed => _state.WasPressed;

    /// <inheritdoc cref="ControlState.IsHeldInPlay"/>
    public bool IsHeldInPlay => _state.IsHeldInPlay;

    public bool WasReleased => _state.WasReleased;

    /// <summary>Whether the action was pressed in this frame, or repeats because it is held. For moving through menus.</summary>
    public bool WasPressedOrRepeated { get; private set; }

    /// <summary>Whether only the mouse triggers the action.</summary>
    internal bool IsMouseOnly => _bindings.TrueForAll(static binding => binding.Kind == InputKind.Mouse);

    public void Bind(Key key) => Bind(new KeyBinding(key));
    public void Bind(MouseControl control) => Bind(new MouseBinding(control));
    public void Bind(GamepadControl control) => Bind(new GamepadBinding(control));

    /// <summary>Sets the picture that texts show for this action to a player who uses the touch screen.</summary>
    public void BindTouchPicture(Sprite picture) => Bind(new TouchBinding(picture));

    public void ClearBindings()
    {
        _bindings.Clear();
        _set.Layout++;
    }

    /// <summary>
    /// Returns the picture of a control for this action: one on the kind of device that the player used last, or else the first one. Null
    /// if the action has no controls.
    /// </summary>
    internal ButtonCap? CapFor(InputKind used, GamepadStyle style)
    {
        foreach (var binding in _bindings)
            if (FamilyOf(binding.Kind) == FamilyOf(used)) return binding.Cap(style);
        return _bindings.Count > 0 ? _bindings[0].Cap(style) : null;
    }

    private static InputKind FamilyOf(InputKind kind) => kind is InputKind.Gamepad or InputKind.Touch ? kind : InputKind.Key;

    /// <summary>Prevents further repeats until the action is pressed again.</summary>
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

/// <summary>An axis that is made of two opposite actions.</summary>
public sealed class AxisAction(InputAction negative, InputAction positive)
{
    /// <summary>The value from -1 to 1. It is 0 when both actions are held equally.</summary>
    public float Value => positive.Value - negative.Value;
}

/// <summary>A direction that is made of four actions.</summary>
public sealed class DirectionAction(AxisAction x, AxisAction y)
{
    public Vector2 Value => new(x.Value, y.Value);
}
