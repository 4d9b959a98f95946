/*
 * Checks the hero's combo counter in each frame and runs the particles while the next hit is
 * double, turning them towards the camera.
 */
namespace CornerOffice.Combat;

/// <summary>The particles on a hero whose next hit deals double damage.</summary>
public sealed class CaffeineVibrationEffect : Behaviour
{
    private Unit _unit = null!;
    private ParticleSystem _particles = null!;
    private bool _isEmmitting;

    protected override void OnBegin()
    {
        _unit = RequireComponentInParent<Unit>();
        _particles = RequireComponent<ParticleSystem>();
        _particles.StartColor = new(0.1f, 0.5f, 1.3f);
        _particles.Stop();
    }

    protected override void OnFrame()
    {
        // A hero without a counter fails the pattern and counts as not high.
        var isHigh = ComboCounterManager.CounterOf(_unit.Hero) is { IsNextHitDouble: true };
        // Compared with the last frame's state, so Play and Stop are called only on a change.
        if (isHigh && !_isEmmitting) _particles.Play();
        if (!isHigh && _isEmmitting) _particles.Stop();
        _isEmmitting = isHigh;
        if (isHigh && CameraManager.HasInstance) Transform.LookAt(CameraManager.Instance.MainCamera.Transform.Position);
    }
}
