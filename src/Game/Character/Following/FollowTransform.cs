/*
 * Copies the target's position, and optionally its rotation, in the physics step, the late frame
 * or both, as two flags choose. A target that is destroyed or was never set leads to Leave
 * instead. With destruction on, SetupFollowTransform must therefore come before the first such
 * step, unless the target is authored.
 */
namespace CornerOffice.Character;

/// <summary>
/// Makes its object follow another object, at an offset in the other object's own space. It can also destroy its object once the other
/// object is gone.
/// </summary>
public sealed class FollowTransform : Behaviour
{
    [Authored] private Transform? _followTransform;
    [Authored] private bool _followRotation;
    [Authored] private bool _fixedUpdate = true;
    [Authored] private bool _lateUpdate;
    [Authored] private bool _destroyAfterTimeIfNoFollowing;
    [Authored] private float _destroyDelay = 0.3f;
    [Authored] private bool _tryStopChildParticleSystems;
    [Authored] private Vector3 _localOffset;

    protected override void OnPhysicsStep()
    {
        if (_fixedUpdate) Follow();
    }

    protected override void OnLateFrame()
    {
        if (_lateUpdate) Follow();
    }

    public void SetupFollowTransform(Transform followTransform) => _followTransform = followTransform;

    public void SetupFollowTransform(Transform followTransform, Vector3 localOffset) =>
        (_followTransform, _localOffset) = (followTransform, localOffset);

    private void Follow()
    {
        if (_followTransform == null)
        {
            Leave();
            return;
        }
        // The target's rotation and scale apply to the offset too.
        Transform.Position = _followTransform.TransformPoint(_localOffset);
        if (_followRotation) Transform.Rotation = _followTransform.Rotation;
    }

    private void Leave()
    {
        if (!_destroyAfterTimeIfNoFollowing) return;
        Destroy(GameObject, _destroyDelay);
        if (_tryStopChildParticleSystems)
            foreach (var particles in GetComponentsInChildren<ParticleSystem>()) particles.Stop();
        // Without this, each later step would request destruction and stop the particles again
        // until the delay is over.
        Enabled = false;
    }
}
