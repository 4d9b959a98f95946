namespace CornerOffice.Sound;

/// <summary>
/// A sound of the game: what is played, and how. Everything that plays it shares its cooldown, its position in the list of clips, and its
/// filters.
/// </summary>
public abstract class SoundBank : DataAsset
{
    [Authored] private DistortionSoundBankFilter _distortionFilter = new();
    [Authored] private LowPassSoundBankFilter _lowPassFilter = new();
    [Authored] private HighPassSoundBankFilter _highPassFilter = new();
    [Authored] private ChorusSoundBankFilter _chorusFilter = new();
    [Authored] private EchoSoundBankFilter _echoFilter = new();
    [Authored] private ReverbSoundBankFilter _reverbFilter = new();
    [Authored] private StartFadeSoundBankFilter _startFadeFilter = new();
    [Authored] private EndFadeSoundBankFilter _endFadeFilter = new();
    [Authored] private VolumeCurveSoundBankFilter _volumeCurveFilter = new();
    [Authored] private PitchCurveSoundBankFilter _pitchCurveFilter = new();

    private SoundInstance? _lastPlayedSound;
    private float _lastPlayedTime = float.NegativeInfinity;

    public SoundInstance? LastPlayedSound => _lastPlayedSound;
    public float LastPlayedTime => _lastPlayedTime;

    /// <summary>Real seconds since the bank last played, or infinity when it never has.</summary>
    public float TimeSinceLastPlayed => GetCurrentTime() - _lastPlayedTime;

    public float GetCurrentTime() => Time.RealNow;

    protected override void OnEnable()
    {
        _lastPlayedSound = null;
        _lastPlayedTime = float.NegativeInfinity;
    }

    /// <summary>Starts one of the bank's sounds, and remembers it as the last one.</summary>
    internal T? Start<T>(T? sound, SoundPlace place) where T : SoundInstance
    {
        if (sound == null) return null;
        sound.Play(place);
        OnPlayed(sound);
        return sound;
    }

    public void OnPlayed(SoundInstance sound)
    {
        _lastPlayedTime = GetCurrentTime();
        _lastPlayedSound = sound;
    }

    /// <summary>Adds the bank's filters to a sound. Disabled filters are left out.</summary>
    public void AddFilters(SoundInstance sound)
    {
        sound.AddFilter(_distortionFilter);
        sound.AddFilter(_lowPassFilter);
        sound.AddFilter(_highPassFilter);
        sound.AddFilter(_chorusFilter);
        sound.AddFilter(_echoFilter);
        sound.AddFilter(_reverbFilter);
        sound.AddFilter(_startFadeFilter);
        sound.AddFilter(_endFadeFilter);
        sound.AddFilter(_volumeCurveFilter);
        sound.AddFilter(_pitchCurveFilter);
    }

    /// <summary>Replaces the bank's values with the project's defaults for its kind of bank.</summary>
    public virtual void ApplyDefaultValues() { }

    public void Reset() => ApplyDefaultValues();
}
