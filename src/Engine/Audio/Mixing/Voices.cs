namespace CornerOffice.Engine;

/// <summary>Which audio source has which voice of the mix.</summary>
internal static class Voices
{
    [PerRun] private static Mix? _mix;
    [PerRun] private static readonly AudioSource?[] _owners = new AudioSource?[Mix.VoiceCount];
    private static readonly uint[] _cues = new uint[Mix.VoiceCount];

    public static Mix Mix => _mix ??= new Mix();

    /// <summary>Whether anything has sounded in this run.</summary>
    public static bool HaveSounded => _mix is not null;

    public static bool IsOwner(AudioSource source, int voice) => voice >= 0 && ReferenceEquals(_owners[voice], source);

    public static bool IsPlaying(AudioClip clip) => Array.Exists(_owners, owner => owner is { IsActive: true } && owner.Clip == clip);

    /// <summary>Reads what plays already: nobody could hear it before.</summary>
    public static void PrepareClips()
    {
        foreach (var owner in _owners)
            if (owner is { IsActive: true }) owner.Clip!.Prepare();
    }

    /// <summary>Starts a source from where it says, on the voice it has or on another.</summary>
    public static int Begin(AudioSource source, int voice)
    {
        _mix ??= new Mix();
        if (!IsOwner(source, voice)) voice = FindVoice();
        _owners[voice] = source;
        _cues[voice]++;
        return voice;
    }

    /// <summary>How far a voice has come since its last start; false when the mix has not taken notice yet.</summary>
    public static bool TryGetProgress(int voice, out VoiceProgress progress)
    {
        progress = Mix.ProgressOf(voice);
        return progress.Cue == (_cues[voice] & MixVoice.CueMask);
    }

    /// <summary>Tells the mix how everything should sound now.</summary>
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

    /// <summary>A free voice, or the one that will be missed least.</summary>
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
