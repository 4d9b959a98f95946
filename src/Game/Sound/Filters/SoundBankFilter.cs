namespace CornerOffice.Sound;

/// <summary>
/// Something that a bank does to its sounds while they play. All its sounds share it, so a changed value is heard in all at
/// once.
/// </summary>
public abstract class SoundBankFilter
{
    [Authored] private bool _isEnabled;

    public bool IsEnabled { get => _isEnabled; set => _isEnabled = value; }

    /// <summary>A sound has taken it on.</summary>
    public virtual void OnAdded(EffectSoundInstance sound) { }

    public virtual void OnRemoved(EffectSoundInstance sound) { }

    /// <summary>Every frame, for every sound that has it.</summary>
    public virtual void Update(EffectSoundInstance sound) { }

    /// <summary>How loud the sound is so many real seconds after its start.</summary>
    public virtual float GetVolumeMultiplier(float time, float clipLength) => 1;

    public virtual float GetPitchMultiplier(float time, float clipLength) => 1;
}
