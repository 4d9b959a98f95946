namespace CornerOffice.Framework;

/// <summary>Noise that changes with the game's time. Each seed index gives an independent noise.</summary>
public sealed class ScrollingNoise(bool normalized)
{
    private readonly SeedList _seedList = new(1000);
    private readonly bool _normalize = normalized;

    public float GetValue(float scrollSpeed, float multiplier, int seedIndex = 0)
    {
        var x = _seedList.GetValue(seedIndex) + Time.Now * scrollSpeed;
        return (_normalize ? Noise.GetNormalizedPerlin(x) : Noise.GetPerlin(x)) * multiplier;
    }
}
