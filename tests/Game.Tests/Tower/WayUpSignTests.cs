namespace CornerOffice.Tests.Tower;

public sealed class WayUpSignTests : IDisposable
{
    private const string Hold = "PLEASE HOLD: more staff on their way";
    private const string WorkingLate = "NOT YET: somebody is working late";
    private const string PromotionFirst = "PROMOTION FIRST: follow the star";
    private const string ThisWay = "THIS WAY UP";

    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Fact]
    public void AClearedFloorShowsWhatToDoNext()
    {
        var floor = FloorTour.Begin(_stage.Run, "open-plan-bridge");
        TowerRun.Put(TowerRun.Hero(), Vector3.Up * floor.Bottom);
        _stage.Run(0.5f);
        Assert.Empty(Read(floor));

        DismissStaff(floor);
        _stage.Run(0.5f);
        Assert.Equal([Hold], Read(floor));
        Assert.True(CameraManager.Instance.IsOnScreen(Signs(floor)[0].Transform.Position, xBuffer: -1, yBuffer: 0));

        TowerRun.Empty(floor);
        _stage.Run(0.5f);
        Assert.Equal([ThisWay], Read(floor));
        // The elevator up opens only when a player can see it, so it must stay closed here. At first, its doors may still be closing
        // behind the last staff.
        Assert.True(_stage.RunUntil(() => floor.HighestElevator!.IsClosed, 4), "The elevator is open, although nobody can see it");
        _stage.Run(1);
        Assert.True(floor.HighestElevator!.IsClosed);
    }

    /// <summary>The right way leads to the elevator, or to the ladder that leads there.</summary>
    [Theory]
    [InlineData("archive")]
    [InlineData("open-plan-galleries")]
    [InlineData("open-plan-bridge")]
    [InlineData("strategy-pivot")]
    public void TheWayUpSignPointsTheRightWayFromAnywhere(string template)
    {
        var floor = FloorTour.Begin(_stage.Run, template);
        for (var storey = 0; storey < floor.Storeys; storey++)
        {
            var way = FindWay(floor, storey);
            foreach (var x in new[] { -14.5f, -8, 0, 8, 14.5f })
            {
                TowerRun.Put(TowerRun.Hero(), new(x, floor.Bottom + 4 * storey, 0));
                _stage.Run(1);
                TowerRun.Empty(floor);
                _stage.Run(0.4f);
                // Where an upper storey has no ground, the hero has fallen to a lower one.
                if (TowerRun.Hero().Floor != floor.FloorNumber + storey) continue;
                var arrow = Assert.Single(Signs(floor)).Transform.Parent!.Find("Arrow 1")!;
                if (MathF.Abs(arrow.Up.Y) > 0.9f) AssertHangsOver(way, arrow, isWayBelow: way.Y < floor.Bottom + 4 * storey - 1);
                else Assert.Equal(Math.Sign(way.X - x), Math.Sign(arrow.Up.X));
            }
        }
    }

    /// <summary>
    /// Checks that the sign is right above the elevator or ladder, as the players see it, and that no part of it is cut off.
    /// </summary>
    private static void AssertHangsOver(Vector3 way, Transform arrow, bool isWayBelow)
    {
        Assert.Equal(isWayBelow, arrow.Up.Y < 0);
        var camera = CameraManager.Instance.MainCamera;
        var sign = arrow.Parent!;
        Assert.InRange(camera.WorldToViewportPoint(sign.Position).X - camera.WorldToViewportPoint(way).X, -0.01f, 0.01f);
        AssertIsWhole(sign, halfWidth: 1.6f);
    }

    /// <summary>
    /// Three waves come. The first two come out of the elevator on the right, and the last one out of the elevator on the left.
    /// </summary>
    [Fact]
    public void AWaitingHeroSeesWhereStaffWillComeFrom()
    {
        var floor = FloorTour.Begin(_stage.Run, "lobby");
        EnemySpawner.Instance.Enabled = false;
        foreach (var (side, count) in new[] { (1, 1), (1, 2), (-1, 3) })
        {
            DismissStaff(floor);
            _stage.Run(0.5f);
            Assert.Equal([Hold], Read(floor));
            var arrow = Signs(floor)[0].Transform.Parent!.Find("Arrow 1")!;
            Assert.Equal((true, side), (arrow.GameObject.ActiveInHierarchy, Math.Sign(arrow.Up.X)));
            AssertIsWhole(arrow.Parent!, halfWidth: 2.95f);

            _stage.WaitFor(() => TowerRun.StaffOn(floor).Count == count, 12);
            Assert.All(TowerRun.StaffOn(floor), unit => Assert.Equal(side, Math.Sign(unit.Position.X)));
        }
    }

    [Theory]
    [InlineData(12.5f, -13)]
    [InlineData(-12.5f, 13)]
    public void ASignPointsToALastEnemyWhoIsOffTheScreen(float heroX, float lastX)
    {
        var floor = FloorTour.Begin(_stage.Run, "waiting-room");
        TowerRun.Empty(floor);
        var last = EngineObject.Instantiate(Assets.Find<Unit>("clerk")!, new(lastX, floor.Bottom, 0), Quaternion.Identity);
        last.AI!.Enabled = false;
        TowerRun.Put(TowerRun.Hero(), new(heroX, floor.Bottom, 0));
        _stage.Run(4);
        Assert.Equal([WorkingLate], Read(floor));
        var arrow = Signs(floor)[0].Transform.Parent!.Find("Arrow 1")!;
        Assert.Equal(Math.Sign(lastX), Math.Sign(arrow.Up.X));
        AssertIsWhole(arrow.Parent!, halfWidth: 2.75f);

        TowerRun.Put(TowerRun.Hero(), new(lastX * 0.7f, floor.Bottom, 0));
        _stage.Run(4);
        Assert.Empty(Read(floor));
    }

    [Fact]
    public void StaffWhoStayOnAnotherStoreyArePointedOut()
    {
        var floor = FloorTour.Begin(_stage.Run, "open-plan-galleries");
        TowerRun.Empty(floor);
        var last = EngineObject.Instantiate(Assets.Find<Unit>("clerk")!, new(-11, floor.Bottom, 0), Quaternion.Identity);
        last.AI!.Enabled = false;
        TowerRun.Put(TowerRun.Hero(), new(-8, floor.Bottom, 0));
        _stage.Run(2);
        TowerRun.Put(last.Movement, new(-11, floor.Bottom + 4, 0));
        _stage.Run(4);
        Assert.True(CameraManager.Instance.IsOnScreen(last.Position, xBuffer: 0, yBuffer: 0));
        Assert.Empty(Read(floor));

        _stage.Run(4);
        Assert.Equal([WorkingLate], Read(floor));
        Assert.True(Signs(floor)[0].Transform.Parent!.Find("Arrow 1")!.Up.Y > 0.9f);
    }

    [Fact]
    public void TheWayUpSignCoversNoPromptOnTheUpperStorey()
    {
        var floor = FloorTour.Begin(_stage.Run, "strategy-pivot", players: 4, "Accounts Department");
        for (var i = 0; i < 4; i++) TowerRun.Put(TowerRun.Hero(i), new(-12 + 0.5f * i, floor.Bottom + 4));
        var prompt = floor.HighestElevator!.Transform.Find("Way In/Prompt/Words")!;
        _stage.WaitFor(() =>
        {
            TowerRun.Empty(floor);
            return prompt.GameObject.ActiveInHierarchy;
        }, 20);
        _stage.Run(1);

        var board = Assert.Single(Signs(floor)).Transform.Parent!.Find("Board")!.RequireComponent<Renderer>().Bounds;
        var counters = Scenes.FindAll<ComboCounter>().Min(static counter => ((RectTransform)counter.Transform).ScreenRect.YMin);
        Assert.True(HeightInView(board.Max) < counters / Screen.Height);
        Assert.True(HeightInView(board.Min) > HeightInView(prompt.RequireComponent<TextMesh>().Bounds.Max));
    }

    [Fact]
    public void ASignPointsToAnOpenElevatorThatIsOffTheScreen()
    {
        var floor = FloorTour.Begin(_stage.Run, "waiting-room");
        TowerRun.Empty(floor);
        var last = EngineObject.Instantiate(Assets.Find<Unit>("clerk")!, new(-13, floor.Bottom, 0), Quaternion.Identity);
        last.AI!.Enabled = false;
        TowerRun.Put(TowerRun.Hero(), new(9, floor.Bottom, 0));
        _stage.Run(4);
        Assert.Equal([WorkingLate], Read(floor));

        floor.HighestElevator!.HoldDoorsOpen(isPlayer: false);
        _stage.Run(0.5f);
        Assert.Empty(Read(floor));

        TowerRun.Put(TowerRun.Hero(), new(-2, floor.Bottom, 0));
        _stage.Run(4);
        Assert.Equal([WorkingLate], Read(floor));
        Assert.True(Signs(floor)[0].Transform.Parent!.Find("Arrow 1")!.Up.X > 0);
    }

    /// <summary>The others have climbed the next ladder, and still fight above, on the same floor or on the next one.</summary>
    [Theory]
    [InlineData("strategy-pivot", "waiting-room")]
    [InlineData("archive", "archive-stacks")]
    public void AHeroLeftBehindSeesWhereTheOthersWent(string template, string next)
    {
        TowerRun.Begin(_stage.Run, players: 2);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var index = FloorTour.Plan([.. new[] { template, next, "waiting-room" }.Select(FloorTour.KindOf)]);
        var floor = FloorTour.GoTo(_stage.Run, index);
        TowerRun.StaffOn(floor).Where(unit => unit.Floor == floor.FloorNumber).ToList()
            .ForEach(static unit => EngineObject.DestroyImmediate(unit.GameObject));
        TowerRun.CancelWaves(floor, keep: 0);
        var way = FindWay(floor, storey: 0);
        foreach (var x in new[] { -14, 14 })
        {
            TowerRun.Put(TowerRun.Hero(0), new(-11, floor.Bottom + 4, 0));
            TowerRun.Put(TowerRun.Hero(1), new(x, floor.Bottom, 0));
            _stage.Run(1.5f);
            var words = Signs(floor).Single(words => words.Transform.Position.Y < floor.Bottom + 4);
            Assert.Equal(ThisWay, Texts.Get(words.Text));
            var sign = words.Transform.Parent!;
            AssertIsWhole(sign, halfWidth: 1.6f);
            var arrow = sign.Find("Arrow 1")!;
            if (arrow.Up.Y < 0.9f) Assert.Equal(Math.Sign(way.X - x), Math.Sign(arrow.Up.X));
            else AssertHangsOver(way, arrow, isWayBelow: false);
        }
    }

    /// <summary>The roof is two storeys high, so a hero in the air above it counts as one storey up.</summary>
    [Fact]
    public void NoSignOnTheRoofPointsUpWhileAHeroIsHighInTheAir()
    {
        TowerRun.Begin(_stage.Run, players: 2);
        var roof = FloorTour.GoTo(_stage.Run, FloorTour.Plan([FloorTour.KindOf("roof")]));
        TowerRun.Empty(roof);
        TowerRun.Put(TowerRun.Hero(0), new(-8, roof.Bottom + 7, 0));
        _stage.Run(0.4f);
        Assert.Equal(roof.FloorNumber + 1, TowerRun.Hero(0).Floor);
        Assert.Empty(Read(roof));
    }

    /// <summary>A promotion must be taken first, but if it is upstairs, the ladder is the way to it.</summary>
    [Theory]
    [InlineData(0, PromotionFirst)]
    [InlineData(1, ThisWay)]
    public void TheLadderIsPointedOutUnlessAPromotionWaitsBelowIt(int storeysUp, string expected)
    {
        TowerRun.Begin(_stage.Run);
        var floor = FloorTour.GoTo(
            _stage.Run, FloorTour.Plan([.. new[] { "archive-flood", "archive", "waiting-room" }.Select(FloorTour.KindOf)]));
        TowerRun.Empty(floor);
        _stage.Run(0.5f);
        Assert.Equal([ThisWay], Read(floor));

        var door = TowerRun.Floors[TowerRun.Floors.IndexOf(floor) + storeysUp].GetComponentInChildren<PromotionDoor>();
        Assert.True(ExperienceUI.Instance.RevealPromotionDoor(door));
        _stage.Run(0.5f);
        Assert.Equal(expected, string.Concat(Read(floor)));

        door!.Use();
        _stage.Run(0.1f);
        Assert.DoesNotContain(PromotionFirst, Read(floor));
    }

    [Fact]
    public void TwoHeroesAtOneElevatorSeeOnlyOneSign()
    {
        var floor = FloorTour.Begin(_stage.Run, "open-plan-galleries", players: 2);
        TowerRun.Empty(floor);
        TowerRun.Put(TowerRun.Hero(0), new(11, floor.Bottom + 4, 0));
        TowerRun.Put(TowerRun.Hero(1), new(11, floor.Bottom, 0));
        _stage.Run(2);
        var sign = Assert.Single(Signs(floor)).Transform.Parent!;
        AssertHangsOver(floor.HighestElevator!.StaffPosition, sign.Find("Arrow 1")!, isWayBelow: false);
    }

    /// <summary>
    /// The heroes have to wait for staff who come by themselves, but not for staff who only come once a hero has climbed up.
    /// </summary>
    [Fact]
    public void HeroesAreToldToWaitOnlyForStaffWhoComeByThemselves()
    {
        var floor = FloorTour.Begin(_stage.Run, "strategy-pivot");
        DismissStaff(floor);
        _stage.Run(0.5f);
        Assert.Equal([Hold], Read(floor));

        // If nobody touched anything while staff attack the hero, the game would pause.
        TowerRun.Hero().GameObject.Lead();
        _stage.Run(6);
        DismissStaff(floor);
        _stage.Run(0.5f);
        Assert.Equal([ThisWay], Read(floor));
        TowerRun.Put(TowerRun.Hero(), new(0, floor.Bottom + 4, 0));
        _stage.Run(0.5f);
        Assert.Equal([Hold], Read(floor));
    }

    [Fact]
    public void ASignTellsHeroesToHurryToAPromotionBeforeMoreStaff()
    {
        const string Hurry = "PROMOTION FIRST: more staff on their way";
        var floor = FloorTour.Begin(_stage.Run, "waiting-room");
        EnemySpawner.Instance.Enabled = false;
        DismissStaff(floor);
        Assert.True(ExperienceUI.Instance.RevealPromotionDoor(floor.GetComponentInChildren<PromotionDoor>()));
        _stage.Run(0.5f);
        Assert.Equal([Hurry], Read(floor));

        TowerRun.Empty(floor);
        _stage.Run(0.5f);
        Assert.Equal([PromotionFirst], Read(floor));

        // If nobody is left in the tower, the next wave comes within seconds.
        foreach (var other in TowerRun.Floors) DismissStaff(other);
        EnemySpawner.Instance.Enabled = true;
        _stage.Run(0.3f);
        Assert.Equal([Hurry], Read(floor));
    }

    /// <summary>In the first of these rooms, the elevator is higher than elsewhere.</summary>
    [Theory]
    [InlineData("open-plan-rolling")]
    [InlineData("strategy-pivot")]
    [InlineData("archive-film")]
    public void TheWayUpSignAndThePromptLeaveTheFloorNumberInSight(string template)
    {
        var floor = FloorTour.Begin(_stage.Run, template);
        TowerRun.Put(TowerRun.Hero(), floor.HighestElevator!.StaffPosition.WithZ(0));
        var prompt = floor.HighestElevator.Transform.Find("Way In/Prompt/Words")!;
        _stage.WaitFor(() =>
        {
            TowerRun.Empty(floor);
            return prompt.GameObject.ActiveInHierarchy;
        }, 20);
        _stage.Run(1);

        var number = floor.HighestElevator.GetComponentInChildren<FloorCount>()!.RequireComponent<Renderer>().Bounds;
        var sign = Assert.Single(Signs(floor)).Transform.Parent!.Find("Board")!.RequireComponent<Renderer>().Bounds;
        Assert.True(HeightInView(sign.Min) > HeightInView(number.Max.WithZ(number.Min.Z)));
        Assert.True(HeightInView(prompt.RequireComponent<TextMesh>().Bounds.Max) < HeightInView(number.Min));
    }

    /// <summary>
    /// No text may hang where the sign above a floor's lowest storey covers the wall. The covered part of the wall is the same for every
    /// aspect ratio of the game's window.
    /// </summary>
    [Fact]
    public void TheWayUpSignCoversNoTextOnAnyWall()
    {
        var covered = from kind in FloorTour.AllTemplates()
            let floor = FloorTour.TemplateOf(kind)
            from words in floor.GetComponentsInChildren<TextMesh>(includeInactive: true)
            let place = words.Transform.Position - floor.Transform.Position
            where place is { Z: > 3, Y: > 3.77f and < 4.43f }
            select $"{floor.Name}: {words.Text}";
        Assert.Empty(covered);
    }

    /// <summary>The camera looks from where it usually is when a hero stands before the words.</summary>
    [Fact]
    public void NoLampCoversWordsBehindIt()
    {
        var camera = new GameObject("Camera").AddComponent<Camera>();
        var covered = new List<string>();
        foreach (var floor in FloorTour.AllTemplates().Select(FloorTour.TemplateOf))
        {
            var lamps = floor.GetComponentsInChildren<TrapCeilingLamp>(includeInactive: true)
                .SelectMany(static lamp => lamp.GetComponentsInChildren<Model>()).Select(static model => model.Bounds).ToList();
            foreach (var words in floor.GetComponentsInChildren<TextMesh>(includeInactive: true).Select(static text => (text, text.Bounds)))
            {
                var storey = MathF.Floor(words.Bounds.Center.Y / FloorHolder.StoreyHeight) * FloorHolder.StoreyHeight;
                camera.Transform.Position = new(words.Bounds.Center.X, storey + 3.5f, -20);
                var area = camera.FindAreaOf(words.Bounds);
                if (lamps.Exists(lamp => lamp.Min.Z < words.Bounds.Min.Z && camera.FindAreaOf(lamp).Overlaps(area)))
                    covered.Add($"{floor.Name}: {Texts.Get(words.text.Text)} ({MenuHands.PathOf(words.text)})");
            }
        }
        Assert.Empty(covered);
    }

    [Fact]
    public void TheWayUpSignMentionsAnUnseenBossWhileHeLives()
    {
        var boss = TowerRun.BeginAtBoss(_stage.Run, "head-of-lunch");
        // If he had seen the hero, the camera would show him.
        boss.AI!.ClearEnemyTarget();
        boss.AI.Enabled = false;
        var floor = LevelGenerator.Instance.GetFloor(boss.Position.Y)!;
        TowerRun.Put(boss.Movement, new(-14, floor.Bottom, 0));
        TowerRun.Put(TowerRun.Hero(), new(13, floor.Bottom, 0));
        _stage.Run(4);
        Assert.Equal(["NOT YET: the boss is still in"], Read(floor));

        var mourner = EngineObject.Instantiate(Assets.Find<Unit>("mourner")!, boss.Position, Quaternion.Identity);
        mourner.AI!.Enabled = false;
        boss.Kill();
        _stage.Run(2);
        Assert.Equal([WorkingLate], Read(floor));
    }

    [Fact]
    public void TheSignAnnouncesNoGuardsWithoutTheExpansionThatAddsThem()
    {
        var boss = TowerRun.BeginAtBoss(_stage.Run, "head-of-lunch");
        var floor = LevelGenerator.Instance.GetFloor(boss.Position.Y)!;
        DismissStaff(floor);
        _stage.Run(0.5f);

        Assert.DoesNotContain(Hold, Read(floor));
    }

    /// <summary>
    /// Removes the staff who are on a floor now. Unlike <see cref="TowerRun.Empty"/>, this doesn't cancel the waves that are still to
    /// come.
    /// </summary>
    private static void DismissStaff(FloorHolder floor) =>
        TowerRun.StaffOn(floor).ForEach(static unit => EngineObject.DestroyImmediate(unit.GameObject));

    /// <summary>Checks that a sign isn't cut off at the sides of the screen. The width of a sign depends on its text.</summary>
    private static void AssertIsWhole(Transform sign, float halfWidth)
    {
        foreach (var end in new[] { -halfWidth, halfWidth })
            Assert.InRange(CameraManager.Instance.MainCamera.WorldToViewportPoint(sign.Position + Vector3.Right * end).X, 0, 1);
    }

    /// <summary>
    /// Returns the position of the elevator or ladder that leads up from a storey. If there is none, returns that of the floor's
    /// elevator.
    /// </summary>
    private static Vector3 FindWay(FloorHolder floor, int storey)
    {
        var exit = floor.HighestElevator!.StaffPosition;
        var ladders = floor.GetComponentsInChildren<Ladder>().Select(static ladder => ladder.Transform.Position);
        var onStorey = (floor.HasElevatorUp ? ladders.Prepend(exit) : ladders)
            .Where(place => FloorHolder.StoreyAt(place.Y + 0.5f) == floor.FloorNumber + storey);
        return onStorey.FirstOrDefault(exit);
    }

    private static float HeightInView(Vector3 place) => CameraManager.Instance.MainCamera.WorldToViewportPoint(place).Y;

    private static List<TextMesh> Signs(FloorHolder floor) =>
        [.. floor.GetComponentsInChildren<WayUpSign>().SelectMany(static sign => sign.GetComponentsInChildren<TextMesh>())];

    private static IEnumerable<string> Read(FloorHolder floor) => Signs(floor).Select(static words => Texts.Get(words.Text));
}
