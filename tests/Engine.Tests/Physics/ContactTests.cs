/*
 * Checks what colliding bodies report and how contacts move them, by running real physics steps on
 * a small stage. Each test places balls or boxes, often with a Witness that records callbacks in
 * order, then lets the stage run and compares positions, speeds and the record with values worked
 * out by hand. xUnit creates a new instance for each case, so each starts with its own stage and
 * floor, and Dispose ends that stage. Gravity is 22 and a ball has a radius of 0.5, so a ball at
 * rest on the level floor has its centre at height 0.5.
 */
namespace CornerOffice.Engine.Tests;

public sealed class ContactTests : IDisposable
{
    private readonly Stage _stage = new();
    /// <summary>
    /// The centre lies half a unit below zero and the box is 1 thick, so the top of the floor is at
    /// height 0. The expected heights depend on this.
    /// </summary>
    private readonly BoxCollider _floor = Things.Box(new(0, -0.5f, 0), new(100, 1, 100));

    public void Dispose() => _stage.End();

    [Fact]
    public void DisabledComponentsAlsoGetCollisionsWithSpeedAndImpulse()
    {
        var ball = Things.Ball(new(0, 2.5f, 0));
        ball.Mass = 2;
        var witness = ball.GameObject.AddComponent<Witness>();
        // Switched off before the first frame, so its OnBegin has not run when the ball lands and
        // "begin Box" is the first entry instead of "ready".
        witness.Enabled = false;
        var ground = _floor.GameObject.AddComponent<Witness>();
        // Stops at the landing. Running on would let later stay callbacks overwrite the landing's
        // speed and impulse.
        _stage.WaitFor(() => witness.Heard.Count > 0, 1);

        // The ball has fallen by 2 units, and gravity is 22.
        var speed = MathF.Sqrt(2 * 22 * 2);
        Assert.Equal("begin Box", witness.Heard[0]);
        // The square root of 88 is about 9.4. The value is positive although the ball falls, so
        // the relative velocity points away from the floor. With a mass of 2, stopping the ball
        // takes an impulse of about 18.8.
        Assert.Equal(speed, witness.Velocity.Y, 0.3f);
        Assert.Equal(2 * speed, witness.Impulse.Y, 1f);
        Assert.True(witness.First.Normal.Y > 0.99f && MathF.Abs(witness.First.Point.Y) < 0.1f);
        Assert.Null(witness.Body);
        Assert.Equal(["ready", "begin Ball"], ground.Heard[..2]);
        // The floor gets the same contact seen from its side: the other body is the ball, and the
        // normal points down instead of up.
        Assert.Equal((ball, -1f), (ground.Body, MathF.Round(ground.First.Normal.Y)));

        // While the ball rests, the impulse of each step is its mass times gravity times the length of the step.
        _stage.Run(0.5f);
        Assert.Equal("stay Box", witness.Heard[^1]);
        Assert.Equal(2 * 22 * 0.01f, witness.Impulse.Y, 0.05f);

        // After 0.1 seconds the ball still rises at about 5 - 2.2 = 2.8, so it is clear of the
        // floor and cannot have landed again. The end of the contact is therefore the last entry.
        ball.Velocity = Vector3.Up * 5;
        _stage.Run(0.1f);
        Assert.Equal("end Box", witness.Heard[^1]);
    }

    [Fact]
    public void ABodyThatRisesPastOthersIsNotHeldDown()
    {
        const float speed = 5;
        var plain = Meet(_ => { });
        // The value is a mask of layers: 1 stands for layer 0, where the other ball is, and 2 for
        // layer 1, where nothing is. A mask that misses the other ball must change nothing.
        var aside = Meet(ball => ball.RisesPastLayers = 1);
        var through = Meet(ball => (ball.RisesPastLayers, ball.RisesThrough) = (1, true));
        var onOtherLayer = Meet(ball => ball.RisesPastLayers = 2);

        Assert.True(plain.Y < 0.6f * speed);
        Assert.True(onOtherLayer.Y < 0.6f * speed);
        Assert.Equal(speed, aside.Y, 0.1f);
        // The other ball is to the right, so making way means moving left. The centres start 0.6
        // apart sideways and must be 1 apart to pass, which takes about 0.4.
        Assert.True(aside.X < -0.3f);
        Assert.Equal(new(0, speed), through);

        // The result is not a position: X is how far the ball was pushed aside, and Y is the
        // upward speed it has left.
        Vector3 Meet(Action<Rigidbody> prepare)
        {
            // The balls touch once their centres are 1 apart. At 0.6 sideways that is a height
            // difference of 0.8, so the contact begins after a rise of 0.2. The upper ball has a
            // mass of 60 and hardly gives way.
            var (ball, above) = (Things.Floating(new(0, 5)), Things.Floating(new(0.6f, 6)));
            (ball.Velocity, above.Mass) = (new(0, speed), 60);
            var witness = ball.GameObject.AddComponent<Witness>();
            prepare(ball);
            _stage.Run(0.3f);
            // Even a ball that rises through the other must report the contact. This also proves
            // that the two met at all.
            Assert.Contains("begin Ball", witness.Heard);
            var (x, rise) = (ball.Position.X, ball.Velocity.Y);
            EngineObject.Destroy(ball.GameObject);
            EngineObject.Destroy(above.GameObject);
            // Lets the destruction take effect before the next call puts new balls in the same
            // places.
            _stage.Frame();
            return new(x, rise);
        }
    }

