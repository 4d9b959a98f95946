namespace CornerOffice.Sound;

public sealed class DistortionSoundBankFilter : ComponentSoundBankFilter<DistortionEffect>
{
    public float distortionLevel = 0.5f;

    protected override void Apply(DistortionEffect effect) => effect.level = distortionLevel;
}

public sealed class LowPassSoundBankFilter : ComponentSoundBankFilter<LowPassEffect>
{
    public int cutoffFrequency = 5000;
    public float lowpassResonanceQ = 1;

    protected override void Apply(LowPassEffect effect)
    {
        effect.cutoffFrequency = cutoffFrequency;
        effect.resonance = lowpassResonanceQ;
    }
}

public sealed class HighPassSoundBankFilter : ComponentSoundBankFilter<HighPassEffect>
{
    public int cutoffFrequency = 5000;
    public float highpassResonanceQ = 1;

    protected override void Apply(HighPassEffect effect)
    {
        effect.cutoffFrequency = cutoffFrequency;
        effect.resonance = highpassResonanceQ;
    }
}

public sealed class ChorusSoundBankFilter : ComponentSoundBankFilter<ChorusEffect>
{
    public float dryMix = 0.5f;
    public float wetMix1 = 0.5f;
    public float wetMix2 = 0.5f;
    public float wetMix3 = 0.5f;
    public float delay = 40;
    public float rate = 0.8f;
    public float depth = 0.03f;

    protected override void Apply(ChorusEffect effect)
    {
        effect.dryMix = dryMix;
        effect.wetMix1 = wetMix1;
        effect.wetMix2 = wetMix2;
        effect.wetMix3 = wetMix3;
        effect.delay = delay;
        effect.rate = rate;
        effect.depth = depth;
    }
}

public sealed class EchoSoundBankFilter : ComponentSoundBankFilter<EchoEffect>
{
    public int delay = 500;
    public float decayRatio = 0.5f;
    public float wetMix = 1;
    public float dryMix = 1;

    protected override void Apply(EchoEffect effect)
    {
        effect.delay = delay;
        effect.decayRatio = decayRatio;
        effect.wetMix = wetMix;
        effect.dryMix = dryMix;
    }
}

public sealed class ReverbSoundBankFilter : ComponentSoundBankFilter<ReverbEffect>
{
    public ReverbPreset reverbPreset = ReverbPreset.User;
    public int dryLevel;
    public int room;
    public int roomHF;
    public int roomLF;
    public float decayTime = 1;
    public float decayHFRatio = 0.5f;
    public int reflectionsLevel = -10000;
    public float reflectionsDelay;
    public int reverbLevel;
    public float reverbDelay = 0.04f;
    public int HFReference = 5000;
    public int LFReference = 250;
    public float diffusion = 100;
    public float density = 100;

    protected override void Apply(ReverbEffect effect)
    {
        effect.preset = reverbPreset;
        effect.dryLevel = dryLevel;
        effect.room = room;
        effect.roomHF = roomHF;
        effect.roomLF = roomLF;
        effect.decayTime = decayTime;
        effect.decayHFRatio = decayHFRatio;
        effect.reflectionsLevel = reflectionsLevel;
        effect.reflectionsDelay = reflectionsDelay;
        effect.reverbLevel = reverbLevel;
        effect.reverbDelay = reverbDelay;
        effect.hfReference = HFReference;
        effect.lfReference = LFReference;
        effect.diffusion = diffusion;
        effect.density = density;
    }
}
