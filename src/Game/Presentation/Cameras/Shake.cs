namespace CornerOffice.Presentation;

/// <summary>A rumble or a bounce: how long it still lasts, how strong it is and where in its course it stands.</summary>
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
    public readonly float Left => Mathf.Clamp01(time / duration);

    /// <summary>Where a bounce stands, with its strength.</summary>
    public readonly float Swing => Left * Left * MathF.Sin(counter) * strength;

    /// <summary>Where a rumble of strength 1 stands.</summary>
    public readonly Vector2 Tremble => new(Noise.GetPerlin(counter), Noise.GetPerlin(counter + 500));

    /// <summary>A running shake is only ever made longer and stronger; one that has ended leaves nothing behind.</summary>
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
