/*
 * Registers a lamp with the intercom, whose warnings restart a countdown that swings the light
 * around its starting intensity.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>A lamp that pulses whenever the intercom warns of a wave.</summary>
public sealed class IntercomWarningLight : Behaviour
{
    private const float PulseSeconds = 2;
    private const float FlashesPerSecond = 2;
    private const float Depth = 0.4f;

    private Light _light = null!;
    private float _startingIntensity;
    private float _pulseTime;

    protected override void OnBegin()
    {
        _light = RequireComponentInChildren<Light>();
        _startingIntensity = _light.Intensity;
        if (IntercomSystem.HasInstance) IntercomSystem.Instance.RegisterWarningLight(this);
    }

    protected override void OnFrame()
    {
        if (_pulseTime <= 0) return;
        // Stopping at exactly 0 makes the last sine 0, which restores the starting intensity.
        _pulseTime = MathF.Max(0, _pulseTime - Time.RealDelta);
        // Ranges from 0.6 to 1.4 times the starting intensity, in four full swings over the 2
        // seconds.
        _light.Intensity = _startingIntensity * (1 + Depth * MathF.Sin(_pulseTime * MathF.Tau * FlashesPerSecond));
    }

    protected override void OnDestroy() => IntercomSystem.RemoveWarningLight(this);

    public void Pulse() => _pulseTime = PulseSeconds;
}
