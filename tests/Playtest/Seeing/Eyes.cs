namespace CornerOffice.Playtest;

/// <summary>
/// Looks at the game in every frame, and hands on what it saw a quarter of a second later. Of a floor it sees the whole
/// width, also beyond the picture. Without that delay a tester knows only what stands still, such as ladders and the words
/// on a card, and its own hero, whom it has steered there.
/// </summary>
internal sealed class Eyes
{
    public const float ReactionSeconds = Figure.ReactionSeconds;

    /// <summary>Things that appear seldom are looked for less often.</summary>
    private const int FramesBetweenSearches = 10;

    private readonly Queue<Sight> _unnoticed = [];
    private Sight _latest = new(0, ScreenKind.Other);

    /// <summary>The latest sight that is old enough to act on.</summary>
    public Sight Noticed { get; private set; } = new(0, ScreenKind.Other);

    private static bool IsListening => (NarrationScreen.HasInstance && NarrationScreen.Instance.IsShowing)
        || (StoryMomentController.PlayingSequence && PlayerManager.Main is { Input.InputPaused: true });

    /// <summary>Answers what can be seen now.</summary>
    public Sight Look()
    {
        var sight = new Sight(Time.RealNow, FindScreen());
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
        if (LevelGenerator.HasInstance) return ScreenKind.Tower;
        if (StockExchangeRankingScreen.HasInstance && StockExchangeRankingScreen.Instance.thisGroup.Alpha > 0) return ScreenKind.Stocks;
        return Scenes.Active.Name switch
        {
            "title" => ScreenKind.Title,
            "town" => ScreenKind.Town,
            "job-hunt" => ScreenKind.JobHunt,
            "first-day" => ScreenKind.FirstDay,
            "nightmare" => ScreenKind.Nightmare,
            "career" => ScreenKind.Career,
            "outings" => ScreenKind.Outings,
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
        sight = sight with { Staff = [.. floors.SelectMany(StaffOn).Select(Figure.Of)], Hazards = Hazard.Look(_latest.Hazards) };
        if (LevelManager.FriendlyFire)
            sight = sight with { Rivals = PlayerManager.GetAllAlivePlayers().ToDictionary(static player => player, RivalOf) };
        if (Time.Frame % FramesBetweenSearches != 0)
            return sight with { Presents = _latest.Presents, OpenDoor = _latest.OpenDoor, OpenElevator = _latest.OpenElevator };
        return sight with
        {
            Presents = [.. Scenes.FindAll<BonusPresent>().Where(IsWorthTaking).Select(static present => present.Transform.Position)],
            OpenDoor = FindOpenDoor()?.Transform.Position,
            OpenElevator = floors.Select(static floor => floor.HighestElevator).FirstOrDefault(IsInviting),
        };
    }

    private static Figure RivalOf(Player player) => Figure.Of(player.VontelHero!.Unit);

    private static IEnumerable<Unit> StaffOn(FloorHolder floor) => Enumerable.Range(floor.FloorNumber, floor.Storeys)
        .SelectMany(static storey => UnitManager.Instance.GetAllOtherUnitsOnFloor(storey, searchingUnit: null, includeDead: false))
        .Where(static unit => unit.Faction != FactionType.Hero);

    /// <summary>Not the one that calls more staff.</summary>
    private static bool IsWorthTaking(BonusPresent present) => present.Enabled && !present.Name.Contains("present-trap");

    private static PromotionDoor? FindOpenDoor() => ExperienceUI.HasInstance && ExperienceUI.Instance.AnyPromotionDoorsActive
        ? Scenes.FindAll<PromotionDoor>().FirstOrDefault(static door => door.IsOpen)
        : null;

    private static bool IsInviting(Elevator? elevator) =>
        elevator != null && elevator.GetComponentInChildren<ElevatorEnterTrigger>() != null;
}
