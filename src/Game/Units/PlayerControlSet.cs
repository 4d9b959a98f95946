/*
 * Creates one action for each control and joins the four directions into axes. The actions are
 * made once, and Use only swaps their bindings, so the axes keep working with the same actions.
 * Mouse movement is bound in the constructor, outside the table that Use goes through, so Use
 * leaves it alone.
 */
namespace CornerOffice.Units;

/// <summary>Everything that one player can do, on whatever the player holds.</summary>
public sealed class PlayerControlSet : ActionSet
{
    private readonly InputAction[] _byControl;

    public PlayerControlSet()
    {
        // GetNames sorts by value, so the indexer finds the right action only while the values of
        // EControl run from 0 without gaps or duplicates. The axes below already read this array.
        _byControl = [.. Enum.GetNames<EControl>().Select(Add)];
        Horizontal = new(this[EControl.Left], this[EControl.Right]);
        Vertical = new(this[EControl.Down], this[EControl.Up]);
        AllDirections = new(Horizontal, Vertical);
        var (mouseLeft, mouseRight) = (Add("Mouse Left"), Add("Mouse Right"));
        var (mouseDown, mouseUp) = (Add("Mouse Down"), Add("Mouse Up"));
        mouseLeft.Bind(MouseControl.MoveLeft);
        mouseRight.Bind(MouseControl.MoveRight);
        mouseDown.Bind(MouseControl.MoveDown);
        mouseUp.Bind(MouseControl.MoveUp);
        MouseDelta = new(new(mouseLeft, mouseRight), new(mouseDown, mouseUp));
    }

    public InputAction this[EControl control] => _byControl[(int)control];

    public AxisAction Horizontal { get; }
    public AxisAction Vertical { get; }
    public DirectionAction AllDirections { get; }
    public DirectionAction MouseDelta { get; }

    /// <summary>The part of the keyboard that belongs to this player.</summary>
    public KeyboardControlsMap? CurrentKeyboardMapping { get; private set; }

    /// <summary>Changes what does what. Whatever is held stays held.</summary>
    public void Use(GamePadControlsMap gamepad, KeyboardControlsMap? keyboard)
    {
        CurrentKeyboardMapping = keyboard;
        foreach (var control in Enum.GetValues<EControl>())
        {
            var action = this[control];
            action.ClearBindings();
            foreach (var button in gamepad.For(control)) action.Bind(button);
            // The old keys were cleared above, so without a keyboard part only pad buttons remain.
            if (keyboard is null) continue;
            foreach (var key in keyboard.For(control)) action.Bind(key);
        }
    }
}
