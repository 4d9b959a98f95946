namespace CornerOffice.Sound;

/// <summary>The sound of a collision. It is louder at a higher speed.</summary>
public sealed class ImpactSoundBank : SingleSoundBank
{
    /// <summary>The speeds at which the sound is softest and loudest. At lower speeds, callers should play nothing.</summary>
    [Authored] private FloatRange _velocityRange = new(2, 5);

    public FloatRange VelocityRange => _velocityRange;

    /// <summary>Returns a sound that is ready to start, with the volume for a speed.</summary>
    public ImpactSoundInstance Fetch(ISoundPool pool, float impactVelocity)
    {
        var sound = Fetch<ImpactSoundInstance>(pool);
        sound.SetImpactVelocity(impactVelocity);
        sound.SetVelocityRange(_velocityRange.Min, _velocityRange.Max);
        sound.SetBaseVolume(_volumeRange.GetValue(_velocityRange.GetProportion(impactVelocity)));
        sound.SetBasePitch(_pitchRange.ChooseRandom());
        AddFilters(sound);
        return sound;
    }

    public override void ApplyDefaultValues()
    {
        if (DefaultSoundBankValues.Instance is not { } values) return;
        Apply(values.ImpactBank);
        _velocityRange = values.ImpactBank.VelocityRange;
    }
}
