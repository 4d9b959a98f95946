namespace CornerOffice.Tests.Presentation;

/// <summary>
/// Tests of the camera's position, depending on where the heroes are. The tower's camera is at z -20, and moves further back only to show
/// more.
/// </summary>
public sealed class CameraMovementTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly PlayerManager _players;

    public CameraMovementTests()
    {
        Figures.LayFloor();
        LevelManager.SetLevelBeingLoaded(Assets.Find<LevelInfo>("Normal Tower")!);
        new GameObject("Units").AddComponent<UnitManager>();
        _players = Figures.Invite(1);
        _stage.Frame();
    }

    public void Dispose() => _stage.End();

    /// <summary>
    /// This test uses the rig for a single floor, whose camera is at z -12. It moves back only in the second row, where the heroes are far
    /// apart.
    /// </summary>
    [Theory]
    [InlineData(-2, 2)]
    [InlineData(-12, 4)]
    [InlineData(9, 14)]
    public void TheCameraShowsAllHeroesAndMovesBackOnlyIfNeeded(float left, float right)
    {
        var camera = SpawnRig().MainCamera;
        SpawnHeroes(left, right);
        _stage.Run(3);
        Assert.All(new[] { left, right }, x =>
        {
            var seenAt = camera.WorldToViewportPoint(new(x, 1, 0));
            Assert.True(seenAt.X is > 0.05f and < 0.95f && seenAt.Y is > 0.05f and < 0.95f);
        });
        Assert.Equal(right - left > 6, -camera.Transform.Position.Z > 14);
    }

    /// <summary>On an old 4:3 screen, the camera has to move back the farthest.</summary>
    [Fact]
    public void ANarrowScreenShowsHeroesAtBothEndsOfAFloor()
    {
        Screen.SetSize(800, 600);
        var cameras = SpawnRig("tower-rig");
        SpawnHeroes(-15.5f, 15.5f);
        _stage.Run(4);
        Assert.True(cameras.IsOnScreen(new(-15.5f, 1, 0), 0, 0));
        Assert.True(cameras.IsOnScreen(new(15.5f, 1, 0), 0, 0));
    }

    /// <summary>Heroes can fight the boss anywhere on his floor. A boss on the floor above isn't shown yet.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(4, false)]
    public void TheCameraShowsABossWhomSeveralHeroesFight(float y, bool isShown)
    {
        Figures.Build(new(0, 3.9f, 0), new(200, 0.2f, 20));
        var cameras = SpawnRig("tower-rig");
        SpawnHeroes(4, 12);
        Figures.Spawn(-12, y, "acting-chief").RequireComponent<CharacterMovement>().AI!.Enabled = false;
        _stage.Run(3);
        Assert.Equal(isShown, cameras.IsOnScreen(new(-12, 1, 0), 0, 0));
        Assert.True(cameras.IsOnScreen(new(12, 1, 0), 0, 0));
    }

    /// <summary>
    /// A hero who runs away alone must see when the boss begins to charge. Before and after the fight, the boss has no influence on the
    /// camera.
    /// </summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(800, 600)]
    public void TheCameraShowsABossWhileALoneHeroFightsHim(int width, int height)
    {
        Screen.SetSize(width, height);
        var cameras = SpawnRig("tower-rig");
        SpawnHeroes(11);
        var boss = Figures.Spawn(-11, template: "acting-chief").RequireComponent<CharacterMovement>();
        boss.AI!.Enabled = false;
        _stage.Run(3);
        var alone = cameras.MainCamera.Transform.Position;
        Assert.False(IsShown(-11));

        boss.AI.AssignEnemyTarget(PlayerManager.Main!.VontelHero!.Unit);
        _stage.Run(3);
        Assert.True(IsShown(-11) && IsShown(11));

        TowerRun.Fell(boss.Unit);
        _stage.Run(3);
        Assert.Equal(0, Vector3.Distance(alone, cameras.MainCamera.Transform.Position), 0.1f);

        bool IsShown(float x) => cameras.IsOnScreen(new(x, 1, 0), -0.5f, 0);
    }

    /// <summary>
    /// The camera is either locked at x 5.5, or forced to follow an object at x 10. That object brings it to x 5.5, too, because the
    /// tower's camera goes only 0.55 times as far sideways as what it follows.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OtherHeroesDoNotMoveALockedOrForcedCamera(bool isLocked)
    {
        var cameras = SpawnRig("tower-rig");
        var rig = cameras.RequireComponent<CameraFloorMovement>();
        SpawnHeroes(-14, -5, 5, 14);
        _stage.Run(3);
        Assert.True(cameras.IsOnScreen(new(-14, 1, 0), -1, 0) && cameras.IsOnScreen(new(14, 1, 0), -1, 0));

        if (isLocked) rig.SetLockX(5.5f, isLocked: true);
        else rig.SetForceFollowTransform(Figures.Build(new(10, 0, 5), Vector3.One).Transform);
        _stage.Run(4);
        Assert.Equal(5.5f, cameras.MainCamera.Transform.Position.X, 0.01f);
        Assert.Equal(-20, cameras.MainCamera.Transform.Position.Z, 0.1f);
    }

    [Fact]
    public void TheTowerCameraFollowsTheFirstHeroSideways()
    {
        var rig = SpawnRig("tower-rig").RequireComponent<CameraFloorMovement>();
        rig.Author("_heroXCenterZone", 3f);
        rig.Author("_heroXFollowM", 0.8f);
        SpawnHeroes(2);
        _stage.Run(0.5f);
        Assert.Equal(0, rig.Transform.Position.X);

        SpawnHeroes(5);
        _stage.Run(2);
        Assert.Equal(4, rig.Transform.Position.X, 0.2f);
        rig.SetLockX(-4, true);
        _stage.Run(3);
        Assert.Equal(-4, rig.Transform.Position.X);
    }

    /// <summary>
    /// Two storeys always fit on the screen. If the heroes are farther apart, the camera goes farther away. At its greatest distance, it
    /// shows the highest hero.
    /// </summary>
    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(1, 2, false)]
    [InlineData(0, 2, true)]
    [InlineData(0, 4, true)]
    [InlineData(0, 12, true)]
    public void TheTowerCameraClimbsWithTheHeroes(int low, int high, bool stepsBack)
    {
        new GameObject("Tower").AddComponent<LevelGenerator>().GameObject.AddComponent<ElevatorController>();
        var rig = SpawnRig("tower-rig");
        SpawnHeroes(0, 1);
        HoldAt(0, high);
        HoldAt(1, low);
        _stage.Run(12);
        Assert.Equal(stepsBack, -rig.MainCamera.Transform.Position.Z > 20.1f);
        Assert.True(rig.IsOnScreen(new(0, high * 4 + 2, 0), 0, 0));
        if (high < 12) Assert.InRange(rig.MainCamera.WorldToViewportPoint(new(1, low * 4, 0)).Y, 0.15f, 0.9f);
    }

    /// <summary>
    /// The camera is placed at z -5. While it follows the heroes, it goes to their own z. <c>SnapCamera</c> puts it at a z that is 5 less
    /// than that of the given position.
    /// </summary>
    [Fact]
    public void TheTopDownCameraStaysAboveTheMiddleOfTheHeroes()
    {
        var camera = new GameObject("Camera").AddComponent<CameraXZFollow>();
        camera.Transform.Position = new(0, 10, -5);
        SpawnHeroes(-6, 2);
        _stage.Run(2);
        Assert.Equal(10, camera.Transform.Position.Y);
        Assert.Equal(-2, camera.Transform.Position.X, 0.3f);
        Assert.Equal(0, camera.Transform.Position.Z, 0.3f);

        camera.SnapCamera(new(30, 0, 40));
        Assert.Equal(new(30, 10, 35), camera.Transform.Position);
    }

    /// <summary>
    /// Two numbers, x and z, place each hero: a single hero in a corner, or two in opposite corners. Both are tested in a wide and in a
    /// narrow window.
    /// </summary>
    [Theory]
    [InlineData(1280, new[] { 11f, 6 })]
    [InlineData(960, new[] { 11f, 6 })]
    [InlineData(960, new[] { 11f, 6, -11, -6 })]
    [InlineData(1280, new[] { 11f, -6, -11, 6 })]
    public void TheTopDownCameraShowsAllHeroes(int width, float[] places)
    {
        Screen.SetSize(width, 720);
        LevelManager.SetLevelBeingLoaded(Assets.Find<LevelInfo>("Roroduzad Facility")!);
        var cameras = SpawnRig("top-down-rig");
        var follow = cameras.RequireComponentInChildren<CameraXZFollow>();
        foreach (var (limit, value) in new[] { ("_minX", -3.5f), ("_maxX", 3.5f), ("_minZ", -3.2f), ("_maxZ", 3.8f) })
            follow.Author(limit, value);
        SpawnHeroes(new float[places.Length / 2]);
        for (var i = 0; i < places.Length; i += 2) HoldAt(i / 2, new Vector3(places[i], 0, places[i + 1]));
        _stage.Run(4);
        for (var i = 0; i < places.Length; i += 2)
        {
            var seenAt = cameras.MainCamera.WorldToViewportPoint(new(places[i], 1, places[i + 1]));
            Assert.True(seenAt.X is > 0.03f and < 0.97f && seenAt.Y is > 0.1f and < 0.97f, $"{seenAt}");
        }
    }

    [Fact]
    public void OnlyTheLastTrailerModeKeepsTheHeroInTheMiddle()
    {
        var helper = SpawnRig("tower-rig").RequireComponent<TrailerCameraHelper>();
        SpawnHeroes(14);
        foreach (var isExact in new[] { false, true, false })
        {
            helper.CycleMode();
            _stage.Run(0.6f);
            Assert.Equal(isExact, MathF.Abs(helper.Transform.Position.X - 14) < 0.5f);
        }
    }

    private static void HoldAt(int player, int storey) => HoldAt(player, new Vector3(player, storey * 4, 0));

    private static void HoldAt(int player, Vector3 place)
    {
        var physics = PlayerManager.GetPlayer(player)!.VontelHero!.Movement.CharacterPhysics;
        physics.TeleportPosition(place, true);
        physics.FreezeBodies();
    }

    private static CameraManager SpawnRig(string template = "camera-rig") =>
        EngineObject.Instantiate(Assets.Find<GameObject>(template)!).RequireComponent<CameraManager>();

    private void SpawnHeroes(params float[] places)
    {
        _players.AddOrRemovePlayersUntilAmount(places.Length, false);
        for (var i = 0; i < places.Length; i++) PlayerManager.GetPlayer(i)!.CreateVontelForCurrentLevel(new(places[i], 0, 0), true, true);
    }
}
