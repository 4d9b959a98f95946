namespace CornerOffice.Flow;

/// <summary>
/// Runs the town. Players can join and leave. When all of them stand in front of a building, the Use key starts its mode.
/// </summary>
public sealed class GameModeSceneManager : Behaviour
{
    /// <summary>The number of players for whom there is a place at first. The pause menu can add more.</summary>
    private const int PlacesAtFirst = 2;

    private const float AppearSoundDelay = 0.2f;

    // How long a button must be held, so that nobody joins or leaves by accident.
    private const float SecondsToJoin = 0.5f;
    private const float SecondsToDropOut = 0.8f;

    /// <summary>
    /// How long a building can still be entered after the heroes have run past its door. The prompt disappears sooner, so the key works
    /// for as long as players see the prompt.
    /// </summary>
    private const float SecondsToEnterWhatWasLeft = 0.3f;

    /// <summary>The signs of the players, by player index.</summary>
    [Authored] private PlayerJoinTag[] _playerJoinPrompts = [];

    [Authored] private EffectSoundBank? _joinSound;
    [Authored] private EffectSoundBank? _useSound;
    [Authored] private EffectSoundBank? _appearSound;

    /// <summary>The state that a hero plays when its player leaves. It ends with the hero's death.</summary>
    [Authored] private CharacterMovementState _suicideMovement = null!;

    /// <summary>The unlocked building at which the heroes of all players last stood together.</summary>
    [NotAuthored] public ModeSelect? currentMode;

    private float _offeredUntil;

    private readonly JoinControls _joinControls = new();

    /// <summary>The number of players for whom there is a place. A player who leaves can come back to theirs.</summary>
    private int _places = PlacesAtFirst;

    /// <summary>The pad that a new player tries although no place is free. A sign then tells the player how to get a place.</summary>
    private PlayerControlSet? _triedPad;

    /// <summary>
    /// Whether players have joined or left since the signs were updated. <c>OnFrame</c> updates them, because the players' keys and pads
    /// are assigned only after the change is reported.
    /// </summary>
    private bool _havePlayersChanged;

    // A press counts only while the game isn't paused and no story is playing. The button that closed a menu must not make anybody join or
    // leave.
    private readonly Dictionary<Player, float> _dropOutTimes = [];
    private float _joinTime = float.PositiveInfinity;
    private bool _isInterrupted;

    /// <summary>Whether a story is playing. Nobody can join or leave then, so the signs are hidden.</summary>
    private bool _isStoryPlaying;

    private bool _initialised;
    private bool _gameStarting;

    /// <summary>Whether there is only one player, who can't leave, because the town would be empty.</summary>
    private static bool IsAlone => PlayerManager.PlayerCount == 1;

    private bool HasPlaceLeft => PlayerManager.PlayerCount < _places;

    private bool HasChanged =>
        _havePlayersChanged || _isStoryPlaying != StoryMomentController.PlayingSequence || _triedPad != PadWithoutPlace;

    private PlayerControlSet? PadWithoutPlace =>
        HasPlaceLeft || PlayerManager.PlayerCount >= GameSettings.AppInfo.MaxPlayersForBuild ? null : _joinControls.TriedPad;

    private static bool IsUsePressed => PlayerInput.AnyPlayerPressesUse(gamePadOnly: false, keyboardOnly: false);

    protected override void OnBegin() => StartRoutine(Open());

    protected override void OnFrame()
    {
        var wasInterrupted = _isInterrupted;
        _isInterrupted = PauseMenu.IsPaused || StoryMomentController.PlayingSequence;
        if (_initialised && HasChanged) AdjustForPlayers();
        if (_isInterrupted)
        {
            _dropOutTimes.Clear();
            _joinTime = float.PositiveInfinity;
        }
        if (!_initialised || _isInterrupted || wasInterrupted) return;
        for (var i = PlayerManager.PlayerCount - 1; i >= 0; i--) LetDropOut(PlayerManager.AllPlayers[i]);
        if (_gameStarting) return;
        if (WantsToJoin()) StartRoutine(Join());
        // The pause menu can give a place to somebody with a free pad. In the first frames of the town, there is no menu yet.
        else if (PauseMenu.HasInstance && PlayerManager.PlayerCount >= PlacesAtFirst && _joinControls.IsPausePressedOnPad)
            PauseMenu.Instance.TogglePauseMenu();
        else if (currentMode != null && UpdateOffer(currentMode) && IsUsePressed) StartMode(currentMode.GameMode);
    }

    protected override void OnDestroy()
    {
        PlayerManager.OnPlayersChangedEvent -= NoteChange;
        PauseMenu.OnPauseScreenChangedEvent -= ChoosePadsToHear;
        _joinControls.Dispose();
    }

    private IEnumerator Open()
    {
        foreach (var building in Scenes.FindAll<ModeSelect>()) building.SetForbiddenMovementStates([_suicideMovement]);
        ScreenTransitionOverlay.Instance.TryRandomTransitionFromBlack(0.5f, PlayerManager.MainHead);
        while (!PlayerManager.InitialPlayerSetupRun) yield return null;
        PlayerManager.OnPlayersChangedEvent += NoteChange;
        PauseMenu.OnPauseScreenChangedEvent += ChoosePadsToHear;
        AdjustForPlayers();
        _initialised = true;

        while (!PlayerManager.AnyPlayersAlive()) yield return null;
        StoryMomentController.Report(StoryMomentConditionType.CityMap);
    }

