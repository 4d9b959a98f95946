namespace CornerOffice.Units;

public sealed partial class PlayerInput
{
    /// <summary>With what the player joined. A pad is then the player's, whoever had it; none means the keyboard.</summary>
    public void JoinWith(Gamepad? device)
    {
        _isAtKeyboard = device is null;
        if (device is null) return;
        foreach (var player in PlayerManager.AllPlayers)
            if (player.Input.AssignedDevice == device) player.Input.GiveDeviceUp();
        AssignDevice(device);
    }

    /// <summary>Gives the player a pad, or takes it away.</summary>
    public void AssignDevice(Gamepad? device)
    {
        AssignedDevice = device;
        ControlSet.IncludedPads.Clear();
        if (device is null) return;
        ControlSet.IncludedPads.Add(device);
        SetCurrentControllerType(GetGamePadControllerTypeForDeviceStyle(device.Style));
    }

    public void SetCurrentControllerType(EControllerType typeToSet)
    {
        CurrentControllerType = _lastControllerType = typeToSet;
        OnControllerTypeChangedForPlayer(typeToSet);
        OnControllerTypeChanged?.Invoke(typeToSet);
    }

    public void OnControllerTypeChangedForPlayer(EControllerType controllerType)
    {
        Log.Info($"[PLAYERINPUT] - \"{Name}\" changed used controller type to {controllerType}");
        if (_associatedPlayer != null && _associatedPlayer == PlayerManager.Main) OnMainPlayerControllerTypeChanged?.Invoke(controllerType);
    }

    public static EControllerType GetGamePadControllerTypeForDeviceStyle(GamepadStyle style) => style switch
    {
        GamepadStyle.Xbox360 => EControllerType.Xbox360,
        GamepadStyle.XboxOne => EControllerType.XboxOne,
        GamepadStyle.PlayStation3 => EControllerType.PS3,
        GamepadStyle.PlayStation4 or GamepadStyle.PlayStation5 => EControllerType.PS4,
        _ => EControllerType.Generic,
    };

    /// <summary>The player who took up something else most recently; null without players.</summary>
    public static Player? GetLastActivePlayer()
    {
        Player? last = null;
        foreach (var player in PlayerManager.AllPlayers)
            if (last is null || player.Input.ControlSet.LastInputChangedAt >= last.Input.ControlSet.LastInputChangedAt) last = player;
        return last;
    }

    /// <summary>The first player who may use menus, else the main one.</summary>
    public static Player? GetFirstNonDisabledPlayer() => PlayerUIController.GetFirstPlayerNotDisabled() ?? PlayerManager.Main;

    /// <summary>Everybody keeps the pad that is still there; the others get those that are free.</summary>
    public static void AutoAssignDevicesToPlayers()
    {
        var styles = string.Join(", ", Gamepad.Attached.Select(static pad => pad.Style));
        Log.Info($"[PLAYER INPUT] - There are {Gamepad.Attached.Count} Devices attached, they are: {styles}");
        foreach (var player in PlayerManager.AllPlayers)
        {
            var input = player.Input;
            if (input.AssignedDevice is { } own && Gamepad.Attached.Contains(own)) continue;
            input.AssignDevice(FindFreePad());
        }
        foreach (var player in PlayerManager.AllPlayers) player.Input.ListenOnlyToOwnPad();
    }

    /// <summary>After somebody has joined or left.</summary>
    public static void AssignControlSetsToPlayers()
    {
        foreach (var player in PlayerManager.AllPlayers)
            PlayerControl.GiveControlSetToPlayer(player, isForMultiplayer: PlayerManager.PlayerCount > 1);
        AutoAssignDevicesToPlayers();
        Text.MainPlayer = PlayerManager.Main is { } main ? main.Input.ControlSet : null;
    }

    /// <summary>Whether somebody plays on the pad. While its owner is at the keyboard, somebody else may join with it.</summary>
    public static bool IsAssigned(Gamepad pad)
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (player.Input is { _isAtKeyboard: false } input && input.AssignedDevice == pad) return true;
        return false;
    }

    private static Gamepad? FindFreePad() =>
        Gamepad.Attached.FirstOrDefault(static pad => !PlayerManager.AllPlayers.Exists(player => player.Input.AssignedDevice == pad));

    private void GiveDeviceUp()
    {
        AssignDevice(null);
        _isAtKeyboard = true;
    }

    private void ListenOnlyToOwnPad()
    {
        ControlSet.ExcludedPads.Clear();
        foreach (var pad in Gamepad.Attached)
            if (pad != AssignedDevice) ControlSet.ExcludedPads.Add(pad);
    }

    private void PollLastInputForControllerChanges()
    {
        if (ControlSet.LastInput == InputKind.Key) _isAtKeyboard = true;
        else if (ControlSet.LastInput == InputKind.Gamepad && ControlSet.LastPad == AssignedDevice) _isAtKeyboard = false;

        var isOnPad = ControlSet.LastInput == InputKind.Gamepad && !_isAtKeyboard;
        var used = isOnPad ? GetGamePadControllerTypeForDeviceStyle(ControlSet.LastPad!.Style) : EControllerType.MouseKeyboard;
        if (used != CurrentControllerType) SetCurrentControllerType(used);
    }
}
