namespace CornerOffice.Enemies;

/// <summary>
/// A prop that makes a noise when it flies into something at high speed. If something hits the prop while it lies still, there is no
/// noise.
/// </summary>
public sealed class CollisionAttentionAttractor : Behaviour
{
    private const float PauseSeconds = 0.1f;

    /// <summary>The speed above which a hit makes a noise, in units per second.</summary>
    [Authored] private float _threshold = 5;

    [Authored, Template] private AIAttentionAttractor _attractorPrefab = null!;

    private Rigidbody _rigidbody = null!;
    private Vector3 _currentVelocity;
    private float _lastCollisionTime = -1;

    protected override void OnBegin() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep() => _currentVelocity = _rigidbody.Velocity;

    protected override void OnContactBegin(Contact contact)
    {
        if (Time.Now - _lastCollisionTime <= PauseSeconds) return;
        if (contact.RelativeVelocity.Magnitude <= _threshold || _currentVelocity.Magnitude <= _threshold) return;
        _lastCollisionTime = Time.Now;
        if (!AIAttentionManager.HasInstance) return;
        AIAttentionManager.Instance.CreateAttractor(_attractorPrefab, Transform.Position, _attractorPrefab.MustFollow ? Transform : null);
    }
}
