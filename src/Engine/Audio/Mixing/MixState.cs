namespace CornerOffice.Engine;

/// <summary>How the game wants one voice to sound now.</summary>
internal struct VoiceState
{
    public AudioClip? Clip;
    public AudioEffect[] Effects;

    /// <summary>Counts the starts and jumps of the voice, so that none is missed even if a state was never taken.</summary>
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

/// <summary>How the game wants one mixer group to sound now.</summary>
internal struct BusState
{
    public float Gain;
    public float LowPass;
    public int Parent;
}

/// <summary>The complete state that the game passes to the audio thread once a frame.</summary>
internal sealed class MixState
{
    public readonly VoiceState[] Voices = new VoiceState[Mix.VoiceCount];
    public readonly BusState[] Buses = new BusState[Mix.BusCount];
}
