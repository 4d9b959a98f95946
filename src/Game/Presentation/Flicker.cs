namespace CornerOffice.Presentation;

/// <summary>A lamp that stutters now and then. Facility management has been told.</summary>
public sealed class Flicker : Behaviour
{
    private const float Pause = 5;
    private const float Stutter = 0.9f;

    /// <summary>What shines: the tube, and the light in it.</summary>
    [Authored] private GameObject _lit = null!;

    protected override void OnFrame()
    {
        var isStuttering = Time.Now % Pause < Stutter;
        _lit.SetActive(!isStuttering || MathF.Sin(Time.Now * 47) * MathF.Sin(Time.Now * 31) > 0);
    }
}
