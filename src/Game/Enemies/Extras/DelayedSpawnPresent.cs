namespace CornerOffice.Enemies;

/// <summary>Asks for one present when a hero has spent a while on its storey. On a floor's root, it asks for one on that floor.</summary>
public sealed class DelayedSpawnPresent : Behaviour
{
    [Authored] private float _delay = 14;
    [Authored] private bool _forceSpawnHealth;
    [Authored] private bool _onlySpawnIfSeriouslyHurt;

    private int _floor;

    protected override void OnBegin() => _floor = FloorHolder.StoreyAt(Transform.Position.Y + 0.1f);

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
