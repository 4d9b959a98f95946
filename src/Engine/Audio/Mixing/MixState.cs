namespace CornerOffice.Engine;

/// <summary>How the game wants one voice to sound now.</summary>
internal struct VoiceState
{
    public AudioClip? Clip;
    public AudioEffect[] Effects;

    /// <summary>
    /// The number of times that the voice has started or jumped. The audio thread compares it with the last number it saw, so it notices
    /// a start even if it missed the state of that frame.
    /// </summary>
    public uint Cue;

    /// <summary>The position in the clip, in samples, at which the last start or jump begins.</summary>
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
