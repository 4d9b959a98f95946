namespace CornerOffice.Tests.Tower;

public sealed class GeneratorTests : IDisposable
{
    private readonly Stage _stage = new();

    private static LevelGenerator Tower => LevelGenerator.Instance;

    public void Dispose() => _stage.End();

    [Fact]
    public void TheTowerIsBuiltAFewStoreysAheadAndFindsFloorsByHeight()
    {
        TowerRun.Begin(_stage.Run);
        var (postRoom, archive, lobby, openPlan) = (Tower.Floors[0], Tower.Floors[1], Tower.Floors[2], Tower.Floors[3]);

        Assert.Equal((-8, 0), (Tower.LowestFloorWorldY, lobby.Bottom));
        Assert.InRange(Tower.Floors[^1].Bottom, 16, 20);
        Assert.Equal(-2, TowerRun.Hero().Floor);
        // The exact border between two floors, such as 0, belongs to neither.
        float[] heights = [-8.1f, -7.9f, -0.1f, 0, 0.1f, 11.9f, 500];
        Assert.Equal([null, postRoom, archive, null, lobby, openPlan, null], heights.Select(Tower.GetFloor));
        Assert.Equal([postRoom, lobby, openPlan, openPlan, null], new[] { -9, 0, 1, 2, 99 }.Select(Tower.GetFloor));
        Assert.Equal([archive, archive, lobby], new[] { -2, -1, 0 }.Select(Tower.GetHighestFloorBeforeElevator));

        // The lobby is entered by elevator, so the archive has no ladder, and its ceiling is closed.
        Assert.Empty(archive.GetComponentsInChildren<Ladder>());
        Assert.True(Physics.CheckSphere(new(archive.HighestLadderPosition().X, -0.2f, 0), 0.1f, LayerMasks.Ground));
        Assert.NotEmpty(postRoom.GetComponentsInChildren<Ladder>());
    }

    /// <summary>
    /// A sign says that the elevators also go sideways. Only the lowest open plan has it, because this is the first floor where the heroes
    /// get out on the other side of the building.
    /// </summary>
    [Fact]
    public void OnlyTheFirstOfTheOpenPlansSaysThatElevatorsGoSideways()
    {
        TowerRun.Begin(_stage.Run);
        Assert.Equal([Tower.Floors[3]], Tower.Floors.Where(static floor => floor.GetComponentInChildren<OnlyOnLowestFloor>() != null));
        Assert.NotNull(Tower.Floors[4].GetComponentInChildren<OnlyOnLowestFloor>(includeInactive: true));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(3, true)]
    public void EveryFloorOfALaterTowerHasAWayUp(int wins, bool ownsEverything)
    {
        TowerRun.Begin(_stage.Run, prepare: progress =>
        {
            for (var i = 0; i < wins; i++) progress.SetRunCompleted();
            if (ownsEverything) Array.ForEach(ScriptableEnum.GetValues<ExpansionData>(), progress.SetExpansionPurchased);
        });
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        while (Tower.Floors.Count < Tower.FloorInfos.Count)
        {
            var built = Tower.Floors.Count;
            TowerRun.SkipTo(Tower.Floors[^1]);
            _stage.Run(0.05f);
            Assert.True(Tower.Floors.Count > built);
        }

        Assert.All(Tower.Floors.SkipLast(1).Zip(Tower.Floors.Skip(1)), pair =>
        {
            var (floor, above) = pair;
            var ladders = floor.GetComponentsInChildren<Ladder>(includeInactive: true).Where(ladder => ladder.GameObject.ActiveSelf);
            var hasLadderUp = ladders.Any(ladder => ladder.platform.Transform.Position.Y > above.Bottom - 0.5f);
            Assert.True(floor.HasElevatorUp != hasLadderUp, $"{floor.FloorInfo} under {above.FloorInfo}");
            if (hasLadderUp) Assert.True(above.CanPlaceFloor(floor), $"a ladder of {floor.Name} leads straight to one of {above.Name}");
            else Assert.NotEqual(floor.LowestElevator, floor.HighestElevator);
        });
        var names = Tower.Floors.Select(static floor => floor.Name);
        Assert.Distinct(names.Where(static name => name.StartsWith("open-plan", StringComparison.Ordinal)));
        // Floors are disabled when they are more than 24 units below the highest elevator that was reached.
        var reached = Elevator.HighestElevator!.FloorHolder!.Bottom;
        Assert.All(Tower.Floors, floor => Assert.Equal(floor.Bottom >= reached - 24, floor.GameObject.ActiveSelf));
    }

