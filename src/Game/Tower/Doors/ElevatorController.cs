namespace CornerOffice.Tower;

/// <summary>
/// Opens the next elevator up once no staff are left on the highest floor that the heroes have reached. If that floor is left by ladder,
/// the elevator is on a higher floor, which must be clear, too.
/// </summary>
public sealed class ElevatorController : SingletonBehaviour<ElevatorController>
{
    private const float GraceAfterLoadSeconds = 1.5f;
    private const int BonusWaveSize = 4;

    private WayUp _wayUp;
    private FloorHolder? _currentFloor;
    private FloorHolder? _highestFloorBeforeElevator;
    private Elevator? _currentlyOpenElevator;
    private float _delayOpenElevatorUntil;
    private int _lastEnemiesOnFloor;

    /// <summary>
    /// The number of the highest floor that a hero is on, or that heroes have reached by elevator. A floor's number is that of its lowest
    /// storey. -1 at the start.
    /// </summary>
    public int LastFloorNumber { get; private set; } = -1;

    /// <summary>True while enemies who have been called haven't arrived yet.</summary>
    public bool AwaitsEnemies => Time.Now <= _delayOpenElevatorUntil;

    public static bool IsPromotionWaiting => ExperienceUI.HasInstance && ExperienceUI.Instance.AnyPromotionDoorsActive;

    private static bool IsCustomFloorUnfinished => CustomGameManager.HasInstance
        && CustomGameManager.Instance is not { IsCurrentFloorComplete: true, HasFinishedGivingPromotions: true };

    protected override void OnFrame()
    {
        if (!LevelManager.HasInstance || !LevelManager.Instance.LevelHasStarted) return;
        if (UnitManager.Instance.GetTopHero() is not { } hero) return;
        FindFloors(hero);
        if (_currentFloor == null || _highestFloorBeforeElevator == null) return;
        if (Time.SinceSceneLoad <= GraceAfterLoadSeconds || TimeManager.Instance.IsPaused) return;
        TendWayUp(hero, _currentFloor, _highestFloorBeforeElevator);
    }

    /// <summary>Keeps the exit elevator closed until a moment in game time, because enemies are about to come.</summary>
    public void DelayOpenElevatorUntil(float time) => _delayOpenElevatorUntil = time;

    /// <summary>Returns what the <see cref="WayUpSign"/> of a storey should tell the heroes there.</summary>
    public WayUp GetWayUp(FloorHolder floor, int storey)
    {
        if (floor == LevelGenerator.Instance.TopFloor) return WayUp.Unsaid;
        if (IsLeftBehind(floor, storey)) return IsPromotionUpTo(floor) ? WayUp.AfterPromotion : WayUp.Free;
        if (floor != _currentFloor) return WayUp.Unsaid;
        var isPromotionFirst = _wayUp is WayUp.AfterPromotion or WayUp.AfterPromotionAndStaff;
        if (isPromotionFirst && !IsPromotionWaiting) return WayUp.Unsaid;
        return _wayUp == WayUp.Awaited && IsLadderFree(floor, storey) ? WayUp.Free : _wayUp;
    }

    /// <summary>
    /// Returns whether heroes on a storey have been told that the way up is free. From then on, no more enemies may come there, because
    /// the heroes may want to rest first. While the elevator up is open, this is true for all storeys of its floor.
    /// </summary>
    public bool IsWayUpFree(FloorHolder floor, int storey) =>
        _currentlyOpenElevator != null && _currentlyOpenElevator.FloorHolder == floor || GetWayUp(floor, storey) == WayUp.Free;

    /// <summary>
    /// Returns whether heroes may climb on by ladder. Staff who are still due on a higher storey don't matter: heroes will meet them
    /// there, and some come only once a hero is there.
    /// </summary>
    private bool IsLadderFree(FloorHolder floor, int storey) =>
        !AwaitsEnemies && !IsCustomFloorUnfinished && !floor.HasElevatorUpFor(storey) && !floor.IsAnybodyDueOn(storey);

    /// <summary>
    /// Returns whether nothing is left to do on a storey from which a hero has already climbed on by ladder. What is left to do above
    /// doesn't matter.
    /// </summary>
    private static bool IsLeftBehind(FloorHolder floor, int storey) => !floor.HasElevatorUpFor(storey)
        && UnitManager.Instance.HasHeroReached(storey + 1) && !floor.IsAnybodyDueOn(storey)
        && UnitManager.Instance.NumberOfOthersOnFloor(storey, floorCount: 1, FactionType.Hero) == 0;

    private static bool IsPromotionUpTo(FloorHolder floor) =>
        IsPromotionWaiting && ExperienceUI.Instance.PromotionDoorFloor <= floor.FloorNumber;

