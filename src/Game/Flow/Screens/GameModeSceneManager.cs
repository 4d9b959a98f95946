namespace CornerOffice.Flow;

/// <summary>Runs the town: players join and drop out, and the building in which all of them stand starts its mode.</summary>
public sealed class GameModeSceneManager : Behaviour
{
    /// <summary>More come by the pause menu.</summary>
    private const int PlacesAtFirst = 2;

    private const float AppearSoundDelay = 0.2f;

    // Nobody comes or goes by a stray press.
    private const float SecondsToJoin = 0.5f;
    private const float SecondsToDropOut = 0.8f;

    /// <summary>Longer than a building's prompt is seen after its heroes have run on: a press of its key by then still leads in.</summary>
    private const float SecondsToEnterWhatWasLeft = 0.3f;

    /// <summary>By player index.</summary>
    [Authored] private PlayerJoinTag[] _playerJoinPrompts = [];

    [Authored] private EffectSoundBank? _joinSound;
    [Authored] private EffectSoundBank? _useSound;
    [Authored] private EffectSoundBank? _appearSound;

    /// <summary>What a hero plays to drop out. It ends with the hero's death.</summary>
    [Authored] private CharacterMovementState _suicideMovement = null!;

    /// <summary>The building in which all living heroes stood last.</summary>
    [NotAuthored] public ModeSelect? currentMode;

    private float _offeredUntil;

    private readonly JoinControls _joinControls = new();

    /// <summary>A player who goes home leaves a place, and can come back to it.</summary>
    private int _places = PlacesAtFirst;

    /// <summary>A newcomer who tries a pad where no place is left is told how to get one.</summary>
    private PlayerControlSet? _triedPad;

    /// <summary>Their keys and pads are dealt out only after they have come or gone.</summary>
    private bool _havePlayersChanged;

    // Only a press in the open town counts: the button that closed a menu neither joins nor drops out.
    private readonly Dictionary<Player, float> _dropOutTimes = [];
    private float _joinTime = float.PositiveInfinity;
    private bool _isHeld;

    /// <summary>Nobody can join or drop out meanwhile, and so nobody is asked to.</summary>
    private bool _isStoryPlaying;

    private bool _initialised;
    private bool _gameStarting;

    /// <summary>Nobody leaves an empty town behind.</summary>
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
        var wasHeld = _isHeld;
        _isHeld = PauseMenu.IsPaused || StoryMomentController.PlayingSequence;
        if (_initialised && HasChanged) AdjustForPlayers();
        if (!_initialised || _isHeld || wasHeld) return;
        for (var i = PlayerManager.PlayerCount - 1; i >= 0; i--) LetDropOut(PlayerManager.AllPlayers[i]);
        if (_gameStarting) return;
        if (WantsToJoin()) StartRoutine(Join());
        else if (PlayerManager.PlayerCount >= PlacesAtFirst && _joinControls.IsPausePressedOnPad) PauseMenu.Instance.TogglePauseMenu();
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
        (_triedPad, _havePlayersChanged) = (PadWithoutPlace, false);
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

    /// <summary>A lone player has the whole keyboard, and keeps the first player's part of it.</summary>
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
            // The change of scene may not have brought the hero yet.
            if (player.HasSpawnedOnce && !_gameStarting) PlayerManager.Instance.RemovePlayer(player);
            return;
        }
        if (TakeLongPress(player) && !_gameStarting && PlayerManager.AllPlayers.Exists(other => other != player && Stays(other)))
            player.VontelHero!.Movement.PlayMovementState(_suicideMovement, true);
    }

    /// <summary>Answers once to each long press.</summary>
    private bool TakeLongPress(Player player)
    {
        if (player.Input.PressSecondary()) _dropOutTimes[player] = Time.Now + SecondsToDropOut;
        else if (!player.Input.HoldingSecondary()) _dropOutTimes.Remove(player);
        if (!_dropOutTimes.TryGetValue(player, out var time) || Time.Now < time) return false;
        _dropOutTimes.Remove(player);
        return true;
    }

    /// <summary>A player who drops out is still among the players for a moment.</summary>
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
        // At an exhibition nobody plays yet, and the first to press is welcome at once.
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
