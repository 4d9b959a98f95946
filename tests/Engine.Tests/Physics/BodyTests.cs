/*
 * Checks the rigid bodies against results that can be worked out by hand: falls, pushes,
 * collisions, friction and mass. Each test places bodies with Things, lets the stage run and
 * compares positions or velocities. A physics step lasts 0.01 seconds, and many expected values
 * depend on that. Position is where the physics has the body, while Transform.Position is where it
 * is drawn, which may lie between two steps. A floor is present in every test, and Floating bodies
 * do not fall onto it.
 */
namespace CornerOffice.Engine.Tests;

public sealed class BodyTests : IDisposable
{
    private readonly Stage _stage = new();
    /// <summary>
    /// The box is 1 high and centred at -0.5, so its top is at y = 0. A resting ball with a radius
    /// of 0.5 therefore has its centre at 0.5.
    /// </summary>
    private readonly BoxCollider _floor = Things.Box(new(0, -0.5f, 0), new(100, 1, 100));

    public void Dispose() => _stage.End();

    /// <summary>Gravity is 22 units/s².</summary>
    [Fact]
    public void ABodyFallsAndComesToRestOnTheFloor()
    {
        var body = Things.Ball(new(0, 2, 0));
        _stage.Run(0.3f);
        // Half of 22 · 0.3² is 0.99, so the ball should be near 1.01. The tolerance leaves room
        // for the solver's steps.
        Assert.Equal(2 - 22 * 0.3f * 0.3f / 2, body.Position.Y, 0.1f);
        _stage.Run(2);
        Assert.Equal(0.5f, body.Position.Y, 0.02f);
        Assert.Equal(0, body.Velocity.Magnitude, 0.01f);
    }

    /// <summary>If a body is moved far away or turned around in one step, it must not be drawn anywhere in between.</summary>
    [Theory]
    [InlineData(0.05f, 10, true)]
    [InlineData(5, 0, false)]
    [InlineData(0.05f, 180, false)]
    public void ABodyMovedInAStepIsDrawnOnItsWayThere(float way, float turn, bool isOnItsWay)
    {
        var body = Things.Floating(new(0, 5, 0));
        var mover = body.GameObject.AddComponent<Mover>();
        // The mover stays idle until its way is set, so the body is at rest before the
        // measurement.
        _stage.Run(0.5f);
        (mover.Way, mover.Turn) = (way, turn);
        // Longer than a physics step, so the body has made a move before the first measurement.
        _stage.Frame(0.015f);
        for (var i = 0; i < 20; i++)
        {
            var before = body.Transform.Position.X;
            _stage.Frame(0.005f);
            var step = body.Transform.Position.X - before;
            // Two frames of 0.005 seconds fit into a step, so each shows half the way: 0.025 of
            // 0.05.
            if (isOnItsWay) Assert.Equal(way / 2, step, 0.001f);
            else Assert.Equal(0, MathF.IEEERemainder(step, way), 0.001f);
        }
    }

    [Theory]
    [InlineData(ForceMode.Impulse, 2)]
    [InlineData(ForceMode.VelocityChange, 4)]
    [InlineData(ForceMode.Force, 0.02f)]
    [InlineData(ForceMode.Acceleration, 0.04f)]
    public void APushActsInTheNextStep(ForceMode mode, float speed)
    {
        var body = Things.Floating(new(0, 5, 0));
        body.Mass = 2;
        _stage.Run(0.1f);
        // For a mass of 2, a push of 4 gives 4 / 2 = 2 as an impulse and 4 as a change of
        // velocity. Force and acceleration act for one step of 0.01 seconds: 4 / 2 · 0.01 = 0.02
        // and 4 · 0.01 = 0.04.
        body.AddForce(Vector3.Right * 4, mode);
        Assert.Equal(0, body.Velocity.X);
        // This covers two steps, but the push may count in only one. If it were kept, a force
        // would reach 0.04 instead of 0.02.
        _stage.Run(0.02f);
        Assert.Equal(speed, body.Velocity.X, 0.001f);

        body.Velocity = Vector3.Up;
        // Unlike a push, a velocity that is set can be read back at once.
        Assert.Equal(Vector3.Up, body.Velocity);
    }

