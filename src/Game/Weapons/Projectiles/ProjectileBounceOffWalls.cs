namespace CornerOffice.Weapons;

/// <summary>Makes its projectile bounce off walls at the speed at which it was fired.</summary>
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
