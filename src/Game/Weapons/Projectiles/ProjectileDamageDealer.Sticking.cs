namespace CornerOffice.Weapons;

/// <content>Sticking in what was hit.</content>
public sealed partial class ProjectileDamageDealer
{
    private const float EmbedImpulse = 14;
    private const float IgnoredGroundRange = 0.2f;

    private static readonly JointDrive _embeddedDrive = new(spring: 200, damper: 2);

    /// <summary>Whether the projectile is joined to what it hits, and keeps its own rigid body.</summary>
    [Authored] private bool _embedOnCollision;

    /// <summary>Whether the projectile loses its rigid body, and moves along with the limb that it hits.</summary>
    [Authored] private bool _attachOnCollision;

    [Authored, Template] private GameObject? _spawnOnEmbed;

    /// <summary>The distance from the projectile's centre forward to the point at which it is held.</summary>
    [Authored] private float _embeddedDistance = 0.15f;

    /// <summary>The force with which the projectile pushes the body that it hits.</summary>
    [Authored] private float _embeddedForce = 50;

    [Authored] private float _embeddedSelfForce = 10;

    /// <summary>Seconds after the hit at which the projectile is removed, or 0 if it stays.</summary>
    [Authored] private float _embeddedTime = 15;

    [Authored] private bool _disableCollidersOnEmbed;

    private Health? _embeddedHealth;

    protected override void OnDestroy()
    {
        if (_embeddedHealth != null) _embeddedHealth.RemoveEmbeddedObject(this);
        _embeddedHealth = null;
    }

    public void EmbeddedObjectRelease(Health health)
    {
        Log.Info($"Release embedded object {Name}  {Transform.Position}");

        // Until the end of the physics step, even a destroyed object would pull at the body.
        GameObject.SetActive(false);
        Destroy(GameObject);
    }

    private void Embed(Vector3 point, Collider struck, Rigidbody? body, Health? victim)
    {
        _rb.Constraints = RigidbodyConstraints.None;
        if (body != null) DriveInto(body, point);
        Spawn(_spawnOnEmbed, point);
        _spawnOnEmbed = null;
        AddForceForTime.AddForce(GameObject, Transform.Forward * _embeddedSelfForce, 0.3f, useVelocityChange: true);

        var colliders = GetComponentsInChildren<Collider>();
        if (_disableCollidersOnEmbed)
            foreach (var collider in colliders) collider.Enabled = false;
        if (GetComponentInChildren<AutoRotate>() is { } spinner)
        {
            spinner.Transform.LocalRotation = Quaternion.Identity;
            Destroy(spinner);
        }
        JoinTo(body, FindHold(struck, point));
        if (victim != null) RegisterWith(victim, colliders);
        IgnoreColliderGroups.IgnoreColliders(colliders, FindCollidersOfHost(point, struck, body, victim), ignore: true);

        if (_trailRenderer != null) _trailRenderer.Emitting = false;
        Enabled = false;
        Stop();
        if (_embeddedTime > 0) GameObject.AddComponent<DestroyAfterTime>().Setup(_embeddedTime);
    }

    private void DriveInto(Rigidbody body, Vector3 point)
    {
        body.AddForceAtPosition(Transform.Forward * EmbedImpulse, point, ForceMode.Impulse);
        AddForceForTime.AddForce(body.GameObject, Transform.Forward * (_embeddedForce * 5), 0.2f, useVelocityChange: true);
        Transform.LookAt(body.WorldCenterOfMass);
        GameObject.AddComponent<DestroyWithOtherObject>().SetOtherObject(body.GameObject);
    }

    /// <summary>Connects the projectile to a body firmly, or to the building with springs.</summary>
    private void JoinTo(Rigidbody? body, Vector3 hold)
    {
        var joint = GameObject.AddComponent<ConfigurableJoint>();
        joint.AngularXDrive = joint.AngularYZDrive = joint.XDrive = joint.YDrive = joint.ZDrive = _embeddedDrive;
        if (body != null) joint.XMotion = joint.YMotion = joint.ZMotion = JointMotion.Locked;
        joint.ConnectedBody = body;
        joint.Anchor = new(0, 0, _embeddedDistance);
        joint.ConnectedAnchor = body == null ? hold : body.Transform.InverseTransformPoint(hold);
    }

    private void RegisterWith(Health victim, Collider[] colliders)
    {
        victim.AddEmbeddedObject(this);
        _embeddedHealth = victim;
        if (victim.Unit.Faction != FactionType.Hero) return;
        foreach (var collider in colliders) collider.GameObject.Layer = LayerNumbers.Player;
    }

    private static IReadOnlyList<Collider> FindCollidersOfHost(Vector3 point, Collider struck, Rigidbody? body, Health? victim)
    {
        if (victim != null) return victim.GetComponentsInChildren<Collider>();
        if (body != null) return body.GetComponentsInChildren<Collider>();
        if (struck.GameObject.Layer != LayerNumbers.Ground) return struck.GetComponentsInChildren<Collider>();

        var ground = new List<Collider>();
        Physics.OverlapSphere(point, IgnoredGroundRange, ground, LayerMasks.Ground);
        return ground;
    }

    private void Attach(Vector3 point, Collider struck, Rigidbody? body, Health? victim)
    {
        Destroy(_rb);
        if (body != null && victim != null)
        {
            Transform.Position = FindHold(struck, point);
            Transform.SetParent(struck.Transform);
        }
        // Without a body of its own, the projectile can't be moved, and would push away the thing that it has hit.
        else if (body != null) IgnoreColliderGroups.IgnoreColliders(GameObject, body.GameObject, ignore: true);
        GetComponent<DisableFire>()?.EnableShrink();
        RemoveSpentComponents();
    }

    /// <summary>
    /// Returns the point of contact, or the nearest point of the surface if that is closer to the origin of the collider's object.
    /// </summary>
    private static Vector3 FindHold(Collider struck, Vector3 point)
    {
        var surface = struck.ClosestPoint(point);
        var middle = struck.Transform.Position;
        return Vector3.Distance(surface, middle) < Vector3.Distance(point, middle) ? surface : point;
    }
}
