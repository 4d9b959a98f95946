namespace CornerOffice.Sound;

/// <summary>
/// An effect that a bank has on its sounds while they play. All sounds of the bank share it, so a new value is heard in all of them at
/// once.
/// </summary>
public abstract class SoundBankFilter
{
    [Authored] private bool _isEnabled;

    public bool IsEnabled { get => _isEnabled; set => _isEnabled = value; }

    public virtual void OnAdded(EffectSoundInstance sound) { }

    public virtual void OnRemoved(EffectSoundInstance sound) { }

    /// <summary>Called in every frame for every sound that has the filter.</summary>
    public virtual void Update(EffectSoundInstance sound) { }

    /// <summary>Returns the factor for the volume at a number of real seconds after the start of the sound.</summary>
    public virtual float GetVolumeMultiplier(float time, float clipLength) => 1;

    public virtual float GetPitchMultiplier(float time, float clipLength) => 1;
}
