/*
 * Checks path finding on a side-view grid and on a walkable surface, and an agent that walks such
 * a surface. Each test builds its level from plain box colliders and empty objects, and the grid
 * or surface derives what is passable from them. Grid paths arrive through a callback once a frame
 * has run, while surface paths are returned at once but need Build first.
 */
namespace CornerOffice.Engine.Tests;

public sealed class NavigationTests : IDisposable
{
    private const int Ladder = 14;

    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>There are two floors. The upper one has a hole at x = 6 to 8, through which a ladder may lead.</summary>
    [Theory]
    [InlineData(-8, 1, 8, 1, true)]
    [InlineData(-8, 1, -8, 5, true)]
    [InlineData(-8, 1, -8, 5, false)]
    [InlineData(-8, 5, -8, 1, false)]
    public void GridPathsUseLaddersAndDropOverEdges(float fromX, float fromY, float toX, float toY, bool hasLadder)
    {
        // This floor's top is at height 0 and the upper one's at 4. The ladder is a trigger from 0
        // to 5, so it reaches above the upper floor.
        Box(new(0, -0.5f, 0), new(20, 1, 4));
        Box(new(-2, 3.5f, 0), new(16, 1, 4));
        Box(new(9, 3.5f, 0), new(2, 1, 4));
        if (hasLadder) Box(new(7, 2.5f, 0), new(1, 5, 1), Ladder).IsTrigger = true;
        var grid = new GameObject().AddComponent<PathGrid>();
        (grid.Size, grid.Solid, grid.Ladders) = (new(20, 16), LayerMask.Of(0), LayerMask.Of(Ladder));

        FoundPath? found = null;
        var seeker = new GameObject().AddComponent<PathSeeker>();
        seeker.Seek(new(fromX, fromY, 0), new(toX, toY, 0), path => found = path);
        // The search only starts here. Its callback fills in the path during the next frame.
        Assert.True(seeker.IsBusy);
        _stage.Frame();
        Assert.False(seeker.IsBusy);

        var mustClimb = toY > fromY;
        // Going down works without a ladder, because a path may drop through the hole. Only the
        // way up depends on it.
        Assert.Equal(mustClimb && !hasLadder, found!.HasFailed);
        if (found.HasFailed) return;
        Assert.Equal(toX, found.Corners[^1].X, 0.5f);
        Assert.Equal(toY != fromY, found.Corners.Exists(corner => corner.X is > 6 and < 7.6f));
        Assert.InRange(found.Corners.Count, 2, 8);
    }

    [Fact]
    public void SurfacePathsLeadAroundWallsAndObstacles()
    {
        var ground = new GameObject().Transform;
        ground.LocalScale = new(20, 1, 20);
        Box(new(0, -0.5f, 0), new(30, 1, 30));
        // The wall covers z from -10 to 6 and the ground ends at 10, so the only way round is the
        // gap between. This is why the corner is expected beyond 6.
        Box(new(0, 1, -2), new(1, 2, 16));
        Box(new(5, 3, 5), new(4, 1, 4));
        Box(new(5, 0.5f, -5), Vector3.One).GameObject.AddComponent<Rigidbody>();
        var surface = new GameObject().AddComponent<WalkableSurface>();
        surface.Ground = ground;
        var corners = new List<Vector3>();
        // Nothing has been built yet, so even a short path must fail.
        Assert.False(surface.FindPath(Vector3.Zero, Vector3.Right, corners));

        surface.Build();
        Assert.True(surface.FindPath(new(-5, 0, 0), new(5, 0, 0), corners));
        Assert.InRange(corners.Count, 3, 5);
        Assert.Equal(0, corners[1].Y, 0.01f);
        Assert.InRange(corners[1].Z, 6.2f, 8);

        // The obstacle covers z from 5.5 to 10.5 and so closes the gap. It takes effect, and later
        // stops doing so, without another Build.
        var door = new GameObject().AddComponent<NavigationObstacle>();
        (door.Transform.Position, door.size) = (new(0, 0, 8), new(1, 2, 5));
        Assert.False(surface.FindPath(new(-5, 0, 0), new(5, 0, 0), corners));
        Assert.Empty(corners);
        EngineObject.DestroyImmediate(door.GameObject);
        Assert.True(surface.FindPath(new(-5, 0, 0), new(5, 0, 0), corners));

        // This point is inside the wall, whose face is at x = 0.5. The nearest walkable place
        // keeps some distance from that face.
        Assert.True(surface.FindNearest(new(0.2f, 0, -3), 20, out var nearest));
        Assert.Equal(0.9f, nearest.X, 0.5f);
        // The ground ends at x = 10, which is 30 away and beyond the search distance of 20.
        Assert.False(surface.FindNearest(new(40, 0, 0), 20, out _));
    }

    [Fact]
    public void AnAgentArrivesWhereItIsSent()
    {
        var surface = new GameObject().AddComponent<WalkableSurface>();
        surface.Ground = surface.Transform;
        surface.Transform.LocalScale = new(20, 1, 20);
        surface.Build();
        var agent = new GameObject().AddComponent<NavigationAgent>();
        agent.GoTo(new(7, 0, 7));
        Assert.True(agent.IsPathPending);
        _stage.Run(1);
        Assert.True(agent.HasPath);
        Assert.Equal(3.5f, agent.Velocity.Magnitude, 0.1f);
        // The way is about 9.9 long and takes about 2.8 seconds at a speed of 3.5. One second has
        // already passed, so three more are enough.
        _stage.WaitFor(() => !agent.HasPath, 3);
        _stage.Frame();
        Assert.Equal((0f, Vector3.Zero), (agent.RemainingDistance, agent.Velocity));
        Assert.InRange((agent.Transform.Position - new Vector3(7, 0, 7)).Magnitude, 0, 0.5f);
    }

    private static BoxCollider Box(Vector3 center, Vector3 size, int layer = 0)
    {
        var box = new GameObject { Layer = layer }.AddComponent<BoxCollider>();
        box.Transform.Position = center;
        box.Size = size;
        return box;
    }
}
