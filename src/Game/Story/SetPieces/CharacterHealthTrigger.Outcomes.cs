namespace CornerOffice.Story;

/// <content>
/// The outcomes. The content chooses which of them happen, and when: at a loss of health, at a stun or at the character's death.
/// </content>
public sealed partial class CharacterHealthTrigger
{
    private const float RetrySeconds = 0.6f;
    private const float HoldSeconds = 0.1f;
    private const float SlowTimeScale = 0.1f;
    private const float ForGoodSeconds = 100000;

    public LocalisedString speechBubbleKey = new();

    [Authored] private float _delay;
    [Authored] private CharacterMovementState? _playMovementState;

    /// <summary>The sequence to play, unless it was watched in this mode.</summary>
    [Authored] private StoryMomentSequence? _storySequenceToPlay;

    /// <summary>
    /// Whether the outcomes win the level. The level then ends with the sequence, or at once in a build that skips stories.
    /// </summary>
    [Authored] private bool _winsWithStory;

    /// <summary>What the character says if there is no text key.</summary>
    [Authored] private string _playSpeech = "";
    [Authored] private EffectSoundBank? _playSound;

    [Authored] private bool _loadScene;
    [Authored] private SceneReference? _sceneToLoad;

    [Authored] private bool _spawnPresent;

    [Authored] private bool _becomeEnemy;
    [Authored] private bool _targetPlayer;
    [Authored] private bool _startRequiringLineOfSight;
    [Authored] private float _becomeInvulnerableTime;

    // The new attacks. If one of the two lists is set, both are replaced.
    [Authored] private CharacterMovementState[] _newCloseRangeMoves = [];
    [Authored] private CharacterMovementState[] _newLongRangeMoves = [];

    [Authored] private CharacterMovementState[] _newExitStunMoves = [];
    [Authored] private CharacterMovementState? _newRunMovementState;

    // What the character plays instead of being distracted. Without an idle move, the character can be distracted.
    [Authored] private CharacterMovementState? _idleIgnoreDistractionMove;
    [Authored] private CharacterMovementState? _runIgnoreDistractionMove;
    [Authored] private bool _clearIgnoreDistractionMoves;

    [Authored] private bool _timeSlow;
    [Authored] private bool _victory;
    [Authored] private ColorsProfile? _colorProfile;
    [Authored] private bool _cameraFollow;
    [Authored] private bool _cameraFollowRelease;
    [Authored] private EnemyWaveInfo? _waveToSpawn;

    public IEnumerator TriggerRoutine()
    {
        if (_delay > 0) yield return Wait.Seconds(_delay);
        if (_playMovementState != null) StartRoutine(TryPlayMovementState(_playMovementState));
        if (_winsWithStory) LevelManager.Instance.AnnounceWin();
        if (_storySequenceToPlay != null && !IsOvertakenByDeath) PlayStory(_storySequenceToPlay);
        if (_winsWithStory && GameSettings.AppInfo.BuildSkipsIntroScenes) LevelManager.Instance.EndLevelInVictory();
        if (!IsOvertakenByDeath) Speak();
        if (_loadScene) LeaveScene();
        if (_spawnPresent) SpawnPresent();
        ChangeMind();
        if (_becomeInvulnerableTime > 0) _health.SetInvulnerable(_becomeInvulnerableTime);
        ChangeMoves();
        ChangeLevel();
        if (_startRequiringLineOfSight && _character.AI != null) _character.AI.SetRequireLineOfSight(required: true);
    }

    /// <summary>
    /// Plays a movement state. While the current state can't be interrupted, the method tries again, for 0.6 seconds at most. A dead
    /// character plays the state only if the outcomes are meant for its death.
    /// </summary>
    public IEnumerator TryPlayMovementState(CharacterMovementState state)
    {
        _character.CancelStun();
        var isPlaying = TryPlay(state);
        for (var left = RetrySeconds; !isPlaying && left > 0; left -= Time.Delta)
        {
            yield return Wait.EndOfFrame;
            isPlaying = TryPlay(state);
        }
        Log.Info($"TryPlayMovementState success {isPlaying}  _playMovementState {state.Name}");
        _character.CancelStun();
    }

    /// <summary>For a moment, plays a movement state again whenever another state has replaced it.</summary>
    public IEnumerator HoldMovementState(CharacterMovementState state)
    {
        for (var left = HoldSeconds; left > 0; left -= Time.Delta)
        {
            yield return Wait.EndOfFrame;
            if (!_character.IsCurrentlyPlaying(state)) TryPlay(state);
        }
    }

