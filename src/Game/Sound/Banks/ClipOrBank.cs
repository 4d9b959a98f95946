namespace CornerOffice.Sound;

/// <summary>A part of a larger sound: a clip, or a sound bank of any kind.</summary>
public sealed class ClipOrBank
{
    [Authored] private AudioClip? _clip;
    [Authored] private SoundBank? _bank;

    public ClipOrBank() { }
    public ClipOrBank(AudioClip clip) => _clip = clip;
    public ClipOrBank(SoundBank bank) => _bank = bank;

    public AudioClip? Clip => _clip;
    public SoundBank? Bank => _bank;
    public bool IsBank => _bank != null;
    public bool IsClip => _clip != null && !IsBank;
    public bool HasValue => IsBank || IsClip;
    public bool IsEmpty => !HasValue;

    public string GetName() => _bank.OrNull()?.Name ?? _clip.OrNull()?.Name ?? "Empty";

    /// <summary>Returns a sound that is ready to start, or null when there is nothing to play.</summary>
    public SoundInstance? Fetch(ISoundPool pool) => _bank switch
    {
        null => IsClip ? pool.FetchFromPool<EffectSoundInstance>().SetClip(_clip) : null,
        EffectSoundBank bank => bank.Fetch(pool),
        ImpactSoundBank bank => bank.Fetch(pool, 0),
        MultiSoundBank bank => bank.Fetch(pool),
        _ => throw new NotSupportedException($"SoundBank type not implemented: {_bank.GetType().Name}"),
    };
}
