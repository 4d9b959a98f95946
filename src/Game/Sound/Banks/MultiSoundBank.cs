namespace CornerOffice.Sound;

/// <summary>A bank that plays several sounds at once or in a row.</summary>
public abstract class MultiSoundBank : SoundBank
{
    [Authored] private protected MixerGroup? _outputMixer;

    /// <summary>Returns whether any part of the bank has something to play.</summary>
    public abstract bool IsPlayable();

    /// <summary>Returns a sound with all its parts, ready to start, or null when there is nothing to play.</summary>
    public abstract MultiSoundInstance? Fetch(ISoundPool pool);

    /// <summary>Finishes a sound whose parts have all been added.</summary>
    private protected T Complete<T>(T sound) where T : MultiSoundInstance
    {
        if (_outputMixer != null) sound.SetMixerGroup(_outputMixer);
        AddFilters(sound);
        return sound;
    }
}