    [Fact]
    public void APushBesideTheCentreTurnsTheBody()
    {
        var body = Things.Floating(new(0, 5, 0));
        // The push acts 0.5 above the centre, so its torque is -0.5 around z. Divided by the
        // inertia of 0.1, this gives -5.
        body.AddForceAtPosition(Vector3.Right, new(0, 5.5f, 0), ForceMode.Impulse);
        _stage.Run(0.02f);
        // A solid sphere with a mass of 1 and a radius of 0.5 has an inertia of 0.1.
        Assert.Equal(-5, body.AngularVelocity.Z, 0.1f);
        // The top moves with the body at 1, and the rotation adds 5 · 0.5 = 2.5.
        Assert.Equal(1 + 2.5f, body.GetPointVelocity(body.Position + Vector3.Up * 0.5f).X, 0.1f);

        body.AddTorque(Vector3.Up * 1000, ForceMode.VelocityChange);
        _stage.Run(0.02f);
        Assert.Equal(body.MaxAngularVelocity, body.AngularVelocity.Magnitude, 0.1f);
    }

    [Fact]
    public void SettingAPositionMovesChildBodiesAndKeepsTheVelocity()
    {
        var holder = new GameObject("Holder").Transform;
        var body = Things.Floating(new(1, 5, 0));
        body.Transform.SetParent(holder);
        body.Velocity = Vector3.Right;
        holder.SetPositionAndRotation(new(10, 0, 0), Quaternion.Euler(0, 180, 0));
        // Half a turn brings the local x from 1 to -1, and the holder's 10 makes it 9. The height
        // stays at 5.
        Assert.Equal(new(9, 5, 0), body.Position, Near);

        // The body can move normally, even if its object is rotated in every frame.
        for (var i = 0; i < 60; i++)
        {
            _stage.Frame();
            // Written after the frame, when the drawn position can lag behind the physics. Setting
            // a rotation must not pull the body back there.
            body.Transform.Rotation = Quaternion.Euler(0, i, 0);
        }
        // The velocity still points right in the world, although the holder has turned. One second
        // at 1 unit/s leads from 9 to 10.
        Assert.Equal(10, body.Position.X, 0.03f);
    }

    [Fact]
    public void ABodyIsDrawnBetweenItsLastTwoSteps()
    {
        var body = Things.Floating(new(0, 5, 0));
        body.Velocity = Vector3.Right * 10;
        _stage.Run(0.1f);
        var seen = new List<float>();
        for (var i = 0; i < 8; i++)
        {
            var before = body.Transform.Position.X;
            _stage.Frame(0.005f);
            seen.Add(body.Transform.Position.X - before);
        }
        // At 10 units/s, a frame of 0.005 seconds covers 0.05 units. Without drawing in between,
        // the values would alternate between 0 and 0.1.
        Assert.All(seen, step => Assert.Equal(0.05f, step, 0.002f));
    }

    [Fact]
    public void ASleepingBodyThatIsHitMovesAndIsDrawnOnItsWay()
    {
        var sleeper = Things.Floating(new(0, 5, 0));
        // Long enough without motion for the solver to put the body to sleep.
        _stage.Run(3);
        Assert.False(sleeper.Solid!.IsActive);
        // The centres are 3 apart and the balls touch at a distance of 1, so the hit comes after
        // about 0.2 seconds.
        Things.Floating(new(-3, 5, 0)).Velocity = Vector3.Right * 10;
        _stage.Run(0.5f);
        for (var i = 0; i < 8; i++)
        {
            var before = sleeper.Transform.Position.X;
            _stage.Frame(0.005f);
            // Each single frame must show progress, so the woken body is drawn between its steps
            // again and does not jump from one to the next.
            Assert.True(sleeper.Transform.Position.X > before + 0.01f);
        }
    }

