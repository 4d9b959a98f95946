namespace CornerOffice.Sound;

/// <summary>
/// A filter that adds an audio effect to the sound's object. When the filter is removed, the effect stays there, disabled, for the next
/// sound that needs one.
/// </summary>
public abstract class ComponentSoundBankFilter<T> : SoundBankFilter where T : AudioEffect, new()
{
    public override void OnAdded(EffectSoundInstance sound)
    {
        if (!sound.TryGetComponent<T>(out var effect)) effect = sound.GameObject.AddComponent<T>();
        Apply(effect);
        effect.Enabled = true;
    }

    public override void OnRemoved(EffectSoundInstance sound)
    {
        if (sound.TryGetComponent<T>(out var effect)) effect.Enabled = false;
    }

    public override void Update(EffectSoundInstance sound)
    {
        if (sound.TryGetComponent<T>(out var effect)) Apply(effect);
    }

    /// <summary>Copies the filter's values to an effect.</summary>
    protected abstract void Apply(T effect);
}
