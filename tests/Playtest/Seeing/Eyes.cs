namespace CornerOffice.Playtest;

/// <summary>
/// Records in every frame what can be seen. Testers learn it a quarter of a second later, like a person. They see the whole width of a
/// floor, even what is off the screen. A tester may look up some things directly, without the delay: its own hero, and things that stand
/// still, such as ladders and the words on a card.
/// </summary>
internal sealed class Eyes
{
    public const float ReactionSeconds = Figure.ReactionSeconds;

    /// <summary>Frames between two searches for things that appear seldom.</summary>
    public const int FramesBetweenSearches = 10;

    private readonly Queue<Sight> _unnoticed = [];
    private Sight _latest = new(0, ScreenKind.Other);

    /// <summary>What the testers know now: the latest sight that is older than the reaction time.</summary>
    public Sight Noticed { get; private set; } = new(0, ScreenKind.Other);

    private static bool IsListening => (NarrationScreen.HasInstance && NarrationScreen.Instance.IsShowing)
        || (StoryMomentController.PlayingSequence && PlayerManager.Main is { Input.InputPaused: true });

    /// <summary>Returns what can be seen now.</summary>
    public Sight Look()
    {
        var sight = new Sight(Time.RealNow, FindScreen());
        if (sight.Screen == ScreenKind.Arena) sight = ArenaMind.Look(sight);
        if (sight.Screen == ScreenKind.Credits) sight = CreditsMind.Look(sight);
        if (sight.Screen == ScreenKind.Room) sight = sight with { Room = RoomSight.Look(_latest.Room) };
        if (sight.Screen == ScreenKind.Warehouse) sight = WarehouseMind.Look(sight, _latest);
        _latest = sight.Screen == ScreenKind.Tower ? LookAtTower(sight) : LookAtMenu(sight);
        _unnoticed.Enqueue(_latest);
        while (Time.RealNow - _unnoticed.Peek().Time >= ReactionSeconds) Noticed = _unnoticed.Dequeue();
        return _latest;
    }

    private static ScreenKind FindScreen()
    {
        if (AreYouSurePanel.HoldsInput) return ScreenKind.Question;
        if (PauseMenu.IsPaused) return ScreenKind.Pause;
        if (UnlockScreen.HasInstance && UnlockScreen.Instance.IsActive) return ScreenKind.Unlock;
        if (UpgradeMenuContoller.IsOpen) return ScreenKind.Promotion;
        if (IsListening) return ScreenKind.Story;
        if (HorizontalLevelGenerator.HasInstance) return ShopManager.InUse == null ? ScreenKind.Warehouse : ScreenKind.Shop;
        if (LevelGenerator.HasInstance) return ScreenKind.Tower;
        if (LevelManager.LevelIsLoaded && LevelManager.HasFacilityRules) return ScreenKind.Room;
        if (StockExchangeRankingScreen.HasInstance && StockExchangeRankingScreen.Instance.thisGroup.Alpha > 0) return ScreenKind.Stocks;
        return Scenes.Active.Name switch
        {
            "title" => ScreenKind.Title,
            "town" => ScreenKind.Town,
            "job-hunt" => ScreenKind.JobHunt,
            "first-day" => ScreenKind.FirstDay,
            "nightmare" => ScreenKind.Nightmare,
            "career" => ScreenKind.Career,
            "startup-setup" => ScreenKind.Garage,
            SideModes.Arena => ScreenKind.Arena,
            "credits" => ScreenKind.Credits,
            "outings" => ScreenKind.Outings,
            SideModes.LabFindings => ScreenKind.LabFindings,
            "gym" => ScreenKind.Gym,
            "builder" => ScreenKind.DrawingBoard,
            "review" => ScreenKind.Review,
            "board" => ScreenKind.Board,
            _ => ScreenKind.Other,
        };
    }

    private static Sight LookAtMenu(Sight sight)
    {
        foreach (var player in PlayerManager.AllPlayers) sight.Cursors[player.Details.PlayerIndex] = player.UIController.CurrentSelection;
        return sight.Cursors.Any(static cursor => cursor != null) ? sight with { Controls = [.. MenuHands.Usable()] } : sight;
    }

    private Sight LookAtTower(Sight sight)
    {
        var floors = PlayerManager.GetAllAlivePlayers().Select(static player => player.VontelHero!.Movement.CurrentFloorHolder)
            .OfType<FloorHolder>().Distinct().ToList();
        sight = (_latest.Screen == ScreenKind.Tower ? _latest : sight) with
        {
            Time = sight.Time,
            Staff = [.. floors.SelectMany(TowerRun.StaffOn).Select(Figure.Of)],
            Hazards = Hazard.Look(_latest.Hazards),
            Rivals = LevelManager.FriendlyFire ? PlayerManager.GetAllAlivePlayers().ToDictionary(static player => player, RivalOf) : [],
            IsSpecialReady = SpecialAbilities.HasInstance && SpecialAbilities.Instance is { canUse: true, specialAbilityAmount: >= 1 },
        };
        if (Time.Frame % FramesBetweenSearches != 0) return sight;
        return sight with
        {
            Presents = [.. Scenes.FindAll<BonusPresent>().Where(IsWorthTaking)],
            Amenities = sight.Staff.Length == 0 ? [.. floors.SelectMany(Amenity.On)] : [],
            OpenDoor = FindOpenDoor()?.Transform.Position,
            OpenElevator = floors.Select(static floor => floor.HighestElevator).FirstOrDefault(IsInviting),
        };
    }

    private static Figure RivalOf(Player player) => Figure.Of(player.VontelHero!.Unit);

    /// <summary>Returns whether a present is worth taking. One kind is a trap that calls more staff.</summary>
    private static bool IsWorthTaking(BonusPresent present) => present.Enabled && !present.Name.Contains("present-trap");

    private static PromotionDoor? FindOpenDoor() => ExperienceUI.HasInstance && ExperienceUI.Instance.AnyPromotionDoorsActive
        ? Scenes.FindAll<PromotionDoor>().FirstOrDefault(static door => door.IsOpen)
        : null;

    private static bool IsInviting(Elevator? elevator) =>
        elevator != null && elevator.GetComponentInChildren<ElevatorEnterTrigger>() != null;
}
