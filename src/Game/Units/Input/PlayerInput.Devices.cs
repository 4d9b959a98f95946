namespace CornerOffice.Units;

public sealed partial class PlayerInput
{
    /// <summary>In town a friend may just be looking which pad it is. A player who walks with it for so long plays on it.</summary>
    private const float SecondsToTakeAPadUp = 2;

    /// <summary>Several reach the keyboard, and a press or two may be somebody else's. A player who walks with it plays on it.</summary>
    private const float SecondsToTakeKeysUp = 1;

    /// <summary>
    /// A player who has left may still have one in hand. Until somebody plays on it, it steers nobody who has keys, but for a lone player.
    /// </summary>
    [PerRun] private static readonly HashSet<Gamepad> _padsLeftBehind = [];

    /// <summary>The pad that went while the player played on it. It is missed until another is used.</summary>
    private Gamepad? _lostPad;

    private bool _playsOnWithKeys;

    /// <summary>In real time. Keys that were pressed before only helped out.</summary>
    private float _keysHelpedOutUntil = float.NegativeInfinity;

    private Gamepad? _padPlayedOn;
    private float _secondsOnSparePad;
    private float _secondsOnKeys;

    /// <summary>In real time.</summary>
    public float LostPadAt { get; private set; }

    /// <summary>Whether the player's pad has gone, and nothing was pressed since.</summary>
    public bool IsLeftWithoutPad => _lostPad is not null && ControlSet.LastInput == InputKind.Gamepad;

    /// <summary>The same, also while somebody else works the menu with the keys that the player now has.</summary>
    public bool HasTakenPadAlong => _lostPad is not null && !_playsOnWithKeys;

    private bool HasChosenKeys => ControlSet.LastInput == InputKind.Key && _lostPad is null && ControlSet.LastInputAt > _keysHelpedOutUntil;

    /// <summary>Anybody may work a menu at the keyboard, or type. A player with the pad in hand keeps it.</summary>
    private bool IsMenuWorkedForParty => PlayerManager.PlayerCount > 1 && !_isAtKeyboard && (IsInMenu || ControlSet[EControl.Pause].IsHeld);

    private bool IsInMenu => PauseMenu.IsPaused || (_associatedPlayer != null && _associatedPlayer.UIController.CurrentSelection != null);

    private static bool IsInTown => LevelManager.LevelIsLoaded && LevelManager.Level == LevelInfo.OpenWorld;

    /// <summary>In town a pad that nobody plays on brings in another player. Elsewhere it serves a lone player.</summary>
    private static bool IsAnyPadHeard => PlayerManager.PlayerCount == 1 && !IsInTown;

    /// <summary>Not true of a player who was only just added, and was dealt a pad to play on.</summary>
    private bool _hasUsedKeys;

    private bool PlaysWithKeys => _isAtKeyboard && _hasUsedKeys;

    private bool HasPadInHand => AssignedDevice is not null && !_isAtKeyboard;

    /// <summary>
    /// The spare pad of a player at the keyboard, who has never played on it. In town a friend takes it to join: with several players it
    /// would steer this player's hero until then. In the pause menu, where more can join, it may help.
    /// </summary>
    private bool IsPadForAFriend =>
        IsInTown && !PauseMenu.IsPaused && PlayerManager.PlayerCount > 1 && PlaysWithKeys && _padPlayedOn != AssignedDevice;

    /// <summary>
    /// A player alone at the keyboard works menus with all of it: Enter and the arrows are not for the cursor of somebody who has a
    /// pad in hand.
    /// </summary>
    private PlayerInput MeantInMenus =>
        (HasPadInHand && ControlSet.LastInput == InputKind.Key ? FindOnlyOneAtKeyboard() : null) ?? this;

