/*
 * Checks joints by letting them hold, turn or release bodies and comparing the settled pose with
 * simple mechanics. Most tests start from Hang, which fixes a ball to a point in the world and
 * leaves its rotation free. Each then adds the drives, limits or forces it needs, runs the stage
 * long enough for the motion to settle, and reads position or angle. Others build their own
 * bodies, for instance to join two of them or to make joints contradict each other.
 */
namespace CornerOffice.Engine.Tests;

public sealed class JointTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Fact]
    public void ALockedJointHoldsABodyAtItsAnchorAndAPendulumSwings()
    {
        var (_, limb) = Hang();
        // The ball starts at speed 3 and so climbs by 9 / 44, about 0.2. On an arm of length 1
        // that is a swing of about 0.6 sideways.
        limb.AddForce(Vector3.Right * 3, ForceMode.Impulse);
        var farthest = 0f;
        for (var i = 0; i < 100; i++)
        {
            _stage.Run(0.02f);
            farthest = MathF.Max(farthest, limb.Position.X);
            // The ball's own anchor, seen in the world, must stay on the fixed point throughout
            // the swing, not just at its end.
            Assert.Equal(new(0, 5, 0), limb.Transform.TransformPoint(Vector3.Up), (a, b) => Vector3.Distance(a, b) < 0.03f);
        }
        Assert.InRange(farthest, 0.3f, 1);
    }

    [Theory]
    [InlineData(200, 20)]
    [InlineData(2000, 20)]
    [InlineData(5000, 50)]
    public void AnAngularDriveHoldsTheWeightAsFarAsItsSpringAllows(float spring, float damper)
    {
        var (joint, limb) = Hang();
        joint.AngularXDrive = joint.AngularYZDrive = new(spring, damper);

        // The joint turns toward the inverse of the target rotation, so it holds the limb horizontally. The limb's weight of 22 lowers it
        // by the torque divided by the spring.
        joint.TargetRotation = Quaternion.Inverse(Quaternion.Euler(0, 0, 90));
        _stage.Run(3);
        // A spring of 200 gives 0.11 radians, about 6.3 degrees, and one of 5000 about 0.25. The
        // formula takes the arm as horizontal, so the tolerance grows with the sag.
        var sag = 22f / spring * Mathf.RadToDeg;
        Assert.Equal(90 - sag, limb.Rotation.EulerAngles.Z, 0.3f + sag * 0.05f);
        Assert.Equal(0, limb.AngularVelocity.Magnitude, 0.05f);
    }

    [Fact]
    public void ADriveTurnsItsBodyWhenItIsNoLongerKinematic()
    {
        var (joint, limb) = Hang();
        joint.AngularXDrive = joint.AngularYZDrive = new(2000, 20);
        // While kinematic, the limb must ignore the drive. The new target is set during that time,
        // so the release alone has to set the limb moving.
        limb.IsKinematic = true;
        _stage.Run(3);
        joint.TargetRotation = Quaternion.Inverse(Quaternion.Euler(0, 0, 90));
        _stage.Run(1);
        Assert.Equal(0, limb.Rotation.EulerAngles.Z, 0.1f);
        limb.IsKinematic = false;
        _stage.Run(3);
        // The weight lowers the limb by 22 / 2000 radians, about 0.6 degrees, which the tolerance
        // covers.
        Assert.Equal(90, limb.Rotation.EulerAngles.Z, 2f);
    }

    [Fact]
    public void TheDriveAroundXCanBeStifferThanAroundYAndZ()
    {
        var (joint, limb) = Hang();
        limb.UseGravity = false;
        joint.AngularXDrive = new(1000, 20);
        joint.AngularYZDrive = new(10, 2);
        for (var i = 0; i < 100; i++)
        {
            // The torque is the same around x and z, and is added again for each step. The springs
            // differ by a factor of 100, so the turn around z should be far larger. The test asks
            // for a factor of 20, as the limb may still be swinging.
            limb.AddTorque(new(2, 0, 2));
            _stage.Run(0.01f);
        }
        limb.Rotation.ToAngleAxis(out var degrees, out var axis);
        Assert.True(MathF.Abs(axis.Z * degrees) > 20 * MathF.Abs(axis.X * degrees));
    }

    /// <summary>The ball has a weight of 22, so it stretches a spring of 100 by 0.22.</summary>
    [Fact]
    public void LinearDrivesActAsSpringsAndLimitsStopMovement()
    {
        var body = Things.Ball(new(0, 5, 0));
        // No connected body is set, so the joint ties the ball to the place in the world where it
        // was added, (0, 5, 0).
        var joint = body.GameObject.AddComponent<ConfigurableJoint>();
        joint.XDrive = joint.YDrive = joint.ZDrive = new(100, 5);
        _stage.Run(4);
        Assert.Equal(5 - 0.22f, body.Position.Y, 0.01f);
        joint.TargetPosition = Vector3.Right;
        _stage.Run(4);
        Assert.Equal(1, body.Position.X, 0.01f);

        // Without the springs only the limit is left. The ball is now about 1.02 from its starting
        // point, beyond the limit of 0.8, so it must be pulled in and then hang there.
        joint.XDrive = joint.YDrive = joint.ZDrive = default;
        joint.XMotion = joint.YMotion = joint.ZMotion = JointMotion.Limited;
        joint.LinearLimit = 0.8f;
        _stage.Run(4);
        Assert.Equal(0.8f, Vector3.Distance(body.Position, new(0, 5, 0)), 0.02f);
    }

    [Theory]
    [InlineData(0, 30, -50)]
    [InlineData(1, 40, -40)]
    [InlineData(2, 20, -20)]
    public void LimitsStopATurn(int axis, float most, float least)
    {
        var (joint, limb) = Hang();
        limb.UseGravity = false;
        // Only x has different limits for the two directions, -50 and 30. The limits of 40 and 20
        // apply both ways.
        joint.AngularXMotion = joint.AngularYMotion = joint.AngularZMotion = JointMotion.Limited;
        (joint.AngularXLimit, joint.AngularYLimit, joint.AngularZLimit) = (new(-50, 30), 40, 20);
        var about = new Vector3 { [axis] = 1 };
        Assert.Equal(most, TurnedBy(about * 3), 3f);
        // Starts where the first turn ended, so the limb crosses the whole range, for x from 30 to
        // -50.
        Assert.Equal(least, TurnedBy(about * -3), 3f);

        float TurnedBy(Vector3 torque)
        {
            for (var i = 0; i < 150; i++)
            {
                limb.AddTorque(torque);
                _stage.Run(0.01f);
            }
            // Euler angles may be read as 0 to 360. DeltaAngle turns 310 into -50, so that it can
            // be compared with the lower limit.
            return Mathf.DeltaAngle(0, limb.Rotation.EulerAngles[axis]);
        }
    }

    [Fact]
    public void AHingeTurnsAboutItsOnlyFreeAxis()
    {
        var door = Things.Box(new(0.5f, 1, 0), new(1, 2, 0.1f)).GameObject.AddComponent<Rigidbody>();
        var hinge = door.GameObject.AddComponent<ConfigurableJoint>();
        // The door is 1 wide with its centre at x = 0.5, so this puts the hinge on the edge at x =
        // 0.
        hinge.Anchor = new(-0.5f, 0, 0);
        // AngularYMotion is left out, so the door can turn only around the vertical axis.
        hinge.XMotion = hinge.YMotion = hinge.ZMotion = hinge.AngularXMotion = hinge.AngularZMotion = JointMotion.Locked;
        // Pushes at the top corner away from the hinge, which would also tip the door if the other
        // axes gave way.
        door.AddForceAtPosition(new(0, 0, 3), new(1, 2, 0), ForceMode.Impulse);
        _stage.Run(0.3f);
        // A push toward +z at the far edge turns the door in the negative direction, so the angle
        // counts down from 360.
        Assert.True(door.Rotation.EulerAngles.Y is > 200 and < 350);
        Assert.Equal(1, door.Transform.Up.Y, 0.001f);
        Assert.Equal(new(0, 1, 0), door.Transform.TransformPoint(hinge.Anchor), (a, b) => Vector3.Distance(a, b) < 0.02f);
    }

    [Fact]
    public void AJointBreaksAndReportsIt()
    {
        var (joint, limb) = Hang();
        var witness = limb.GameObject.AddComponent<Witness>();
        // Above the weight of 22, so that hanging still does not break the joint.
        joint.BreakForce = 30;
        _stage.Run(1);
        Assert.Equal(22, joint.CurrentForce.Y, 0.5f);
        // Stopping this impulse within one step of 0.01 seconds takes a force of about 100, well
        // over 30.
        limb.AddForce(Vector3.Down, ForceMode.Impulse);
        _stage.Run(0.1f);
        Assert.Equal(joint.InstanceId, witness.Broken);
        Assert.True(joint == null);
        Assert.True(limb.Position.Y < 3.99f);
    }

    [Fact]
    public void ReconnectingAJointResetsItsAngleAndLosingABodyFreesIt()
    {
        var arm = Things.Floating(new(0, 5, 0));
        var hand = Things.Floating(new(0.5f, 5, 0));
        var joint = hand.GameObject.AddComponent<ConfigurableJoint>();
        joint.ConnectedBody = arm;
        joint.XMotion = joint.YMotion = joint.ZMotion = JointMotion.Locked;
        joint.AngularXDrive = joint.AngularYZDrive = new(500, 10);
        hand.Transform.Rotation = Quaternion.Euler(0, 0, 30);
        // Assigning the same body again has an effect: the joint takes the present angle of 30
        // degrees as its new rest. Otherwise the drive would turn the hand back to 0.
        joint.ConnectedBody = arm;
        arm.AddForce(Vector3.Up, ForceMode.Impulse);
        _stage.Run(1);

        // The two bodies overlap without colliding, and keep the new angle.
        Assert.Equal(0.5f, Vector3.Distance(hand.Position, arm.Position), 0.01f);
        Assert.Equal(30, Quaternion.Angle(hand.Rotation, arm.Rotation), 0.5f);

        EngineObject.Destroy(arm.GameObject);
        _stage.Frame();
        // The joint held the hand to the arm, so the hand can move off only if the joint lets go
        // when the arm is destroyed.
        hand.Velocity = Vector3.Right;
        _stage.Run(1);
        Assert.True(hand.Position.X > 1);
    }

    [Fact]
    public void AJointsAnchorFollowsTheScaleAndOutlastsDeactivation()
    {
        var (joint, limb) = Hang();
        limb.Transform.LocalScale = new(2, 2, 2);
        _stage.Run(2);
        // The anchor is in the ball's local space, so doubling the scale makes the arm 2 long, and
        // the ball hangs at 5 - 2.
        Assert.Equal(3, limb.Position.Y, 0.03f);
        limb.GameObject.SetActive(false);
        limb.GameObject.SetActive(true);
        _stage.Run(1);
        Assert.Equal(3, limb.Position.Y, 0.03f);
        // With no connected body this is a point in the world. Raising it by 1 lifts the ball to 6
        // - 2 = 4.
        joint.ConnectedAnchor = new(0, 6, 0);
        _stage.Run(2);
        Assert.Equal(4, limb.Position.Y, 0.03f);
    }

    [Fact]
    public void ContradictoryJointsDoNotThrowBodiesOutOfTheWorld()
    {
        var balls = Enumerable.Range(0, 4).Select(i => Things.Ball(new(3 * i, 5, 0))).ToArray();
        for (var i = 0; i < 12; i++)
        {
            var ball = balls[i % 4];
            (ball.UseGravity, ball.Mass) = (false, 0.2f + i % 4);
            var joint = ball.GameObject.AddComponent<ConfigurableJoint>();
            joint.XMotion = joint.YMotion = joint.ZMotion = JointMotion.Locked;
            // The offset is 1 for the first four joints, then 2, then 3. Each ball is thus tied to
            // the three others and never to itself, and each pair gets two joints with different
            // anchors.
            joint.ConnectedBody = balls[(i + 1 + i / 4) % 4];
            joint.Anchor = new(MathF.Sin(i), MathF.Cos(i), 0.2f * i);
            joint.ConnectedAnchor = new(0.3f * i, MathF.Sin(2 * i), MathF.Cos(3 * i));
        }
        _stage.Run(1);
        Assert.All(balls, ball => Assert.InRange(ball.Position.Magnitude, 0, 100));
    }

    /// <summary>
    /// In rare cases, the solver calculates NaN when a body lands that can neither roll nor move along z. The test writes the NaN itself.
    /// </summary>
    [Fact]
    public void ABodyWhoseSpeedBecomesNaNStaysInPlace()
    {
        var ball = Things.Ball(new(0, 5, 0));
        ball.UseGravity = false;
        ball.AddForce(Vector3.Up);
        ball.Solid!.Data.AngularVelocity.X = float.NaN;
        _stage.Run(0.1f);
        // NaN lies in no range, so this also fails if it has reached the position.
        Assert.InRange(ball.Position.Y, 4.9f, 5.1f);
    }

    /// <summary>
    /// Returns a ball with a mass of 1, and so a weight of 22. It hangs from the point (0, 5, 0) on a weightless arm with a length of 1.
    /// </summary>
    private static (ConfigurableJoint, Rigidbody) Hang()
    {
        var limb = Things.Ball(new(0, 4, 0));
        var joint = limb.GameObject.AddComponent<ConfigurableJoint>();
        // The ball's centre is at height 4, so this local point lies at (0, 5, 0). The angular
        // motions stay unset, for the tests to restrict.
        joint.Anchor = Vector3.Up;
        joint.XMotion = joint.YMotion = joint.ZMotion = JointMotion.Locked;
        return (joint, limb);
    }

    private sealed class Witness : Behaviour
    {
        /// <summary>
        /// Holds the id, not the joint, because the joint is destroyed by the time the test
        /// compares it.
        /// </summary>
        public int Broken;
        protected override void OnJointBreak(ConfigurableJoint joint) => Broken = joint.InstanceId;
    }
}
