namespace CornerOffice.Sound;

/// <summary>
/// A sound that plays. It comes from a pool, and returns there when it ends. The same object may then play another sound, so code that
/// keeps a reference can't rely on <see cref="IsPlaying"/> alone. Sounds use real time: they go on while the game is paused.
/// </summary>
public abstract class SoundInstance : Behaviour
{
    public enum State
    {
        Pooled,

        /// <summary>Taken from the pool, but not started yet.</summary>
        Fetched,
        Playing,
        Paused,
    }

    public enum PositionMode
    {
        /// <summary>Heard the same everywhere.</summary>
        TwoDimensional,
        FixedPosition,
        FollowingTransform,
    }

    private protected readonly List<SoundBankFilter> _filters = [];
    private readonly List<Action> _onFinish = [];
    private protected State _state;
    private protected SoundPlace _place;
    private protected ISoundPool? _soundPool;
    private protected float _pitchMultiplier;
    private protected float _volumeMultiplier;
    private protected float _parentPitchMultiplier;
    private protected float _parentVolumeMultiplier;
    private protected float _delayTimer;
    private protected float _delayDuration;
    private float _fadeSpeed;
    private bool _destroyAtEndOfFade;
    private bool _isPersistant;
    private bool _autoDestroy;
    private bool _hasFinished;
    private MixerGroup? _mixerGroup;

    public bool IsPlaying => _state == State.Playing;
    public bool IsPaused => _state == State.Paused;
    public bool IsPooled => _state == State.Pooled;
    public bool HasFinished => _hasFinished;
    public bool IsFadingIn => _fadeSpeed > 0;
    public bool IsFadingOut => _fadeSpeed < 0;
    public bool IsDelayed => _delayTimer > 0;

    /// <summary>The volume that the caller sets, from 0 to 1. It is multiplied by the bank's volume.</summary>
    public float VolumeMultiplier { get => _volumeMultiplier; set => SetVolumeMultiplier(value); }

    /// <summary>The pitch that the caller sets. It is multiplied by the bank's pitch.</summary>
    public float PitchMultiplier { get => _pitchMultiplier; set => SetPitchMultiplier(value); }

    /// <summary>Real seconds until the sound starts.</summary>
    public float CurrentDelay { get => _delayTimer; set => SetDelay(value); }

    /// <summary>Whether the sound goes on when another scene becomes active.</summary>
    public bool IsPersistant { get => _isPersistant; set => SetPersistant(value); }

    /// <summary>Whether the sound returns to the pool by itself when it has finished.</summary>
    public bool AutoDestroy { get => _autoDestroy; set => SetAutoDestroy(value); }

    public MixerGroup? MixerGroup { get => _mixerGroup; set => SetMixerGroup(value); }

    protected override void OnLateFrame() => UpdateSound(Time.RealDelta);

    public void Play2D() => Play(default);
    public void Play3D(Vector3 position) => Play(position);
    public void Play3D(Transform followTransform) => Play(followTransform);

    public void Play(SoundPlace place)
    {
        _place = place;
        Transform.Position = place.Position;
        _state = State.Playing;
    }

    public abstract void Pause();
    public abstract void Resume();

    /// <summary>Goes back to the beginning, including the delay.</summary>
    public virtual void Rewind()
    {
        _hasFinished = false;
        _delayTimer = _delayDuration;
    }

    /// <summary>Ends the sound and returns it to its pool. Returns null, so that the caller can clear its variable.</summary>
    public virtual SoundInstance? StopAndDestroy()
    {
        _soundPool?.ReturnToPool(this);
        return null;
    }

    /// <summary>Calls an action once, when the sound has finished.</summary>
    public SoundInstance OnFinish(Action callback)
    {
        _onFinish.Add(callback);
        return this;
    }

    public virtual SoundInstance SetVolumeMultiplier(float multiplier)
    {
        _volumeMultiplier = Mathf.Clamp01(multiplier);
        return this;
    }

    public virtual SoundInstance SetPitchMultiplier(float multiplier)
    {
        _pitchMultiplier = multiplier;
        return this;
    }

    /// <summary>Sets the factors for volume and pitch that come from a larger sound, if this one is a part of it.</summary>
    public void SetParentMultipliers(float volume, float pitch) => (_parentVolumeMultiplier, _parentPitchMultiplier) = (volume, pitch);

