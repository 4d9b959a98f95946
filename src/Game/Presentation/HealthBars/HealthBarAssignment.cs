namespace CornerOffice.Presentation;

/// <summary>Gives its unit the boss bar as soon as the highest hero has reached its floor; in the side-scrolling level, is near.</summary>
public sealed class HealthBarAssignment : Behaviour
{
    private const float SideScrollingRange = 10;

    private Unit _unit = null!;

    private bool IsReached => HorizontalLevelGenerator.HasInstance ? IsHeroNear : IsHeroOnFloor;

    private bool IsHeroNear => UnitManager.Instance.GetForemostHero() is { } hero && _unit.Position.X - hero.Position.X <= SideScrollingRange;

    private bool IsHeroOnFloor => LevelManager.HasInstance && LevelManager.Instance.LevelHasStarted
        && UnitManager.HasInstance && UnitManager.Instance.GetHighestHero() is { } hero && hero.Floor == _unit.Floor;

    protected override void OnBegin() => _unit = RequireComponent<Unit>();

    protected override void OnFrame()
    {
        if (!EnemyHealthBar.HasInstance || !IsReached) return;
        EnemyHealthBar.Instance.enemyHealth = _unit.Health;
        Enabled = false;
    }
}
