/*
 * Each frame, turns off collisions between the object's collider and ground found at its origin,
 * and never turns them on again.
 */
namespace CornerOffice.Character;

/// <summary>Keeps a thing that was placed into the floor from fighting with it.</summary>
public sealed class IgnoreGroundOverlaps : Behaviour
{
    private readonly List<Collider> _ignored = [];
    private readonly List<Collider> _found = [];
    private Collider _collider = null!;

    protected override void OnCreate() => _collider = RequireComponent<Collider>();

    protected override void OnFrame()
    {
        _found.Clear();
        Physics.OverlapSphere(Transform.Position, 0.01f, _found, LayerMasks.Ground);
        foreach (var ground in _found)
        {
            // The probe also finds the object's own collider if that is on the ground layer.
            if (ground == _collider || _ignored.Contains(ground)) continue;
            _ignored.Add(ground);
            Physics.IgnoreCollision(ground, _collider);
        }
    }
}