    public virtual SoundInstance SetDelay(float seconds)
    {
        _delayTimer = _delayDuration = MathF.Max(0, seconds);
        return this;
    }

    public virtual SoundInstance SetPersistant(bool isPersistant)
    {
        _isPersistant = isPersistant;
        return this;
    }

    public virtual SoundInstance SetMixerGroup(MixerGroup? group)
    {
        _mixerGroup = group;
        return this;
    }

    public SoundInstance SetAutoDestroy(bool autoDestroy)
    {
        _autoDestroy = autoDestroy;
        return this;
    }

    /// <summary>
    /// Moves the volume a step toward a target. Call this in every frame. The speed is the fraction of the difference that is covered per
    /// second.
    /// </summary>
    public SoundInstance LerpVolumeMultiplier(float target, float speed) =>
        SetVolumeMultiplier(Mathf.Lerp(_volumeMultiplier, Mathf.Clamp01(target), Time.RealDelta * speed));

    public SoundInstance FadeIn(float duration, bool startFromZero = false) => Fade(duration, startFromZero ? 0 : null, 1);
    public SoundInstance FadeOut(float duration, bool startFromOne = false) => Fade(duration, startFromOne ? 1 : null, 0);

    public SoundInstance FadeInAndDestroy(float duration, bool startFromZero = false)
    {
        FadeIn(duration, startFromZero);
        return DestroyAfterFade();
    }

    public SoundInstance FadeOutAndDestroy(float duration, bool startFromOne = false)
    {
        FadeOut(duration, startFromOne);
        return DestroyAfterFade();
    }

    public SoundInstance StopFading()
    {
        _fadeSpeed = 0;
        _destroyAtEndOfFade = false;
        return this;
    }

    /// <summary>Adds a filter if it is enabled.</summary>
    public virtual void AddFilter(SoundBankFilter filter)
    {
        if (filter.IsEnabled) _filters.Add(filter);
    }

    public virtual void RemoveFilters() => _filters.Clear();

    /// <summary>
    /// Returns a description of the sound for developers, such as its clip and volume. It can have several lines. The game doesn't show it.
    /// </summary>
    public abstract string GetStatusString();

    public virtual void Reset()
    {
        _delayTimer = _delayDuration = _fadeSpeed = 0;
        _pitchMultiplier = _volumeMultiplier = _parentPitchMultiplier = _parentVolumeMultiplier = 1;
        _isPersistant = _hasFinished = _destroyAtEndOfFade = false;
        _autoDestroy = true;
        _place = default;
        _mixerGroup = null;
        _onFinish.Clear();
        Transform.Position = Vector3.Zero;
        RemoveFilters();
    }

    internal void OnFetchedFromPool(ISoundPool pool)
    {
        Reset();
        _soundPool = pool;
        _state = State.Fetched;
    }

    internal void OnReturnedToPool()
    {
        Reset();
        _soundPool = null;
        _state = State.Pooled;
    }

    /// <summary>Updates the sound once a frame, in real seconds.</summary>
    public virtual void UpdateSound(float delta)
    {
        var faded = _volumeMultiplier + _fadeSpeed * delta;
        if (_destroyAtEndOfFade && _fadeSpeed != 0 && faded is < 0 or > 1)
        {
            StopAndDestroy();
            return;
        }
        _volumeMultiplier = Mathf.Clamp01(faded);
        if (_place.Mode == PositionMode.FollowingTransform) Follow();
    }

    /// <summary>Called when the sound has been played to its end.</summary>
    private protected void Finish()
    {
        if (!_hasFinished)
        {
            _hasFinished = true;
            for (var i = 0; i < _onFinish.Count; i++) _onFinish[i]();
        }
        if (_autoDestroy) StopAndDestroy();
    }

    private void Follow()
    {
        if (_place.Followed == null) StopAndDestroy();
        else Transform.Position = _place.Followed.Position;
    }

    private SoundInstance Fade(float duration, float? from, float to)
    {
        if (from is { } volume) SetVolumeMultiplier(volume);
        _fadeSpeed = 0;
        if (duration <= 0) return SetVolumeMultiplier(to);
        _fadeSpeed = (to > 0 ? 1 : -1) / duration;
        return this;
    }

    private SoundInstance DestroyAfterFade()
    {
        if (_fadeSpeed == 0) StopAndDestroy();
        else _destroyAtEndOfFade = true;
        return this;
    }
}
