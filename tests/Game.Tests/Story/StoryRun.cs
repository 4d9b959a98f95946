namespace CornerOffice.Tests;

/// <summary>Plays the real game until a sequence of the story begins. For tests and looks.</summary>
internal static class StoryRun
{
    /// <summary>Makes <see cref="Begin"/> win one more run after the story has ended. The shareholders then make their request.</summary>
    public const string AfterTheEnding = "After the ending";

    private const float StepSeconds = 0.05f;

    public static string? Playing => StoryMomentController.CurrentSequence?.Name;
    public static LevelSaveData Tower => GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!;
    public static IEnumerable<SpeechBubble> Bubbles => Scenes.FindAll<SpeechBubble>();

    /// <summary>The choices of the narration, while they can be selected.</summary>
    public static NarrationScreenButton[] Choices =>
        PlayerUIController.GetPlayerFocus() == null ? [] : Scenes.FindAll<NarrationScreenButton>();

    public static StoryMomentSequence Sequence(string name) => Assets.Find<StoryMomentSequence>(name)!;

    /// <summary>
    /// Plays until a sequence begins. After a victory of several heroes, the sequence One Chair begins first: the heroes fight each
    /// other, and then <paramref name="sequence"/> follows.
    /// </summary>
    public static void Begin(string sequence, Action<float> run, int players)
    {
        switch (sequence)
        {
            case "Vacancy": Enter("town", run, players, static _ => { }); break;
            case "Branches": Enter("town", run, players, static tower => tower.SetRunCompleted()); break;
            case "Picket": Enter("town", run, players, static tower => tower.SetShareholderRequestRejected()); break;
            case "Interview": RideToInterview(run, players); break;
            case "Sign In": RideTo(run, players, wins: 0, static kind => kind.roomType == RoomInfo.RoomType.GroundEntrance); break;
            case "Two Minutes": RideTo(run, players, wins: 0, static kind => kind.isVictoryFloor); break;
            case "Book Club": RideTo(run, players, wins: 1, IsFloorOfSequence); break;
            case "Trust Fall": RideTo(run, players, wins: 2, IsFloorOfSequence); break;
            case "The Board": Win(run, players, wins: 0); break;
            case "The Request": Win(run, players, wins: 1, "The Board"); break;
            case "The View": Win(run, players, wins: 3); break;
            case AfterTheEnding: Win(run, players, wins: 4, "The View", "The Board"); break;
            default:
                // Any other sequence is started by force at the beginning of a run.
                TowerRun.Begin(run, players, withStory: true);
                StoryMomentController.Instance.PlayStorySequence(Sequence(sequence), savePreviousSequence: true);
                break;
        }
        RunUntil(run, static () => StoryMomentController.PlayingSequence, 6);

        bool IsFloorOfSequence(FloorInfo kind) => kind == Sequence(sequence).floorInfoToGenerate;
    }

    /// <summary>Takes the heroes to the top floor, and kills its boss.</summary>
    public static void Win(Action<float> run, int players, int wins, params string[] watched)
    {
        RideTo(run, players, wins, static kind => kind.isVictoryFloor, ["Two Minutes", .. watched]);
        for (var i = 0; i < players; i++) TowerRun.Put(TowerRun.Hero(i), new(-3 - 1.5f * i, TowerRun.Hero(i).CurrentFloorHolder!.Bottom));
        run(1);
        TowerRun.Fell(TowerRun.StaffOn(TowerRun.Hero().CurrentFloorHolder!).Find(static unit => unit.IsBoss)!);
    }

    /// <summary>
    /// Drops the chief, who is the boss on the roof, over its edge, and returns him. The save has one earlier win. The hero stands near the
    /// middle of the roof.
    /// </summary>
    public static Unit DropChiefOffRoof(Action<float> run)
    {
        RideTo(run, players: 1, wins: 1, static kind => kind.isVictoryFloor, "Two Minutes");
        var roof = TowerRun.Hero().CurrentFloorHolder!;
        var chief = TowerRun.StaffOn(roof).Find(static unit => unit.IsBoss)!;
        PlayerManager.Instance.MakePlayersInvulnerable(isInvulnerable: true);
        TowerRun.Put(TowerRun.Hero(), new(-2, roof.Bottom));
        run(0.5f);
        TowerRun.Put(chief.Movement, new(18.5f, roof.Bottom));
        return chief;
    }

