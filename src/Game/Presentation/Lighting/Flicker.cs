/*
 * Turns the light and the glow of the tube on and off together during the first 0.9 seconds of
 * every 5, worked out from the clock alone.
 */
namespace CornerOffice.Presentation;

/// <summary>A lamp that stutters now and then. Facility management has been told.</summary>
public sealed class Flicker : Behaviour
{
    private const float Pause = 5;
    private const float Stutter = 0.9f;

    private static readonly Color _unlit = new(0.12f, 0.1f, 0.16f);

    [Authored] private Model _tube = null!;
    [Authored] private Light _light = null!;

    private float _intensity;

    protected override void OnCreate() => _intensity = _light.Intensity;

    protected override void OnFrame()
    {
        var isStuttering = Time.Now % Pause < Stutter;
        // Two sines of different speeds change sign at uneven moments, which makes the stutter
        // look irregular.
        var isLit = !isStuttering || MathF.Sin(Time.Now * 47) * MathF.Sin(Time.Now * 31) > 0;
        _light.Intensity = isLit ? _intensity : 0;
        _tube.Material.color = isLit ? Color.White : _unlit;
    }
}
