namespace CornerOffice.Sound;

/// <summary>The sound of a collision: the harder, the louder.</summary>
public sealed class ImpactSoundBank : SingleSoundBank
{
    /// <summary>The speeds at which it is softest and loudest. Callers play nothing for slower ones.</summary>
    [Authored] private FloatRange _velocityRange = new(2, 5);

    public FloatRange VelocityRange => _velocityRange;

    /// <summary>A voice that is ready to start, as loud as the speed demands.</summary>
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
