namespace CornerOffice.Presentation;

/// <summary>
/// Shows its unit in the boss bar as soon as any hero is on the unit's storey. In the warehouse, the foremost hero must be near instead.
/// </summary>
public sealed class HealthBarAssignment : Behaviour
{
    private const float SideScrollingRange = 10;

    [Authored] private LocalisedString _title = new();

    private Unit _unit = null!;

    /// <summary>The boss's title in upper case, as on plates and signs. Empty for a boss without a title.</summary>
    public string Title => _title.Localise(allowEmptyString: true).ToUpperInvariant();

    private bool IsReached => HorizontalLevelGenerator.HasInstance ? IsHeroNear : IsHeroOnFloor;

    private bool IsHeroNear => UnitManager.Instance.GetForemostHero() is { } hero
        && _unit.Position.X - hero.Position.X <= SideScrollingRange;

    private bool IsHeroOnFloor => LevelManager.HasInstance && LevelManager.Instance.LevelHasStarted
        && UnitManager.HasInstance && UnitManager.Instance.GetHeroOnFloor(_unit.Floor) != null;

    protected override void OnBegin() => _unit = RequireComponent<Unit>();

    protected override void OnFrame()
    {
        if (!EnemyHealthBar.HasInstance || !IsReached) return;
        EnemyHealthBar.Instance.Assign(_unit.Health, Title);
        Enabled = false;
    }
}