    /// <summary>Skips to the floor below the first one that meets the condition, and takes the elevator up.</summary>
    public static void RideTo(Action<float> run, int players, int wins, Predicate<FloorInfo> isGoal, params string[] watched)
    {
        TowerRun.Begin(run, players, Prepare, withStory: true);
        var exit = SkipToFloorBelow(run, isGoal).HighestElevator!;
        Board(exit, players);
        RunUntil(run, () => !exit.IsCarryingRiders, 6);

        void Prepare(LevelSaveData progress)
        {
            for (var i = 0; i < wins; i++) progress.SetRunCompleted();
            foreach (var name in watched) progress.SetWatchedStorySequence(Sequence(name));
            // The sequences of the other floors would start on the way, so they count as watched.
            foreach (var other in GameSettings.StorySequenceSettings.AllStorySequences)
                if (other.floorInfoToGenerate is { } kind && !isGoal(kind)) progress.SetWatchedStorySequence(other);
        }
    }

    /// <summary>Ends the fight between heroes: all but the last one die.</summary>
    public static void SettleBrawl()
    {
        foreach (var player in PlayerManager.GetAllAlivePlayers().SkipLast(1).ToList()) TowerRun.Fell(player.VontelHero!.Unit);
    }

    public static void Choose(int index) => Choices[index].OnClick(PlayerUIController.GetFirstPlayerNotDisabled()!);

    public static void RunUntil(Action<float> run, Func<bool> isDone, float maxSeconds)
    {
        for (var left = maxSeconds; !isDone(); left -= StepSeconds)
        {
            if (left <= 0)
                throw new TimeoutException($"The condition is still false after {maxSeconds} s. Playing story: {Playing ?? "none"}");
            run(StepSeconds);
        }
    }

    private static FloorHolder SkipToFloorBelow(Action<float> run, Predicate<FloorInfo> isGoal)
    {
        var below = LevelGenerator.Instance.FloorInfos.ToList().FindIndex(isGoal) - 1;
        for (var index = 1; index <= below; index++)
        {
            // The next floors are built only when the heroes come near.
            var floor = TowerRun.Floors[index];
            TowerRun.Empty(floor);
            if (floor.LowestElevator != null) TowerRun.SkipTo(floor);
            else TowerRun.PutAll(new(0, floor.Bottom), Vector3.Right);
            LevelGenerator.Instance.ConsiderAlteringLevel();
            run(StepSeconds);
        }
        TowerRun.Empty(TowerRun.Floors[below]);
        return TowerRun.Floors[below];
    }

    private static void RideToInterview(Action<float> run, int players)
    {
        Enter("first-day", run, players, static _ => { });
        run(0.5f);
        var exit = Scenes.FindAll<Elevator>().Single(static elevator => elevator.Name == "Exit");
        for (var i = 0; i < players; i++) TowerRun.Put(TowerRun.Hero(i), exit.FloorPosition);
        run(1);
        Board(exit, players);
    }

    private static void Board(Elevator exit, int players)
    {
        var heroes = Enumerable.Range(0, players).Select(TowerRun.Hero).ToList();
        foreach (var hero in heroes) TowerRun.Put(hero, exit.FloorPosition);
        exit.StepIn(heroes);
        exit.TriggerElevatorTranstion(heroes, delay: 0.4f);
    }

    private static void Enter(string scene, Action<float> run, int players, Action<LevelSaveData> prepare)
    {
        Scenes.Load("persistent");
        run(0.2f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: false);
        prepare(Tower);
        SceneController.LoadScene(scene);
    }
}
