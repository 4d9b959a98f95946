namespace CornerOffice.Combat;

/// <summary>A component that is added to a limb, and shakes the floor and everything on it when the limb lands.</summary>
public abstract class GroundShaker : Behaviour
{
    /// <summary>
    /// The greatest speed at which loose things are thrown. Without this limit, very light ones, such as shards, would fly through the
    /// ceiling.
    /// </summary>
    private const float FastestHop = 12;

    protected Unit Unit { get; private set; } = null!;

    /// <summary>Seconds after which this component is removed, whether the limb has landed or not.</summary>
    protected abstract float Life { get; }

    protected override void OnCreate()
    {
        Unit = RequireComponentInParent<Unit>();
        Destroy(this, Life);
    }

    /// <summary>Throws a unit that stands on the shaken floor into the air.</summary>
    protected void Throw(Unit victim, Vector3 ground, float amount, Vector3 velocity, float stun)
    {
        var point = ground.WithX(victim.Position.X);
        var away = victim.Position.X - Unit.Position.X;
        velocity += Vector3.Right * (0.2f * away);
        victim.Health.TakeDamage(new(Unit, amount, DamageType.Force, point, velocity, null) { explosionForce = 1 });
        victim.Movement.SetStunTime(stun);
    }

    /// <summary>Throws loose things nearby into the air, light ones higher than heavy ones.</summary>
    protected void FlingLooseBodies(float x, Vector3 reach, float lift)
    {
        var center = new Vector3(x, Unit.Floor * FloorHolder.StoreyHeight + 1.5f, 0);
        foreach (var body in Surroundings.FindBodies(center, reach, LayerMasks.Solid)) Fling(body, lift);
    }

    private void Fling(Rigidbody body, float lift)
    {
        var away = 0.5f * (body.WorldCenterOfMass.X - Unit.Position.X);
        var velocity = new Vector3(away, lift, 0) * (0.3f / body.Mass + 0.5f);
        velocity = Vector3.ClampMagnitude(velocity, FastestHop);
        body.AddForceAtPosition(velocity, body.WorldCenterOfMass + 0.4f * Random.OnUnitSphere, ForceMode.VelocityChange);
        ShovedThing.TellPusher(body, Unit);
    }
}
