namespace CornerOffice.Abilities;

/// <content>The promotion door that opens when the experience bar is full, and the elevator that can become the level's exit.</content>
public sealed partial class ExperienceUI
{
    private const float FarthestExit = 1000;

    /// <summary>The scene to which the level's exit leads.</summary>
    [Authored] private SceneReference? _nextScene;

    [Authored] private bool _canActivatePromotionDoor = true;

    private readonly PromotionDoorChooser _doors = new();
    private readonly List<PromotionDoor> _activePromotionDoors = [];
    private readonly List<Elevator> _elevators = [];
    private Elevator? _levelExitElevator;

    /// <summary>Whether the bar was filled while the heroes were in an elevator, so that a door must open when they arrive.</summary>
    private bool _opensDoorOnArrival;

    public SceneReference? NextScene => _nextScene;
    public bool CanActivatePromotionDoor => _canActivatePromotionDoor;
    public float LastPromotionDoorOpenedTime { get; private set; }
    public bool IsLevelExitActive => _levelExitElevator != null;

    /// <summary>
    /// The first promotion door that is open or about to open, or null. Doors that were destroyed with their floor are ignored.
    /// </summary>
    public PromotionDoor? ActivePromotionDoor => _activePromotionDoors.Find(static door => door != null);

    public bool AnyPromotionDoorsActive => ActivePromotionDoor != null;

    /// <summary>The floor of the active promotion door. Use it only while there is one.</summary>
    public int PromotionDoorFloor => ActivePromotionDoor!.FloorHolder?.FloorNumber ?? 0;

    private static bool IsDoorMode => LevelManager.Level is { } level
        && (level == LevelInfo.NormalTower || level == LevelInfo.NormalTowerStartup || level == LevelInfo.FulfillmentCenter);

    /// <summary>
    /// Whether the experience bar is shown. In modes with promotion doors, it is hidden if no door is open and none can open on the
    /// heroes' floors.
    /// </summary>
    private bool IsBarShown
    {
        get
        {
            if (!IsDoorMode || AnyPromotionDoorsActive || !UnitManager.HasInstance) return true;
            var heroes = UnitManager.Instance.LivingHeroes;
            // When the last hero has died, the bar stays as it was.
            return heroes.Count == 0 ? xpBarBack.GameObject.ActiveSelf : heroes.Exists(MayRevealDoorFor);
        }
    }

    public void RegisterPromotionDoor(PromotionDoor door) => _doors.Register(door);
    public void RegisterElevator(Elevator elevator) => _elevators.AddIfNotContained(elevator);

    public PromotionDoor? CalculateNextPromotionDoor(Vector3 playerPos) => _doors.Choose(playerPos);

    /// <summary>Opens a promotion door near the heroes. Returns false if there is none.</summary>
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

    /// <summary>Closes the promotion door and opens another near the heroes, who have left the old one behind.</summary>
    public void ReplacePromotionDoor()
    {
        CloseActivePromotionDoors();
        RevealPromotionDoor();
    }

    /// <summary>Turns the elevator nearest to the camera into the exit of the level. Nothing in the game uses it.</summary>
    public void RevealLevelExit()
    {
        _levelExitElevator = CalculateExitElevator(Camera.Main!.Transform.Position.WithZ(0));
        if (_levelExitElevator == null) Log.Error("FUCK! NO ELEVATOR!");
        else _levelExitElevator.OpenLevelEndElevator(_nextScene);
    }

    public Elevator? CalculateExitElevator(Vector3 cameraPos) =>
        _elevators.Where(elevator => elevator != null && Vector3.Distance(elevator.FloorPosition, cameraPos) < FarthestExit)
            .MinBy(elevator => Vector3.Distance(elevator.FloorPosition, cameraPos));

    /// <summary>
    /// Registers the doors and elevators that exist already. The HUD is created with the heroes, which can be later than the first
    /// floors.
    /// </summary>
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
