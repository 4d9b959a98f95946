namespace CornerOffice.Combat;

/// <summary>A limb that hurts whom it meets, once each, while it is armed. Switched on means armed.</summary>
public sealed class CollisionDamager : Behaviour
{
    public Rigidbody Rigidbody { get; private set; } = null!;

    /// <summary>What else each hit does while the hero is high.</summary>
    public List<DamageData>? ExtraDamageDatas { get; private set; }

    public void Setup() => Rigidbody = RequireComponent<Rigidbody>();

    /// <summary>Arms the limb with the damage of the running move.</summary>
    public void Enable(float time) => Enabled = true;

    public void Disable() => Enabled = false;

    /// <summary>Hits somebody whose collider was found around a point.</summary>
    public void TryDamageEnemy(Vector3 point, Collider collider, Health health) { }

    public bool HasAlreadyHit(Health health) => false;
    public void ClearAlreadyHits() { }
    public void PostDealtDamageEffects(Vector3 point) { }
    public bool IsLastVelocityFastAndTrue() => false;
}
