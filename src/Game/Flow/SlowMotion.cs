namespace CornerOffice.Flow;

/// <summary>The slow motion for aiming and for special abilities: its speed, how fast it begins and ends, and its sound.</summary>
public static class SlowMotion
{
    public const float Scale = 0.4f;

    /// <summary>Real seconds from full speed to slow motion, or back.</summary>
    public const float SecondsToReach = (1 - Scale) / EasePerSecond;

    private const float EasePerSecond = 1.5f;
    private const float OpenFilterHertz = 50000;

    /// <summary>Returns the speed of time in the next frame, on the way to a target speed.</summary>
    public static float Approach(float scale, float target) => Mathf.MoveTowards(scale, target, EasePerSecond * Time.RealDelta);

    /// <summary>
    /// Sets the sound for a speed of time. In slow motion, music and sound effects are muffled, and the effects have a lower pitch. The
    /// slower time runs, the stronger both changes are.
    /// </summary>
    public static void Sound(float scale)
    {
        var speed = Mathf.InverseLerp(Scale, 1, scale);
        var opening = speed * speed * 5000;
        AudioMixer.Set("LowPassFrequency", scale < 1 ? opening + 400 : OpenFilterHertz);
        AudioMixer.Set("SFXLowPassFrequency", scale < 1 ? opening + 2000 : OpenFilterHertz);
        AudioMixer.Set("SFXPitchShift", 0.75f + 0.25f * speed);
    }
}
