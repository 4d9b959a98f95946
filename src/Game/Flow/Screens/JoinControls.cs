namespace CornerOffice.Flow;

/// <summary>The pads and keys that nobody plays with yet. Whoever confirms on one of them wants to join.</summary>
public sealed class JoinControls : IDisposable
{
    public PlayerControlSet ControlSet { get; } = new();

    public InputAction Submit => ControlSet[EControl.Submit];

    /// <summary>The pad that was touched last; null after a key.</summary>
    public Gamepad? Device => ControlSet.LastInput == InputKind.Gamepad ? ControlSet.LastPad : null;

    /// <summary>Listens to the part of the keyboard that the next player gets.</summary>
    public void ChooseKeys(KeyboardControlsMap keys) => PlayerControl.BindLayouts(ControlSet, keys);

    /// <summary>Listens to the pads that are free at this moment.</summary>
    public void ChoosePads()
    {
        ControlSet.ExcludedPads.Clear();
        foreach (var pad in Gamepad.Attached)
            if (PlayerInput.IsAssigned(pad)) ControlSet.ExcludedPads.Add(pad);
    }

    public void Dispose() => ControlSet.Dispose();
}
