namespace CornerOffice.Weapons;

/// <summary>Catches projectiles within its range, slows them down, and never releases them.</summary>
public sealed class AbsorbProjectileZone : Behaviour
{
    private const float HardBrakingSpeed = 4;

    [Authored] private LayerMask _layerMask;
    [Authored] private float _range = 2;

    private readonly List<Rigidbody> _absorbedProjectiles = [];

    protected override void OnPhysicsStep()
    {
        foreach (var collider in Surroundings.InSphere(Transform.Position, _range, _layerMask))
        {
            if (collider.GetComponentInParent<Projectile>() is not { } projectile || projectile.Rigidbody == null) continue;
            collider.Enabled = false;
            if (!_absorbedProjectiles.Contains(projectile.Rigidbody)) Absorb(projectile);
        }
        _absorbedProjectiles.RemoveAll(static body => body == null);
        foreach (var body in _absorbedProjectiles)
        {
            if (body.Velocity.Magnitude > HardBrakingSpeed) body.Velocity *= 0.8f;
            body.Brake(rate: 8);
        }
    }

    private void Absorb(Projectile projectile)
    {
        _absorbedProjectiles.Add(projectile.Rigidbody);
        projectile.Enabled = false;
        projectile.Transform.SetParent(Transform);
    }
}
