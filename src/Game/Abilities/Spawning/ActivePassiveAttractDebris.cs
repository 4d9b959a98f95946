namespace CornerOffice.Abilities;

/// <summary>An ability that makes loose objects orbit the hero, where they hit enemies. If there are too few, it creates some.</summary>
public sealed class ActivePassiveAttractDebris : ActivePassiveActOnCooldown
{
    private const int MaxBroughtPerAction = 2;

    public float radius = 3;

    /// <summary>Seconds for which an object orbits.</summary>
    public float debrisFollowTime;

    public int maxDebris = 3;
    public int debrisGrabCountPerAction = 3;

    /// <summary>If no more than this number of objects orbit, new ones are created.</summary>
    public int minDebris = 1;

    public bool pickupCorpsesAsDebris;
    [Template] public IsDebris debrisPrefab = null!;

    private readonly List<IsDebris> _floatingDebris = [];

    public override bool PerformPassiveAction(Unit unit)
    {
        _floatingDebris.RemoveAll(static debris => debris == null || !debris.GameObject.ActiveInHierarchy);
        var before = _floatingDebris.Count;
        var wanted = Math.Min(maxDebris, _floatingDebris.Count + debrisGrabCountPerAction);
        foreach (var collider in Surroundings.InSphere(unit.Position, radius))
        {
            if (_floatingDebris.Count >= wanted) break;
            if (FindMarker(collider) is { IsFloating: false } debris) PickUp(debris, unit);
        }
        for (var i = 0; i < MaxBroughtPerAction && _floatingDebris.Count <= minDebris; i++)
            PickUp(Instantiate(debrisPrefab, unit.Position + unit.Movement.XZFacingDirection, Quaternion.Identity), unit);
        if (_floatingDebris.Count > before) activateSound.Play(unit.Position);
        return true;
    }

    public void RemoveDebris(IsDebris debris) => _floatingDebris.Remove(debris);

    public override void ClearCurrentEffect()
    {
        _floatingDebris.RemoveAll(static debris => debris == null);
        for (var i = _floatingDebris.Count - 1; i >= 0; i--) _floatingDebris[i].DropDebris();
    }

    public override void ExitPassiveAction() => ClearCurrentEffect();

    /// <summary>
    /// Returns the debris component of the object or corpse to which a collider belongs, or null if it can't be lifted. A corpse gets the
    /// component when it is first lifted.
    /// </summary>
    private IsDebris? FindMarker(Collider collider)
    {
        if (collider.GetComponentInParent<Unit>() is not { HasBody: true } unit) return collider.GetComponentInParent<IsDebris>();
        if (!pickupCorpsesAsDebris || unit.Health.IsAlive || unit.Health.HasBecomeDebris) return null;
        var torso = unit.Movement.Torso;
        var marker = torso.GetComponent<IsDebris>() ?? torso.GameObject.AddComponent<IsDebris>();
        marker.AttachToUnitAndApplyDefaultValues(unit, torso);
        return marker;
    }

    private void PickUp(IsDebris debris, Unit hero)
    {
        debris.PickUpDebris(this, hero, debrisFollowTime);
        _floatingDebris.Add(debris);
    }
}
