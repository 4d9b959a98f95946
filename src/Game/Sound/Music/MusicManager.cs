namespace CornerOffice.Sound;

/// <summary>
/// The music of a scene. It follows the heroes up the tower from track to track without losing the beat, falls back to a
/// quiet variant while the game is paused or slowed, and gives way to elevator music while all work at their desks.
/// Slow motion sounds as if through a wall.
/// </summary>
public sealed class MusicManager : SingletonBehaviour<MusicManager>
{
    /// <summary>Below this time scale the quiet variant plays. A roll slows time too, but is over before anybody has heard it.</summary>
    private const float QuietTimeScale = 0.6f;

    /// <summary>In real seconds: a hard hit that holds the time for a blink is no pause, and must not cost the music a beat.</summary>
    private const float Blink = 0.15f;

    private const float StingVolume = 0.4f;
    private const float Inaudible = 0.015f;
    private const float SnapshotDuration = 1;
    private const float DebugSnapshotDuration = 0.6f;
    private const int EnemiesOfAFight = 4;

    /// <summary>A piece of music and its quiet variant, which has the same bars.</summary>
    private sealed record Track(AudioClip? Regular, AudioClip? Quiet)
    {
        /// <summary>Where the regular clip gave way to another.</summary>
        public float LeftAt;

        public AudioClip? Variant(bool isQuiet) => isQuiet && Quiet != null ? Quiet : Regular;
    }

    [Authored] private AudioClip? _musicClip;
    [Authored] private AudioClip? _musicMenuClip;
    [Authored] private AudioClip? _musicElevator;
    [Authored] private bool _startWithElevatorMusic;

    /// <summary>In seconds: so long after the start the heroes count as working.</summary>
    [Authored] private float _forceStartWorkingTime;

    [Authored] private MixerGroup? _musicMixerGroup;
    [Authored] private MixerSnapshot? _defaultAudioSnapshot;
    [Authored] private MixerSnapshot? _lowPassAudioSnapshot;

    public HorizontalLevelMusic horizontalLvlMusic = new();

    /// <summary>How fast the layers of a side-scrolling level rise and sink, per second.</summary>
    public float blendAmt = 1;

    private AudioSource _audioSourceCurrent = null!;
    private AudioSource _audioSourceTarget = null!;
    private AudioSource _audioSourceSting = null!;
    private Track _current = new(null, null);
    private Track _target = new(null, null);
    private RoomAudioProfile? _currentAudioProfile;
    private float _volume;
    private float _slowedFor;
    private float _transitionTime;
    private float _transitionDuration = 1;
    private bool _isFading;

    /// <summary>Whether one track gives way to another.</summary>
    public bool Transitioning { get; private set; }

    public bool IsApplyingLowPassFilter { get; private set; }

    private static bool IsLeavingScene =>
        SceneFadeOutWipe.HasInstance && SceneFadeOutWipe.Instance is { IsFading: true, IsLoadingNewScene: true };

    /// <summary>Not after a win, whose music no floor may take back; and a story keeps what it finds, if it finds any.</summary>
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

    /// <summary>Fades all music out and keeps silent.</summary>
    public void FadeOut()
    {
        _isFading = true;
        if (horizontalLvlMusic.blendSound is { IsPlaying: true } blend) blend.FadeOut(_transitionDuration);
    }

    /// <summary>Brings in the music of the victory, from its beginning and once.</summary>
    public void FadeInVictory(AudioClip audio, AudioClip? audioMenu)
    {
        _isFading = false;
        _audioSourceCurrent.Stop();
        if (horizontalLvlMusic.blendSound is { IsPlaying: true } blend) blend.FadeOut(_transitionDuration);
        BeginTransition(Prepare(audio, audioMenu), _transitionDuration);
        _audioSourceTarget.Loop = false;
        StartAt(_audioSourceTarget, audio, 0);
    }

    /// <summary>Gives way to other music, which takes over at the same place in the bar.</summary>
    public void PerformMusicTransition(AudioClip musicClip, AudioClip? menuMusicClip, AudioClip? stingClip, float transitionDuration)
    {
        if (stingClip != null) StartAt(_audioSourceSting, stingClip, 0);
        var track = Prepare(musicClip, menuMusicClip);
        var time = _audioSourceCurrent.Time;
        if (transitionDuration > 0)
        {
            BeginTransition(track, transitionDuration);
            _audioSourceTarget.Loop = true;
            StartAt(_audioSourceTarget, musicClip, time);
            return;
        }
        _current = track;
        _audioSourceTarget.Stop();
        _audioSourceCurrent.Volume = _volume;
        StartAt(_audioSourceCurrent, musicClip, time);
        Transitioning = false;
    }

