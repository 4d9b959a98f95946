namespace CornerOffice.Abilities;

/// <content>The door that a full bar opens, and the elevator that may become the level's exit.</content>
public sealed partial class ExperienceUI
{
    private const float FarthestExit = 1000;

    /// <summary>Where the level's exit leads.</summary>
    [Authored] private SceneReference? _nextScene;

    [Authored] private bool _canActivatePromotionDoor = true;

    private readonly PromotionDoorChooser _doors = new();
    private readonly List<PromotionDoor> _activePromotionDoors = [];
    private readonly List<Elevator> _elevators = [];
    private Elevator? _levelExitElevator;

    /// <summary>The bar was filled on the way up.</summary>
    private bool _opensDoorOnArrival;

    public SceneReference? NextScene => _nextScene;
    public bool CanActivatePromotionDoor => _canActivatePromotionDoor;
    public float LastPromotionDoorOpenedTime { get; private set; }
    public bool IsLevelExitActive => _levelExitElevator != null;

    /// <summary>The first that is open or opens. One that went with its floor holds nothing up.</summary>
    public PromotionDoor? ActivePromotionDoor => _activePromotionDoors.Find(static door => door != null);

    public bool AnyPromotionDoorsActive => ActivePromotionDoor != null;

    /// <summary>Only while a door is active.</summary>
    public int PromotionDoorFloor => ActivePromotionDoor!.FloorHolder?.FloorNumber ?? 0;

    private static bool IsDoorMode => LevelManager.Level is { } level
        && (level == LevelInfo.NormalTower || level == LevelInfo.NormalTowerStartup || level == LevelInfo.FulfillmentCenter);

    private bool CanPromise
    {
        get
        {
            if (!IsDoorMode || AnyPromotionDoorsActive || !UnitManager.HasInstance) return true;
            var heroes = UnitManager.Instance.LivingHeroes;
            // When the last hero falls, the bar stays as it was.
            return heroes.Count == 0 ? xpBarBack.GameObject.ActiveSelf : heroes.Exists(MayRevealDoorFor);
        }
    }

    public void RegisterPromotionDoor(PromotionDoor door) => _doors.Register(door);
    public void RegisterElevator(Elevator elevator) => _elevators.AddIfNotContained(elevator);

    public PromotionDoor? CalculateNextPromotionDoor(Vector3 playerPos) => _doors.Choose(playerPos);

    /// <summary>Opens a door near the heroes; false when there is none.</summary>
    public bool RevealPromotionDoor() => RevealPromotionDoor(CalculateNextPromotionDoor(UnitManager.Instance.GetHeroCenter()));

    public bool RevealPromotionDoor(PromotionDoor? promotionDoor)
    {
        if (promotionDoor == null || _activePromotionDoors.Contains(promotionDoor)) return false;
        promotionDoor.Activate();
        _activePromotionDoors.Add(promotionDoor);
        LastPromotionDoorOpenedTime = Time.Now;
        return true;
    }

    public void EnterPromotionDoor(PromotionDoor promotionDoor)
    {
        Run.Promote(takesExperience: true, throughDoor: AnyPromotionDoorsActive);
        _activePromotionDoors.Remove(promotionDoor);
        if (!AnyPromotionDoorsActive && CameraFloorMovement.HasInstance) CameraFloorMovement.Instance.GoUpOneFloor();
    }

    public void CloseActivePromotionDoors()
    {
        foreach (var door in _activePromotionDoors) door.OrNull()?.CloseDoor();
        _activePromotionDoors.Clear();
    }

    /// <summary>The heroes have left it behind: another opens where they are.</summary>
    public void ReplacePromotionDoor()
    {
        CloseActivePromotionDoors();
        RevealPromotionDoor();
    }

    /// <summary>Makes the elevator nearest to the camera the way out of the level.</summary>
    public void RevealLevelExit()
    {
        _levelExitElevator = CalculateExitElevator(Camera.Main!.Transform.Position.WithZ(0));
        if (_levelExitElevator == null) Log.Error("FUCK! NO ELEVATOR!");
        else _levelExitElevator.OpenLevelEndElevator(_nextScene);
    }

    public Elevator? CalculateExitElevator(Vector3 cameraPos) =>
        _elevators.Where(elevator => elevator != null && Vector3.Distance(elevator.FloorPosition, cameraPos) < FarthestExit)
            .MinBy(elevator => Vector3.Distance(elevator.FloorPosition, cameraPos));

    /// <summary>The HUD comes with the heroes, when the first floors may have begun already.</summary>
    private void RegisterWhatStands()
    {
        foreach (var door in Scenes.FindAll<PromotionDoor>()) RegisterPromotionDoor(door);
        foreach (var elevator in Scenes.FindAll<Elevator>()) RegisterElevator(elevator);
    }

    private static bool MayRevealDoorFor(Unit hero) => HorizontalLevelGenerator.HasInstance
        || (LevelGenerator.HasInstance && LevelGenerator.Instance.GetFloor(hero.Floor) is { CanRevealPromotionDoor: true });

    private void ConsiderRevealingDoor()
    {
        _opensDoorOnArrival = false;
        if (!IsDoorMode || !_canActivatePromotionDoor || AnyPromotionDoorsActive || IsLevelExitActive) return;
        _opensDoorOnArrival = UnitManager.Instance.AreAllHeroesRiding;
        if (_opensDoorOnArrival || !UnitManager.Instance.LivingHeroes.Exists(MayRevealDoorFor) || !RevealPromotionDoor()) return;
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.AddDoorPromotionLevel(1);
    }
}
