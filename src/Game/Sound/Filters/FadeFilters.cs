namespace CornerOffice.Sound;

/// <summary>Changes the volume once, from one value to another.</summary>
public abstract class FadeSoundBankFilter : SoundBankFilter
{
    /// <summary>Seconds from one volume to the other. With 0, the volume always stays at <see cref="startVolume"/>.</summary>
    public float duration = 1;
    public float startVolume;
    public float endVolume;
    public AnimationCurve fadeCurve = AnimationCurve.Linear(0, 0, 1, 1);

    private protected float VolumeAt(float time, float start)
    {
        if (duration == 0 || time <= start) return startVolume;
        if (time >= start + duration) return endVolume;
        return Mathf.Lerp(startVolume, endVolume, fadeCurve.Evaluate((time - start) / duration));
    }
}

/// <summary>Fades the sound in at its start.</summary>
public sealed class StartFadeSoundBankFilter : FadeSoundBankFilter
{
    public float delay;

    public StartFadeSoundBankFilter() => endVolume = 1;

    public override float GetVolumeMultiplier(float time, float clipLength) => VolumeAt(time, delay);
}

/// <summary>Fades the sound out at its end.</summary>
public sealed class EndFadeSoundBankFilter : FadeSoundBankFilter
{
    /// <summary>Seconds before the end of the clip at which the fade is over.</summary>
    public float endDelay;

    public EndFadeSoundBankFilter() => startVolume = 1;

    public override float GetVolumeMultiplier(float time, float clipLength) => VolumeAt(time, clipLength - duration - endDelay);
}
