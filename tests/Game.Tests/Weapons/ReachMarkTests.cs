namespace CornerOffice.Tests.Weapons;

/// <summary>The red light before a heavy blow warns players only if they can see it, so it has to follow the shape of the floor.</summary>
public sealed class ReachMarkTests : IDisposable
{
    /// <summary>The length of the light before a courier's attack Express Delivery, in units.</summary>
    private const float Reach = 13.6f;

    private readonly Ring _ring = new();

    private static Model[] Lights => Scenes.FindFirst<ReachMark>()!.Transform.Parent!.GetComponentsInChildren<Model>();

    public void Dispose() => _ring.Dispose();

    /// <summary>
    /// The floor is a bowl. A horizontal light would hang in the air if the courier starts at the edge, and would be below the floor if
    /// the courier starts in the middle.
    /// </summary>
    [Theory]
    [InlineData(-9.5f, 1)]
    [InlineData(0, -1)]
    [InlineData(0, 1)]
    [InlineData(9.5f, -1)]
    public void TheLightBeforeACouriersChargeFollowsACurvedFloor(float start, int side)
    {
        var room = Assets.Find<GameObject>("open-plan-rolling")!.Transform;
        foreach (var slope in (string[])["Slope", "Other Slope"]) EngineObject.Instantiate(room.Find(slope)!.GameObject);
        AssertThatTheWholeWayIsLit(BeginAttack("Express Delivery", start, side), side);
    }

    [Fact]
    public void TheLightClimbsStepsAndGoesAlongWithAMovingFloor()
    {
        var step = Figures.Build(new(3.3f, 0, 0), new(2.6f, 0.6f, 6));
        var courier = BeginAttack("Express Delivery", -3, side: 1);
        AssertThatTheWholeWayIsLit(courier, side: 1);

        step.Transform.Position += new Vector3(0.4f, 0.2f);
        _ring.Run(0.1f);
        AssertThatTheWholeWayIsLit(courier, side: 1);
    }

    /// <summary>An old corpse is on the layer of the ground. The light used to climb it in many small pieces.</summary>
    [Fact]
    public void TheLightLiesFlatUnderACorpse()
    {
        var corpse = Figures.Spawn(0, template: "clerk");
        corpse.RequireComponent<Unit>().Kill();
        _ring.Run(2);
        corpse.RequireComponent<AssignCharacterLayers>().FadeOutOfExistence();
        BeginAttack("Express Delivery", -5, side: 1);
        Assert.NotEqual(0, FindFloor(corpse.Body("Torso").Position.X), 0.05f);
        Assert.Single(Lights, static piece => piece.Enabled);
    }

    [Fact]
    public void BeyondAnEdgeTheLightLiesWhereACourierComesDown()
    {
        Figures.Build(new(-8, 0.5f, 0), new(6, 1, 6));
        var courier = BeginAttack("Express Delivery", -8, side: 1);
        Assert.Equal(1, FindLight(-5.2f)!.Value, 0.05f);
        Assert.Null(FindLight(-4.5f));
        Assert.Equal(0, FindLight(-2)!.Value, 0.05f);
        Assert.Equal(0, FindLight(courier.X + Reach - 0.1f)!.Value, 0.05f);
    }

    [Fact]
    public void TheSlopesOnBothSidesAreLitBeforeAStamp()
    {
        EngineObject.Instantiate(Assets.Find<GameObject>("bowl-slope")!);
        var manager = BeginAttack("Put Foot Down", -4, side: 1, "floor-manager");
        for (var distance = -2.9f; distance < 2.9f; distance += 0.2f)
            Assert.Equal(FindFloor(manager.X + distance), FindLight(manager.X + distance) ?? -1, 0.05f);
    }

    /// <summary>Spawns a unit that begins an attack, and waits until the light is on. The hero is moved out of the way.</summary>
    private Unit BeginAttack(string attack, float x, int side, string template = "courier")
    {
        TowerRun.Put(_ring.Hero.Movement, new(30, 0));
        var unit = Figures.Spawn(x, FindFloor(x), template).RequireComponent<Unit>();
        unit.AI!.Enabled = false;
        _ring.Run(0.5f);
        unit.Movement.ForceFacingDirection(side);
        unit.Movement.PlayMovementState(Assets.Find<CharacterMovementState>(attack)!, forceInterrupt: true);
        _ring.Run(0.5f);
        return unit;
    }

    private static void AssertThatTheWholeWayIsLit(Unit courier, int side)
    {
        for (var distance = 0.2f; distance < Reach - 0.1f; distance += 0.2f)
        {
            var x = courier.X + side * distance;
            Assert.True(
                MathF.Abs((FindLight(x) ?? -1) - FindFloor(x)) < 0.05f, $"{FindLight(x)} at {x}, where the floor is at {FindFloor(x)}");
        }
    }

    private static float FindFloor(float x) =>
        Physics.Raycast(new(x, 3), Vector3.Down, out var floor, 4, LayerMasks.Footing) ? floor.Point.Y : 0;

    /// <summary>Returns the height of the light at a place; null if no light is there.</summary>
    private static float? FindLight(float x)
    {
        foreach (var piece in Lights)
        {
            var (place, end) = (piece.Transform.Position, piece.Transform.TransformPoint(Vector3.Forward));
            var part = (x - place.X) / (end.X - place.X);
            if (piece.Enabled && part is >= 0 and <= 1) return Mathf.Lerp(place.Y, end.Y, part);
        }
        return null;
    }
}