    [Fact]
    public void ChildCollidersBelongToTheirBody()
    {
        var body = new GameObject("Dumbbell").AddComponent<Rigidbody>();
        body.Transform.Position = new(0, 3, 0);
        var left = Part(body.Transform, new(-1, 0, 0));
        var right = Part(body.Transform, new(1, 0, 0));
        Assert.Equal(body, left.AttachedBody);
        Assert.Equal(Vector3.Zero, body.CenterOfMass, Near);
        // Both balls lie on the x axis. Turning around y swings them in a circle, while turning
        // around x only spins them in place.
        Assert.True(body.InertiaTensor.Y > 5 * body.InertiaTensor.X);

        // Without its right half the body falls over. That half then belongs to no body and stays where it is.
        right.Transform.SetParent(null);
        // Changing the parent is enough to move the collider to another owner. No frame has to
        // pass, and the mass is already that of the left half.
        Assert.Null(right.AttachedBody);
        Assert.Equal(new(-1, 0, 0), body.CenterOfMass, Near);
        _stage.Run(1);
        Assert.Equal(new(1, 3, 0), right.Transform.Position, Near);
        // The left ball rests on the floor at the height of its radius.
        Assert.Equal(0.25f, left.Bounds.Center.Y, 0.05f);

        // With a body of its own, the right half falls.
        right.GameObject.AddComponent<Rigidbody>();
        _stage.Run(1);
        Assert.Equal(0.25f, right.Transform.Position.Y, 0.05f);
        EngineObject.Destroy(right.GetComponent<Rigidbody>());
        // Destroying takes effect at the end of the frame, and only then is the collider free of
        // its body.
        _stage.Frame();
        Assert.Null(right.AttachedBody);
    }

    [Fact]
    public void ScaleChangesActImmediately()
    {
        var body = Things.Ball(new(0, 2, 0));
        _stage.Run(1);
        body.Transform.LocalScale = new(3, 3, 3);
        _stage.Run(1);
        // The radius grows from 0.5 to 0.5 · 3 = 1.5. The ball has come to rest by then, and still
        // has to be lifted.
        Assert.Equal(1.5f, body.Position.Y, 0.03f);
        _floor.Transform.LocalScale = new(1, 3, 1);
        _stage.Run(1);
        // The floor is now 3 high around its centre at -0.5, so its top is at 1, and the ball's
        // radius of 1.5 comes on top.
        Assert.Equal(2.5f, body.Position.Y, 0.03f);
    }

    [Fact]
    public void FrozenAxesAndKinematicBodiesDoNotMove()
    {
        var frozen = Things.Floating(new(0, 5, 0));
        frozen.Constraints = RigidbodyConstraints.FreezePositionZ | RigidbodyConstraints.FreezeRotation;
        // Pushes along a free and a frozen axis at once, and beside the centre, so it would also
        // turn the body if rotation were not frozen.
        frozen.AddForceAtPosition(new(1, 0, 1), new(0, 5, 1), ForceMode.Impulse);
        var kinematic = Things.Floating(new(5, 5, 0));
        kinematic.Velocity = Vector3.Right * 5;
        // The body already has a velocity when it becomes kinematic, and gets a push and another
        // velocity afterwards. None of the three may move it.
        kinematic.IsKinematic = true;
        kinematic.AddForce(Vector3.Up, ForceMode.Impulse);
        kinematic.Velocity += Vector3.Left * 9;
        _stage.Run(0.5f);
        Assert.Equal(0, frozen.Position.Z);
        // An impulse of 1 on a mass of 1 gives 1 unit/s, which is 0.5 units in half a second.
        Assert.Equal(0.5f, frozen.Position.X, 0.03f);
        Assert.Equal(Quaternion.Identity, frozen.Rotation);
        Assert.Equal(new(5, 5, 0), kinematic.Position);
    }

    [Fact]
    public void AnInactiveBodyReportsItsStateAndFallsWhenActivated()
    {
        var holder = new GameObject();
        holder.SetActive(false);
        var body = Things.Ball(new(0, 5, 0));
        body.Transform.SetParent(holder.Transform);
        // The body is not in the simulation at this point, so the push leaves the velocity at
        // zero.
        body.AddForce(Vector3.Up, ForceMode.Impulse);
        Assert.Equal((new Vector3(0, 5, 0), Vector3.Zero, 1f), (body.Position, body.Velocity, body.Mass));

        holder.SetActive(true);
        _stage.Run(2);
        Assert.Equal(0.5f, body.Position.Y, 0.02f);
    }

