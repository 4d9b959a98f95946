namespace CornerOffice.Enemies;

/// <summary>Moves the grid for the enemies' paths along with the heroes.</summary>
public sealed class PathFindingRescan : SingletonBehaviour<PathFindingRescan>
{
    /// <summary>Whether the level runs sideways instead of upwards.</summary>
    [Authored] private bool _rescanOnX;

    protected override void OnEnable()
    {
        if (_rescanOnX) return;
        RescanOnY();
        Elevator.OnElevatorTransitionBegun += RescanOnY;
    }

    protected override void OnDisable() => Elevator.OnElevatorTransitionBegun -= RescanOnY;

    public static void TryRescanOnY()
    {
        if (HasInstance) Instance.RescanOnY();
    }

    public void RescanOnY()
    {
        if (PathGrid.Active is not { } grid || !UnitManager.HasInstance) return;
        var hero = UnitManager.Instance.GetHighestHero();
        if (hero == null) return;
        grid.Transform.SetY(hero.Position.Y);
        grid.Rescan();
    }

    public void RescanOnX()
    {
        if (!_rescanOnX || PathGrid.Active is not { } grid || !UnitManager.HasInstance) return;
        if (UnitManager.Instance.GetForemostHero() is not { } hero) return;
        grid.Transform.SetX(hero.Position.X);
        grid.Rescan();
    }
}
