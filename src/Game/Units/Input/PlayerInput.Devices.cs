namespace CornerOffice.Units;

public sealed partial class PlayerInput
{
    /// <summary>
    /// Seconds for which a player at the keyboard must walk with a spare pad in town before the pad replaces the keys. A shorter use may
    /// be a friend who is trying out the pad.
    /// </summary>
    private const float SecondsToTakeAPadUp = 2;

    /// <summary>
    /// Seconds for which a player with a pad must walk with the keys before the keys replace the pad, when several play. Others can reach
    /// the keyboard too, and a press or two may be theirs.
    /// </summary>
    private const float SecondsToTakeKeysUp = 1;

    /// <summary>
    /// Pads of players who have left the game. Such a player may still be holding the pad, so it isn't given to a player who uses keys
    /// until somebody plays on it. A lone player outside town gets it all the same.
    /// </summary>
    [PerRun] private static readonly HashSet<Gamepad> _padsLeftBehind = [];

    /// <summary>
    /// The pad that was disconnected while the player played on it. Null again once the player gets a newly connected pad, or plays on
    /// another one.
    /// </summary>
    private Gamepad? _lostPad;

    private bool _playsOnWithKeys;

    /// <summary>
    /// Key presses before this real time don't mean that the player has switched to the keyboard, since others may have made them in a
    /// menu.
    /// </summary>
    private float _keysHelpedOutUntil = float.NegativeInfinity;

    private Gamepad? _padPlayedOn;
    private float _secondsOnSparePad;
    private float _secondsOnKeys;

    /// <summary>The real time, in seconds, at which the player's pad was disconnected.</summary>
    public float LostPadAt { get; private set; }

    /// <summary>Whether the player's pad was disconnected, and the player has used nothing else since.</summary>
    public bool IsLeftWithoutPad => _lostPad is not null && ControlSet.LastInput == InputKind.Gamepad;

    /// <summary>
    /// Whether the player's pad was disconnected, and the player hasn't switched to the keys. Stays true even while somebody else uses
    /// the player's keys in a menu.
    /// </summary>
    public bool HasLostPad => _lostPad is not null && !_playsOnWithKeys;

    private bool HasChosenKeys => ControlSet.LastInput == InputKind.Key && _lostPad is null && ControlSet.LastInputAt > _keysHelpedOutUntil;

    /// <summary>
    /// Whether others may be using a menu with the keys of this player, who isn't at the keyboard. Key presses then don't mean that the
    /// player has switched to the keyboard.
    /// </summary>
    private bool IsMenuOpenToOthers => PlayerManager.PlayerCount > 1 && !_isAtKeyboard && (IsInMenu || ControlSet[EControl.Pause].IsHeld);

    private bool IsInMenu => PauseMenu.IsPaused || (_associatedPlayer != null && _associatedPlayer.UIController.CurrentSelection != null);

    private static bool IsInTown => LevelManager.LevelIsLoaded && LevelManager.Level == LevelInfo.OpenWorld;

    /// <summary>Whether a lone player can use any pad. Not in town, where a pad that nobody plays on lets another player join.</summary>
    private static bool IsAnyPadHeard => PlayerManager.PlayerCount == 1 && !IsInTown;

    /// <summary>
    /// Whether the player has used the keys, the mouse or the touch screen. False for a player who was only just added and was given a
    /// pad.
    /// </summary>
    private bool _hasUsedKeys;

    private bool PlaysWithKeys => _isAtKeyboard && _hasUsedKeys;

    /// <summary>
    /// Whether the player has a pad, and doesn't play with the keys instead. False for a player who lost one and plays on with the keys,
    /// even if a spare pad took its place.
    /// </summary>
    private bool HasPadInHand => AssignedDevice is not null && !_isAtKeyboard && (_lostPad is null || !_playsOnWithKeys);

    /// <summary>
    /// Whether this player's pad is ignored. That is so in town, with several players, if this player uses the keyboard and hasn't played
    /// on the pad. A friend can take such a spare pad to join, and until then it must not control this player's hero. It still works in the
    /// pause menu, where more players can join.
    /// </summary>
    private bool IsPadForAFriend =>
        IsInTown && !PauseMenu.IsPaused && PlayerManager.PlayerCount > 1 && PlaysWithKeys && _padPlayedOn != AssignedDevice;

    /// <summary>
    /// The input of the player whose cursor moves when this player presses something in a menu. Usually this is the same player. But if
    /// only one player is at the keyboard, all keys move that player's cursor, even the keys of players who hold a pad.
    /// </summary>
    private PlayerInput MeantInMenus =>
        (HasPadInHand && ControlSet.LastInput == InputKind.Key ? FindOnlyOneAtKeyboard() : null) ?? this;

    /// <summary>
    /// Sets the device with which the player joined: a pad, which is taken from any player who had it, or null for the keyboard.
    /// </summary>
    public void JoinWith(Gamepad? device)
    {
        (_isAtKeyboard, _lostPad) = (device is null, null);
        if (device is null) return;
        foreach (var player in PlayerManager.AllPlayers)
            if (player.Input.AssignedDevice == device) player.Input.GiveDeviceUp();
        AssignDevice(device);
    }

    /// <summary>Gives the player a pad, or takes the pad away if <paramref name="device"/> is null.</summary>
    public void AssignDevice(Gamepad? device)
    {
        AssignedDevice = device;
        ControlSet.IncludedPads.Clear();
        if (device is null) return;
        ControlSet.IncludedPads.Add(device);
        SetCurrentControllerType(GetGamePadControllerTypeForDeviceStyle(device.Style));
    }

