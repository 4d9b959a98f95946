namespace CornerOffice.Flow;

/// <summary>The pads and keys that nobody plays with yet. A new player who presses Submit on one of them wants to join.</summary>
public sealed class JoinControls : IDisposable
{
    private const float SecondsToAnswer = 6;

    /// <summary>The keys of the next player. Like <see cref="_pads"/>, they are used only by texts that show what to press.</summary>
    private readonly PlayerControlSet _keys = new();
    private readonly Dictionary<Gamepad, PlayerControlSet> _pads = [];
    private readonly List<ActionSet> _offers;

    public JoinControls() => ControlSet.Offers = _offers = [_keys];

    public PlayerControlSet ControlSet { get; } = new();

    public InputAction Submit => ControlSet[EControl.Submit];

    public bool IsPausePressedOnPad => Device is not null && ControlSet[EControl.Pause].WasPressed;

    /// <summary>The pad that was used last. Null if a key was used after it.</summary>
    public Gamepad? Device => ControlSet.LastInput == InputKind.Gamepad ? ControlSet.LastPad : null;

    /// <summary>The controls of a free pad on which somebody has pressed something in the last few seconds, or null.</summary>
    public PlayerControlSet? TriedPad =>
        Device is { IsAttached: true } pad && Time.RealNow < ControlSet.LastInputAt + SecondsToAnswer && !PlayerInput.IsAssigned(pad)
            ? ControlsOn(pad)
            : null;

    /// <summary>Listens to the part of the keyboard that the next player gets.</summary>
    public void ChooseKeys(KeyboardControlsMap keys)
    {
        PlayerControl.BindLayouts(ControlSet, keys);
        _keys.ClearAllBindings();
        _keys.AddMappingToControlSet(keys);
    }

    /// <summary>Listens to the pads that are free at the moment.</summary>
    public void ChoosePads()
    {
        ControlSet.ExcludedPads.Clear();
        _offers.Clear();
        _offers.Add(_keys);
        foreach (var pad in Gamepad.Attached)
        {
            if (PlayerInput.IsAssigned(pad)) ControlSet.ExcludedPads.Add(pad);
            else _offers.Add(ControlsOn(pad));
        }
    }

    public void Dispose()
    {
        ControlSet.Dispose();
        _keys.Dispose();
        foreach (var controls in _pads.Values) controls.Dispose();
    }

    private PlayerControlSet ControlsOn(Gamepad pad)
    {
        if (_pads.TryGetValue(pad, out var controls)) return controls;
        controls = _pads[pad] = new() { IncludedPads = { pad } };
        controls.AddMappingToControlSet(GameSettings.InputSettings.XboneGamePad);
        return controls;
    }
}
