namespace CornerOffice.Tests.Presentation;

public sealed class SmallBehaviourTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly GameObject _thing = new("Thing");

    public void Dispose() => _stage.End();

    /// <summary>In each frame, a trail gets at most 30 points, which are 0.07 units apart.</summary>
    [Fact]
    public void ATrailCatchesUpWithAJumpOverSeveralFrames()
    {
        var trail = _thing.AddComponent<ParticleTrail>();
        _thing.Transform.Position = new(10, 0, 0);
        _stage.Frame();
        Assert.Equal(30 * 0.07f, trail.LastPosition.X, 0.01f);
        _stage.Run(0.2f);
        Assert.Equal(10, trail.LastPosition.X, 0.08f);
    }

    [Fact]
    public void AWobbleSwingsTwiceAsFarForAMomentAfterATouch()
    {
        _thing.AddComponent<BoxCollider>().IsTrigger = true;
        _thing.AddComponent<RotationWobble>().Author("_increaseRotationFromTrigger", true);
        Assert.InRange(WidestSwing(1.7f), 3.9f, 4.01f);

        Figures.Build(Vector3.Zero, Vector3.One * 0.2f, LayerNumbers.Default).AddComponent<Rigidbody>();
        Assert.InRange(WidestSwing(0.7f), 7.5f, 8.01f);
        Assert.InRange(WidestSwing(1.7f), 3.9f, 4.01f);
    }

    [Fact]
    public void AnObjectFarOutOfViewIsHiddenUntilItComesBack()
    {
        EngineObject.Instantiate(Assets.Find<GameObject>("camera-rig")!);
        var (shown, hidden) = (_thing.AddComponent<Model>(), _thing.AddComponent<TextMesh>());
        hidden.Enabled = false;
        _thing.AddComponent<DisableRenderersOffScreen>();

        _thing.Transform.Position = new(0, 100, 0);
        _stage.Run(0.6f);
        Assert.False(shown.Enabled);
        _thing.Transform.Position = Vector3.Up;
        _stage.Run(0.6f);
        Assert.Equal((true, false), (shown.Enabled, hidden.Enabled));
    }

    [Theory]
    [InlineData(1, "Middle")]
    [InlineData(2, "Top")]
    [InlineData(5, null)]
    public void DeparentClimbsTheGivenLevelsUpToTheRoot(int times, string? parent)
    {
        var below = _thing.Transform;
        foreach (var name in (string[])["Bottom", "Middle", "Top"])
        {
            below.SetParent(new GameObject(name).Transform);
            below = below.Parent!;
        }
        _thing.AddComponent<Deparent>().Author("_deparentTimes", times);
        _stage.Frame();
        Assert.Equal(parent, _thing.Transform.Parent?.Name);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANewParentDoesNotMoveTheObject(bool atCreation)
    {
        var parent = new GameObject().Transform;
        parent.Position = new(5, 0, 0);
        _thing.SetActive(false);
        var change = _thing.AddComponent<SetNewParent>();
        change.Author("_newParent", parent);
        change.Author("_onAwake", atCreation);
        _thing.SetActive(true);
        Assert.Equal(atCreation, _thing.Transform.Parent == parent);
        _stage.Frame();
        Assert.Equal((parent, Vector3.Zero), (_thing.Transform.Parent, _thing.Transform.Position));
    }

    [Fact]
    public void ASmoothedTrailGetsPointsBetweenLongFrames()
    {
        var trails = new[] { _thing, new GameObject() }.Select(thing => thing.AddComponent<TrailRenderer>()).ToArray();
        _thing.AddComponent<TrailSmoother>();
        foreach (var trail in trails) trail.AddPosition(Vector3.Zero);
        _stage.Frame(0.08f);
        Assert.True(trails[0].PositionCount > trails[1].PositionCount);
    }

    [Fact]
    public void MarkersAndGizmosDoNotChangeTheirObject()
    {
        var animator = _thing.AddComponent<Animator>();
        var mark = _thing.AddComponent<DestroyOnAnimationComplete>();
        _thing.AddComponent<DrawSphereGizmo>();
        _thing.AddComponent<DrawCubeGizmo>();
        _thing.AddComponent<Screenshotter>();
        _stage.Run(0.1f);
        Assert.True(_thing != null && mark.Animator == animator);
        Assert.Null(_thing.GetComponentInChildren<Renderer>());
    }

    [Theory]
    [InlineData("headache-ring")]
    [InlineData("shareholders-bolt")]
    public void ATimedEffectLastsBetweenHalfASecondAndASecond(string template)
    {
        new GameObject("Units").AddComponent<UnitManager>();
        var effect = EngineObject.Instantiate(Assets.Find<GameObject>(template)!);
        Assert.False(_stage.RunUntil(() => effect == null, 0.5f));
        _stage.WaitFor(() => effect == null, 0.5f);
    }

    private float WidestSwing(float seconds)
    {
        var widest = 0f;
        for (var end = Time.Now + seconds; Time.Now < end; _stage.Frame())
            widest = MathF.Max(widest, Vector3.Angle(Vector3.Up, _thing.Transform.Up));
        return widest;
    }
}
