namespace CornerOffice.Enemies;

/// <summary>
/// Changes which staff come to a floor. Each <see cref="DelayedSpawnEnemies"/> of the floor creates <see cref="StandIn.by"/> instead of
/// <see cref="StandIn.staff"/>.
/// </summary>
public sealed class StaffStandIns : Behaviour
{
    [Authored] private List<StandIn> _standIns = [];

    protected override void OnBegin()
    {
        if (GetComponentInParent<FloorHolder>() is not { } floor) return;
        foreach (var spawner in floor.GetComponentsInChildren<DelayedSpawnEnemies>())
            foreach (var standIn in _standIns) spawner.Replace(standIn.staff, standIn.by);
    }
}

public sealed class StandIn
{
    [Template] public GameObject staff = null!;
    [Template] public GameObject by = null!;
}
