namespace CornerOffice.Engine;

/// <summary>A group of voices that are turned up, muffled or slowed together. Values may carry a name by which the game sets them through <see cref="AudioMixer"/>.</summary>
public sealed class MixerGroup : DataAsset
{
    public MixerGroup? parent;

    /// <summary>In decibels; -80 is silent.</summary>
    public float volume;

    /// <summary>In hertz: what lies above is muffled.</summary>
    public float lowPass = AudioMixer.FullRange;

    public float pitch = 1;

    public string? volumeParameter;
    public string? lowPassParameter;
    public string? pitchParameter;
}
