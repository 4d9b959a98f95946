namespace CornerOffice.Engine;

/// <summary>Assigns the voices of the mix to audio sources.</summary>
internal static class Voices
{
    [PerRun] private static Mix? _mix;
    [PerRun] private static readonly AudioSource?[] _owners = new AudioSource?[Mix.VoiceCount];

    /// <summary>The number of times that each voice was started. When it changes, the mix starts the voice's clip.</summary>
    private static readonly uint[] _cues = new uint[Mix.VoiceCount];

    public static Mix Mix => _mix ??= new Mix();

    /// <summary>Whether there is a mix. The first sound creates it, or the first attempt to open a sound device.</summary>
    public static bool HasMix => _mix is not null;

    public static bool IsOwner(AudioSource source, int voice) => voice >= 0 && ReferenceEquals(_owners[voice], source);

    public static bool IsPlaying(AudioClip clip) => Array.Exists(_owners, owner => owner is { IsActive: true } && owner.Clip == clip);

    /// <summary>
    /// Reads the samples of all clips that are playing. Clips that started while there was no sound device have not read theirs yet.
    /// </summary>
    public static void PrepareClips()
    {
        foreach (var owner in _owners)
            if (owner is { IsActive: true }) owner.Clip!.Prepare();
    }

    /// <summary>Starts a source, on the voice that it has or on another one. Returns the voice.</summary>
    public static int Begin(AudioSource source, int voice)
    {
        _mix ??= new Mix();
        if (!IsOwner(source, voice)) voice = FindVoice();
        _owners[voice] = source;
        _cues[voice]++;
        return voice;
    }

    /// <summary>Gets the position of a voice in its clip. Returns false while the mix has not seen the voice's last start yet.</summary>
    public static bool TryGetProgress(int voice, out VoiceProgress progress)
    {
        progress = Mix.ProgressOf(voice);
        return progress.Cue == (_cues[voice] & MixVoice.CueMask);
    }

    /// <summary>Passes the state of all sources to the mix.</summary>
    public static void Publish()
    {
        var next = Mix.Next;
        var (ears, right) = AudioListener.Ears;
        for (var i = 0; i < _owners.Length; i++)
        {
            ref var state = ref next.Voices[i];
            state = new VoiceState { Cue = _cues[i] };
            if (_owners[i] is not { } owner) continue;
            owner.Describe(ref state, ears, right);
            if (TryGetProgress(i, out var progress) && progress.IsSilent) _owners[i] = null;
        }
        AudioMixer.Describe(next.Buses);
        Mix.Publish();
    }

    /// <summary>Returns a free voice, or else that of the least important source.</summary>
    private static int FindVoice()
    {
        var least = 0;
        for (var i = 0; i < _owners.Length; i++)
        {
            if (_owners[i] is not { } owner) return i;
            if (Importance(owner) < Importance(_owners[least]!)) least = i;
        }
        return least;
    }

    private static float Importance(AudioSource source) =>
        source.IsActive ? 1 - source.Priority + Mathf.Clamp01(source.Volume) : float.NegativeInfinity;
}
