namespace CornerOffice.Units;

/// <summary>Everything that one player can do, on whatever the player holds.</summary>
public sealed class PlayerControlSet : ActionSet
{
    private static readonly EControl[] _controls = Enum.GetValues<EControl>();
    private static readonly MouseControl[] _movements =
        [MouseControl.MoveLeft, MouseControl.MoveRight, MouseControl.MoveDown, MouseControl.MoveUp];

    private readonly InputAction[] _byControl;

    /// <summary>Does nothing by itself, but shows that the player has the mouse in hand.</summary>
    private readonly InputAction _mouse;

    public PlayerControlSet()
    {
        _byControl = [.. _controls.Select(control => Add(control.ToString()))];
        Horizontal = new(this[EControl.Left], this[EControl.Right]);
        Vertical = new(this[EControl.Down], this[EControl.Up]);
        AllDirections = new(Horizontal, Vertical);
        _mouse = Add("Mouse");
    }

    public InputAction this[EControl control] => _byControl[(int)control];

    public AxisAction Horizontal { get; }
    public AxisAction Vertical { get; }
    public DirectionAction AllDirections { get; }

    /// <summary>The part of the keyboard that belongs to this player.</summary>
    public KeyboardControlsMap? CurrentKeyboardMapping { get; private set; }

    /// <summary>Changes what does what. Whatever is held stays held.</summary>
    /// <param name="hasScreen">The mouse and the touch screen are this player's.</param>
    public void Use(GamePadControlsMap gamepad, KeyboardControlsMap? keyboard, bool hasScreen)
    {
        CurrentKeyboardMapping = keyboard;
        _mouse.ClearBindings();
        if (hasScreen) Array.ForEach(_movements, _mouse.Bind);
        foreach (var control in _controls)
        {
            var action = this[control];
            action.ClearBindings();
            foreach (var button in gamepad.For(control)) action.Bind(button);
            if (hasScreen && Assets.Find<Sprite>($"Touch {control}") is { } picture) action.BindTouchPicture(picture);
            if (keyboard is null) continue;
            foreach (var key in keyboard.For(control)) action.Bind(key);
        }
    }
}
