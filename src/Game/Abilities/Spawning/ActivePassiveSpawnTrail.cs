namespace CornerOffice.Abilities;

/// <summary>An ability that leaves gas clouds behind the hero for a while. The clouds choke enemies.</summary>
public sealed class ActivePassiveSpawnTrail : ActivePassiveActOnCooldown
{
    [Template] public EnemyMovementTrigger triggerPrefab = null!;
    public float duration = 0.5f;
    public float spacing = 0.3f;

    /// <summary>The position of a cloud, relative to the hero's torso. Its height is ignored, since clouds appear on the floor.</summary>
    public Vector3 spawnOffset;

    private float _spawningTime;
    private Vector3 _lastPosition;

    public override bool PerformPassiveAction(Unit unit)
    {
        _spawningTime = duration;
        _lastPosition = unit.Position.WithY(0);
        return true;
    }

    public override void RunUpdate(Unit unit, float t)
    {
        base.RunUpdate(unit, t);
        if (_spawningTime <= 0) return;
        _spawningTime -= t;
        var here = unit.Position.WithY(0);
        if (Vector3.Distance(here, _lastPosition) <= spacing || !unit.Movement.IsNearGround()) return;
        _lastPosition = here;
        var place = unit.Movement.Torso.Transform.TransformPoint(spawnOffset).WithY(0);
        Instantiate(triggerPrefab, place, SpawnedProjectiles.AnyHeading).Setup(owner: null, culprit: unit);
    }

    public override void ExitPassiveAction() => _spawningTime = 0;
}