    /// <summary>Gives way to a profile's music, unless that plays already.</summary>
    public void CheckForMusicTransition(RoomAudioProfile? profile, float duration = -1)
    {
        if (profile == null || profile == _currentAudioProfile) return;
        if (profile.MusicClip == null || profile.MusicClip == _current.Regular) return;
        _currentAudioProfile = profile;
        PerformMusicTransition(profile.MusicClip, profile.MusicMenuClip, profile.MusicStingClip,
            duration > 0 ? duration : profile.MusicTransitionDuration);
    }

    /// <summary>Gives way to a floor's music: that of its kind, or its own for the storey of the highest hero.</summary>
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

    /// <summary>Muffles the whole mix, or clears it again.</summary>
    public void SetLowPassFilter(bool filterOn, bool forceState = false)
    {
        if (filterOn != IsApplyingLowPassFilter || forceState) ApplySnapshot(filterOn, SnapshotDuration);
    }

    /// <summary>One frame of a cross-fade.</summary>
    public void RunTransition()
    {
        if (!Transitioning) return;
        _transitionTime += Time.Delta;
        var progress = Mathf.Clamp01(_transitionTime / _transitionDuration);
        _audioSourceTarget.Volume = progress * progress * _volume;
        _audioSourceCurrent.Volume = (1 - progress) * (1 - progress) * _volume;
        if (progress < 1) return;

        (_audioSourceCurrent, _audioSourceTarget) = (_audioSourceTarget, _audioSourceCurrent);
        (_current, _target) = (_target, new(null, null));
        _audioSourceTarget.Stop();
        Transitioning = false;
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

    private void FadeVoices()
    {
        Fade(_audioSourceCurrent);
        Fade(_audioSourceTarget);
    }

    /// <summary>In real time: whoever leaves by the menu leaves a game that stands still.</summary>
    private static void Fade(AudioSource voice)
    {
        if (!voice.IsPlaying) return;
        voice.Volume *= 1 - Mathf.Clamp01(Time.RealDelta * 10);
        if (voice.Volume <= Inaudible) voice.Stop();
    }

    private void FollowTheHero(Unit hero)
    {
        if (_musicElevator != null && AreHeroesWorking())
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

    private bool AreHeroesWorking()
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

    private void BeginTransition(Track target, float duration)
    {
        _target = target;
        _transitionTime = 0;
        _transitionDuration = duration;
        _audioSourceTarget.Volume = 0;
        Transitioning = true;
    }

    /// <summary>Music is read beside the game: the earlier it is asked for, the surer it is there in time.</summary>
    private static Track Prepare(AudioClip? clip, AudioClip? menuClip)
    {
        if (clip != null) clip.Prepare();
        if (menuClip != null) menuClip.Prepare();
        return new(clip, menuClip);
    }

    /// <summary>Puts another clip on a voice that plays, at the same place in the bar.</summary>
    private static void Switch(AudioSource voice, Track track, AudioClip? clip)
    {
        if (!voice.IsPlaying || clip == null || clip == voice.Clip) return;
        var time = voice.Time;
        if (voice.Clip == track.Regular) track.LeftAt = time;

        // The others are shorter, and come round sooner: the tune goes on from where it was left.
        else if (clip == track.Regular) time = track.LeftAt + Mathf.Repeat(time - track.LeftAt, voice.Clip!.Length);
        StartAt(voice, clip, time);
    }

    private static void StartAt(AudioSource voice, AudioClip clip, float time)
    {
        voice.Stop();
        voice.Clip = clip;
        voice.Time = Mathf.Repeat(time, clip.Length);
        voice.Play();
    }

    private AudioSource AddVoice(float volume, bool isLooping)
    {
        var voice = GameObject.AddComponent<AudioSource>();
        (voice.Volume, voice.Loop, voice.Output) = (volume, isLooping, _musicMixerGroup);
        (voice.SpatialBlend, voice.MinDistance, voice.MaxDistance) =
            (_audioSourceCurrent.SpatialBlend, _audioSourceCurrent.MinDistance, _audioSourceCurrent.MaxDistance);
        return voice;
    }
}
