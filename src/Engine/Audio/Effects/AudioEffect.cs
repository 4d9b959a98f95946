namespace CornerOffice.Engine;

/// <summary>
/// An effect on the sound of the same object's <see cref="AudioSource"/>. Several effects apply in the order in which they were added.
/// Their fields may be changed while the sound plays, since the audio thread reads them for each block.
/// </summary>
public abstract class AudioEffect : Behaviour
{
    protected override void OnEnable() => TellSource();
    protected override void OnDisable() => TellSource();

    /// <summary>
    /// Changes a block of samples in place. Called on the audio thread. For a clip with one channel, <paramref name="right"/> is empty.
    /// </summary>
    internal abstract void Process(Span<float> left, Span<float> right);

    /// <summary>Forgets all earlier samples. Called on the audio thread.</summary>
    internal abstract void Clear();

    private void TellSource()
    {
        if (GetComponent<AudioSource>() is { } source) source.ForgetEffects();
    }
}