    /// <summary>Takes the pad from a player who leaves the game, and remembers that it may still be in that player's hands.</summary>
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

    /// <summary>Returns the player who switched to another device most recently, or null if there are no players.</summary>
    public static Player? GetLastActivePlayer()
    {
        Player? last = null;
        foreach (var player in PlayerManager.AllPlayers)
            if (last is null || player.Input.ControlSet.LastInputChangedAt >= last.Input.ControlSet.LastInputChangedAt) last = player;
        return last;
    }

    /// <summary>Returns the first player who may use menus, or else the main player.</summary>
    public static Player? GetFirstNonDisabledPlayer() => PlayerUIController.GetFirstPlayerNotDisabled() ?? PlayerManager.Main;

    /// <summary>
    /// Gives the attached pads to players. A pad that was just connected returns to the player who lost one, and a player who plays on a
    /// pad keeps it. The other pads go first to players who lost one, then to the player who used that pad before, then to players who
    /// don't use the keyboard, and last to those who do.
    /// </summary>
    public static void AutoAssignDevicesToPlayers(Gamepad? changed = null)
    {
        var styles = string.Join(", ", Gamepad.Attached.Select(static pad => pad.Style));
        Log.Info($"[PLAYER INPUT] - There are {Gamepad.Attached.Count} Devices attached, they are: {styles}");
        if (changed is { IsAttached: true }) FindPlayerMissingPad(changed)?.TakeBack(changed);
        foreach (var player in PlayerManager.AllPlayers) player.Input.PutBackPad();
        foreach (var pad in Gamepad.Attached)
            if (!PlayerManager.AllPlayers.Exists(player => player.Input.AssignedDevice == pad)) FindTaker(pad)?.AssignDevice(pad);
        ChoosePadsToHear();
    }

    /// <summary>
    /// Updates which pads each player listens to. Called after pads were given out, in each new scene, and when the pause menu opens or
    /// closes in town.
    /// </summary>
    public static void ChoosePadsToHear()
    {
        foreach (var player in PlayerManager.AllPlayers) player.Input.ListenToOwnPad();
    }

    /// <summary>Gives out pads and keys anew. Called after a player has joined or left.</summary>
    public static void AssignControlSetsToPlayers()
    {
        AutoAssignDevicesToPlayers();
        foreach (var player in PlayerManager.AllPlayers)
            PlayerControl.GiveControlSetToPlayer(player, isForMultiplayer: PlayerManager.PlayerCount > 1);
        Text.Players.Clear();
        Text.Players.AddRange(PlayerManager.AllPlayers.Select(static player => player.Input.ControlSet));
    }

    /// <summary>
    /// Returns whether a player plays on the pad. A pad whose owner is at the keyboard doesn't count, so that another player can join
    /// with it.
    /// </summary>
    public static bool IsAssigned(Gamepad pad)
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (player.Input is { _isAtKeyboard: false } input && input.AssignedDevice == pad) return true;
        return false;
    }

    /// <summary>Returns whether no player listens to the pad, not even a player at the keyboard who has it as a spare.</summary>
    public static bool SteersNobody(Gamepad pad)
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (player.Input.ControlSet.ListensTo(pad)) return false;
        return true;
    }

    /// <summary>Returns the pad of a newcomer who is using the main player's cursor to join in town's pause menu, or null.</summary>
    public static Gamepad? FindPadOfNewcomer() =>
        PlayerManager.Main is { Input: var main } && main.ControlSet.LastPad is { } pad && main.ControlSet.LastInput == InputKind.Gamepad
            && main.IsLentCursorOf(pad) ? pad : null;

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

    /// <summary>
    /// Returns the player who lost a pad and should get this one, or null. A player who lost this very pad comes first, then the player
    /// who lost a pad last, whom the message on the screen names.
    /// </summary>
    private static PlayerInput? FindPlayerMissingPad(Gamepad pad) =>
        PlayerManager.AllPlayers.Select(static player => player.Input).Where(static input => input._lostPad is not null)
            .MinBy(input => (!pad.IsSamePadAs(input._lostPad!), -input.LostPadAt));

    /// <summary>Gives the player a pad that was connected again, in place of any pad that the player got meanwhile.</summary>
    private void TakeBack(Gamepad pad)
    {
        _lostPad = null;
        _keysHelpedOutUntil = Time.RealNow;
        AssignDevice(pad);
    }

    /// <summary>Takes the pad from a player if it was disconnected, or if the player uses the keyboard instead.</summary>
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
        var heard = ControlSet.IncludedPads;
        var others = ControlSet.ExcludedPads;
        heard.Clear();
        others.Clear();
        if (own is not null) heard.Add(own);
        foreach (var pad in Gamepad.Attached)
            if (pad != own) (IsAnyPadHeard || IsLentCursorOf(pad) ? heard : others).Add(pad);
    }

    /// <summary>
    /// Returns whether a pad moves the main player's cursor though it belongs to nobody. That is so in town's pause menu, so that a
    /// newcomer without a cursor can join there.
    /// </summary>
    private bool IsLentCursorOf(Gamepad pad) => IsInTown && PauseMenu.IsPaused && _associatedPlayer == PlayerManager.Main
        && !PlayerManager.AllPlayers.Exists(player => player.Input.AssignedDevice == pad);

    private void PollLastInputForControllerChanges()
    {
        if (IsMenuOpenToOthers) _keysHelpedOutUntil = Time.RealNow;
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
