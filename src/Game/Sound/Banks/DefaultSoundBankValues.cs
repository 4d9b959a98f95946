namespace CornerOffice.Sound;

/// <summary>What new sound banks start with, one record for each kind.</summary>
public sealed class DefaultSoundBankValues : ScriptableObjectSingleton<DefaultSoundBankValues>
{
    public class SoundBankData
    {
        public MixerGroup? outputMixer;
    }

    public class SingleSoundBankData : SoundBankData
    {
        public FloatRange volumeRange = new(0.5f, 0.5f);
        public FloatRange pitchRange = new(1, 1);
        public FloatRange rolloffDistance = new(1, 10);
        public float cooldown;
        public SingleSoundBank.ClipSelectionMode clipSelection;
    }

    public sealed class ImpactSoundBankData : SingleSoundBankData
    {
        public FloatRange velocityRange = new(2, 5);
    }

    [Authored] private SingleSoundBankData _effectBank = new();
    [Authored] private ImpactSoundBankData _impactBank = new();
    [Authored] private SoundBankData _ambienceBank = new();
    [Authored] private SoundBankData _blendBank = new();
    [Authored] private SoundBankData _sequenceBank = new();

    public SingleSoundBankData EffectBank => _effectBank;
    public ImpactSoundBankData ImpactBank => _impactBank;
    public SoundBankData AmbienceBank => _ambienceBank;
    public SoundBankData BlendBank => _blendBank;
    public SoundBankData SequenceBank => _sequenceBank;
}