    [Fact]
    public void ALowCentreOfMassRightsABody()
    {
        var tumbler = Things.Ball(new(0, 0.5f, 0));
        tumbler.CenterOfMass = new(0, -0.3f, 0);
        tumbler.AngularDrag = 2;
        tumbler.Transform.Rotation = Quaternion.Euler(0, 0, 70);
        // Turned by 70 degrees, the offset of 0.3 becomes 0.3 · sin 70° = 0.282 to the side and
        // 0.3 · cos 70° = 0.103 down from 0.5.
        Assert.Equal(new(0.282f, 0.397f, 0), tumbler.WorldCenterOfMass, Near);
        _stage.Run(6);
        // With its weight below the middle, the ball rolls back upright, and the angular drag lets
        // the swinging die down in time.
        Assert.True(tumbler.Transform.Up.Y > 0.99f);

        tumbler.ResetCenterOfMass();
        // The centre is computed from the collider again, which is the middle of the ball.
        Assert.Equal(Vector3.Zero, tumbler.CenterOfMass, Near);
    }

    [Fact]
    public void AnExplosionPushesLessWithDistanceAndANegativeOnePulls()
    {
        var (near, far, beyond, pulled) =
            (Things.Floating(new(1, 5, 0)), Things.Floating(new(-3, 5, 0)), Things.Floating(new(0, 10, 0)), Things.Floating(new(0, 5, 2)));
        // The push falls evenly to zero at the radius of 4. At a distance of 1 it is 8 · (1 - 1/4)
        // = 6, at 3 it is 8 · (1 - 3/4) = 2, and at 5 nothing is left.
        foreach (var body in new[] { near, far, beyond }) body.AddExplosionForce(8, new(0, 5, 0), 4, 0, ForceMode.Impulse);
        pulled.AddExplosionForce(-8, new(0, 5, 0), 4, 0, ForceMode.Impulse);
        _stage.Run(0.02f);
        Assert.Equal(6, near.Velocity.X, 0.01f);
        Assert.Equal(-2, far.Velocity.X, 0.01f);
        Assert.Equal(0, beyond.Velocity.Y);
        // At a distance of 2, half the strength remains, and the negative sign turns it towards
        // the centre.
        Assert.Equal(-4, pulled.Velocity.Z, 0.01f);
    }

    [Theory]
    [InlineData(0.02f, 4.75f)]
    [InlineData(1, 0.95f)]
    public void TheSmootherSurfaceDecidesTheFriction(float friction, float distance)
    {
        var body = Things.Box(new(0, 0.25f, 0), new(0.5f, 0.5f, 0.5f)).GameObject.AddComponent<Rigidbody>();
        body.RequireComponent<Collider>().Material = Slippery(friction);
        // Lets the box settle on the floor before it starts to slide.
        _stage.Run(0.1f);
        body.Velocity = new(5, 0, 0);
        _stage.Run(1);
        // With 0.02 the box hardly slows down: 5 - 0.02 · 22 / 2 is about 4.8. In the other case
        // 0.95 matches a friction of 0.6, since 25 / (2 · 0.6 · 22) is 0.947. With the box's own
        // friction of 1 it would stop after 0.57.
        Assert.Equal(distance, body.Position.X, 0.1f);

        // The friction can be changed while the body moves.
        body.RequireComponent<Collider>().Material = Slippery(1);
        _stage.Run(1);
        Assert.Equal(0, body.Velocity.X, 0.01f);
    }

    [Fact]
    public void InvalidNumbersAreRejected()
    {
        var body = Things.Floating(new(0, 5, 0));
        Assert.Throws<ArgumentException>(() => body.Velocity = new(float.NaN, 0, 0));
        // Dividing by zero gives infinity for y, and NaN for the parts that are 0 / 0.
        Assert.Throws<ArgumentException>(() => body.AddForce(Vector3.Up / 0));
        Assert.Throws<ArgumentException>(() => body.Transform.Position = new(0, float.NaN, 0));
        _stage.Run(0.1f);
        // The exact position shows that none of the rejected values reached the physics world.
        Assert.Equal(new(0, 5, 0), body.Position);
    }

    [Fact]
    public void AFastBodyDoesNotFlyThroughAThinWall()
    {
        Things.Box(new(5, 5, 0), new(0.04f, 4, 4));
        var bullet = Things.Floating(new(0, 5, 0));
        // At 300 units/s the bullet covers 3 units per step, from 3 to 6, and would skip a wall
        // 0.04 thick at 5 if only the end points were tested.
        bullet.IsContinuous = true;
        bullet.Velocity = new(300, 0, 0);
        _stage.Run(0.2f);
        Assert.True(bullet.Position.X < 5);
    }

