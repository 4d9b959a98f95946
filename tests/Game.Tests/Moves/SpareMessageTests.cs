/*
 * Sends single messages to one figure and measures the result on its bodies, limb strengths,
 * weapon or state. Tests of motion first call Float, which takes control of the figure, switches
 * off its balance and gravity and lifts it, so that neither the floor nor its own posture hides
 * the effect. Others call only TakeControl, which puts the figure into a bare state that takes
 * full control. The small factories at the end build message data in which only the fields under
 * test are set.
 */
namespace CornerOffice.Tests.Moves;

/// <summary>
/// Tests of calls that an animation clip may make. Most of these calls are in no clip of the game, so no other test would notice if they
/// broke.
/// </summary>
public sealed class SpareMessageTests : MessageTest
{
    /// <summary>
    /// The calls that spin a figure, and the world's axis around which it spins. The last call uses the figure's own x axis, which is the
    /// world's z axis while the figure looks left. Its negative speed reverses the spin.
    /// </summary>
    public static TheoryData<Action<SendAnimationMessages>, Vector3> Spins => new()
    {
        { messages => messages.SpinSpineForward(), Vector3.Right },
        { messages => messages.SpinHeadForward(), Vector3.Right },
        { messages => messages.SpinBackwards(Message(time: 0.2f, speed: -150)), Vector3.Back },
    };

    /// <summary>
    /// Each call is paired with the one key of Strengths whose value it may lower. The data is
    /// built inside the lambdas, hence when the test makes the call and not when this table is
    /// read.
    /// </summary>
    public static TheoryData<Action<SendAnimationMessages>, string> Weakenings => new()
    {
        { messages => messages.WeakenArmForces(), "arms" },
        { messages => messages.WeakenLegForces(), "legs" },
        { messages => messages.WeakenSpineForces(), "spine" },
        { messages => messages.MultiplyCharacterPhysicsForces(HalfForces()), "arms" },
        { messages => messages.AdjustAnimationForces(StateWithLimpLegs()), "legs" },
    };

    private Rigidbody Torso => Movement.Torso;

    [Theory]
    [MemberData(nameof(Spins))]
    public void AFigureThatLooksLeftSpinsAboutTheGivenAxis(Action<SendAnimationMessages> spin, Vector3 axis)
    {
        Movement.ForceFacingDirection(-1);
        Stage.Run(0.7f);
        Float();
        // The figure may already be turning a little, so only the change of its angular velocity
        // is compared with the axis.
        var before = Torso.AngularVelocity;
        spin(Messages);
        Stage.Run(0.05f);
        // Only the direction counts, not the speed. A spin about another of the world's axes would
        // be about 90 degrees off, and a reversed one about 180.
        Assert.InRange(Vector3.Angle(axis, Torso.AngularVelocity - before), 0, 45);
    }

    [Theory]
    [MemberData(nameof(Weakenings))]
    public void AWeakeningAffectsOnlyItsOwnLimbs(Action<SendAnimationMessages> weaken, string limbs)
    {
        TakeControl();
        var before = Strengths();
        weaken(Messages);
        // Single fails if no strength has dropped, and also if a second one has.
        Assert.Equal(limbs, Assert.Single(Strengths(), now => now.Value < before[now.Key]).Key);
    }

