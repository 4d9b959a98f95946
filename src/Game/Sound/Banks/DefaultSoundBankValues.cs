namespace CornerOffice.Sound;

/// <summary>The initial values of new sound banks, one record for each kind.</summary>
public sealed class DefaultSoundBankValues : ScriptableObjectSingleton<DefaultSoundBankValues>
{
    public abstract class SoundBankData
    {
        public MixerGroup? OutputMixer;
    }

    public class EffectSoundBankData : SoundBankData
    {
        public FloatRange VolumeRange = new(0.5f, 0.5f);
        public FloatRange PitchRange = new(1, 1);
        public FloatRange RolloffDistance = new(1, 10);
        public float Cooldown;
        public SingleSoundBank.ClipSelectionMode ClipSelection;
    }

    public sealed class ImpactSoundBankData : EffectSoundBankData
    {
        public FloatRange VelocityRange = new(2, 5);
    }

    public sealed class AmbienceSoundBankData : SoundBankData;

    public sealed class BlendSoundBankData : SoundBankData;

    public sealed class SequenceSoundBankData : SoundBankData;

    [Authored] private EffectSoundBankData _effectBank = new();
    [Authored] private ImpactSoundBankData _impactBank = new();
    [Authored] private AmbienceSoundBankData _ambienceBank = new();
    [Authored] private BlendSoundBankData _blendBank = new();
    [Authored] private SequenceSoundBankData _sequenceBank = new();

    public EffectSoundBankData EffectBank => _effectBank;
    public ImpactSoundBankData ImpactBank => _impactBank;
    public AmbienceSoundBankData AmbienceBank => _ambienceBank;
    public BlendSoundBankData BlendBank => _blendBank;
    public SequenceSoundBankData SequenceBank => _sequenceBank;
}