    /// <summary>
    /// Whether the character is dead, although the outcomes are meant for a living one. The hit that kills a boss can also begin its next
    /// phase. Without this check, the phase's movement would make the corpse stand up, and its story would cut off the ending.
    /// </summary>
    private bool IsOvertakenByDeath => !_health.IsAlive && !_triggerWhenDead;

    private bool TryPlay(CharacterMovementState state) => !IsOvertakenByDeath && _character.PlayMovementState(state, forceInterrupt: true);

    private static void PlayStory(StoryMomentSequence sequence)
    {
        if (GameSettings.AppInfo.BuildSkipsIntroScenes || !StoryMomentController.HasInstance) return;
        if (GameSaveDataController.GetLevelData(LevelManager.Level) is { } progress && progress.HasWatchedSequence(sequence)) return;
        StoryMomentController.Instance.PlayStorySequence(sequence, savePreviousSequence: true);
    }

    private void Speak()
    {
        var head = _character.TalkingHead;
        if (head != null && speechBubbleKey.key.Length > 0) head.Say(speechBubbleKey.Localise());
        else if (head != null && _playSpeech.Length > 0)
        {
            head.Say(_playSpeech);
            Log.Info($"Not localized! {_playSpeech}");
        }
        _playSound.Play(_character.Unit.HeadPosition);
    }

    private void LeaveScene()
    {
        var scene = _sceneToLoad;
        var head = _character.Head.Transform;
        ScreenTransitionOverlay.Instance.Leave(ETransitionType.Hole, head, () => SceneController.LoadScene(scene), delay: 1);
    }

    private void SpawnPresent()
    {
        Log.Info("Spawn Present ");
        if (PresentSpawner.HasInstance) PresentSpawner.Instance.SpawnPresent(_floor, forceHealth: false);
    }

    private void ChangeMind()
    {
        if (_becomeEnemy)
        {
            _character.Unit.AssignNewFaction(FactionType.Enemy, ForGoodSeconds);
            _character.CharacterColors.Flash();
        }
        if (_character.AI is not { } ai) return;
        if (_becomeEnemy)
        {
            ai.LookForEnemy();
            ai.TransitionToAgressiveState(forcedAgressive: false);
        }
        if (_targetPlayer) ai.AssignEnemyTarget(UnitManager.Instance.GetNearestHero(_character.Position));
    }

    private void ChangeMoves()
    {
        if (_newCloseRangeMoves.Length + _newLongRangeMoves.Length > 0 && _character.AI != null)
        {
            Log.Info("Change moves ");
            _character.AI.ChangeOverridenAttacks(_newCloseRangeMoves, _newLongRangeMoves);
        }
        if (_newExitStunMoves.Length > 0)
        {
            Log.Info("Change exit stun moves ");
            _character.ChangeExitStunMoves(_newExitStunMoves);
        }
        if (_idleIgnoreDistractionMove != null || _runIgnoreDistractionMove != null || _clearIgnoreDistractionMoves)
        {
            Log.Info("Change ignore distraction moves ");
            _character.ChangeIgnoreDistractionMoves(_idleIgnoreDistractionMove, _runIgnoreDistractionMove);
        }
        if (_newRunMovementState == null) return;
        Log.Info("Change run moves ");
        _character.ChangeRunMoves(_newRunMovementState);
    }

    private void ChangeLevel()
    {
        if (_timeSlow && TimeManager.HasInstance) TimeManager.Instance.LerpTimeScaleTo(SlowTimeScale, this);
        if (_victory) Win();
        if (_colorProfile != null) ChangeLight(_colorProfile);
        if (_cameraFollow) FollowWithCamera(_character.Torso.Transform);
        if (_cameraFollowRelease) FollowWithCamera(null);
        if (_waveToSpawn != null && EnemyWaveSpawner.HasInstance) EnemyWaveSpawner.Instance.SpawnGuarenteedEnemies(_waveToSpawn);
    }

    /// <summary>Changes the light, except in a level whose floors all have the same light. No later floor would restore it there.</summary>
    private static void ChangeLight(ColorsProfile light)
    {
        if (ColorsController.HasInstance && ColorsController.Instance.FollowsFloors)
            ColorsController.Instance.StartTransition(floor: null, light);
    }

    private static void Win()
    {
        if (PlayerManager.HasInstance) PlayerManager.Instance.MakePlayersInvulnerable(isInvulnerable: true);
        if (VictoryScreen.HasInstance) VictoryScreen.Instance.StartVictory();
    }

    private static void FollowWithCamera(Transform? target)
    {
        if (CameraFloorMovement.HasInstance) CameraFloorMovement.Instance.SetForceFollowTransform(target);
    }
}
