namespace CornerOffice.Flow;

/// <summary>The slow motion of those who aim, and of the special: how slow it is, how fast it comes and goes, and how it sounds.</summary>
public static class SlowMotion
{
    public const float Scale = 0.4f;

    /// <summary>In real time, from full speed or back to it.</summary>
    public const float SecondsToReach = (1 - Scale) / EasePerSecond;

    private const float EasePerSecond = 1.5f;
    private const float OpenFilterHertz = 50000;

    /// <summary>One frame of the way.</summary>
    public static float Approach(float scale, float target) => Mathf.MoveTowards(scale, target, EasePerSecond * Time.RealDelta);

    /// <summary>Muffled and low, the more so the slower it is; clear at full speed.</summary>
    public static void Sound(float scale)
    {
        var speed = Mathf.InverseLerp(Scale, 1, scale);
        var opening = speed * speed * 5000;
        AudioMixer.Set("LowPassFrequency", scale < 1 ? opening + 400 : OpenFilterHertz);
        AudioMixer.Set("SFXLowPassFrequency", scale < 1 ? opening + 2000 : OpenFilterHertz);
        AudioMixer.Set("SFXPitchShift", 0.75f + 0.25f * speed);
    }
}
