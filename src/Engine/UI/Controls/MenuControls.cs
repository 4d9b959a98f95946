/*
 * Binds keys and pad controls to the four directions, Submit and Cancel once, in the constructor.
 * EventSystem creates the set when the game begins and polls it in its frame step to move the
 * selection, confirm or go back.
 */
namespace CornerOffice.Engine;

/// <summary>The actions for menus, from any keyboard or pad.</summary>
internal sealed class MenuControls : ActionSet
{
    /// <summary>
    /// Indexed by the number of the MoveDirection. Bind and Direction both cast between the two, so
    /// the enum's values must run from 0 to 3.
    /// </summary>
    private readonly InputAction[] _directions = new InputAction[4];

    public MenuControls()
    {
        Bind(MoveDirection.Up, Key.Up, GamepadControl.DPadUp, GamepadControl.LeftStickUp);
        Bind(MoveDirection.Down, Key.Down, GamepadControl.DPadDown, GamepadControl.LeftStickDown);
        Bind(MoveDirection.Left, Key.Left, GamepadControl.DPadLeft, GamepadControl.LeftStickLeft);
        Bind(MoveDirection.Right, Key.Right, GamepadControl.DPadRight, GamepadControl.LeftStickRight);

        Submit = Add(nameof(Submit));
        Submit.Bind(Key.Return);
        Submit.Bind(Key.KeypadEnter);
        Submit.Bind(GamepadControl.South);
        Cancel = Add(nameof(Cancel));
        Cancel.Bind(Key.Escape);
        Cancel.Bind(GamepadControl.East);
    }

    public InputAction Submit { get; }
    public InputAction Cancel { get; }

    /// <summary>The direction that was pressed in this frame, or null. While it is held, it is repeated.</summary>
    public MoveDirection? Direction
    {
        get
        {
            // If several directions fire in one frame, the lowest number wins: Up (0) with Right
            // (3) returns Up.
            for (var i = 0; i < _directions.Length; i++)
                if (_directions[i].WasPressedOrRepeated) return (MoveDirection)i;
            return null;
        }
    }

    private void Bind(MoveDirection direction, Key key, GamepadControl cross, GamepadControl stick)
    {
        var action = _directions[(int)direction] = Add(direction.ToString());
        action.Bind(key);
        action.Bind(cross);
        action.Bind(stick);
    }
}