    /// <summary>
    /// The ball starts partly inside the ground, and can move only to the left and right. The flatter the ground, the faster it would
    /// have to move to get out.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.0001f)]
    [InlineData(4)]
    [InlineData(6)]
    [InlineData(12)]
    [InlineData(30)]
    [InlineData(60)]
    public void PressureAlongAFrozenAxisThrowsNoBodyAway(float slope)
    {
        _floor.Transform.Rotation = Quaternion.Euler(0, 0, slope);
        // On level ground the ball is 0.3 deep. At a slope of 4 degrees it would have to slide
        // about 4.3 units along x to get out, and at 0.0001 degrees more than 170,000.
        var ball = Things.Floating(new(0, 0.2f, 0));
        ball.Constraints = RigidbodyConstraints.FreezeAll & ~RigidbodyConstraints.FreezePositionX;
        var witness = ball.GameObject.AddComponent<Witness>();
        var fastest = 0f;
        for (var i = 0; i < 60; i++)
        {
            _stage.Frame();
            // Looks at each frame, because a burst of speed could be over before the last one.
            fastest = MathF.Max(fastest, ball.Velocity.Magnitude);
        }
        // Without a contact the speed limit below would hold trivially.
        Assert.Contains("begin Box", witness.Heard);
        Assert.InRange(fastest, 0, 50);
        // The speed must stay low through the solving of the contact itself, not because a failed
        // step was undone.
        Assert.Equal(0, Physics.World.StepsTakenBack);
    }

    /// <summary>
    /// The body cannot move along the ground, so friction has nothing to act on. The solver must not divide by zero then.
    /// </summary>
    [Fact]
    public void ABodyThatMovesOnlyVerticallyRestsOnASlightSlope()
    {
        // Tries 3 by 5 tilts. Each upper limit is twice the last value wanted, so rounding in the
        // repeated multiplication cannot drop that value.
        for (var forwards = 1e-6f; forwards < 2e-4f; forwards *= 10)
            for (var sideways = 1e-15f; sideways < 2e-11f; sideways *= 10)
            {
                // For such small angles, half the angle in radians serves as the quaternion's
                // component, and the length stays 1 within float precision.
                _floor.Transform.Rotation = new(forwards / 2, 0, sideways / 2, 1);
                var ball = Things.Ball(new(0, 0.7f, 0));
                (ball.Mass, ball.Constraints) = (60, RigidbodyConstraints.FreezeAll & ~RigidbodyConstraints.FreezePositionY);
                _stage.Run(0.5f);
                Assert.Equal(0.5f, ball.Position.Y, 0.02f);
                // The next ball starts in the same place, so this one has to be gone at once.
                EngineObject.DestroyImmediate(ball.GameObject);
            }
        Assert.Equal(0, Physics.World.StepsTakenBack);
    }

