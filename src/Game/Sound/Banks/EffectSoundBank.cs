namespace CornerOffice.Sound;

/// <summary>The most common kind of sound bank: it plays one clip once.</summary>
public sealed class EffectSoundBank : SingleSoundBank
{
    /// <summary>Returns a sound that is ready to start.</summary>
    public EffectSoundInstance Fetch(ISoundPool pool)
    {
        var sound = Fetch<EffectSoundInstance>(pool);
        sound.SetBaseVolume(_volumeRange.ChooseRandom());
        sound.SetBasePitch(_pitchRange.ChooseRandom());
        AddFilters(sound);
        return sound;
    }

    public override void ApplyDefaultValues()
    {
        if (DefaultSoundBankValues.Instance is { } values) Apply(values.EffectBank);
    }
}
