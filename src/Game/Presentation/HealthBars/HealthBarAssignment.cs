namespace CornerOffice.Presentation;

/// <summary>Gives its unit the boss bar as soon as the highest hero has reached its floor.</summary>
public sealed class HealthBarAssignment : Behaviour
{
    private Unit _unit = null!;

    private bool IsReached => LevelManager.HasInstance && LevelManager.Instance.LevelHasStarted
        && UnitManager.HasInstance && UnitManager.Instance.GetHighestHero() is { } hero && hero.Floor == _unit.Floor;

    protected override void OnBegin() => _unit = RequireComponent<Unit>();

    protected override void OnFrame()
    {
        if (!EnemyHealthBar.HasInstance || !IsReached) return;
        EnemyHealthBar.Instance.enemyHealth = _unit.Health;
        Enabled = false;
    }
}