    /// <summary>
    /// The box jumps beside a small ball that cannot move. On the ground, its side touches the ball. In the air, its bottom edge presses
    /// against the ball.
    /// </summary>
    [Fact]
    public void ABodyThatMovesOnlyVerticallyIsNotThrownOffAnEdge()
    {
        // It has a collider but no Rigidbody, so nothing can push it away.
        var ball = new GameObject("Ball").AddComponent<SphereCollider>();
        ball.Radius = 0.14f;
        var box = Things.Ball(default);
        // Things.Ball supplies the body. Its sphere has to go, or the body would have two shapes.
        EngineObject.DestroyImmediate(box.RequireComponent<SphereCollider>());
        box.GameObject.AddComponent<BoxCollider>().Size = new(1.2f, 1.4f, 1.1f);
        (box.Mass, box.Constraints) = (60, RigidbodyConstraints.FreezeAll & ~RigidbodyConstraints.FreezePositionY);
        for (var i = 0; i < 300; i++)
        {
            // The box's left side is at x = -0.6 and the ball reaches to about -0.58, so they
            // overlap by about 0.02. The small random offsets vary which features of the two
            // shapes meet.
            var place = new Vector3(-0.721f + 0.001f * Random.Value, 0.268f + 0.003f * Random.Value, 0.01f * Random.Value);
            ball.Transform.SetPositionAndRotation(place, Random.Rotation);
            (box.Transform.Position, box.Velocity) = (new(0, 0.7f, 0), Vector3.Up * 4);
            for (var frame = 0; frame < 30; frame++)
            {
                _stage.Frame();
                // A jump at speed 4 rises by 16 / 44, about 0.36, so the centre peaks near 1.06.
                // The bottom edge then gets above the ball's centre at about 0.27, which is where
                // it presses on the ball.
                Assert.InRange(box.Position.Y, 0.65f, 1.1f);
            }
        }
        Assert.Equal(0, Physics.World.StepsTakenBack);
    }

    [Fact]
    public void ABodyWhoseSpeedIsNaNLosesOnlyOneStep()
    {
        var ball = Things.Floating(new(0, 3, 0));
        // Written straight into the solver's data, as if a step had calculated it.
        ball.Solid!.Data.AngularVelocity = new(float.NaN);
        _stage.Frame();
        Assert.Equal(new(0, 3, 0), ball.Position);

        ball.Velocity = Vector3.Right * 2;
        _stage.Run(1);
        Assert.Equal(2, ball.Position.X, 0.1f);
        // One step was undone, and the body then moved normally, so the NaN did not survive in its
        // state.
        Assert.Equal(1, Physics.World.StepsTakenBack);
    }

    [Theory]
    [InlineData("layer")]
    [InlineData("ignored")]
    [InlineData("switched off")]
    public void ABodyFallsThroughAFloorWhoseCollisionsAreIgnored(string change)
    {
        using var layers = new TestContent(("data/layers.yaml",
            "Layer: { Default: { number: 0 }, Ghosts: { number: 13, onlyWith: [Ghosts] } }"));
        var ball = Things.Ball(new(0, 0.5f, 0));
        var witness = ball.GameObject.AddComponent<Witness>();
        // The ball has to be at rest first, so that each change meets a contact that already
        // exists and must end it.
        _stage.Run(2);
        Assert.Equal(0.5f, ball.Position.Y, 0.02f);
        if (change == "layer") ball.GameObject.Layer = 13;
        if (change == "ignored") Physics.IgnoreCollision(_floor, ball.RequireComponent<Collider>());
        if (change == "switched off") _floor.Enabled = false;
        _stage.Run(0.5f);
        // Half a second of free fall covers 2.75 units, so the ball should be near -2.25.
        Assert.True(ball.Position.Y < -1);
        Assert.Equal("end Box", witness.Heard[^1]);

        if (change != "ignored") return;
        Physics.IgnoreCollision(_floor, ball.RequireComponent<Collider>(), false);
        // The ball is far below the floor by now, so it is put back above it to show that the pair
        // collides again.
        ball.Transform.Position = new(0, 2, 0);
        _stage.Run(1);
        Assert.Equal(0.5f, ball.Position.Y, 0.02f);
    }

    /// <summary>
    /// The top of the shelf is at height 2. A ball that jumps high enough from below passes through the shelf and lands on it. A ball
    /// without gravity flies through it.
    /// </summary>
    [Theory]
    [InlineData(3, 0, true, 2.5f)]
    [InlineData(0.5f, 12, true, 2.5f)]
    [InlineData(0.5f, 8, true, 0.5f)]
    [InlineData(3, -2, false, -1)]
    public void AShelfHoldsOnlyWhatFallsOnItFromAbove(float height, float speed, bool hasWeight, float end)
    {
        using var layers = new TestContent(("data/layers.yaml",
            "Layer: { Default: { number: 0 }, Shelf: { number: 1, onlyWith: [Shelf], carries: [Default] } }"));
        // The weightless ball moves from 3 to 3 - 2 * 2 = -1, and the floor would stop it on the
        // way.
        _floor.Enabled = hasWeight;
        Things.Box(new(0, 1.9f, 0), new(4, 0.2f, 4)).GameObject.Layer = 1;
        // To land on the shelf, the centre must rise above 2.5. From 0.5, a speed of 12 lifts it
        // by 144 / 44, to about 3.8. A speed of 8 lifts it only to about 1.95, so it falls back to
        // the floor.
        var ball = Things.Ball(new(0, height, 0));
        (ball.UseGravity, ball.Velocity) = (hasWeight, Vector3.Up * speed);
        _stage.Run(2);
        Assert.Equal(end, ball.Position.Y, 0.05f);
    }

