namespace CornerOffice.Engine;

/// <summary>How the game wants one voice to sound now.</summary>
internal struct VoiceState
{
    public AudioClip? Clip;
    public AudioEffect[] Effects;

    /// <summary>Counts starts and jumps, so that a state which nobody took loses none.</summary>
    public uint Cue;

    /// <summary>The frame of the clip at which the last start or jump begins.</summary>
    public double From;

    public bool Active;
    public bool Paused;
    public bool Loop;
    public float Pitch;
    public float Left;
    public float Right;
    public int Bus;
}

/// <summary>How the game wants one group of voices to sound now.</summary>
internal struct BusState
{
    public float Gain;
    public float LowPass;
    public int Parent;
}

/// <summary>Everything the audio thread is told, whole, once a frame.</summary>
internal sealed class MixState
{
    public readonly VoiceState[] Voices = new VoiceState[Mix.VoiceCount];
    public readonly BusState[] Buses = new BusState[Mix.BusCount];
}
