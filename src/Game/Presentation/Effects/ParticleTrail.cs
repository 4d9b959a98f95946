namespace CornerOffice.Presentation;

/// <summary>
/// Requests smoke and fire particles at regular distances along its path. This has no visible effect, because
/// <see cref="EffectsController"/> ignores the requests.
/// </summary>
public sealed class ParticleTrail : Behaviour
{
    private const int MaxPointsPerFrame = 30;

    [Authored] private bool _smokeParticles = true;
    [Authored] private bool _smallFireParticles = true;

    /// <summary>The distance between two requests.</summary>
    [Authored] private float _trailInterval = 0.07f;

    [Authored] private Vector3 _localOffset;
    [Authored] private float _directionVelocityM = 0.5f;
    [Authored] private float _randomVelocity = 0.2f;
    [Authored] private float _sizeM = 1.5f;

    /// <summary>The position of the latest request.</summary>
    public Vector3 LastPosition { get; private set; }

    protected override void OnCreate() => LastPosition = Transform.Position;

    protected override void OnFrame()
    {
        var source = Transform.TransformPoint(_localOffset);
        for (var i = 0; i < MaxPointsPerFrame && Vector3.Distance(source, LastPosition) > _trailInterval; i++)
        {
            var direction = LastPosition.To(source).Normalized;
            LastPosition += direction * _trailInterval;
            var velocity = direction * _directionVelocityM;
            if (_smokeParticles) EffectsController.MakeBlackSmokeParticle(LastPosition, velocity, _randomVelocity, _sizeM);
            if (_smallFireParticles) EffectsController.MakeSmallFireParticle(LastPosition, velocity, _randomVelocity, _sizeM);
        }
    }

    public void SetOffset(Vector3 offset)
    {
        _localOffset = offset;
        LastPosition = Transform.TransformPoint(offset);
    }
}
