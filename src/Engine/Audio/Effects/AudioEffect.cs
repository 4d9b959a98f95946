namespace CornerOffice.Engine;

/// <summary>
/// An effect unit on the sound of the same object's <see cref="AudioSource"/>. Several work in the order in which they
/// were added. Its fields may change while it sounds: the audio thread reads them block by block.
/// </summary>
public abstract class AudioEffect : Behaviour
{
    protected override void OnEnable() => TellSource();
    protected override void OnDisable() => TellSource();

    /// <summary>On the audio thread: changes a block in place. A clip with one channel has no right side.</summary>
    internal abstract void Process(Span<float> left, Span<float> right);

    /// <summary>On the audio thread: forgets what sounded before.</summary>
    internal abstract void Clear();

    private void TellSource()
    {
        if (GetComponent<AudioSource>() is { } source) source.ForgetEffects();
    }
}
