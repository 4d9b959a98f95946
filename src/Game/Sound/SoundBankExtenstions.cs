namespace CornerOffice.Sound;

/// <summary>
/// Plays sounds. <c>bank.Play()</c> is heard the same everywhere, <c>bank.Play(position)</c> from a place, and
/// <c>bank.Play(transform)</c> from an object that moves. It returns null if the bank is missing or is cooling down.
/// </summary>
public static class EffectSoundBankExtenstions
{
    public static EffectSoundInstance? Play(this EffectSoundBank? bank, SoundPlace place = default) =>
        bank == null || bank.IsCoolingDown ? null : bank.Start(bank.Fetch(RuntimeSoundPool.Instance), place);

    /// <summary>Returns the index of a sound's clip among the bank's clips, or -1.</summary>
    public static int IndexOf(this EffectSoundBank bank, EffectSoundInstance sound) => bank.IndexOf(sound.Clip);
}

/// <summary>Plays the sound of a collision, louder at a higher speed.</summary>
public static class ImpactSoundBankExtenstions
{
    public static EffectSoundInstance? Play(this ImpactSoundBank? bank, float velocity) => bank.Play(default, velocity);

    public static EffectSoundInstance? Play(this ImpactSoundBank? bank, SoundPlace place, float velocity) =>
        bank == null || bank.IsCoolingDown ? null : bank.Start(bank.Fetch(RuntimeSoundPool.Instance, velocity), place);
}

/// <summary>Plays banks with layers. These have no cooldown, and neither have sequences and ambiences.</summary>
public static class BlendSoundBankExtenstions
{
    public static BlendSoundInstance? Play(this BlendSoundBank? bank, SoundPlace place = default) =>
        bank == null ? null : bank.Start(bank.Fetch(RuntimeSoundPool.Instance), place);
}

public static class SequenceSoundBankExtenstions
{
    public static SequenceSoundInstance? Play(this SequenceSoundBank? bank, SoundPlace place = default) =>
        bank == null ? null : bank.Start(bank.Fetch(RuntimeSoundPool.Instance), place);
}

public static class AmbienceSoundBankExtenstions
{
    public static AmbienceSoundInstance? Play(this AmbienceSoundBank? bank, SoundPlace place = default) =>
        bank == null ? null : bank.Start(bank.Fetch(RuntimeSoundPool.Instance), place);
}

/// <summary>Plays a bank of any kind.</summary>
public static class SoundBankExtenstions
{
    /// <summary>The speed for a collision whose speed is not known. It is higher than the range of any bank.</summary>
    private const float FullImpact = 1000;

    public static SoundInstance? Play(this SoundBank? bank, SoundPlace place = default) => bank switch
    {
        EffectSoundBank effect => effect.Play(place),
        ImpactSoundBank impact => PlayWithoutVelocity(impact, place),
        MultiSoundBank multi => multi.Start(multi.Fetch(RuntimeSoundPool.Instance), place),
        _ => null,
    };

    private static SoundInstance? PlayWithoutVelocity(ImpactSoundBank bank, SoundPlace place)
    {
        var sound = bank.Play(place, FullImpact);
        if (sound != null) Log.Error("No velocity for impact sound", bank);
        return sound;
    }
}