    [Fact]
    public void AFloorStaysSolidWhenTheFloorsBelowItAreRemoved()
    {
        TowerRun.Begin(_stage.Run);
        var lobby = Tower.Floors[2];
        var place = new Vector3(-4, lobby.Bottom + 0.1f, 0);
        var chair = EngineObject.Instantiate(Assets.Find<GameObject>("office-chair")!, place, Quaternion.Identity);
        TowerRun.SkipTo(Tower.Floors[4]);
        _stage.Run(1.5f);

        Tower.RemoveFloorsBelow(lobby.Bottom);
        _stage.Run(3);
        Assert.InRange(chair.Transform.Position.Y, lobby.Bottom - 0.2f, lobby.Bottom + 1);
        Assert.All(lobby.GetComponentsInChildren<Rigidbody>(), body => Assert.True(body.Position.Y > lobby.Bottom - 0.5f, body.Name));
    }

    [Fact]
    public void RemovingAFloorAlsoRemovesTheStaffOfItsWaves()
    {
        TowerRun.Begin(_stage.Run);
        var (archive, lobby) = (Tower.Floors[1], Tower.Floors[2]);
        // Like staff who came in a wave, this clerk isn't a child of the floor.
        var stray = EngineObject.Instantiate(Assets.Find<Unit>("clerk")!, new(13, archive.Bottom, 0), Quaternion.Identity);
        TowerRun.SkipTo(Tower.Floors[4]);
        _stage.Run(1.5f);

        Tower.RemoveFloorsBelow(lobby.Bottom);
        _stage.Frame();

        Assert.True(stray == null);
        Assert.NotEmpty(TowerRun.StaffOn(lobby));
    }

    /// <summary>
    /// The rooms take turns even if each run is restarted at once. Signs are compared from the lowest floor up to the lobby. After a win,
    /// other floors come between the archive and the lobby, so only the two lowest floors are compared.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 3)]
    [InlineData(2, 0, 3)]
    [InlineData(1, 1, 2)]
    public void TheLowestRoomsTakeTurnsAndNoSignRepeatsInFourRuns(int players, int wins, int floors)
    {
        TowerRun.Begin(_stage.Run, players, progress =>
        {
            for (var i = 0; i < wins; i++) progress.SetRunCompleted();
        });
        var runs = new List<(string postRoom, HashSet<string> signs)>();
        while (runs.Count < 4)
        {
            runs.Add((Tower.Floors[0].Name, [.. Tower.Floors.Take(floors).SelectMany(ReadSigns)]));
            SceneController.RestartCurrentScene();
            _stage.Run(1.8f);
        }
        Assert.Equal(["post-room", "post-room-quiet", "post-room", "post-room-quiet"], runs.Select(static run => run.postRoom));
        foreach (var language in (string[])[nameof(ELanguage.English), nameof(ELanguage.ChineseSimplified)])
        {
            Texts.Language = language;
            Assert.Distinct(runs.SelectMany(static run => run.signs).Select(Texts.Get));
        }

        static IEnumerable<string> ReadSigns(FloorHolder floor) =>
            floor.GetComponentsInChildren<AlternateWords>().Select(static sign => sign.RequireComponent<TextMesh>().Text);
    }

    [Fact]
    public void FloorTemplatesTakeTurnsBeforeAnyIsRepeated()
    {
        var (a, b, c) = (Template("lobby"), Template("lunch-room"), Template("roof"));
        var kind = DataAsset.Create<FloorInfo>();
        kind.floorHolderPrefabOptions = [new() { floorHolders = [a, b, c] }];
        var chooser = new FloorTemplateChooser();
        Assert.Equal([b, c, a], Choose(7, 8, 9));

        // The gaps in the numbers stand for floors of other kinds.
        Assert.Equal([a, b, c], Choose(0, 3, 6));

        // With this setting, the number of earlier runs, which is 3 here, chooses the template of the first floor of a kind. Later floors
        // take their own number again.
        chooser = new();
        kind.Author("_selectPrefabAlternately", true);
        Assert.Equal([a, c], Choose(7, 8));

        kind.Author("_selectPrefabAlternately", false);
        kind.Author("_selectPrefabRandomly", true);
        kind.Author("_dontRepeatLastRandom", true);
        var random = Choose(new int[40]);
        Assert.DoesNotContain(random.Zip(random.Skip(1)), pair => pair.First == pair.Second);

        List<FloorHolder> Choose(params int[] indices) =>
            [.. indices.Select(i => chooser.Choose(kind, floorBelow: null, i, levelsPlayed: 3))];
        static FloorHolder Template(string name) => Assets.Find<FloorHolder>(name)!;
    }

    /// <summary>Most of a player's early runs end on these floors, or soon after them, so the player would notice repetitions.</summary>
    [Fact]
    public void TwoEarlyRunsInARowShareAtMostOneOpenPlanOnAverage()
    {
        var kind = Assets.Find<FloorInfo>("Open Plan")!;
        var runs = Enumerable.Range(0, 1000).Select(_ => ChooseThree()).ToList();
        Assert.InRange(runs.Zip(runs.Skip(1), static (run, next) => run.Intersect(next).Count()).Average(), 0, 1);

        List<FloorHolder> ChooseThree()
        {
            var chooser = new FloorTemplateChooser();
            return [.. Enumerable.Range(3, 3).Select(i => chooser.Choose(kind, floorBelow: null, i, levelsPlayed: 0))];
        }
    }
}
