/*
 * Checks ray casts, sphere casts, overlap searches and collider geometry against results that can
 * be worked out by hand. The tests share a box that covers x 4 to 6 and a capsule centred at x 10,
 * and move, disable or add colliders from there. The stage is the first field, so it exists before
 * the colliders are created in it. Vectors that may carry rounding errors are compared through
 * Near.
 */
namespace CornerOffice.Engine.Tests;

public sealed class QueryTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly BoxCollider _box = Things.Box(new(5, 0, 0), new(2, 2, 2));
    private readonly CapsuleCollider _capsule = new GameObject("Capsule").AddComponent<CapsuleCollider>();

    /// <summary>
    /// Direction 0 lays the capsule along its local x axis, and the turn of 90 degrees about z
    /// stands it upright. With height 3 and radius 0.5 it covers x 9.5 to 10.5 and y -1.5 to 1.5.
    /// </summary>
    public QueryTests()
    {
        (_capsule.Direction, _capsule.Height, _capsule.Radius) = (0, 3, 0.5f);
        (_capsule.Transform.Position, _capsule.Transform.Rotation) = (new(10, 0, 0), Quaternion.Euler(0, 0, 90));
        _capsule.GameObject.Layer = 9;
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ARayHitsTheNearestColliderOfItsLayers()
    {
        // The direction has length 3, yet the distance must be 4 in world units, so the length of
        // the direction must not scale the result.
        Assert.True(Physics.Raycast(default, Vector3.Right * 3, out var hit));
        Assert.Equal((_box, 4f, Vector3.Left, new Vector3(4, 0, 0)), (hit.Collider, hit.Distance, hit.Normal, hit.Point));
        // The mask contains just layer 9, so the ray passes through the box and meets the capsule
        // at 10 - 0.5.
        Assert.True(Physics.Raycast(default, Vector3.Right, out hit, 20, 1 << 9));
        Assert.Equal(9.5f, hit.Distance, 0.001f);
        // The near face of the box is at 4, just out of reach. A direction of zero length is a
        // miss, not an error.
        Assert.False(Physics.Raycast(default, Vector3.Right, 3.9f));
        Assert.False(Physics.Raycast(default, Vector3.Zero));

        // A ray ignores triggers, and the collider in which it starts.
        Assert.True(Physics.Raycast(new(5, 0, 0), Vector3.Right, out hit));
        Assert.Equal(_capsule, hit.Collider);
        _capsule.IsTrigger = true;
        Assert.False(Physics.Raycast(new(5, 0, 0), Vector3.Right));

        _capsule.IsTrigger = false;
        var hits = new RaycastHit[4];
        // The result is the number of slots filled, here 2 of 4. From x 20 the capsule is 9.5 away
        // and the box 14, so the nearer one comes first.
        Assert.Equal(2, Physics.RaycastAll(new(20, 0, 0), Vector3.Left, hits));
        Assert.Equal([_capsule, _box], hits[..2].Select(each => each.Collider));
    }

    [Fact]
    public void ASphereCastHitsWhatTheSphereWouldTouch()
    {
        // The centre passes 0.3 above the top edge of the box. A sphere of radius 0.5 touches that
        // edge when it is still sqrt(0.25 - 0.09) = 0.4 before it, hence 4 - 0.4. The normal
        // points from the edge to the centre, (-0.8, 0.6).
        Assert.True(Physics.SphereCast(new(0, 1.3f, 0), 0.5f, Vector3.Right, out var hit));
        Assert.Equal(_box, hit.Collider);
        Assert.Equal(4 - 0.4f, hit.Distance, 0.01f);
        Assert.True(hit.Normal.X < -0.7f);
        Assert.True(hit.Point.Y is > 0.99f and < 1.01f);
        // The sphere starts around the centre of the box and overlaps it, so the box is ignored,
        // as with rays.
        Assert.True(Physics.SphereCast(new(5, 0, 0), 1.5f, Vector3.Right, out hit));
        Assert.Equal(_capsule, hit.Collider);
    }

    /// <summary>
    /// When a body is moved, its position in the solver's tree changes, so the solver finds all bodies in another order. The hits must
    /// stay the same.
    /// </summary>
    [Fact]
    public void ACastHitsTheOlderOfTwoEquallyNearColliders()
    {
        // Slabs of width 0.7 stand 0.7 apart, so neighbours share an edge and their tops form one
        // flat surface.
        var slabs = Enumerable.Range(0, 12).Select(i => Things.Box(new(i * 0.7f, 30.1f, 0), new(0.7f, 0.2f, 4))).ToList();
        var answers = slabs.ConvertAll(Ask);
        Assert.Equal(slabs[0], answers[0].ball.Collider);
        var dice = new System.Random(5);
        for (var i = 0; i < 100; i++)
        {
            var moved = slabs[dice.Next(slabs.Count)].Transform;
            var place = moved.Position;
            moved.Position = new(dice.Next(9), dice.Next(40), 0);
            // The exact old position is restored, so a different answer can come only from the
            // order in which the solver finds the slabs.
            moved.Position = place;
            Assert.Equal(answers, slabs.ConvertAll(Ask));
        }

        static (RaycastHit ball, RaycastHit ray) Ask(BoxCollider slab)
        {
            // Half a width to the right is the edge shared with the next slab, where both are
            // equally near.
            var above = slab.Transform.Position + new Vector3(0.35f, 3, 0);
            Physics.SphereCast(above, 0.3f, Vector3.Down, out var ball);
            Physics.Raycast(above, Vector3.Down, out var ray);
            return (ball, ray);
        }
    }

    [Fact]
    public void OverlapsFindTriggersTooInAStableOrder()
    {
        _capsule.IsTrigger = true;
        var found = new List<Collider>();
        // The box is 2 away and the capsule 1.5, but the box is expected first, so the order is
        // not by distance. A radius of 1.4 reaches neither.
        Assert.Equal(2, Physics.OverlapSphere(new(8, 0, 0), 2.1f, found));
        Assert.Equal([_box, _capsule], found);
        Assert.Equal(0, Physics.OverlapSphere(new(8, 0, 0), 1.4f, found));
        // The sizes are half extents. Turned by 90 degrees, the box reaches down to 2.2 - 1 = 1.2,
        // below the capsule's top at 1.5; unturned it ends at 1.7.
        Assert.Equal(1, Physics.OverlapBox(new(10, 2.2f, 0), new(1, 0.5f, 0.1f), Quaternion.Euler(0, 0, 90), found));
        Assert.Equal(0, Physics.OverlapBox(new(10, 2.2f, 0), new(1, 0.5f, 0.1f), Quaternion.Identity, found));
        Assert.Equal(1, Physics.OverlapCapsule(new(0, 0, 0), new(3.9f, 0, 0), 0.2f, found));
    }

    /// <summary>
    /// The solver keeps colliders in a tree. A search skips branches that have none of its layers, so every change of a layer must reach
    /// the tree.
    /// </summary>
    [Fact]
    public void QueriesUseColliderChangesImmediately()
    {
        const int Wanted = 1 << 11;
        var others = Enumerable.Range(0, 8).Select(i => Things.Box(new(20 + i * 3, 0, 0), new(2, 2, 2))).ToList();
        // A box already stands at x 29, but not on the wanted layer.
        Assert.Null(Find(29));
        others[3].GameObject.Layer = 11;
        Assert.Equal(others[3], Find(29));
        others[3].Transform.Position = new(29, 50, 0);
        Assert.Null(Find(29));
        others[3].Transform.Position = new(60, 0, 0);
        Assert.Equal(others[3], Find(60));
        others[3].Enabled = false;
        Assert.Null(Find(60));

        var newcomer = new GameObject { Layer = 11 }.AddComponent<BoxCollider>();
        newcomer.Transform.Position = new(29, 0, 0);
        Assert.Equal(newcomer, Find(29));
        newcomer.GameObject.AddComponent<Rigidbody>().Velocity = Vector3.Right * 100;
        // One step of 0.1 s at speed 100 carries the collider from x 29 to 39, and the next query
        // must see that.
        Physics.Step(0.1f);
        Assert.Null(Find(29));
        Assert.Equal(newcomer, Find(39));

        // Asks the same question with an overlap and a ray, which must agree. SingleOrDefault
        // throws if more than one collider is found, and a miss must leave the hit's collider
        // null.
        static Collider? Find(float x)
        {
            var found = new List<Collider>();
            Physics.OverlapSphere(new(x, 0, 0), 0.5f, found, Wanted);
            Physics.Raycast(new(x, 5, 0), Vector3.Down, out var hit, 20, Wanted);
            Assert.Equal(found.SingleOrDefault(), hit.Collider);
            return hit.Collider;
        }
    }

    [Fact]
    public void MeshCollidersAreConvexHulls()
    {
        var wedge = new GameObject("Wedge").AddComponent<MeshCollider>();
        // The cross-section is a triangle whose slope rises from (0, 0) to (2, 2). Halfway, at x
        // 1, it is 1 high, which gives y 11 after the move.
        wedge.Mesh = new() { Vertices = [new(0, 0, 0), new(2, 0, 0), new(2, 2, 0), new(0, 0, 1), new(2, 0, 1), new(2, 2, 1)] };
        wedge.Transform.Position = new(0, 10, 0);
        Assert.True(Physics.Raycast(new(1, 20, 0.5f), Vector3.Down, out var hit));
        Assert.Equal(11, hit.Point.Y, 0.001f);
        Assert.Equal(45, Vector3.Angle(Vector3.Up, hit.Normal), 0.1f);
        Assert.True(wedge.Bounds == new Bounds(new(1, 11, 0.5f), new(2, 2, 1)));

        // The point is straight in front of the middle of the slope, which is also the middle of the bounds.
        Assert.Equal(new(1, 11, 0.5f), wedge.ClosestPoint(new(0, 12, 0.5f)), Near);
        Assert.True(Physics.Raycast(new(0, 12, 0.5f), new(1, -1, 0), out hit));
        Assert.Equal(new(1, 11, 0.5f), hit.Point, Near);
    }

    [Fact]
    public void CollidersKnowTheirBoundsAndNearestPoints()
    {
        Assert.True(_capsule.Bounds == new Bounds(new(10, 0, 0), new(1, 3, 1)));
        Assert.Equal(new(4, 0.5f, 0), _box.ClosestPoint(new(0, 0.5f, 0)), Near);
        Assert.Equal(new(5, 0.5f, 0), _box.ClosestPoint(new(5, 0.5f, 0)), Near);

        // The poses passed in count, not the capsule's own place at x 10. Its left side is at 6.2
        // - 0.5 = 5.7 and the box ends at 6, so moving it 0.3 to the right separates them.
        Assert.True(Physics.ComputePenetration(_capsule, new(6.2f, 0, 0), Quaternion.Euler(0, 0, 90), _box, new(5, 0, 0),
            Quaternion.Identity, out var way, out var distance));
        Assert.Equal(Vector3.Right, way, Near);
        Assert.Equal(0.3f, distance, 0.001f);
        Assert.False(Physics.ComputePenetration(_capsule, new(9, 0, 0), Quaternion.Identity, _box, default, Quaternion.Identity, out _,
            out _));
    }

    private static bool Near(Vector3 a, Vector3 b) => (a - b).Magnitude < 0.001f;
}
