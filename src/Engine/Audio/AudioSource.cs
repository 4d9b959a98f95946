namespace CornerOffice.Engine;

/// <summary>Plays one clip at a time from the position of its object.</summary>
public sealed class AudioSource : Behaviour
{
    private const float SpeedOfSound = 343;

    /// <summary>
    /// Sounds nearer than this many units are panned less, so that a sound that passes the listener does not jump from left to right.
    /// </summary>
    private const float ClosestSide = 3;

    /// <summary>How far a position can pan a sound, from 0 to 1. Below 1, both ears hear even a sound right beside the listener.</summary>
    private const float WidestSide = 0.7f;

    [Authored] private AudioClip? _clip;
    [Authored] private float _volume = 1;
    [Authored] private float _pitch = 1;
    [Authored] private bool _loop;
    [Authored] private bool _mute;
    [Authored] private bool _playOnEnable = true;
    [Authored] private float _spatialBlend;
    [Authored] private float _stereoPan;
    [Authored] private float _minDistance = 1;
    [Authored] private float _maxDistance = 500;
    [Authored] private float _dopplerLevel = 1;
    [Authored] private float _spread;
    [Authored] private int _priority = 128;
    [Authored] private bool _bypassEffects;
    [Authored] private MixerGroup? _output;

    private AudioEffect[]? _effects;
    private bool _isActive;
    private bool _isPaused;
    private float _from;
    private float _nextFrom;
    private Vector3? _lastPosition;
    private int _voice = -1;

    /// <summary>The clip to play. Setting another one silences the source until the next <see cref="Play"/>.</summary>
    public AudioClip? Clip
    {
        get => _clip;
        set
        {
            if (_clip == value) return;
            Stop();
            _clip = value;
        }
    }

    public float Volume { get => _volume; set => _volume = value; }

    /// <summary>The speed of the clip: 2 is twice as fast and an octave higher.</summary>
    public float Pitch { get => _pitch; set => _pitch = value; }

    public bool Loop { get => _loop; set => _loop = value; }
    public bool Mute { get => _mute; set => _mute = value; }

    /// <summary>Whether the source plays by itself each time it is enabled.</summary>
    public bool PlayOnEnable { get => _playOnEnable; set => _playOnEnable = value; }

    /// <summary>
    /// How much the position counts: at 0 the sound is the same everywhere, at 1 it comes from its position and fades with the distance.
    /// </summary>
    public float SpatialBlend { get => _spatialBlend; set => _spatialBlend = value; }

    /// <summary>The side from which the sound comes: -1 is left, 1 is right.</summary>
    public float StereoPan { get => _stereoPan; set => _stereoPan = value; }

    /// <summary>The distance in units up to which the sound has its full volume.</summary>
    public float MinDistance { get => _minDistance; set => _minDistance = value; }

    /// <summary>The distance in units at which the sound becomes inaudible.</summary>
    public float MaxDistance { get => _maxDistance; set => _maxDistance = value; }

    /// <summary>How much the pitch changes as the source moves toward or away from the listener: 1 as in nature, 0 not at all.</summary>
    public float DopplerLevel { get => _dopplerLevel; set => _dopplerLevel = value; }

    /// <summary>The angle in degrees from which the sound comes: 0 for a single point, 180 for all around.</summary>
    public float Spread { get => _spread; set => _spread = value; }

    /// <summary>Decides which sounds continue when there are too many: 0 is the most important, 256 the least.</summary>
    public int Priority { get => _priority; set => _priority = value; }

    public bool BypassEffects
    {
        get => _bypassEffects;
        set
        {
            _bypassEffects = value;
            ForgetEffects();
        }
    }

    public MixerGroup? Output { get => _output; set => _output = value; }

    /// <summary>
    /// The position within the clip, in seconds at normal speed. If it is set while the source is silent, <see cref="Play"/> begins
    /// there.
    /// </summary>
    public float Time
    {
        get
        {
            if (!HasPlace) return _nextFrom;
            return Voices.TryGetProgress(_voice, out var progress) ? (float)(progress.Frame / _clip!.Rate) : _from;
        }
        set
        {
            var seconds = MathF.Max(0, value);
            if (HasPlace) Begin(seconds);
            else _nextFrom = seconds;
        }
    }

