/*
 * Switches collisions between this object's colliders and those of another object off or on. The
 * three timing flags choose when the configured pairing is applied, and other code can call the
 * public methods directly. The overloads that take an array work without the configured object and
 * leave the remembered colliders unchanged.
 */
namespace CornerOffice.Character;

public sealed class IgnoreCollider : Behaviour
{
    public GameObject? colliderParentToIgnore;
    public bool ignoreOnStart = true;
    public bool ignoreOnAwake;
    public bool ignoreOnUpdate;
    /// <summary>
    /// Passed on as the ignore argument, so false makes IgnoreColliders() turn the collisions back
    /// on.
    /// </summary>
    public bool ignoreCollidersOn = true;
    public bool ignoreChildren = true;

    /// <summary>
    /// Own colliders from the last configured pairing, which UnignoreColliders() reuses.
    /// </summary>
    private Collider[] _ignoredColliders = [];

    protected override void OnCreate()
    {
        if (ignoreOnAwake) IgnoreColliders();
    }

    protected override void OnBegin()
    {
        if (ignoreOnStart) IgnoreColliders();
    }

    protected override void OnFrame()
    {
        if (ignoreOnUpdate) IgnoreColliders();
    }

    public void IgnoreColliders()
    {
        if (colliderParentToIgnore == null) return;
        if (ignoreChildren)
        {
            _ignoredColliders = GetComponentsInChildren<Collider>();
            var others = colliderParentToIgnore.GetComponentsInChildren<Collider>();
            IgnoreColliderGroups.IgnoreColliders(_ignoredColliders, others, ignoreCollidersOn);
            return;
        }
        // Without children, only one collider from each side is paired, and nothing happens if
        // either is missing.
        var own = GetComponentInChildren<Collider>();
        var other = colliderParentToIgnore.GetComponentInChildren<Collider>();
        if (own == null || other == null) return;
        _ignoredColliders = [own];
        Physics.IgnoreCollision(own, other, ignoreCollidersOn);
    }

    public void IgnoreColliders(Collider[] collidersToIgnore) =>
        IgnoreColliderGroups.IgnoreColliders(GetComponentsInChildren<Collider>(), collidersToIgnore, true);

    public void UnignoreColliders()
    {
        if (colliderParentToIgnore == null) return;
        // Falls back to the current colliders if no pairing has been remembered.
        var own = _ignoredColliders.Length > 0 ? _ignoredColliders : GetComponentsInChildren<Collider>();
        IgnoreColliderGroups.IgnoreColliders(own, colliderParentToIgnore.GetComponentsInChildren<Collider>(), false);
    }

    public void UnignoreColliders(Collider[] colliders) =>
        IgnoreColliderGroups.IgnoreColliders(GetComponentsInChildren<Collider>(), colliders, false);
}
