namespace CornerOffice.Tests.Character;

/// <summary>
/// Tests of small components that hold bodies, follow them, or let them pass through others. The template <c>small-behaviours</c> has an
/// object for each component.
/// </summary>
public sealed class SmallBehaviourTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly GameObject _all = EngineObject.Instantiate(Assets.Find<GameObject>("small-behaviours")!);

    public void Dispose() => _stage.End();

    /// <summary>The numbers are where the bodies are after 2 s. The first three began at y 10, and the parachute at y 100.</summary>
    [Theory]
    [InlineData("Held", 10, 10, 0, 0.05f)]
    [InlineData("At Depth", 15, 10, 2, 0.05f)]
    [InlineData("At Spot", 21, 10, 1, 0.5f)]
    [InlineData("Parachute", 25, 96, 0, 0.3f)]
    public void ComponentsHoldABodyInPlaceOrSlowItsFall(string name, float x, float y, float z, float within)
    {
        _stage.Run(2);
        Assert.InRange(Vector3.Distance(new(x, y, z), Find(name).Position), 0, within);
    }

    /// <summary>The spring grows by 50 per second until it reaches 60.</summary>
    [Fact]
    public void ComponentsSetABodysCenterOfMassFacingAndSpring()
    {
        var joint = Find("Lifted").RequireComponent<ConfigurableJoint>();
        _stage.Run(0.5f);
        Assert.InRange(joint.YDrive.spring, 20, 30);
        _stage.Run(1.5f);
        Assert.Equal(60, joint.YDrive.spring);
        Assert.Equal(-0.3f, _all.Body("Weighted").CenterOfMass.Y, 0.001f);
        Assert.Equal(-1, Find("Facing").Forward.X, 0.02f);
    }

    [Fact]
    public void FollowersMoveWithTheirLeaderAndAreDestroyedAfterIt()
    {
        var (leader, followers) = (Find("Leader"), Find("Followers"));
        leader.Position = new(3, 12);
        _stage.Run(0.1f);
        var point = leader.TransformPoint(Vector3.Up);
        AssertAt(point.PlusX(2), followers.Find("Beside")!);
        AssertAt(leader.Position, Find("With Body"));
        AssertAt(point, Find("With Point"));
        Assert.Equal(Find("Pointer").Up.X, Find("Turning").Up.X, 0.001f);

        EngineObject.Destroy(leader.GameObject);
        _stage.Run(0.3f);
        Assert.Empty(followers.GetComponentsInChildren<Behaviour>());
    }

    /// <summary>The carrier is at y 14, on the storey whose floor is at y 12. The shadow is 0.6 below that floor.</summary>
    [Fact]
    public void AShadowStaysJustUnderTheFloorOfItsCarriersStorey()
    {
        Find("Carrier").SetPositionAndRotation(new(7, 14, 2), Quaternion.Euler(0, 0, 40));
        _stage.Frame();
        AssertAt(new(7, 11.4f, 0), Find("Shadow"));
        Assert.Equal(1, Find("Shadow").Up.Y, 0.001f);
    }

    [Theory]
    [InlineData("Plain", false)]
    [InlineData("By Name", true)]
    [InlineData("By Group", true)]
    [InlineData("Sunk", true)]
    [InlineData("Overlapping", true)]
    public void ABodyFallsThroughWhatItIgnores(string name, bool falls)
    {
        _stage.Run(1);
        Assert.Equal(falls, Find(name).Position.Y < -2);
    }

    private static void AssertAt(Vector3 place, Transform thing) => Assert.InRange(Vector3.Distance(place, thing.Position), 0, 0.001f);

    private Transform Find(string name) => _all.Transform.Find(name)!;
}