    /// <summary>True from <see cref="Play"/> until the clip ends or is stopped or paused.</summary>
    public bool IsPlaying => !_isPaused && HasPlace;

    protected override void OnEnable()
    {
        if (_playOnEnable) Play();
    }

    protected override void OnDisable() => Stop();

    /// <summary>
    /// Plays the clip from the beginning, or from <see cref="Time"/> if that was set. After a pause, continues where it was.
    /// </summary>
    public void Play()
    {
        if (_clip == null) return;
        if (_isPaused)
        {
            _isPaused = false;
            return;
        }
        _clip.Prepare();
        _isActive = true;
        _lastPosition = null;
        Begin(_nextFrom);
        _nextFrom = 0;
    }

    public void Stop()
    {
        _isActive = _isPaused = false;
        _nextFrom = 0;
    }

    public void Pause() => _isPaused |= IsPlaying;

    internal bool IsActive => _isActive;

    /// <summary>Makes the source look for its effects again. Call this after effects were added, removed, enabled or disabled.</summary>
    internal void ForgetEffects() => _effects = null;

    /// <summary>Fills in how the source should sound now to a listener at this position.</summary>
    internal void Describe(ref VoiceState state, Vector3 ears, Vector3 right)
    {
        state.Active = _isActive;
        if (!_isActive) return;

        state.Clip = _clip;
        state.Effects = _effects ??= FindEffects();
        state.From = _from * _clip!.Rate;
        state.Paused = _isPaused;
        state.Loop = _loop;
        state.Bus = AudioMixer.BusOf(_output);
        state.Pitch = _pitch * AudioMixer.PitchOf(_output);

        var volume = _mute ? 0 : Mathf.Clamp01(_volume);
        var pan = _stereoPan;
        if (_spatialBlend > 0)
        {
            var away = Transform.Position - ears;
            var distance = away.Magnitude;
            volume *= Mathf.Lerp(1, Mathf.InverseLerp(_maxDistance, _minDistance, distance), _spatialBlend);
            // Within its minimum distance, and always within ClosestSide, a sound is panned less the nearer it is.
            var side = Vector3.Dot(away, right) / MathF.Max(distance, MathF.Max(_minDistance, ClosestSide));
            pan += side * WidestSide * _spatialBlend * (1 - Mathf.Clamp01(_spread / 180));
            state.Pitch *= DopplerFactor(away.Normalized);
        }
        state.Pitch = MathF.Max(state.Pitch, 0.01f);

        // Constant power: the sound is as loud in the middle as at the sides.
        var angle = (Math.Clamp(pan, -1, 1) + 1) * MathF.PI / 4;
        state.Left = volume * MathF.Cos(angle) * MathF.Sqrt(2);
        state.Right = volume * MathF.Sin(angle) * MathF.Sqrt(2);
    }

    /// <summary>Whether the source is somewhere within its clip, playing or paused.</summary>
    private bool HasPlace =>
        _isActive && Voices.IsOwner(this, _voice) && !(Voices.TryGetProgress(_voice, out var progress) && progress.HasEnded);

    private void Begin(float from)
    {
        _from = from;
        _voice = Voices.Begin(this, _voice);
    }

    private AudioEffect[] FindEffects()
    {
        if (_bypassEffects || GetComponent<AudioEffect>() == null) return [];
        return Array.FindAll(GetComponents<AudioEffect>(), effect => effect.Enabled);
    }

    /// <summary>
    /// Returns the factor by which the Doppler effect changes the pitch. It ignores the listener's movement, since that may shake with
    /// the camera.
    /// </summary>
    private float DopplerFactor(Vector3 away)
    {
        var position = Transform.Position;
        var movement = position - (_lastPosition ?? position);
        _lastPosition = position;
        var speed = Vector3.Dot(movement, away) / MathF.Max(Engine.Time.RealDelta, 0.001f);
        // Nothing really moves this fast. Code has put the source elsewhere, so its pitch doesn't change.
        return MathF.Abs(speed) < 60 ? 1 - _dopplerLevel * speed / SpeedOfSound : 1;
    }
}
