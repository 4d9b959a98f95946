namespace CornerOffice.Enemies;

/// <summary>
/// Creates one present after a hero has spent some time on this storey. If this component is on a floor's root, the present appears on
/// that floor. Otherwise, it appears on a floor that the heroes can reach before their next elevator.
/// </summary>
public sealed class DelayedSpawnPresent : Behaviour
{
    /// <summary>Seconds that heroes must spend on this storey before the present appears.</summary>
    [Authored] private float _delay = 14;
    [Authored] private bool _forceSpawnHealth;

    /// <summary>Whether the present is cancelled as soon as no hero is seriously hurt.</summary>
    [Authored] private bool _onlySpawnIfSeriouslyHurt;

    private int _floor;

    protected override void OnBegin() => _floor = FloorHolder.StoreyOfGroundAt(Transform.Position.Y);

    protected override void OnFrame()
    {
        if (!UnitManager.HasInstance || UnitManager.Instance.GetHeroOnFloor(_floor) == null) return;
        if (_onlySpawnIfSeriouslyHurt && !UnitManager.Instance.IsHeroSeriouslyHurt()) Enabled = false;
        _delay -= Time.Delta;
        if (_delay > 0) return;
        Enabled = false;
        if (PresentSpawner.HasInstance) PresentSpawner.Instance.SpawnPresent(GetComponent<FloorHolder>(), _forceSpawnHealth);
    }
}