    /// <summary>With what the player joined. A pad is then the player's, no matter who had it; none means the keyboard.</summary>
    public void JoinWith(Gamepad? device)
    {
        (_isAtKeyboard, _lostPad) = (device is null, null);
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

    /// <summary>As the player leaves the game.</summary>
    public void LeavePadBehind()
    {
        if (AssignedDevice is { } own && !_isAtKeyboard) _padsLeftBehind.Add(own);
        AssignDevice(null);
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

    /// <summary>
    /// A pad that was plugged in goes to the player who lost one, and a player on a pad keeps it. The others are dealt out:
    /// to players who lost one, then to the one who played on it, to those who have nothing yet, and to those at the keys last.
    /// </summary>
    public static void AutoAssignDevicesToPlayers(Gamepad? changed = null)
    {
        var styles = string.Join(", ", Gamepad.Attached.Select(static pad => pad.Style));
        Log.Info($"[PLAYER INPUT] - There are {Gamepad.Attached.Count} Devices attached, they are: {styles}");
        if (changed is { IsAttached: true }) FindLoser(changed)?.TakeBack(changed);
        foreach (var player in PlayerManager.AllPlayers) player.Input.PutBackPad();
        foreach (var pad in Gamepad.Attached)
            if (!PlayerManager.AllPlayers.Exists(player => player.Input.AssignedDevice == pad)) FindTaker(pad)?.AssignDevice(pad);
        ChoosePadsToHear();
    }

    /// <summary>After the pads were dealt out, in each new scene, and in town with the pause menu.</summary>
    public static void ChoosePadsToHear()
    {
        foreach (var player in PlayerManager.AllPlayers) player.Input.ListenToOwnPad();
    }

    /// <summary>After somebody has joined or left.</summary>
    public static void AssignControlSetsToPlayers()
    {
        AutoAssignDevicesToPlayers();
        foreach (var player in PlayerManager.AllPlayers)
            PlayerControl.GiveControlSetToPlayer(player, isForMultiplayer: PlayerManager.PlayerCount > 1);
        Text.Players.Clear();
        Text.Players.AddRange(PlayerManager.AllPlayers.Select(static player => player.Input.ControlSet));
    }

    /// <summary>Whether somebody plays on the pad. While its owner is at the keyboard, somebody else may join with it.</summary>
    public static bool IsAssigned(Gamepad pad)
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (player.Input is { _isAtKeyboard: false } input && input.AssignedDevice == pad) return true;
        return false;
    }

    /// <summary>Not even a player at the keyboard, who has it as a spare.</summary>
    public static bool SteersNobody(Gamepad pad)
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (player.Input.ControlSet.ListensTo(pad)) return false;
        return true;
    }

    /// <summary>In town's pause menu: the pad of a newcomer who books a place there with the main player's cursor.</summary>
    public static Gamepad? FindPadOfNewcomer() =>
        PlayerManager.Main is { Input: var main } && main.ControlSet.LastPad is { } pad && main.ControlSet.LastInput == InputKind.Gamepad
            && main.IsLentCursorOf(pad) ? pad : null;

    public static int CountPlayersWithoutPad()
    {
        var count = 0;
        foreach (var player in PlayerManager.AllPlayers)
            if (player.Input.IsLeftWithoutPad) count++;
        return count;
    }

