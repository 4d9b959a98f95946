namespace CornerOffice.Playtest;

/// <summary>
/// Presses the keys or buttons of one player: those of the pad that the game has assigned to the player, or else the player's keys.
/// </summary>
internal sealed class Controller(Hands hands, Func<Player?> findPlayer, bool prefersKeys)
{
    private const float TapSeconds = 0.09f;
    private const float SecondsBetweenTaps = 0.16f;

    private readonly HashSet<EControl> _held = [];
    private readonly Dictionary<EControl, float> _tapTimes = [];
    private HashSet<Key> _keysDown = [];
    private HashSet<(Gamepad pad, GamepadControl control)> _buttonsDown = [];

    /// <summary>
    /// The pad that this controller uses; null for the keyboard. A tester who has not joined takes a pad that nobody plays on. In town, a
    /// player at the keyboard may have a spare pad, with which a friend can join. That pad doesn't control the player's hero, so this
    /// controller uses the keyboard.
    /// </summary>
    public Gamepad? Pad
    {
        get
        {
            if (prefersKeys) return null;
            if (findPlayer() is not { } player) return Gamepad.Attached.LastOrDefault(IsFree);
            return player.Input.AssignedDevice is { } pad && player.Input.ControlSet.ListensTo(pad) ? pad : null;
        }
    }

    /// <summary>The direction that was held last: -1 for left, 1 for right.</summary>
    public int LastSide { get; private set; }

    private KeyboardControlsMap? Keys => findPlayer() is { } player ? player.Input.ControlSet.CurrentKeyboardMapping : JoiningKeys;

    private static KeyboardControlsMap JoiningKeys =>
        PlayerManager.PlayerCount == 0 ? GameSettings.InputSettings.MPPlayerOneKeyboard : GameSettings.InputSettings.MPPlayerTwoKeyboard;

    /// <summary>Holds a control for this frame.</summary>
    public void Hold(EControl control) => _held.Add(control);

    /// <summary>Holds Left if the value is negative, and Right if it is positive.</summary>
    public void HoldSide(float way)
    {
        LastSide = Mathf.SideOf(way);
        Hold(way < 0 ? EControl.Left : EControl.Right);
    }

    /// <summary>
    /// Presses a control for a moment. If this is called in every frame, the control is pressed again and again, as fast as a thumb can.
    /// </summary>
    public void Tap(EControl control)
    {
        if (!_tapTimes.TryGetValue(control, out var last) || Time.RealNow - last >= SecondsBetweenTaps) _tapTimes[control] = Time.RealNow;
    }

    /// <summary>Types a line on the keyboard, and presses Enter.</summary>
    public void Enter(string line)
    {
        hands.Type(line);
        hands.Tap(Key.Return);
    }

    public void LetGo()
    {
        _tapTimes.Clear();
        _held.Clear();
        Apply();
    }

    /// <summary>
    /// Sends the controls of this frame to the game: holds their keys or buttons, and releases those that are no longer wanted. All are
    /// held anew in every frame, because a <see cref="Meddler"/> may have released them.
    /// </summary>
    public void Apply()
    {
        _held.UnionWith(_tapTimes.Where(static tap => Time.RealNow - tap.Value < TapSeconds).Select(static tap => tap.Key));
        var pad = Pad;
        var keyMap = Keys;
        var padMap = GameSettings.InputSettings.XboneGamePad;
        HashSet<Key> keys = pad is null && keyMap is not null ? [.. _held.SelectMany(control => keyMap.For(control).Take(1))] : [];
        HashSet<(Gamepad, GamepadControl)> buttons =
            pad is null ? [] : [.. _held.SelectMany(control => padMap.For(control).Take(1)).Select(button => (pad, button))];

        foreach (var key in _keysDown.Except(keys)) hands.Release(key);
        foreach (var key in keys) hands.Hold(key);
        foreach (var (device, button) in _buttonsDown.Except(buttons)) hands.Release(device, button);
        foreach (var (device, button) in buttons) hands.Hold(device, button);
        (_keysDown, _buttonsDown) = (keys, buttons);
        _held.Clear();
    }

    private static bool IsFree(Gamepad pad) => !PlayerInput.IsAssigned(pad);
}
