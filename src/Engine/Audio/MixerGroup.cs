namespace CornerOffice.Engine;

/// <summary>
/// A group of sounds whose volume, cutoff and pitch change together. Each value may have a name, by which the game sets it through
/// <see cref="AudioMixer"/>.
/// </summary>
public sealed class MixerGroup : DataAsset
{
    public MixerGroup? parent;

    /// <summary>The volume in decibels; -80 is silent.</summary>
    public float volume;
    public string? volumeParameter;

    /// <summary>The frequency in hertz above which the sound is muffled.</summary>
    public float lowPass = AudioMixer.FullRange;
    public string? lowPassParameter;

    public float pitch = 1;
    public string? pitchParameter;
}
