/*
 * Tests helpers for objects in a scene: hierarchy, components, bounds, physics, frustums, pools
 * and navigation. Most tests build their objects with New and Box, which place them along the X
 * axis so that distances can be worked out by hand. Tests that depend on time or touching
 * colliders let the stage run frames before they check. Errors logged on the way are collected by
 * the stage.
 */
namespace CornerOffice.Framework.Tests;

public sealed class SceneObjectTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void AParentCanMoveWithoutItsChildren()
    {
        var (parent, child) = (New("Parent", null, 1), New("Child", null, 3));
        child.SetParent(parent);
        // The last argument keeps the children where they are in the world, so the child stays at
        // X = 3 although its parent moves and turns.
        parent.SetPositionAndRotation(new(0, 5, 0), Quaternion.Euler(0, 90, 0), true);
        Assert.Equal(new(3, 0, 0), child.Position, (a, b) => (a - b).Magnitude < 0.001f);
        parent.SetX(7);
        Assert.Equal(new(7, 5, 0), parent.Position);
        child.Reset();
        Assert.Equal((parent.Position, 1), (child.Position, child.GetDepth()));
    }

    [Fact]
    public void ObjectsAreFoundByTheirPlaceInTheHierarchy()
    {
        var root = New("Root");
        var (left, right) = (New("Left", root), New("Right", root));
        var (deep, wanted) = (New("Wanted", left), New("Wanted", root));
        // Both objects are named "Wanted". The direct child of the root wins over the one below
        // Left, even though Left is the earlier branch, so the search goes by depth and not branch
        // by branch.
        Assert.Same(wanted, root.FindInChildren("Wanted"));
        Assert.Same(deep, left.FindInChildren("Wanted"));
        Assert.Same(root, SceneUtils.GetCommonAncestor(deep, right));
        // An object has depth 0 below itself, and -1 means that the second object isn't below the
        // first.
        Assert.Equal((0, 2, -1),
            (SceneUtils.GetChildDepth(root, root), SceneUtils.GetChildDepth(root, deep), SceneUtils.GetChildDepth(right, deep)));
        Assert.Equal("Empty/Root/Left/Wanted", deep.GetPath());

        deep.GameObject.AddComponent<Light>();
        // The light sits two levels below the root, so the search at any depth finds it and the
        // one among direct children doesn't. The search in parents leaves out the object itself.
        Assert.NotNull(root.GameObject.GetComponentInChildrenOnly<Light>(false));
        Assert.Null(root.GameObject.GetComponentInImmediateChildren<Light>(false));
        Assert.Null(deep.GameObject.GetComponentInParentOnly<Light>(false));
        Assert.Same(deep.GetComponent<Light>(), deep.GameObject.GetOrAddComponent<Light>());
        Assert.Equal([deep.GameObject], SceneUtils.FindGameObjectsWithType<Light>(false));
    }

    [Fact]
    public void ComponentsAreSortedWithTheTransformLast()
    {
        var thing = New("Thing").GameObject;
        thing.AddComponent<Bringer>();
        thing.AddComponent<Light>();
        var components = thing.Components.ToList();
        components.Sort(GameObjectExtensions.DefaultComponentComparison);
        // Bringer was added before Light, so this order comes from the comparison and not from the
        // order of adding.
        Assert.Equal([typeof(Light), typeof(Bringer), typeof(Transform)], components.Select(component => component.GetType()));
    }

    [Fact]
    public void AllChildrenAreSwitchedEvenIfOneCreatesASibling()
    {
        var parent = New("Parent");
        var (first, last) = (New("First", parent), New("Last", parent));
        // The children are switched off first so that the Bringer's OnEnable waits for the second
        // call. It then adds a third child in the middle of the switching, and Last must still be
        // reached.
        parent.GameObject.SetChildrenActive(false);
        first.GameObject.AddComponent<Bringer>();
        parent.GameObject.SetChildrenActive(true);
        Assert.Equal((3, true, true), (parent.ChildCount, first.GameObject.ActiveSelf, last.GameObject.ActiveSelf));
    }

    [Fact]
    public void BoundsIncludeTheRequestedObjects()
    {
        var thing = New("Thing");
        Box(New("Solid", thing, 5), false, Vector3.One);
        Box(New("Trigger", thing, 10), true, Vector3.One);
        // Triggers don't count in this mode, so only the box at 5 is measured. With triggers, the
        // bounds reach from 4.5 to 10.5, which gives a width of 6.
        Assert.Equal(5, thing.GameObject.GetBounds(GetBoundsMode.CollidersAndRenderers).Center.X);
        Assert.Equal(6, thing.GameObject.GetBounds(GetBoundsMode.CollidersAndTriggers).Size.X, 0.001f);
        Assert.Equal(default, thing.GameObject.GetBounds(GetBoundsMode.RenderersOnly));

        // A collider without size is logged and left out. If it counted, the bounds would stretch
        // to 50 and their center would move away from 5.
        Box(New("Nothing", thing, 50), false, Vector3.Zero);
        Assert.Equal(5, thing.GameObject.GetBounds(GetBoundsMode.CollidersOnly).Center.X);
        Assert.StartsWith("Collider has invalid bounds: Nothing\nEmpty/Thing/Nothing", Assert.Single(_stage.Errors));
    }

    [Fact]
    public void CollidersReportWhatTheyTouch()
    {
        // On the X axis, A covers -0.5 to 0.5, B 0.4 to 1.4 and C 2.5 to 3.5, so only A and B
        // overlap.
        var (a, b, c) = (Box(New("A"), false, Vector3.One), Box(New("B", null, 0.9f), false, Vector3.One),
            Box(New("C", null, 3), false, Vector3.One));
        _stage.Frame();
        Assert.True(a.IsColliding(b) && !a.IsColliding(c) && a.ContainsPoint(new(0.4f, 0, 0)) && !a.ContainsPoint(new(0.6f, 0, 0)));
        Assert.Equal([b], a.GetIntersectingColliders());

        var (from, all) = (new Vector3(-5, 0, 0), LayerMask.Everything);
        // The ray passes through all three boxes in the order A, B, C. Each collider that is
        // ignored uncovers the next one behind it.
        Assert.True(PhysicsUtils.RaycastIgnoring(from, Vector3.Right, out var hit, 50, all, a) && hit.Collider == b);
        Assert.True(PhysicsUtils.RaycastIgnoring(from, Vector3.Right, out hit, 50, all, [a, b]) && hit.Collider == c);
        Assert.False(PhysicsUtils.RaycastIgnoring(from, Vector3.Right, out hit, 50, all, [a, b, c])
            || PhysicsUtils.Raycast(from, new(-1, 0, 0), all));
        Assert.Equal(3, PhysicsUtils.RaycastAll(from, new(9, 0, 0), all).Length);
        // The condition rejects A and B, so C is returned although it is the farthest of the
        // three.
        Assert.Same(c.Transform,
            PhysicsUtils.GetNearestInSphereWhen<Transform>(Vector3.Zero, 9, all, found => found != a.Transform && found != b.Transform));
        Assert.Equal([a], PhysicsUtils.FanCast(from, Vector3.Right, Vector3.Up, 90, 20, 4, all).Select(met => met.Collider));
    }

    [Fact]
    public void AMeshColliderContainsOnlyPointsInItsHull()
    {
        var gem = New("Gem", null, 5).GameObject.AddComponent<MeshCollider>();
        // With the object at X = 5, the hull is a stretched octahedron from X = 4 to 8, one unit
        // high and deep to each side at X = 5. The middle of its bounds is therefore 6.
        gem.Mesh = new() { Vertices = [Vector3.Left, new(3, 0, 0), Vector3.Up, Vector3.Down, Vector3.Forward, Vector3.Back] };
        var touching = Box(New("Touching", null, 8.3f), false, Vector3.One);
        // This box covers 4.05 to 4.35 in X and 0.65 to 0.95 in Y. That is inside the gem's bounds
        // but outside its slanted faces, so a test of bounds alone would wrongly report it.
        var inCorner = Box(New("In the corner of its bounds", null, 4.2f), false, Vector3.One * 0.3f);
        inCorner.Transform.SetY(0.8f);
        _stage.Frame();

        // Through a variable of the base type, the compiler can't choose an overload for meshes,
        // so the kind of collider must be recognized at run time.
        Collider collider = gem;
        Assert.Equal(new(6, 0, 0), collider.GetCenter());
        Assert.Equal([true, true, true, false, false],
            new Vector3[] { new(6, 0, 0), new(8, 0, 0), new(5, 1, 0), new(4.2f, 0.8f, 0), new(8.1f, 0, 0) }.Select(collider.ContainsPoint));
        Assert.Equal([touching], collider.GetIntersectingColliders());

        // All four vertices lie in one plane, so this hull has no volume. Points in the plane
        // still count as inside, and a ray from above still hits it.
        gem.Mesh = new() { Vertices = [new(-1, 0, -1), new(1, 0, -1), new(1, 0, 1), new(-1, 0, 1)] };
        Assert.Equal([true, false], new Vector3[] { new(5, 0, 0), new(5, 0.5f, 0) }.Select(collider.ContainsPoint));
        Assert.True(Physics.Raycast(new(5, 3, 0), Vector3.Down, out var hit) && hit.Collider == gem);
    }

    [Fact]
    public void ABodyCanBeFrozenOnOneAxisAndMovedTowardsAPoint()
    {
        var body = New("Body").GameObject.AddComponent<Rigidbody>();
        body.Constraints = RigidbodyConstraints.FreezeRotationX;
        body.SetConstraint(RigidbodyConstraints.FreezePositionZ, true);
        // One frozen axis is enough for the combined flag to be reported as set.
        Assert.True(body.GetConstraint(RigidbodyConstraints.FreezePosition));
        body.SetConstraint(RigidbodyConstraints.FreezePositionZ, false);
        Assert.Equal(RigidbodyConstraints.FreezeRotationX, body.Constraints);
        Assert.False(body.LerpTowards(new(4, 0, 0), 2, 1));
        Assert.Equal(new(1, 0, 0), body.Velocity);
    }

    /// <summary>
    /// The frustum reaches from 1 to 10 units in front of the camera. Its field of view is 90 degrees, and it is twice as wide as high.
    /// Distances are negative for points inside.
    /// </summary>
    [Fact]
    public void AFrustumContainsWhatItsCameraSees()
    {
        var frustum = new Frustum(Vector3.Zero, Quaternion.Identity, 1, 10, 90, 2);
        // Half of 90 degrees has a tangent of 1, so the far side at 10 is 10 high and, at twice
        // the width, 20 wide to each side of the middle.
        Assert.Equal(new(-20, 10, 10), frustum.FarTopLeftCorner, (a, b) => (a - b).Magnitude < 0.001f);
        // The origin is 1 in front of the near plane. At depth 5, the planes above and below are
        // nearest, at 5 * sin(45°) = 3.536.
        Assert.Equal([1, -3.536f], new[] { Vector3.Zero, new(0, 0, 5) }.Select(frustum.GetSignedDistanceToPoint), (a, b) =>
            MathF.Abs(a - b) < 0.001f);
        // The second argument is a margin. A point 0.4 outside the near plane passes with 0.5, and
        // one 0.4 inside fails with -0.5.
        Assert.True(frustum.ContainsPoint(new(0, 0, 0.6f), 0.5f) && !frustum.ContainsPoint(new(0, 0, 1.4f), -0.5f));
        // This plane lies at Z = 5, where the frustum is 5 high and 10 wide to each side. The
        // plane below holds the viewing axis and meets none of the four long edges, so the result
        // is false.
        Assert.True(frustum.IntersectsPlane(new(Vector3.Back, 5), out var corner, out _, out _, out _)
            && (corner - new Vector3(-10, -5, 5)).Magnitude < 0.001f);
        Assert.False(frustum.IntersectsPlane(new(Vector3.Up, 0), out corner, out _, out _, out _));
    }

    [Fact]
    public void APoolReusesItsCopies()
    {
        var pool = new ChildPool<Light>(New("Row", New("Above")).GameObject.AddComponent<Light>(), 3);
        Assert.Equal((3, 0), (pool.PoolSize, pool.ElementCount));
        // The fourth element is one more than the pool was created with, so the pool grows to 4.
        for (var i = 0; i < 4; i++) Assert.True(pool.Add().GameObject.ActiveSelf);
        pool.BeginAdding();
        var first = pool.Add();
        // BeginAdding leaves old elements visible. Those not requested again are switched off only
        // by EndAdding, which must follow a BeginAdding or it throws.
        Assert.True(pool[3].GameObject.ActiveSelf);
        pool.EndAdding();
        Assert.Equal([first], pool);
        Assert.Equal((4, false), (pool.PoolSize, pool[1].GameObject.ActiveSelf));
        Assert.Throws<InvalidOperationException>(pool.EndAdding);
    }

    private sealed class Bringer : Behaviour
    {
        protected override void OnEnable() => New("Sibling", Transform.Parent);
    }

    private static Transform New(string name, Transform? parent = null, float x = 0)
    {
        var transform = new GameObject(name).Transform;
        transform.SetParent(parent);
        // The position is set after the parent, so x is a place in the world, whatever the
        // parent's position.
        transform.Position = new(x, 0, 0);
        return transform;
    }

    private static BoxCollider Box(Transform on, bool isTrigger, Vector3 size)
    {
        var box = on.GameObject.AddComponent<BoxCollider>();
        (box.IsTrigger, box.Size) = (isTrigger, size);
        return box;
    }

    [Fact]
    public void AnAgentHasArrivedOnlyWhenItStands()
    {
        var surface = new GameObject().AddComponent<WalkableSurface>();
        surface.Ground = surface.Transform;
        surface.Transform.LocalScale = new(20, 1, 20);
        surface.Build();
        var walker = new GameObject().AddComponent<NavigationAgent>();
        walker.stoppingDistance = 2;
        // An agent that was never sent anywhere counts as arrived.
        Assert.True(walker.HasArrivedAtDestination());

        walker.GoTo(new(7, 0, 0));
        Assert.False(walker.HasArrivedAtDestination());
        _stage.Run(1);
        Assert.False(walker.HasArrivedAtDestination());
        _stage.WaitFor(walker.HasArrivedAtDestination, 3);
        // The path still exists on arrival, so a missing path can't be the sign of it. What counts
        // is that the agent has come to rest within its stopping distance.
        Assert.Equal((true, Vector3.Zero), (walker.HasPath, walker.Velocity));
    }
}
