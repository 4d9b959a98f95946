namespace CornerOffice.Units;

/// <summary>The input actions of one player, whether on the keyboard, a pad, the mouse or the touch screen.</summary>
public sealed class PlayerControlSet : ActionSet
{
    private static readonly EControl[] _controls = Enum.GetValues<EControl>();
    private static readonly MouseControl[] _movements =
        [MouseControl.MoveLeft, MouseControl.MoveRight, MouseControl.MoveDown, MouseControl.MoveUp];

    private readonly InputAction[] _byControl;

    /// <summary>Bound to the mouse's movements. It triggers nothing, but shows that the player is using the mouse.</summary>
    private readonly InputAction _mouse;

    /// <summary>The keys and buttons that go back in menus. They are bound here only so that texts can show them.</summary>
    private readonly InputAction _back;

    public PlayerControlSet()
    {
        _byControl = [.. _controls.Select(control => Add(control.ToString()))];
        Horizontal = new(this[EControl.Left], this[EControl.Right]);
        Vertical = new(this[EControl.Down], this[EControl.Up]);
        AllDirections = new(Horizontal, Vertical);
        _mouse = Add("Mouse");
        _back = Add("Back");
    }

    public InputAction this[EControl control] => _byControl[(int)control];

    public AxisAction Horizontal { get; }
    public AxisAction Vertical { get; }
    public DirectionAction AllDirections { get; }

    public bool IsAnyDirectionHeld =>
        this[EControl.Left].IsHeld || this[EControl.Right].IsHeld || this[EControl.Up].IsHeld || this[EControl.Down].IsHeld;

    /// <summary>The part of the keyboard that belongs to this player, or null if the player has none.</summary>
    public KeyboardControlsMap? CurrentKeyboardMapping { get; private set; }

    /// <summary>
    /// Removes all bindings. A held control is only released in the next frame, so it stays held if its key is bound again before that.
    /// </summary>
    public void ClearAllBindings()
    {
        CurrentKeyboardMapping = null;
        _mouse.ClearBindings();
        _back.ClearBindings();
        foreach (var action in _byControl) action.ClearBindings();
    }

    public void AddMappingToControlSet(GamePadControlsMap gamepad)
    {
        foreach (var control in _controls)
            foreach (var button in gamepad.For(control)) this[control].Bind(button);
        foreach (var button in gamepad.secondary) _back.Bind(button);
    }

    public void AddMappingToControlSet(KeyboardControlsMap keyboard)
    {
        CurrentKeyboardMapping = keyboard;
        foreach (var control in _controls)
            foreach (var key in keyboard.For(control)) this[control].Bind(key);
        foreach (var key in keyboard.pause) _back.Bind(key);
    }

    /// <summary>Gives the mouse and the touch screen to this player.</summary>
    public void AddScreen()
    {
        Array.ForEach(_movements, _mouse.Bind);
        foreach (var control in _controls)
            if (Assets.Find<Sprite>($"Touch {control}") is { } picture) this[control].BindTouchPicture(picture);
        if (Assets.Find<Sprite>("Touch Pause") is { } pause) _back.BindTouchPicture(pause);
    }
}