    [Theory]
    [InlineData(1, "LeftLeg", "RightLeg")]
    [InlineData(-1, "RightLeg", "LeftLeg")]
    public void TheFrontFootDependsOnTheFacing(int facing, string front, string back)
    {
        Movement.ForceFacingDirection(facing);
        Messages.FrontFootForward();
        // The push shows as a component on the foot's body. No time passes after the call, so the
        // component cannot have expired yet.
        Assert.NotNull(Figure.Body(front).GetComponent<AddForceForTime>());
        Assert.Null(Figure.Body(back).GetComponent<AddForceForTime>());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1.5f, true)]
    public void ABrakeSlowsASpinAndThenLetsGo(float strength, bool slows)
    {
        Float();
        var data = Message(time: 0.4f);
        data.multiplier = strength;
        data.specialEffect = true;
        Messages.SlowAngularSpeedForTime(data);
        // The spin starts at 10 and is measured after 0.3 seconds, while the brake of 0.4 seconds
        // still acts. A strength of 0 has to leave it at 2.8 or more.
        Assert.Equal(slows, MeasureSpinAfterATwist() < 2.8f);
        // Now 0.5 seconds have passed, so the brake has to be gone, whatever its strength.
        Stage.Run(0.2f);
        Assert.Empty(Figure.GetComponentsInChildren<SlowAngularVelocityForTime>());
    }

    [Fact]
    public void ALockedTorsoRisesOnTheSpotUntilItIsReleased()
    {
        Float();
        // The lock would last 5 seconds, far longer than the test. Only the release below can end
        // it in time.
        var data = Message(time: 5);
        data.snapAxises = [Axis.X];
        Messages.LockTorsoHorizontalPosition(data);
        var start = Torso.Position;
        Messages.LiftUpShort();
        // A free figure would drift about 3 * 0.2 = 0.6 to the right. The locked torso may move
        // only 0.02, yet still has to rise.
        Movement.AddVelocityToAllBodies(Vector3.Right * 3);
        Stage.Run(0.2f);
        Assert.Equal(start.X, Torso.Position.X, 0.02f);
        Assert.True(Torso.Position.Y > start.Y + 0.5f);

        Messages.ReleaseTorsoLocks();
        Movement.AddVelocityToAllBodies(Vector3.Right * 3);
        Stage.Run(0.2f);
        Assert.True(Torso.Position.X > start.X + 0.2f);
    }

    [Fact]
    public void AFigureWithoutBalanceFallsAndOnlyThenGetsUp()
    {
        var state = TakeControl();
        // The figure still stands, so this call must not interrupt its state.
        Messages.TryGetUp();
        Assert.True(Movement.IsCurrentlyPlaying(state));

        // Without this, the figure would keep its balance against the push to the head that
        // follows.
        Messages.DisableMaintainingDirection();
        Movement.Head.Velocity = Vector3.Left * 6;
        Stage.Run(1.5f);
        Assert.False(Figure.IsUpright());
        Messages.TryGetUp();
        Stage.WaitFor(Figure.IsUpright, 3);
    }

    /// <summary>
    /// An enemy at 8 is too far for the ordinary call but not for the long-range one. An enemy at
    /// -3 stands behind, where even the long range does not help.
    /// </summary>
    [Theory]
    [InlineData(3, false, true)]
    [InlineData(8, false, false)]
    [InlineData(8, true, true)]
    [InlineData(-3, true, false)]
    public void AFigureClosesInOnAnEnemyAheadAndInRange(float enemyX, bool isLongRange, bool closes)
    {
        Figures.Spawn(enemyX, 0, "office-worker").RequireComponent<Unit>().AI!.Enabled = false;
        Stage.Run(0.2f);
        Float();
        // The start is read only after Float, which lets 0.3 seconds pass in which the figure may
        // drift.
        var start = Torso.Position.X;
        if (isLongRange) Messages.CloseUponEnemyLongRange(force: 100);
        else Messages.CloseUponEnemy(force: 100);
        Stage.Run(0.3f);
        Assert.Equal(closes, Torso.Position.X > start + 0.3f);
    }

    [Fact]
    public void AGunIsDrawnAimedLockedAndPutAway()
    {
        TakeControl();
        Messages.ReloadWeapon(WeaponType.Pistol);
        var gun = Movement.WeaponVisibility.CurrentWeapon!;
        Messages.StartWeaponTargetting();
        // Each pair tells whether the gun follows a target and whether its direction is locked.
        // Locking ends the following, and stopping clears both.
        Assert.Equal((true, false), (gun.IsTargetting, gun.TargetIsLocked));
        Messages.LockWeaponTargetDirection();
        Assert.Equal((false, true), (gun.IsTargetting, gun.TargetIsLocked));
        Messages.StopWeaponTargetting();
        Assert.Equal((false, false), (gun.IsTargetting, gun.TargetIsLocked));
        Messages.HideWeapon(WeaponType.Pistol);
        // The weapon is checked a frame after it was put away.
        Stage.Frame();
        Assert.Null(Movement.WeaponVisibility.CurrentWeapon);
    }

    [Fact]
    public void AMoveCanEndItselfInAStunThatPasses()
    {
        var state = TakeControl();
        Messages.Stun(0.5f);
        // The stun is given while the state still plays, and has to survive the end of that state.
        Messages.ClearOverrideState();
        Assert.False(Movement.IsCurrentlyPlaying(state));
        Assert.True(Movement.IsStunned);
        Stage.WaitFor(() => !Movement.IsStunned, 2);
    }

    /// <summary>
    /// Puts the figure into a new state and returns it, so that a test can ask later whether it
    /// still plays. The flag has to be set before the state is played.
    /// </summary>
    private CharacterMovementState TakeControl()
    {
        var state = DataAsset.Create<CharacterMovementState>("Listens");
        state.takeFullControl = true;
        Movement.PlayMovementState(state, forceInterrupt: true);
        return state;
    }

    /// <summary>Lets the figure float above the floor, where only a call can move it.</summary>
    private void Float()
    {
        TakeControl();
        Messages.DisableMaintainingDirection();
        Movement.ApplyGravityToAllBodies(false);
        // All bodies rise by the same 0.6, so their distances from each other, and with them the
        // joints, stay as they were.
        foreach (var body in Figure.GetComponentsInChildren<Rigidbody>()) body.Transform.Position += Vector3.Up * 0.6f;
        Stage.Run(0.3f);
    }

    /// <summary>
    /// Twists the whole figure about the upright axis through its torso, and returns the speed of
    /// that spin 0.3 seconds later.
    /// </summary>
    private float MeasureSpinAfterATwist()
    {
        var spin = Vector3.Up * 10;
        // Each body also gets the velocity that fits its place in the spin, or the joints would
        // pull against the twist and slow it. A body 0.5 to the right of the torso gets a speed of
        // 10 * 0.5 = 5, and the torso itself gets none.
        foreach (var body in Figure.GetComponentsInChildren<Rigidbody>())
            (body.AngularVelocity, body.Velocity) = (spin, Vector3.Cross(spin, body.WorldCenterOfMass - Torso.WorldCenterOfMass));
        Stage.Run(0.3f);
        return Torso.AngularVelocity.Y;
    }

    /// <summary>
    /// Returns a copy of the current values, so that a reading from before a call can be compared
    /// with one from after it.
    /// </summary>
    private Dictionary<string, float> Strengths()
    {
        var body = Movement.CharacterPhysics;
        return new() { ["arms"] = body.ArmsStrengthM, ["legs"] = body.LegsStrengthM, ["spine"] = body.SpineStrengthM };
    }

    private static AnimationMessageData Message(float time, float speed = 0)
    {
        var data = DataAsset.Create<AnimationMessageData>();
        data.time = time;
        data.speed = speed;
        return data;
    }

    /// <summary>
    /// Changes only the force of the arms. The other limbs keep the defaults of a new asset, which
    /// must not weaken them, or the test would see more than one drop.
    /// </summary>
    private static AnimationMessageForcesData HalfForces()
    {
        var data = DataAsset.Create<AnimationMessageForcesData>();
        data.armsForcesM = 0.5f;
        return data;
    }

    private static CharacterMovementState StateWithLimpLegs()
    {
        var state = DataAsset.Create<CharacterMovementState>();
        state.legJointFollowForceM = 0;
        return state;
    }
}
