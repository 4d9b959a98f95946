namespace CornerOffice.Presentation;

/// <summary>
/// Waits for a delay, and destroys its object about 0.4 seconds after it. It also requests a bolt of lightning and an explosion from
/// <see cref="EffectsController"/>, which shows neither.
/// </summary>
public sealed class LightningStrike : Behaviour
{
    private const float BoltSeconds = 0.126f;
    private const float LingerSeconds = 0.3f;

    /// <summary>Seconds before the lightning strikes.</summary>
    [Authored] private float _delay = 2;
    [Authored] private Transform _aboveTransform = null!;
    [Authored] private Transform? _targetTransform;
    [Authored] private Explosion? _explosion;
    [Authored] private Unit? _owner;

    private Transform Target => _targetTransform == null ? Transform : _targetTransform;

    protected override void OnFrame()
    {
        if (_delay <= -BoltSeconds) return;
        var hasStruck = _delay <= 0;
        _delay -= Time.Delta;
        if (!hasStruck && _delay <= 0) EffectsController.CreateLightningLine(_aboveTransform, Target);
        if (_delay <= -BoltSeconds) Explode();
    }

    public void Setup(Unit owner, Unit? target)
    {
        _owner = owner;
        if (target != null) _targetTransform = target.Movement.Torso.Transform;
    }

    private void Explode()
    {
        if (_explosion != null && _owner != null)
            EffectsController.SpawnExplosion(_explosion, Target.Position + Vector3.Up * 0.4f, _owner.Movement);
        Destroy(GameObject, LingerSeconds);
    }
}