    private static void ChoosePadsToHear(bool isPaused) => PlayerInput.ChoosePadsToHear();

    private bool UpdateOffer(ModeSelect mode)
    {
        if (mode.EvaluateTriggeredState()) _offeredUntil = Time.Now + SecondsToEnterWhatWasLeft;
        else if (mode.IsLeftForAnother) _offeredUntil = 0;
        return Time.Now < _offeredUntil;
    }

    private void NoteChange() => _havePlayersChanged = true;

    private void AdjustForPlayers()
    {
        var next = PlayerManager.GetFirstAvailablePlayerIndex();
        _places = Math.Max(_places, PlayerManager.PlayerCount);
        _triedPad = PadWithoutPlace;
        _havePlayersChanged = false;
        _isStoryPlaying = StoryMomentController.PlayingSequence;
        _joinControls.ChooseKeys(FindFreeKeys());
        for (var i = 0; i < _playerJoinPrompts.Length; i++)
        {
            var tag = _playerJoinPrompts[i];
            var player = PlayerManager.GetPlayer(i);
            if (player == null && HasPlaceLeft) tag.SetJoinText();
            else if (player == null) tag.SetBookingText();
            else if (IsAlone) tag.SetAloneText();
            else tag.SetDropOutText();
            tag.SetOverrideControlSet(player != null ? player.Input.ControlSet : _triedPad ?? _joinControls.ControlSet);
            var isOffered = i == next && (HasPlaceLeft || _triedPad is not null);
            tag.SetVisible(!_isStoryPlaying && (player != null || isOffered));
        }
    }

    /// <summary>
    /// Returns the part of the keyboard for the next player. A player who is alone uses the whole keyboard, and keeps its first part when
    /// somebody joins.
    /// </summary>
    private static KeyboardControlsMap FindFreeKeys()
    {
        var settings = GameSettings.InputSettings;
        for (var place = IsAlone ? 1 : 0; settings.GetSharedKeyboard(place) is { } keys; place++)
            if (!PlayerManager.AllPlayers.Exists(player => player.Input.ControlSet.CurrentKeyboardMapping == keys)) return keys;
        return settings.MPPlayerTwoKeyboard;
    }

    private void LetDropOut(Player player)
    {
        if (!player.HasLivingHero)
        {
            // After a change of scene, the hero may not exist yet.
            if (player.HasSpawnedOnce && !_gameStarting) PlayerManager.Instance.RemovePlayer(player);
            return;
        }
        if (TakeLongPress(player) && !_gameStarting && PlayerManager.AllPlayers.Exists(other => other != player && Stays(other)))
            player.VontelHero!.Movement.PlayMovementState(_suicideMovement, true);
    }

    /// <summary>Returns whether a player has held the button long enough to leave. This is true only once for each long press.</summary>
    private bool TakeLongPress(Player player)
    {
        if (player.Input.PressSecondary()) _dropOutTimes[player] = Time.Now + SecondsToDropOut;
        else if (!player.Input.HoldingSecondary()) _dropOutTimes.Remove(player);
        if (!_dropOutTimes.TryGetValue(player, out var time) || Time.Now < time) return false;
        _dropOutTimes.Remove(player);
        return true;
    }

    /// <summary>Returns whether a player stays in the town. A player who leaves is still in the list for a moment.</summary>
    private bool Stays(Player player) =>
        player.HasLivingHero && !player.VontelHero!.Movement.IsCurrentlyPlaying(_suicideMovement);

    private bool WantsToJoin()
    {
        var submit = _joinControls.Submit;
        if (!submit.IsHeld)
        {
            _joinTime = float.PositiveInfinity;
            _joinControls.ChoosePads();
            return false;
        }
        // In a build for exhibitions, there may be no players yet. The first one joins at once, without holding the button.
        if (submit.WasPressed) _joinTime = Time.Now + (PlayerManager.PlayerCount == 0 ? 0 : SecondsToJoin);
        if (Time.Now < _joinTime || !HasPlaceLeft) return false;
        _joinTime = float.PositiveInfinity;
        return true;
    }

    private IEnumerator Join()
    {
        _joinSound.Play();
        PlayerManager.Instance.AddPlayer(_joinControls.Device, autoSpawnVontel: true);
        yield return Wait.Seconds(AppearSoundDelay);
        _appearSound.Play();
    }

    private void StartMode(LevelInfo mode)
    {
        _gameStarting = true;
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
        _useSound.Play();
        LevelManager.SetLevelBeingLoaded(mode);
        ScreenTransitionOverlay.Instance.Leave(ETransitionType.Hole, UnitManager.Instance.GetLeadingHero()?.Movement.Head.Transform,
            () => SceneController.LoadScene(mode.GetFirstLoadScene()));
    }
}