    private static PlayerInput? FindOnlyOneAtKeyboard()
    {
        PlayerInput? found = null;
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (player.Input.HasPadInHand) continue;
            if (found is not null) return null;
            found = player.Input;
        }
        return found;
    }

    private static PlayerInput? FindTaker(Gamepad pad)
    {
        var isSpare = IsAnyPadHeard || !_padsLeftBehind.Contains(pad);
        return PlayerManager.AllPlayers.Select(static player => player.Input)
            .Where(input => input.AssignedDevice is null && (isSpare || !input.PlaysWithKeys))
            .MinBy(input => (input._lostPad is null, input._padPlayedOn != pad, input.PlaysWithKeys));
    }

    /// <summary>Among equal pads, the player whom the memo names.</summary>
    private static PlayerInput? FindLoser(Gamepad pad) =>
        PlayerManager.AllPlayers.Select(static player => player.Input).Where(static input => input._lostPad is not null)
            .MinBy(input => (!pad.IsSamePadAs(input._lostPad!), -input.LostPadAt));

    /// <summary>Instead of the one that was found for the player meanwhile.</summary>
    private void TakeBack(Gamepad pad)
    {
        _lostPad = null;
        _keysHelpedOutUntil = Time.RealNow;
        AssignDevice(pad);
    }

    /// <summary>Gives up a pad that has gone, or that only lies beside the keyboard.</summary>
    private void PutBackPad()
    {
        if (AssignedDevice is not { } own || (own.IsAttached && !PlaysWithKeys)) return;
        if (!own.IsAttached && !PlaysWithKeys) (_lostPad, LostPadAt, _playsOnWithKeys) = (own, Time.RealNow, false);
        AssignDevice(null);
    }

    private void GiveDeviceUp()
    {
        AssignDevice(null);
        _isAtKeyboard = _hasUsedKeys = true;
    }

    private void ListenToOwnPad()
    {
        var own = IsPadForAFriend ? null : AssignedDevice;
        var (heard, others) = (ControlSet.IncludedPads, ControlSet.ExcludedPads);
        heard.Clear();
        others.Clear();
        if (own is not null) heard.Add(own);
        foreach (var pad in Gamepad.Attached)
            if (pad != own) (IsAnyPadHeard || IsLentCursorOf(pad) ? heard : others).Add(pad);
    }

    /// <summary>In town's pause menu more players are booked, also by a newcomer who has no cursor yet.</summary>
    private bool IsLentCursorOf(Gamepad pad) => IsInTown && PauseMenu.IsPaused && _associatedPlayer == PlayerManager.Main
        && !PlayerManager.AllPlayers.Exists(player => player.Input.AssignedDevice == pad);

    private void PollLastInputForControllerChanges()
    {
        if (IsMenuWorkedForParty) _keysHelpedOutUntil = Time.RealNow;
        _playsOnWithKeys |= _lostPad is not null && ControlSet.LastInput == InputKind.Key && ControlSet.LastInputAt > _keysHelpedOutUntil;
        if (ControlSet.LastInput == InputKind.Gamepad) TakeUpPad();
        else if (HasChosenKeys) TakeUpKeys();
        ControlSet.HasPadInHand = HasPadInHand;
        if (!_hasUsedKeys && ControlSet.LastInput is not (InputKind.None or InputKind.Gamepad))
        {
            _hasUsedKeys = true;
            ListenToOwnPad();
        }

        var used = ControlSet.PadInUse is { } pad ? GetGamePadControllerTypeForDeviceStyle(pad.Style) : EControllerType.MouseKeyboard;
        if (used != CurrentControllerType) SetCurrentControllerType(used);
    }

    private void TakeUpKeys()
    {
        if (PlayerManager.PlayerCount > 1 && HasPadInHand && ControlSet.LastPad == AssignedDevice)
        {
            if (HoldingAnyDirection()) _secondsOnKeys += Time.RealDelta;
            if (_secondsOnKeys < SecondsToTakeKeysUp) return;
        }
        (_isAtKeyboard, _secondsOnSparePad) = (true, 0);
    }

    private void TakeUpPad()
    {
        _secondsOnKeys = 0;
        if (IsAnyPadHeard && ControlSet.LastPad is { IsAttached: true } taken && taken != AssignedDevice)
        {
            AssignDevice(taken);
            ListenToOwnPad();
        }
        if (AssignedDevice is not { } own || ControlSet.LastPad != own) return;
        _lostPad = null;
        _padsLeftBehind.Remove(own);
        if (!_isAtKeyboard)
        {
            _padPlayedOn = own;
            return;
        }
        if (HoldingAnyDirection()) _secondsOnSparePad += Time.RealDelta;
        _isAtKeyboard = IsInTown && _hasUsedKeys && _secondsOnSparePad < SecondsToTakeAPadUp;
    }
}