    [Fact]
    public void AFastBodyHitsTurningAndAlmostTouchingBodies()
    {
        // The gap grows with the square of the round, so many rounds have tiny gaps and a few have
        // wide ones.
        for (var start = 1; start <= 300; start++)
        {
            var target = Things.Floating(new(3, 5, 0));

            // After three steps, the gap between the bullet and the target is 0.00002 units in the first round, and 1.8 in the last.
            var bullet = Things.Floating(new(2.8f - 3 * 0.45f - 0.00002f * start * start, 5, 0));
            target.RequireComponent<SphereCollider>().Radius = 0.12f;
            bullet.RequireComponent<SphereCollider>().Radius = 0.08f;
            // The remainders give a different mix of rotation axes in neighbouring rounds. Every
            // 105 rounds all three are 0, and the target does not turn.
            target.AngularVelocity = new(start % 3, start % 5, start % 7);
            bullet.IsContinuous = true;
            bullet.Velocity = new(45, 0, 0);
            // Twelve steps carry the bullet 5.4 units, more than the 3.15 it needs at the widest
            // gap.
            _stage.Run(0.12f);
            Assert.True(target.Velocity.X > 1, $"Number {start} flew through");
            // Both must be gone at once, because the next round uses the same place without a
            // frame in between.
            EngineObject.DestroyImmediate(target.GameObject);
            EngineObject.DestroyImmediate(bullet.GameObject);
        }
    }

    [Theory, InlineData(10), InlineData(23), InlineData(150)]
    public void AContinuousBodyBouncesLikeAnyOther(float speed)
    {
        Things.Box(new(3, 5, 0), new(0.04f, 4, 4));
        var ball = Things.Floating(new(0, 5, 0));
        ball.RequireComponent<Collider>().Material = new() { bounciness = 0.5f };
        ball.IsContinuous = true;
        ball.Velocity = new(speed, 0, 0);
        _stage.Run(0.4f);
        // A bounciness of 0.5 gives back half the speed in the other direction, with a tolerance
        // of 5 % of the speed.
        Assert.Equal(-speed / 2, ball.Velocity.X, 0.05f * speed);
    }

    [Fact]
    public void DestroyedBodiesLeaveNothingInThePhysicsWorld()
    {
        for (var round = 0; round < 3; round++)
        {
            // The balls form 25 rows of 40 at a distance of 1, so neighbours touch and the world
            // also has contacts to clean up.
            var things = Enumerable.Range(0, 1000).Select(i => Things.Ball(new(i % 40, 1 + i / 40, 0)).GameObject).ToArray();
            _stage.Run(0.1f);
            foreach (var thing in things) EngineObject.Destroy(thing);
            // Completes the destruction before the next round or the count.
            _stage.Frame();
        }

        // Two bodies are left: the floor, and a fixed body without a shape, which the solver always has.
        Assert.Equal(2, Physics.World.Solver.RigidBodies.Count);
        // The tree holds shapes, so the floor is its one entry, and the fixed body without a shape
        // does not appear.
        Assert.Single(Physics.World.Solver.DynamicTree.Proxies);
    }

    /// <summary>
    /// Returns a new material on each call, so changing the friction of a moving body means
    /// replacing its material.
    /// </summary>
    private static PhysicsMaterial Slippery(float friction)
    {
        var material = DataAsset.Create<PhysicsMaterial>();
        material.friction = friction;
        return material;
    }

    private static Collider Part(Transform parent, Vector3 position)
    {
        var part = new GameObject("Part").AddComponent<SphereCollider>();
        part.Radius = 0.25f;
        // The world pose is not kept, and the local position is set afterwards, so the part ends
        // up relative to its parent wherever that is.
        part.Transform.SetParent(parent, false);
        part.Transform.LocalPosition = position;
        return part;
    }

    private static bool Near(Vector3 a, Vector3 b) => (a - b).Magnitude < 0.001f;

    /// <summary>Moves its body in each physics step.</summary>
    private sealed class Mover : Behaviour
    {
        public float Way { get; set; }
        public float Turn { get; set; }

        protected override void OnPhysicsStep()
        {
            // A way of 0 switches the mover off completely, so Turn has no effect without a way.
            if (Way == 0) return;
            Transform.SetPositionAndRotation(Transform.Position + Vector3.Right * Way, Transform.Rotation * Quaternion.Euler(0, Turn, 0));
        }
    }
}
