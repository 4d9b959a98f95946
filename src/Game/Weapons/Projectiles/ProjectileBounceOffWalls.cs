namespace CornerOffice.Weapons;

/// <summary>Brings its projectile back to its firing speed when it bounces off a wall or a floor.</summary>
public sealed class ProjectileBounceOffWalls : Behaviour
{
    private Rigidbody _rb = null!;
    private float _speed;

    protected override void OnBegin()
    {
        _speed = RequireComponent<Projectile>().Speed;
        _rb = RequireComponent<Rigidbody>();
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Other.GameObject.Layer == LayerNumbers.Ground) _rb.Velocity = _rb.Velocity.WithMagnitude(_speed);
    }
}
