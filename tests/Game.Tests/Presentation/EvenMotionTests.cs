using CornerOffice.Tests.Weapons;

namespace CornerOffice.Tests.Presentation;

/// <summary>
/// Tests that steady motion in the game is steady on the screen, too. The number of physics steps per frame varies: at 144 frames per
/// second some frames have none, and at 60 they have one or two.
/// </summary>
public sealed class EvenMotionTests : IDisposable
{
    /// <summary>
    /// The greatest unevenness that passes, in pixels. Something that lags behind by a fraction of a physics step has an unevenness of 2
    /// or more.
    /// </summary>
    private const float MaxUnevenness = 0.8f;

    private static readonly Vector2 _screenSize = new(1280, 720);

    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData("tower-rig", 1)]
    [InlineData("tower-rig", 2)]
    [InlineData("camera-rig", 1)]
    public void TheSceneryMovesSmoothlyPastARunner(string rig, int players)
    {
        SetUp();
        EngineObject.Instantiate(Assets.Find<GameObject>(rig)!);
        for (var i = 0; i < players; i++) SpawnHero(-9 + 3 * i);
        _stage.Hands.Hold(Key.D);
        _stage.Run(1);
        AssertGlides(() => new(0, 1, 2));
    }

    [Fact]
    public void TheSceneryMovesSmoothlyOnTheFirstDay()
    {
        SetUp();
        var rig = EngineObject.Instantiate(Assets.Find<GameObject>("camera-rig")!).RequireComponent<CameraFloorMovement>();
        rig.Author("_canFollowYWithoutFloorHeight", true);
        SpawnHero(-9);
        _stage.Hands.Hold(Key.D);
        _stage.Run(1);
        AssertGlides(() => new(0, 1, 2));
    }

    /// <summary>
    /// Two heroes have climbed the ladder of the lowest floor, and the others haven't. As the two walk, now one and now the other is a
    /// little higher.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    public void TheCameraKeepsItsHeightWhileTwoHeroesWalkAboveTheOthers(int players)
    {
        TowerRun.Begin(_stage.Run, players);
        var (lower, upper) = (TowerRun.Floors[0], TowerRun.Floors[1]);
        TowerRun.Empty(lower);
        TowerRun.Empty(upper);
        TowerRun.PutAll(new(0, lower.Bottom), Vector3.Right);
        Puppet[] walkers = [Climb(0, x: 0), Climb(2, x: 3)];
        _stage.Run(5);

        var heights = new List<float>();
        for (var frame = 0; frame < 180; frame++)
        {
            foreach (var walker in walkers) walker.Way = frame % 60 < 30 ? 1 : -1;
            _stage.Frame();
            heights.Add(CameraManager.Instance.MainCamera.Transform.Position.Y);
        }
        Assert.InRange(heights.Max() - heights.Min(), 0, 0.01f);

        Puppet Climb(int player, float x)
        {
            TowerRun.Put(TowerRun.Hero(player), new(x, upper.Bottom));
            return TowerRun.Hero(player).GameObject.Lead();
        }
    }

    [Fact]
    public void HealthBarsAndNamesMoveSmoothlyWithARunner()
    {
        SetUp();
        PlaceCamera();
        var bars = new GameObject("Bars").AddComponent<WorldHealthBarManager>();
        bars.Author("_healthBarPrefab", Assets.Find<WorldHealthBar>("world-health-bar")!);
        var worker = Figures.Spawn(-6, template: "office-worker").RequireComponent<Unit>();
        worker.AI!.Enabled = false;
        bars.SpawnNewBar(worker.Health, worker.Position);
        var name = new GameObject().AddComponent<TextMesh>();
        name.Transform.SetParent(worker.Movement.Transform, keepWorldPose: false);
        name.GameObject.AddComponent<FriendsNameText>();
        worker.GameObject.Lead().Way = 1;
        _stage.Run(1);
        AssertGlides(() => bars.Transform.GetChild(0).Position);
        AssertGlides(() => name.Transform.Position.WithY(0));
    }

    [Fact]
    public void HamsterProjectilesMoveSmoothlyAndSoDoHeroesInSlowMotion()
    {
        SetUp();
        PlaceCamera();
        var hero = SpawnHero(-4);
        var victim = Figures.Spawn(6, template: "office-worker").RequireComponent<Unit>();
        victim.AI!.Enabled = false;
        var hamster = hero.Fire("hamster", new(-2, 1)).Transform;
        _stage.Run(0.9f);
        AssertGlides(() => hamster.Position);

        TimeManager.Instance.BeginSlowMotion(hero);
        _stage.Hands.Hold(Key.D);
        _stage.Run(1);
        AssertGlides(() => hero.Movement.Torso.Transform.Position);
    }

    /// <summary>A clothes line is carried along by a hero, so that enemies trip over it.</summary>
    [Fact]
    public void TargetingLinesAndClothesLinesMoveSmoothly()
    {
        SetUp();
        PlaceCamera();
        var hero = SpawnHero(-13);
        _stage.Hands.Hold(Key.D);
        _stage.Run(0.6f);
        var template = new GameObject("Line");
        template.AddComponent<EnemyMovementTrigger>();
        hero.AnimationMessages!.CreateClothesLine(new() { spawnObject = template, time = 5 });
        var line = Array.Find(Scenes.FindAll<EnemyMovementTrigger>(), line => line.owner == hero)!.Transform;
        AssertGlides(() => line.Position);

        var thing = Figures.Build(new(14, 8, 0), new(1, 15, 10)).AddComponent<Rigidbody>();
        (thing.UseGravity, thing.Constraints, thing.Velocity) = (false, RigidbodyConstraints.FreezeRotation, Vector3.Right * 4);
        var aim = EngineObject.Instantiate(Assets.Find<TargettingLine>("targetting-line")!).GameObject.AddComponent<Aim>();
        aim.Muzzle = hero.Movement.Torso.Transform;
        _stage.Frame();
        AssertGlides(() => aim.RequireComponent<LineRenderer>().GetPosition(0));
        aim.Muzzle = new GameObject { Transform = { Position = new(0, 3) } }.Transform;
        _stage.Run(0.1f);
        AssertGlides(() => aim.RequireComponent<LineRenderer>().GetPosition(1));
    }

    [Fact]
    public void BeamsMoveSmoothlyWithTheEyesOfARunner()
    {
        AbilityRoom.Begin(_stage.Run);
        var hero = AbilityRoom.HeroUnit;
        TowerRun.Put(hero.Movement, new(-5, 0, 0));
        AbilityRoom.Give("Death Stare");
        AbilityRoom.SendDummy(6, 0);
        _stage.Hands.Hold(Key.D);
        LineRenderer? beam = null;
        _stage.WaitFor(() => (beam = FindBeam()) != null, 8);
        AssertGlides(() => beam!.GetPosition(0));

        static LineRenderer? FindBeam() =>
            Array.Find(Scenes.FindAll<LineRenderer>(), static line => line is { Enabled: true, Name: "death-stare" });
    }

    /// <summary>The sign stays in the middle of the screen, wherever the camera moves to show both heroes.</summary>
    [Fact]
    public void TheWayUpSignMovesSmoothlyWhileTwoPlayersRun()
    {
        var floor = FloorTour.Begin(_stage.Run, "open-plan-bridge", players: 2);
        TowerRun.Empty(floor);
        for (var i = 0; i < 2; i++) TowerRun.Put(TowerRun.Hero(i), new(-12 + 4 * i, floor.Bottom));
        _stage.Hands.Hold(Key.D);
        _stage.Run(0.8f);
        var sign = floor.GetComponentInChildren<WayUpSign>()!.Transform;
        AssertGlides(() => sign.Position);
    }

    private void SetUp()
    {
        Figures.LayFloor();
        LevelManager.SetLevelBeingLoaded(Assets.Find<LevelInfo>("Normal Tower")!);
        var managers = new GameObject("Managers");
        managers.AddComponent<UnitManager>();
        managers.AddComponent<TimeManager>();
        Figures.Invite(1);
        _stage.Frame();
    }

    /// <summary>Creates a camera that doesn't move.</summary>
    private static void PlaceCamera()
    {
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new(0, 2, -20);
    }

    private static Unit SpawnHero(float x)
    {
        var player = Array.Find([.. PlayerManager.AllPlayers], static player => player.VontelHero == null);
        if (player == null) PlayerManager.Instance.AddOrRemovePlayersUntilAmount(PlayerManager.PlayerCount + 1, autoSpawnVontel: false);
        player ??= PlayerManager.AllPlayers[^1];
        player.CreateVontelForCurrentLevel(new(x, 0), false, true);
        return player.VontelHero!.Unit;
    }

    /// <summary>
    /// Checks that something moves evenly on the screen. The unevenness is how much a step from frame to frame differs from the average of
    /// the steps before and after it. Its mean over all steps must be less than <see cref="MaxUnevenness"/>.
    /// </summary>
    private void AssertGlides(Func<Vector3> place)
    {
        foreach (var rate in (float[])[60, 100, 144])
        {
            var seenAt = new List<Vector2>();
            for (var i = 0; i < rate / 3; i++)
            {
                _stage.Frame(1 / rate);
                var point = Camera.Main!.WorldToViewportPoint(place());
                seenAt.Add(Vector2.Scale(point, _screenSize));
            }
            var steps = seenAt.Zip(seenAt.Skip(1), static (from, to) => to - from).ToArray();
            var uneven = Enumerable.Range(1, steps.Length - 2).Average(i => (steps[i] - (steps[i - 1] + steps[i + 1]) / 2).Magnitude);
            var asText = string.Join(" ", steps.Select(static step => $"{step.X:0.0}"));
            Assert.True(uneven < MaxUnevenness, $"At {rate} frames per second: {uneven:0.00} in {asText}");
        }
    }

    /// <summary>Turns a targeting line at a steady speed in the physics steps, like a hero who aims.</summary>
    private sealed class Aim : Behaviour
    {
        private float _degrees;

        public Transform Muzzle { get; set; } = null!;

        protected override void OnPhysicsStep()
        {
            _degrees += 10 * Time.Delta;
            RequireComponent<TargettingLine>().FaceTowards(Muzzle, Quaternion.Euler(0, 0, _degrees) * Vector3.Right);
        }
    }
}
