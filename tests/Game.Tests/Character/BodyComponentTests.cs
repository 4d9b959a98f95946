/*
 * Tests small physics components, most of them on one free body and the rest on whole figures
 * whose joints, layers or ground they read. The constructor gives each test its own stage with a
 * weightless body of mass 2, and tests that need falling switch gravity on. A test sets a
 * component going, lets the stage run for a span just short of or just past a limit, and then
 * reads the state of the body. Time passes only through the stage, so asserts between two runs see
 * the same moment. Dispose ends the stage after each test.
 */
namespace CornerOffice.Tests.Character;

/// <summary>Tests of the components that push or hold bodies or change their layers, each alone.</summary>
public sealed class BodyComponentTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor body, so the stage already exists when the
    /// constructor creates its first object.
    /// </summary>
    private readonly Stage _stage = new();
    private readonly Rigidbody _body;

    public BodyComponentTests()
    {
        // Without gravity and angular drag, only the component under test moves or turns the body.
        // The mass of 2 makes a force distinguishable from a change of velocity, since only a
        // force is divided by it.
        _body = new GameObject("Thing").AddComponent<Rigidbody>();
        _body.GameObject.AddComponent<SphereCollider>();
        _body.UseGravity = false;
        _body.AngularDrag = 0;
        _body.Mass = 2;
    }

    public void Dispose() => _stage.End();

    /// <summary>
    /// Each limb group gets a different factor except the arms, where an arm and a shoulder must
    /// share one. A joint counted in the wrong group would therefore show a wrong strength.
    /// </summary>
    [Theory]
    [InlineData("LeftArm", 0.5f)]
    [InlineData("RightShoulder", 0.5f)]
    [InlineData("LeftThigh", 0.25f)]
    [InlineData("Head", 0.75f)]
    [InlineData("Spine1", 0.1f)]
    public void EachJointHasTheStrengthOfItsLimbGroup(string name, float strength)
    {
        var figure = Spawn();
        var physics = figure.RequireComponent<CharacterPhysics>();
        _stage.Frame();
        // The drive stored in the list stays at full strength, while the drives on the joint
        // itself are scaled. This is why the expected value is the stored one times the factor.
        var joint = physics.Joints.First(joint => joint.joint.Name == name);
        physics.SetArmsJointForces(0.5f);
        physics.SetLegJointForces(0.25f);
        physics.SetHeadJointForces(0.75f);
        physics.SetSpineJointForces(0.1f);
        _stage.Run(0.1f);
        Assert.Equal(joint.drive.spring * strength, joint.joint.AngularXDrive.spring, 0.01f);
        Assert.Equal(joint.drive.damper * strength, joint.joint.AngularYZDrive.damper, 0.01f);
    }

    /// <summary>
    /// Which joints bend varies, so the test counts over 15 figures and accepts a share from 0.5 to
    /// 0.8 around two thirds. A joint counts as bent once it has turned by more than 20 degrees.
    /// </summary>
    [Fact]
    public void CripplingBendsTwoInThreeArmJointsAndNoLegs()
    {
        var figures = Enumerable.Range(0, 15).Select(static _ => Spawn().RequireComponent<CharacterPhysics>()).ToArray();
        _stage.Frame();
        var joints = figures.SelectMany(static physics => physics.Joints).ToArray();
        var rotations = Array.ConvertAll(joints, static joint => joint.joint.Transform.Rotation);

        // No frame runs between the recorded rotations and the measurement. The figures all stand
        // on the same spot, so a physics step could turn their limbs as well and spoil the count.
        foreach (var physics in figures) physics.CrippleLimbs();

        var bent = joints.Where((joint, i) => Quaternion.Angle(joint.joint.Transform.Rotation, rotations[i]) > 20).ToArray();
        Assert.All(bent, static joint => Assert.True(joint.isArm));
        Assert.InRange((float)bent.Length / joints.Count(static joint => joint.isArm), 0.5f, 0.8f);
    }

    [Fact]
    public void ADelayedChangeOfLegStrengthIsCancelledByANewerOne()
    {
        var figure = Spawn();
        var physics = figure.RequireComponent<CharacterPhysics>();
        var leg = physics.Joints.First(joint => joint.isLeg);
        // The first argument is the strength and the second the delay. After 0.1 s the leg still
        // has its full spring, and after 0.3 s it has half.
        physics.ChangeLegForcesAfterTime(0.5f, 0.2f);
        _stage.Run(0.1f);
        Assert.Equal(leg.drive.spring, leg.joint.AngularXDrive.spring);
        _stage.Run(0.2f);
        Assert.Equal(leg.drive.spring / 2, leg.joint.AngularXDrive.spring);
        physics.ChangeLegForcesAfterTime(0.1f, 0.2f);
        // Setting a strength directly drops the change that is still waiting. Otherwise the leg
        // would fall to a tenth of its spring 0.2 s later, within the run that follows.
        physics.SetLegJointForces(1);
        _stage.Run(0.3f);
        Assert.Equal(leg.drive.spring, leg.joint.AngularXDrive.spring);
    }

    [Fact]
    public void AFigureFrozenBeforeItsFirstFrameStaysFrozen()
    {
        var physics = Spawn(3).RequireComponent<CharacterPhysics>();
        // No frame has run since the figure was created, so the freeze has to outlast whatever the
        // components do when they start. A torso spawned at height 3 sits at 3.85 and must still
        // be there after a second.
        physics.FreezeBodies();
        _stage.Run(1);
        Assert.Equal(3.85f, physics.GameObject.Body("Torso").Position.Y, 0.01f);
        physics.UnfreezeJoints();
        _stage.Run(1);
        Assert.True(physics.GameObject.Body("Torso").Position.Y < 3);
    }

    /// <summary>
    /// A force of 30 on a mass of 2 accelerates by 15, which gives a speed of 3 after 0.2 s. As a
    /// change of velocity the mass doesn't count, so 30 times 0.2 gives 6.
    /// </summary>
    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 6)]
    public void APushActsForItsTimeAfterItsDelayAndThenRemovesItself(bool useVelocityChange, float speed)
    {
        var push = AddForceForTime.AddForce(_body.GameObject, new(30, 0, 0), 0.2f, useVelocityChange);
        push.delay = 0.1f;
        // A second push on the same body returns the running one and leaves its values alone. Had
        // 99 for a whole second been taken over, the final speed would be far above 3 or 6.
        Assert.Same(push, AddForceForTime.AddForce(_body.GameObject, new(99, 0, 0), 1));
        _stage.Run(0.09f);
        Assert.Equal(0, _body.Velocity.X);
        _stage.Run(0.5f);
        Assert.Equal(speed, _body.Velocity.X, 0.4f);
        // The variable still holds a reference, so this compares with the engine's own operator,
        // which treats a destroyed component as null.
        Assert.True(push == null);
    }

    [Fact]
    public void ATwistGrowsWhileTheBodyLeans()
    {
        _body.Transform.Rotation = Quaternion.Euler(0, 0, 60);
        // The base torque is 0, so the whole 15 measured after the frame comes from the extra
        // torque for leaning.
        var twist = AddTorqueForTime.AddTorque(_body.GameObject, Axis.Y, 0, 1);
        twist.extraAdaptiveTorqueLeaningLeft = 5;
        _stage.Frame(0.03f);
        Assert.Equal(15, twist.torque, 0.1f);
        Assert.True(_body.AngularVelocity.Y > 0);
    }

    [Fact]
    public void ABodyGoesBackToItsDepthAndStaysThere()
    {
        _body.Transform.Position = new(0, 0, 1);
        _body.GameObject.AddComponent<LerpToZPosition>();
        _stage.Run(2);
        Assert.Equal(0, _body.Position.Z, 0.001f);
        // The component leaves the depth frozen before it removes itself, so nothing has to hold
        // the body there afterwards.
        Assert.True(_body.Constraints.HasFlag(RigidbodyConstraints.FreezePositionZ));
        Assert.Null(_body.GetComponent<LerpToZPosition>());
    }

    [Fact]
    public void ATorsoLockEndsOnTimeButKeepsTheTorsoInItsPlane()
    {
        var torsoLock = _body.GameObject.AddComponent<LockTorsoHeight>();
        _body.UseGravity = true;
        // The lock holds the height against gravity at 0.25 s and has ended by 0.5 s. The depth
        // stays frozen beyond that, until ReleaseZLock is called.
        torsoLock.LockForTime(0.3f);
        _stage.Run(0.25f);
        Assert.Equal(0, _body.Position.Y, 0.001f);
        _stage.Run(0.25f);
        Assert.True(_body.Position.Y < -0.1f);
        Assert.Equal(RigidbodyConstraints.FreezePositionZ, _body.Constraints);
        torsoLock.ReleaseZLock();
        Assert.Equal(RigidbodyConstraints.None, _body.Constraints);
    }

    /// <summary>The numbers are layers (<see cref="LayerNumbers"/>), first that of the torso, then that of the left foot.</summary>
    [Fact]
    public void FeetGetTheirOwnLayerBackAfterADodge()
    {
        // The foot's layer differs from the torso's, so a dodge must restore each part separately.
        // One layer for the whole figure would give (9, 9) here.
        var figure = Spawn();
        var layers = figure.RequireComponent<AssignCharacterLayers>();
        _stage.Frame();
        Assert.Equal((9, 16), LayersOf(figure));
        layers.StartDodging(0.1f);
        Assert.Equal((21, 21), LayersOf(figure));
        _stage.Run(0.2f);
        Assert.Equal((9, 16), LayersOf(figure));
        layers.FadeOutOfExistence();
        Assert.Equal((8, 8), LayersOf(figure));

        static (int, int) LayersOf(GameObject figure) =>
            (figure.Body("Torso").GameObject.Layer, figure.Transform.Find("LeftFoot")!.GameObject.Layer);
    }

    [Fact]
    public void OnlyHeroesTreatEnemiesAsGround()
    {
        // Each block is 0.5 high and centred at 0.25, so its top lies at 0.5. The hero must report
        // that height, while the clerk ignores his block and reports 0.
        foreach (var x in new[] { 0, 10 }) Figures.Build(new(x, 0.25f, 0), new(2, 0.5f, 2), LayerNumbers.Enemy);
        var (hero, clerk) = (Figures.Spawn(0, 1), Figures.Spawn(10, 1, "clerk"));
        _stage.Run(0.05f);
        Assert.Equal(0.5f, GroundBelow(hero), 0.01f);
        Assert.Equal(0, GroundBelow(clerk), 0.01f);

        static float GroundBelow(GameObject figure) => figure.Body("Torso").RequireComponent<MaintainHeight>().GroundHeight;
    }

    [Fact]
    public void TwoGroupsPassThroughEachOtherForATime()
    {
        // The top of the ground lies at -0.5, so the sphere rests on it with its centre at 0. A
        // centre below -0.5 shows that it has sunk into the ground.
        var ground = Figures.Build(new(0, -1, 0), new(5, 1, 5));
        _body.UseGravity = true;
        IgnoreColliderGroups.IgnoreColliders(_body.GameObject, ground, 0.3f);
        _stage.Run(0.3f);
        Assert.True(_body.Position.Y < -0.5f);
        _stage.Run(0.1f);
        _body.Transform.Position = Vector3.Zero;
        // The body would otherwise keep the speed of its fall when it is put back. It now has to
        // come to rest at 0, since the groups collide again after 0.3 s.
        _body.Velocity = Vector3.Zero;
        _stage.Run(0.5f);
        Assert.Equal(0, _body.Position.Y, 0.05f);
    }

    [Fact]
    public void APropSleepsWhereNobodySeesIt()
    {
        // Whether the body is seen depends on a camera, so the rig has to exist before the
        // component is added.
        EngineObject.Instantiate(Assets.Find<GameObject>("camera-rig")!, Vector3.Zero, Quaternion.Identity);
        _body.GameObject.AddComponent<SetKinematicOffScreen>();
        Assert.True(_body.IsKinematic);
        _stage.Run(1);
        Assert.False(_body.IsKinematic);

        _body.Transform.Position = new(50, 0, 0);
        _stage.Run(1);
        Assert.True(_body.IsKinematic);

        _body.Transform.Position = Vector3.Zero;
        _stage.Run(1.2f);
        Assert.False(_body.IsKinematic);
    }

    /// <summary>Creates a figure that nobody steers.</summary>
    private static GameObject Spawn(float height = 0)
    {
        var figure = Figures.Spawn(0, height);
        // Movement is switched off before the first frame, so it never gets to steer the figure in
        // these tests.
        figure.RequireComponent<CharacterMovement>().Enabled = false;
        return figure;
    }
}