    [Fact]
    public void TriggersReportEnterStayAndExitAndStopNothing()
    {
        var zone = Things.Box(new(0, 2, 0), new(2, 1, 2));
        zone.IsTrigger = true;
        var witness = zone.GameObject.AddComponent<Witness>();
        var ball = Things.Ball(new(0, 5, 0));
        var visitor = ball.GameObject.AddComponent<Witness>();
        _stage.Run(1.5f);
        Assert.Equal(0.5f, ball.Position.Y, 0.02f);
        // "inside Ball" is repeated while the ball passes, so only the distinct entries, in order
        // of first appearance, are compared.
        Assert.Equal(["ready", "enter Ball", "inside Ball", "leave Ball"], witness.Heard.Distinct());
        Assert.Contains("enter Box", visitor.Heard);

        // A kinematic body that sleeps inside a trigger is still inside, until it is disabled.
        ball.IsKinematic = true;
        ball.Transform.Position = new(0, 2, 0);
        _stage.Run(3);
        Assert.Equal("inside Ball", witness.Heard[^1]);
        ball.GameObject.SetActive(false);
        _stage.Run(0.1f);
        Assert.Equal("leave Ball", witness.Heard[^1]);
    }

    [Fact]
    public void AMovedTriggerNoticesSleepingBodies()
    {
        var ball = Things.Ball(new(0, 0.5f, 0));
        _stage.Run(3);
        // The rest of the test means something only if the ball really sleeps.
        Assert.False(ball.Solid!.IsActive);
        var zone = Things.Box(new(20, 1, 0), new(2, 1, 2));
        zone.IsTrigger = true;
        var witness = zone.GameObject.AddComponent<Witness>();
        _stage.Run(0.5f);
        Assert.Equal(["ready"], witness.Heard);
        zone.Transform.Position = new(0, 1, 0);
        _stage.Run(0.1f);
        Assert.Contains("enter Ball", witness.Heard);
        // Reporting the ball to the trigger must not wake it.
        Assert.False(ball.Solid.IsActive);
    }

    [Fact]
    public void CollisionCallbacksMayDestroyBothObjects()
    {
        // Five rows of four. Neighbours in a row are 0.9 apart but 1 wide, so they overlap from
        // the start and many contacts begin together, some with bodies that an earlier callback
        // has destroyed.
        var balls = Enumerable.Range(0, 20).Select(i => Things.Ball(new(i % 4 * 0.9f, 1 + i / 4, 0))).ToArray();
        foreach (var ball in balls) ball.GameObject.AddComponent<Destroyer>();
        _stage.Run(2);
        // The array still holds the references, so this relies on the engine's own comparison,
        // which treats destroyed objects as null.
        Assert.All(balls, ball => Assert.True(ball == null));
    }

    private sealed class Witness : Behaviour
    {
        public readonly List<string> Heard = [];
        public Vector3 Velocity, Impulse;
        public ContactPoint First;
        public Rigidbody? Body;

        protected override void OnBegin() => Heard.Add("ready");
        protected override void OnContactBegin(Contact contact) => Hear("begin ", contact);
        protected override void OnContactStay(Contact contact) => Hear("stay ", contact);
        protected override void OnContactEnd(Contact contact) => Heard.Add("end " + contact.Other.Name);
        protected override void OnTriggerEnter(Collider other) => Heard.Add("enter " + other.Name);
        protected override void OnTriggerStay(Collider other) => Heard.Add("inside " + other.Name);
        protected override void OnTriggerExit(Collider other) => Heard.Add("leave " + other.Name);

        /// <summary>
        /// Begin and stay both overwrite the fields, so these describe the latest contact, while
        /// Heard keeps the whole history. The end of a contact leaves them unchanged.
        /// </summary>
        private void Hear(string what, Contact contact)
        {
            Heard.Add(what + contact.GameObject.Name);
            (Velocity, Impulse, First, Body) = (contact.RelativeVelocity, contact.Impulse, contact.Points[0], contact.OtherBody);
        }
    }

    private sealed class Destroyer : Behaviour
    {
        protected override void OnContactBegin(Contact contact)
        {
            // The floor has no body, so a ball that lands on it destroys only itself.
            if (contact.OtherBody != null) DestroyImmediate(contact.OtherBody.GameObject);
            DestroyImmediate(GameObject);
        }
    }
}
