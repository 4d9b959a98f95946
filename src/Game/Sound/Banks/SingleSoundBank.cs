namespace CornerOffice.Sound;

/// <summary>A bank that plays one of its clips at a time.</summary>
public abstract class SingleSoundBank : SoundBank
{
    public enum ClipSelectionMode
    {
        Random,

        /// <summary>Random clips, but each is played once before any is repeated.</summary>
        Shuffle,

        /// <summary>One clip after the other. Then the last one is repeated.</summary>
        ClampedSequence,

        /// <summary>One clip after the other, then again from the first.</summary>
        LoopingSequence,
    }

    [Authored] private protected FloatRange _volumeRange = new(0.5f, 0.5f);
    [Authored] private protected FloatRange _pitchRange = new(1, 1);
    [Authored] private protected FloatRange _rolloffDistance = new(1, 100);

    /// <summary>Real seconds after a start during which the bank refuses to play again.</summary>
    [Authored] private protected float _cooldown;

    [Authored] private protected MixerGroup? _outputMixer;
    [Authored] private protected ClipSelectionMode _clipSelection;
    [Authored] private protected AudioClip?[] _audioClips = [];

    /// <summary>
    /// Another way to list the clips: all clips with this name, alone or followed by a number. If there is neither a list nor a name, the
    /// bank's own name is used.
    /// </summary>
    [Authored] private string? _clipsNamed;

    private ShuffleBag<AudioClip?>? _shuffleBag;
    private int _clipIndex;

    public float Cooldown => _cooldown;
    public bool IsCoolingDown => TimeSinceLastPlayed <= _cooldown;

    protected override void OnEnable()
    {
        base.OnEnable();
        _shuffleBag = null;
        ResetClipIndex();
    }

    protected override void OnLoad()
    {
        if (_audioClips.Length == 0) _audioClips = FindClips(_clipsNamed ?? Name);
        foreach (var clip in _audioClips)
            if (clip != null) clip.Prepare();
    }

    protected override IEnumerable<string> FindFaults()
    {
        if (_audioClips.Length == 0) yield return $"no sound file is called {_clipsNamed ?? Name}, or {_clipsNamed ?? Name} 1";
    }

    public void ResetClipIndex() => _clipIndex = 0;

    /// <summary>Replaces the clips. A shuffled order that is already in use keeps the old clips.</summary>
    public void SetClips(AudioClip?[] clips) => _audioClips = clips;

    public int IndexOf(AudioClip? clip) => Array.IndexOf(_audioClips, clip);

    /// <summary>Returns the next clip. Entries without a clip are skipped.</summary>
    public AudioClip? GetNextClip()
    {
        if (!Array.Exists(_audioClips, clip => clip != null)) return null;
        while (true)
        {
            // At its end, the sequence stays at the last entry, even if that is empty.
            if (_clipSelection == ClipSelectionMode.ClampedSequence && _clipIndex >= _audioClips.Length) return _audioClips[^1];
            if (ChooseClip(_audioClips) is { } clip) return clip;
        }
    }

    public AudioClip? ChooseClip(AudioClip?[] clips) => _clipSelection switch
    {
        ClipSelectionMode.Shuffle => (_shuffleBag ??= new(clips)).GetNext(),
        ClipSelectionMode.ClampedSequence => clips[Math.Min(_clipIndex++, clips.Length - 1)],
        ClipSelectionMode.LoopingSequence => clips[MathUtils.WrapIndex(_clipIndex++, clips.Length)],
        _ => RandomUtils.Choose(clips),
    };

    private static AudioClip[] FindClips(string name)
    {
        var clips = new List<AudioClip>();
        if (Assets.Find<AudioClip>(name) is { } only) clips.Add(only);
        while (Assets.Find<AudioClip>($"{name} {clips.Count + 1}") is { } next) clips.Add(next);
        return [.. clips];
    }

    private protected void Apply(DefaultSoundBankValues.EffectSoundBankData values)
    {
        _volumeRange = values.VolumeRange;
        _pitchRange = values.PitchRange;
        _rolloffDistance = values.RolloffDistance;
        _cooldown = values.Cooldown;
        _outputMixer = values.OutputMixer;
        _clipSelection = values.ClipSelection;
    }

    /// <summary>Returns a sound from the pool with the next clip. Its volume and pitch are not set yet.</summary>
    private protected T Fetch<T>(ISoundPool pool) where T : EffectSoundInstance, new()
    {
        var sound = pool.FetchFromPool<T>();
        sound.SetClip(GetNextClip());
        sound.SetRolloffDistance(_rolloffDistance.Min, _rolloffDistance.Max);
        sound.SetMixerGroup(_outputMixer);
        return sound;
    }
}
