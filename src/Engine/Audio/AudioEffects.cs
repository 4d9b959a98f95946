namespace CornerOffice.Engine;

/// <summary>An effect unit on the sound of the same object's <see cref="AudioSource"/>. Several work in the order in which they were added.</summary>
public abstract class AudioEffect : Behaviour
{
}

public sealed class DistortionEffect : AudioEffect
{
    /// <summary>0 is clean, 1 a square.</summary>
    public float level = 0.5f;
}

public sealed class LowPassEffect : AudioEffect
{
    public float cutoffFrequency = 5000;
    public float resonance = 1;
}

public sealed class HighPassEffect : AudioEffect
{
    public float cutoffFrequency = 5000;
    public float resonance = 1;
}

public sealed class ChorusEffect : AudioEffect
{
    public float dryMix = 0.5f;
    public float wetMix1 = 0.5f;
    public float wetMix2 = 0.5f;
    public float wetMix3 = 0.5f;
    public float delay = 40;
    public float rate = 0.8f;
    public float depth = 0.03f;
}

public sealed class EchoEffect : AudioEffect
{
    /// <summary>In milliseconds.</summary>
    public float delay = 500;
    public float decayRatio = 0.5f;
    public float wetMix = 1;
    public float dryMix = 1;
}

/// <summary>A room around the sound. Levels are in hundredths of a decibel: 0 is full, -10000 silent.</summary>
public sealed class ReverbEffect : AudioEffect
{
    public float dryLevel;
    public float reverbLevel;
    public float decayTime = 1;
}