    private void FindFloors(Unit hero)
    {
        _currentFloor = LevelGenerator.Instance.GetFloor(hero.Position.Y);
        if (_currentFloor == null) return;
        if (Elevator.HighestFloor > _currentFloor.FloorNumber) _currentFloor = Elevator.HighestElevator!.FloorHolder;
        _highestFloorBeforeElevator = LevelGenerator.Instance.GetNextExitFloor(hero);
    }

    private void TendWayUp(Unit hero, FloorHolder floor, FloorHolder exitFloor)
    {
        LastFloorNumber = floor.FloorNumber;
        ReplaceUnreachablePromotionDoor(exitFloor);
        var enemiesHere = CountOthers(floor, floor.Storeys);
        if (enemiesHere == 0 && _lastEnemiesOnFloor > 0) ConsiderMoreEnemies(hero, floor);
        _lastEnemiesOnFloor = enemiesHere;

        var exit = exitFloor.HighestElevator;
        var isFree = enemiesHere == 0 && exit != null && IsReady(exit) && IsCleared(floor, exitFloor);
        _wayUp = exit is { IsCarryingRiders: false } ? Judge(floor, exitFloor, enemiesHere, isFree) : WayUp.Unsaid;
        if (_currentlyOpenElevator != null) WatchOpenElevator(_currentlyOpenElevator, exitFloor);
        else if (isFree && IsInSight(exit!))
        {
            _currentlyOpenElevator = exit;
            exit!.OpenElevatorUp();
        }
    }

    private WayUp Judge(FloorHolder floor, FloorHolder exitFloor, int enemiesHere, bool isFree)
    {
        if (!exitFloor.HasElevatorUp) return WayUp.Unsaid;
        if (enemiesHere > 0) return _currentlyOpenElevator == null ? WayUp.Staffed : WayUp.Unsaid;
        if (IsPromotionUpTo(floor)) return IsAnybodyToCome(floor) ? WayUp.AfterPromotionAndStaff : WayUp.AfterPromotion;
        if (isFree) return WayUp.Free;
        // A custom game opens the way up only a moment after the last enemy has fallen, or once its promotions have been given.
        return IsCustomFloorUnfinished && !IsAnybodyToCome(floor) ? WayUp.Unsaid : WayUp.Awaited;
    }

    private bool IsAnybodyToCome(FloorHolder floor) => AwaitsEnemies || !floor.HaveAllDelayedEnemiesSpawned()
        || EnemySpawner.HasInstance && EnemySpawner.Instance.IsWaveDueOn(floor) || floor.CustomGameFloor is { IsAnybodyToCome: true };

    private static void ReplaceUnreachablePromotionDoor(FloorHolder exitFloor)
    {
        if (!IsPromotionWaiting) return;
        if (LevelGenerator.Instance.GetHighestFloorBeforeElevator(ExperienceUI.Instance.PromotionDoorFloor) == exitFloor) return;
        Log.Error("Promotion door inaccessible from player position... down an elevator");
        ExperienceUI.Instance.ReplacePromotionDoor();
    }

    /// <summary>Calls more enemies if a passive asks for it, but only on a floor with an elevator up.</summary>
    private static void ConsiderMoreEnemies(Unit hero, FloorHolder floor)
    {
        if (!floor.HasElevatorUp || !EnemySpawner.HasInstance || !PassiveManager.Current.HasMoreEnemies(hero.Hero)) return;
        EnemySpawner.Instance.SpawnBonusWave(floor, BonusWaveSize, extraDelay: 0);
    }

    private void WatchOpenElevator(Elevator open, FloorHolder exitFloor)
    {
        if (open != exitFloor.HighestElevator || IsPromotionWaiting) open.CloseDoorsImmediate();
        else if (!open.IsClosed) return;
        _currentlyOpenElevator = null;
    }

    private bool IsReady(Elevator exit) =>
        !AwaitsEnemies && !exit.IsCarryingRiders && exit.DelayedEnemies is not { HasFinished: false };

    /// <summary>Returns whether players can see the elevator. It opens only then.</summary>
    private static bool IsInSight(Elevator exit) =>
        CameraManager.Instance.IsOnScreen(exit.Transform.Position + Vector3.Down, xBuffer: 2, yBuffer: 0);

    private static bool IsCleared(FloorHolder floor, FloorHolder exitFloor) => exitFloor.HasElevatorUp && !IsPromotionWaiting
        && !IsCustomFloorUnfinished && floor.HaveAllDelayedEnemiesSpawned() && CountOthers(exitFloor, floor.Storeys) == 0;

    private static int CountOthers(FloorHolder floor, int storeys) =>
        UnitManager.Instance.NumberOfOthersOnFloor(floor.FloorNumber, storeys, FactionType.Hero);
}
