namespace CornerOffice.Sound;

/// <summary>
/// The music of a scene. It follows the heroes up the tower from piece to piece without losing the beat. A quiet variant plays while the
/// game is paused or slowed, and elevator music while all heroes work at their desks. The manager also muffles all sounds while the game is
/// paused or slowed. Only in the slow motion for aiming and special abilities, <see cref="SlowMotion"/> muffles them instead.
/// </summary>
public sealed partial class MusicManager : SingletonBehaviour<MusicManager>
{
    /// <summary>
    /// The time scale below which the quiet variant plays. A roll, which is too short for a change of the music, slows time less.
    /// </summary>
    private const float QuietTimeScale = 0.6f;

    /// <summary>
    /// Real seconds of slowed time before the quiet variant begins. A hard hit that stops the game for a moment must not cost the music a
    /// beat.
    /// </summary>
    private const float Blink = 0.15f;

    private const float SnapshotDuration = 1;
    private const float DebugSnapshotDuration = 0.6f;
    private const int EnemiesOfAFight = 4;

    [Authored] private AudioClip? _musicClip;
    [Authored] private AudioClip? _musicMenuClip;
    [Authored] private AudioClip? _musicElevator;
    [Authored] private bool _startWithElevatorMusic;

    /// <summary>Seconds at the start during which the heroes count as working, whatever they do.</summary>
    [Authored] private float _forceStartWorkingTime;

    [Authored] private MixerGroup? _musicMixerGroup;
    [Authored] private MixerSnapshot? _defaultAudioSnapshot;
    [Authored] private MixerSnapshot? _lowPassAudioSnapshot;

    public HorizontalLevelMusic horizontalLvlMusic = new();

    /// <summary>How fast the layers of the warehouse music change their volume, per second.</summary>
    public float blendAmt = 1;

    private RoomAudioProfile? _currentAudioProfile;
    private float _slowedFor;
    private bool _isFading;

    public bool IsApplyingLowPassFilter { get; private set; }

    private static bool IsLeavingScene =>
        SceneFadeOutWipe.HasInstance && SceneFadeOutWipe.Instance is { IsFading: true, IsLoadingNewScene: true };

    /// <summary>Whether the music changes with the floor. After a win, and during a story, the current music goes on.</summary>
    private bool FollowsFloors => LevelGenerator.HasInstance && !VictoryScreen.IsWon
        && !(StoryMomentController.PlayingSequence && _current.Regular != null);

    protected override void OnCreate()
    {
        base.OnCreate();
        _audioSourceCurrent = RequireComponent<AudioSource>();
        _volume = _audioSourceCurrent.Volume;
        _audioSourceTarget = AddVoice(_volume, isLooping: true);
        _audioSourceSting = AddVoice(StingVolume, isLooping: false);
        if (horizontalLvlMusic.isHorizontalLevel) return;

        _current = Prepare(_startWithElevatorMusic ? _musicElevator : _musicClip, _musicMenuClip);
        if (_musicElevator != null) _musicElevator.Prepare();
        if (_current.Regular != null) StartAt(_audioSourceCurrent, _current.Regular, 0);
    }

    protected override void OnBegin()
    {
        if (horizontalLvlMusic.isHorizontalLevel) horizontalLvlMusic.blendSound = horizontalLvlMusic.horizontalMusic.Play();
        SetLowPassFilter(filterOn: false, forceState: true);
    }

    protected override void OnFrame()
    {
        if (Runtime.IsDebug && Input.WasPressed(Key.Minus)) ToggleLowPassFilter();

        var hero = UnitManager.HasInstance ? UnitManager.Instance.GetTopHero() : null;
        if (_isFading || IsLeavingScene) FadeVoices();
        else if (hero == null || horizontalLvlMusic.isHorizontalLevel) RunTransition();
        else FollowTheHero(hero);

        if (hero != null) BlendWithTheFight(hero);
    }

    protected override void OnDestroy()
    {
        if (_defaultAudioSnapshot != null) _defaultAudioSnapshot.TransitionTo(0);
        base.OnDestroy();
    }

    /// <summary>Fades all music out. Only <see cref="FadeInVictory"/> starts music again.</summary>
    public void FadeOut()
    {
        _isFading = true;
        if (horizontalLvlMusic.blendSound is { IsPlaying: true } blend) blend.FadeOut(_transitionDuration);
    }

    /// <summary>Plays the music of the victory once, from its beginning.</summary>
    public void FadeInVictory(AudioClip audio, AudioClip? audioMenu)
    {
        _isFading = false;
        _audioSourceCurrent.Stop();
        if (horizontalLvlMusic.blendSound is { IsPlaying: true } blend) blend.FadeOut(_transitionDuration);
        BeginTransition(Prepare(audio, audioMenu), _transitionDuration);
        _audioSourceTarget.Loop = false;
        StartAt(_audioSourceTarget, audio, 0);
    }

