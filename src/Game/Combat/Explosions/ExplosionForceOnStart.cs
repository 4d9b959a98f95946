namespace CornerOffice.Combat;

/// <summary>Pushes its object's body away from a point, once, when the object starts.</summary>
public sealed class ExplosionForceOnStart : Behaviour
{
    [Authored] private Transform _centerPoint = null!;
    [Authored] private float _force = 200;
    [Authored] private float _explosionRange = 4;

    protected override void OnBegin() => RequireComponent<Rigidbody>().AddExplosionForce(_force, _centerPoint.Position, _explosionRange);
}
