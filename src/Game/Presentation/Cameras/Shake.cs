namespace CornerOffice.Presentation;

/// <summary>The remaining time, the strength and the progress of a rumble or a bounce.</summary>
internal struct Shake
{
    public const float ShortestRumble = 0.06f;
    public const float ShortestBounce = 0.3f;

    public float time;
    public float duration;
    public float strength;
    public float speed;
    public float counter;

    public readonly bool IsRunning => time > 0;

    /// <summary>The fraction of the time that is left, from 0 to 1.</summary>
    public readonly float Left => Mathf.Clamp01(time / duration);

    /// <summary>The current offset of a bounce, multiplied by its strength.</summary>
    public readonly float Swing => Left * Left * MathF.Sin(counter) * strength;

    /// <summary>The current offset of a rumble, not yet multiplied by its strength.</summary>
    public readonly Vector2 Tremble => new(Noise.GetPerlin(counter), Noise.GetPerlin(counter + 500));

    /// <summary>Starts a shake. If one is still running, it becomes longer or stronger instead, but never shorter or weaker.</summary>
    public void Prolong(float length, float newStrength)
    {
        strength = IsRunning ? MathF.Max(strength, newStrength) : newStrength;
        time = duration = MathF.Max(time, length);
    }

    public void AdvanceAsBounce(float delta) => Advance(delta, slowing: Mathf.Clamp(2 / duration, 0.2f, 2));
    public void AdvanceAsRumble(float delta) => Advance(delta, slowing: Mathf.Clamp(6 / duration, 0.2f, 4));

    private void Advance(float delta, float slowing)
    {
        time -= delta;
        counter += delta * speed;
        speed *= 1 - delta * slowing;
    }
}
