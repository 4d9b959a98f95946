namespace CornerOffice.Engine;

/// <summary>
/// A group of voices that are turned up, muffled or slowed together. Each value may carry a name, by which the game
/// sets it through <see cref="AudioMixer"/>.
/// </summary>
public sealed class MixerGroup : DataAsset
{
    public MixerGroup? parent;

    /// <summary>In decibels; -80 is silent.</summary>
    public float volume;
    public string? volumeParameter;

    /// <summary>In hertz: what lies above is muffled.</summary>
    public float lowPass = AudioMixer.FullRange;
    public string? lowPassParameter;

    public float pitch = 1;
    public string? pitchParameter;
}
