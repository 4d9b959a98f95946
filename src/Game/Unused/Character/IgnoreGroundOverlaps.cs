namespace CornerOffice.Character;

/// <summary>Makes an object ignore the ground into which it was placed, so that it isn't pushed out.</summary>
public sealed class IgnoreGroundOverlaps : Behaviour
{
    private readonly List<Collider> _ignored = [];
    private Collider _collider = null!;

    protected override void OnCreate() => _collider = RequireComponent<Collider>();

    protected override void OnFrame()
    {
        foreach (var ground in Surroundings.InSphere(Transform.Position, 0.01f, LayerMasks.Ground))
        {
            if (ground == _collider || _ignored.Contains(ground)) continue;
            _ignored.Add(ground);
            Physics.IgnoreCollision(ground, _collider);
        }
    }
}
