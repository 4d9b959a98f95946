namespace CornerOffice.Sound;

/// <summary>A bank that plays several sounds as one.</summary>
public abstract class MultiSoundBank : SoundBank
{
    [Authored] private protected MixerGroup? _outputMixer;

    /// <summary>Whether any part of it has something to play.</summary>
    public abstract bool IsPlayable();

    /// <summary>A sound with all its parts, ready to start; null when there is nothing to play.</summary>
    public abstract MultiSoundInstance? Fetch(ISoundPool pool);

    /// <summary>What remains to be done when all parts are there.</summary>
    private protected T Complete<T>(T sound) where T : MultiSoundInstance
    {
        if (_outputMixer != null) sound.SetMixerGroup(_outputMixer);
        AddFilters(sound);
        return sound;
    }
}
