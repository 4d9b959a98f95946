namespace CornerOffice.LevelBuilder;

/// <summary>The shortcuts on the screens for making custom games. They work on any keyboard or gamepad.</summary>
public sealed class SetupControls : ActionSet
{
    private readonly InputAction[] _directions;

    public SetupControls()
    {
        Previous = Add(nameof(Previous), Key.Q, GamepadControl.LeftShoulder);
        Next = Add(nameof(Next), Key.E, GamepadControl.RightShoulder);
        Back = Add(nameof(Back), Key.Escape, GamepadControl.East);
        Back.Bind(GamepadControl.Start);
        Submit = Add(nameof(Submit), Key.Return, GamepadControl.South);
        Submit.Bind(Key.KeypadEnter);
        Suggest = Add(nameof(Suggest), Key.Tab, GamepadControl.North);
        Remove = Add(nameof(Remove), Key.X, GamepadControl.West);
        Entrance = Add(nameof(Entrance), Key.I, GamepadControl.North);
        More = Add(nameof(More), Key.P, GamepadControl.RightTrigger);
        Fewer = Add(nameof(Fewer), Key.O, GamepadControl.LeftTrigger);
        NextKind = Add(nameof(NextKind), Key.L, GamepadControl.RightStickRight);
        PreviousKind = Add(nameof(PreviousKind), Key.K, GamepadControl.RightStickLeft);
        _directions = [Add("Up", Key.W), Add("Down", Key.S), Add("Left", Key.A), Add("Right", Key.D)];

        // This action does nothing itself. Because of it, arrow keys and sticks count as input, so that the hints show the right device.
        var steering = Add("Steering");
        foreach (var key in new[] { Key.Up, Key.Down, Key.Left, Key.Right }) steering.Bind(key);
        for (var way = GamepadControl.DPadUp; way <= GamepadControl.LeftStickUp; way++) steering.Bind(way);
    }

    public InputAction Previous { get; }
    public InputAction Next { get; }
    public InputAction Back { get; }
    public InputAction Submit { get; }

    /// <summary>Suggests a name for a new custom game.</summary>
    public InputAction Suggest { get; }
    public InputAction Remove { get; }

    /// <summary>Changes where a wave of enemies comes in.</summary>
    public InputAction Entrance { get; }
    public InputAction More { get; }
    public InputAction Fewer { get; }

    /// <summary>Changes the kind of a floor.</summary>
    public InputAction NextKind { get; }
    public InputAction PreviousKind { get; }

    /// <summary>
    /// Makes the keys of the game's other menus work here, too. The event system itself doesn't know the letter keys and Space.
    /// </summary>
    public void FollowLetterKeys()
    {
        if (EventSystem.IsTyping || EventSystem.Selected?.GetComponent<Button>() is not { } selected) return;
        if (Input.WasPressed(Key.Space)) selected.Click();
        for (var i = 0; i < _directions.Length; i++)
            if (_directions[i].WasPressedOrRepeated) selected.Neighbour((MoveDirection)i)?.Select();
    }

    private InputAction Add(string name, Key key, GamepadControl button = GamepadControl.None)
    {
        var action = Add(name);
        action.Bind(key);
        if (button != GamepadControl.None) action.Bind(button);
        return action;
    }
}