    /// <summary>Fades into the music of a profile, unless it is already playing.</summary>
    public void CheckForMusicTransition(RoomAudioProfile? profile, float duration = -1)
    {
        if (profile == null || profile == _currentAudioProfile) return;
        if (profile.MusicClip == null || profile.MusicClip == _current.Regular) return;
        _currentAudioProfile = profile;
        PerformMusicTransition(profile.MusicClip, profile.MusicMenuClip, profile.MusicStingClip,
            duration > 0 ? duration : profile.MusicTransitionDuration);
    }

    /// <summary>
    /// Fades into the music of a floor. If the floor has its own profiles, the storey of the highest hero decides which one plays. If
    /// not, the music comes from the floor's kind.
    /// </summary>
    public void CheckForMusicTransitionInTower(FloorHolder? floorHolder)
    {
        if (floorHolder == null) return;
        if (floorHolder is not { OverrideAudioProfile: true, AudioProfile: { Count: > 0 } profiles })
        {
            CheckForMusicTransition(floorHolder.FloorInfo?.AudioProfile);
            return;
        }
        var hero = UnitManager.HasInstance ? UnitManager.Instance.GetHighestHero() : null;
        var storey = hero == null ? 0 : floorHolder.GetUnitFloorIndexInFloorHolder(hero);
        var profile = profiles[Math.Clamp(storey, 0, profiles.Count - 1)];
        if (profile != _currentAudioProfile) AssignAudioProfile(profile);
    }

    public void AssignAudioProfile(RoomAudioProfile profile)
    {
        _currentAudioProfile = profile;
        PerformMusicTransition(profile.MusicClip, profile.MusicMenuClip, profile.MusicStingClip, profile.MusicTransitionDuration);
    }

    public void TryTransitionToHighIntensity()
    {
        var profile = _currentAudioProfile;
        if (profile != null) ChangeIntensity(profile.MusicClipHighInensity, profile.MusicMenuClipHighInensity);
    }

    public void TryTransitionToRegularIntensity()
    {
        var profile = _currentAudioProfile;
        if (profile != null) ChangeIntensity(profile.MusicClip, profile.MusicMenuClip);
    }

    /// <summary>Muffles all sounds, or makes them clear again.</summary>
    public void SetLowPassFilter(bool filterOn, bool forceState = false)
    {
        if (filterOn != IsApplyingLowPassFilter || forceState) ApplySnapshot(filterOn, SnapshotDuration);
    }

    private void ToggleLowPassFilter()
    {
        Log.Info($"_isOnHighPass {IsApplyingLowPassFilter}");
        ApplySnapshot(!IsApplyingLowPassFilter, DebugSnapshotDuration);
    }

    private void ApplySnapshot(bool isLowPass, float duration)
    {
        IsApplyingLowPassFilter = isLowPass;
        var snapshot = isLowPass ? _lowPassAudioSnapshot : _defaultAudioSnapshot;
        if (snapshot != null) snapshot.TransitionTo(duration);
    }

    private void BlendWithTheFight(Unit hero)
    {
        var blend = horizontalLvlMusic.blendSound;
        if (blend == null) return;
        var enemies = UnitManager.Instance.NumberOfEnemiesOnFloor(hero, hero.Floor, floorCount: 1, hero.Faction);
        blend.BlendParameter += (enemies >= EnemiesOfAFight ? 1 : -1) * blendAmt * Time.Delta;
    }

    private void FollowTheHero(Unit hero)
    {
        if (_musicElevator != null && UpdateHeroesWorking())
        {
            Switch(_audioSourceCurrent, _current, _musicElevator);
            _audioSourceTarget.Volume = 0;
            return;
        }
        if (!Transitioning && FollowsFloors)
            CheckForMusicTransitionInTower(LevelGenerator.Instance.GetFloor(Math.Max(hero.Floor, Elevator.HighestFloor)));
        RunTransition();
        _slowedFor = Time.Scale < QuietTimeScale ? _slowedFor + Time.RealDelta : 0;
        var isQuiet = _slowedFor > Blink;
        Switch(_audioSourceCurrent, _current, _current.Variant(isQuiet));
        Switch(_audioSourceTarget, _target, _target.Variant(isQuiet));
    }

    private bool UpdateHeroesWorking()
    {
        if (_forceStartWorkingTime <= 0) return UnitManager.Instance.AreAllHeroesWorking;
        _forceStartWorkingTime -= Time.CappedDelta;
        return true;
    }

    private void ChangeIntensity(AudioClip? clip, AudioClip? menuClip)
    {
        if (clip == null || clip == _current.Regular || clip == _target.Regular || VictoryScreen.IsWon) return;
        PerformMusicTransition(clip, menuClip, stingClip: null, transitionDuration: 1);
    }
}
