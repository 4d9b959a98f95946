namespace CornerOffice.Flow;

/// <summary>
/// The steps of a slow motion that has taken time over from the <see cref="TimeManager"/>: physics is stepped as finely as it
/// is shown, and the sound is muffled and low.
/// </summary>
public static class SlowMotion
{
    public const float Scale = 0.4f;

    private const float EasePerSecond = 1.5f;
    private const float OpenFilterHertz = 50000;

    /// <summary>While a menu has stopped the game, a slow motion waits.</summary>
    public static bool IsHeld => TimeManager.Instance.IsPaused || UpgradeMenuContoller.IsOpen;

    /// <summary>One frame of the way.</summary>
    public static void EaseTo(float scale)
    {
        SetScale(Mathf.MoveTowards(Time.Scale, scale, EasePerSecond * Time.RealDelta));
        var speed = Mathf.InverseLerp(Scale, 1, Time.Scale);
        var opening = speed * speed * 5000;
        SetMixer(opening + 400, opening + 2000, pitch: 0.75f + 0.25f * speed);
    }

    public static void SetScale(float scale)
    {
        Time.Scale = scale;
        Time.PhysicsStep = TimeManager.FullStep * scale;
    }

    public static void ClearSound() => SetMixer(OpenFilterHertz, OpenFilterHertz, pitch: 1);

    private static void SetMixer(float musicHertz, float effectsHertz, float pitch)
    {
        AudioMixer.Set("LowPassFrequency", musicHertz);
        AudioMixer.Set("SFXLowPassFrequency", effectsHertz);
        AudioMixer.Set("SFXPitchShift", pitch);
    }
}
