namespace CornerOffice.Tests.Moves;

/// <summary>Messages that a clip may send and none of ours does: no move would show it if they broke.</summary>
public sealed class SpareMessageTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly GameObject _figure;
    private readonly CharacterMovement _movement;
    private readonly SendAnimationMessages _messages;

    public SpareMessageTests()
    {
        Figures.LayFloor();
        new GameObject("Units").AddComponent<UnitManager>();
        _figure = Figures.Spawn(0);
        _movement = _figure.RequireComponent<CharacterMovement>();
        _messages = _figure.RequireComponentInChildren<SendAnimationMessages>();
        _stage.Run(1);
    }

    /// <summary>A figure that looks left has its own x axis along the world's z.</summary>
    public static TheoryData<Action<SendAnimationMessages>, Vector3> Spins => new()
    {
        { messages => messages.SpinSpineForward(), Vector3.Right },
        { messages => messages.SpinHeadForward(), Vector3.Right },
        { messages => messages.SpinBackwards(Message(time: 0.2f, speed: -150)), Vector3.Back },
    };

    public static TheoryData<Action<SendAnimationMessages>, string> Weakenings => new()
    {
        { messages => messages.WeakenArmForces(), "arms" },
        { messages => messages.WeakenLegForces(), "legs" },
        { messages => messages.WeakenSpineForces(), "spine" },
        { messages => messages.MultiplyCharacterPhysicsForces(HalfForces()), "arms" },
        { messages => messages.AdjustAnimationForces(StateWithLimpLegs()), "legs" },
    };

    private Rigidbody Torso => _movement.Torso;

    public void Dispose() => _stage.End();

    [Theory]
    [MemberData(nameof(Spins))]
    public void ASpinTurnsAFigureThatLooksLeftAboutItsAxis(Action<SendAnimationMessages> spin, Vector3 axis)
    {
        _movement.ForceFacingDirection(-1);
        _stage.Run(0.7f);
        Float();
        var before = Torso.AngularVelocity;
        spin(_messages);
        _stage.Run(0.05f);
        Assert.InRange(Vector3.Angle(axis, Torso.AngularVelocity - before), 0, 45);
    }

    [Theory]
    [MemberData(nameof(Weakenings))]
    public void AWeakeningTakesItsOwnLimbsOnly(Action<SendAnimationMessages> weaken, string limbs)
    {
        TakeControl();
        var before = Strengths();
        weaken(_messages);
        Assert.Equal(limbs, Assert.Single(Strengths(), now => now.Value < before[now.Key]).Key);
    }

    [Theory]
    [InlineData(1, "LeftLeg", "RightLeg")]
    [InlineData(-1, "RightLeg", "LeftLeg")]
    public void TheFrontFootIsTheOneThatTheFacingPutsAhead(int facing, string front, string back)
    {
        _movement.ForceFacingDirection(facing);
        _messages.FrontFootForward();
        Assert.NotNull(_figure.Body(front).GetComponent<AddForceForTime>());
        Assert.Null(_figure.Body(back).GetComponent<AddForceForTime>());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1.5f, true)]
    public void ABrakeSlowsASpinAndThenLetsGo(float strength, bool slows)
    {
        Float();
        var data = Message(time: 0.4f);
        (data.multiplier, data.specialEffect) = (strength, true);
        _messages.SlowAngularSpeedForTime(data);
        Assert.Equal(slows, SpinLeftOfATwist() < 2.8f);
        _stage.Run(0.2f);
        Assert.Empty(_figure.GetComponentsInChildren<SlowAngularVelocityForTime>());
    }

    [Fact]
    public void ALockedTorsoRisesOnTheSpotUntilItIsReleased()
    {
        Float();
        var data = Message(time: 5);
        data.snapAxises = [Axis.X];
        _messages.LockTorsoHorizontalPosition(data);
        var start = Torso.Position;
        _messages.LiftUpShort();
        _movement.AddVelocityToAllBodies(Vector3.Right * 3);
        _stage.Run(0.2f);
        Assert.Equal(start.X, Torso.Position.X, 0.02f);
        Assert.True(Torso.Position.Y > start.Y + 0.5f);

        _messages.ReleaseTorsoLocks();
        _movement.AddVelocityToAllBodies(Vector3.Right * 3);
        _stage.Run(0.2f);
        Assert.True(Torso.Position.X > start.X + 0.2f);
    }

    [Fact]
    public void WhoLetsGoOfAllBalanceFallsAndOnlyThenGetsUp()
    {
        var state = TakeControl();
        _messages.TryGetUp();
        Assert.True(_movement.IsCurrentlyPlaying(state));

        _messages.DisableMaintainingDirection();
        _movement.Head.Velocity = Vector3.Left * 6;
        _stage.Run(1.5f);
        Assert.False(_figure.IsUpright());
        _messages.TryGetUp();
        Assert.True(_stage.RunUntil(_figure.IsUpright, 3));
    }

    [Theory]
    [InlineData(3, false, true)]
    [InlineData(8, false, false)]
    [InlineData(8, true, true)]
    [InlineData(-3, true, false)]
    public void AFigureClosesInOnAnEnemyAheadAndInRange(float enemyX, bool isLongRange, bool closes)
    {
        Figures.Spawn(enemyX, 0, "office-worker").RequireComponent<Unit>().AI!.Enabled = false;
        _stage.Run(0.2f);
        Float();
        var start = Torso.Position.X;
        if (isLongRange) _messages.CloseUponEnemyLongRange(force: 100);
        else _messages.CloseUponEnemy(force: 100);
        _stage.Run(0.3f);
        Assert.Equal(closes, Torso.Position.X > start + 0.3f);
    }

    [Fact]
    public void AGunIsDrawnAimedLockedAndPutAway()
    {
        TakeControl();
        _messages.ReloadWeapon(WeaponType.Pistol);
        var gun = _movement.WeaponVisibility.CurrentWeapon!;
        _messages.StartWeaponTargetting();
        Assert.Equal((true, false), (gun.IsTargetting, gun.TargetIsLocked));
        _messages.LockWeaponTargetDirection();
        Assert.Equal((false, true), (gun.IsTargetting, gun.TargetIsLocked));
        _messages.StopWeaponTargetting();
        Assert.Equal((false, false), (gun.IsTargetting, gun.TargetIsLocked));
        _messages.HideWeapon(WeaponType.Pistol);
        _stage.Frame();
        Assert.Null(_movement.WeaponVisibility.CurrentWeapon);
    }

    [Fact]
    public void AMoveCanEndItselfInAStunThatPasses()
    {
        var state = TakeControl();
        _messages.Stun(0.5f);
        _messages.ClearOverrideState();
        Assert.False(_movement.IsCurrentlyPlaying(state));
        Assert.True(_movement.IsStunned);
        Assert.True(_stage.RunUntil(() => !_movement.IsStunned, 2));
    }

    private CharacterMovementState TakeControl()
    {
        var state = DataAsset.Create<CharacterMovementState>("Listens");
        state.takeFullControl = true;
        _movement.PlayMovementState(state, forceInterrupt: true);
        return state;
    }

    /// <summary>At rest above the floor, where nothing but a message moves the figure.</summary>
    private void Float()
    {
        TakeControl();
        _messages.DisableMaintainingDirection();
        _movement.ApplyGravityToAllBodies(false);
        foreach (var body in _figure.GetComponentsInChildren<Rigidbody>()) body.Transform.Position += Vector3.Up * 0.6f;
        _stage.Run(0.3f);
    }

    private float SpinLeftOfATwist()
    {
        var spin = Vector3.Up * 10;
        foreach (var body in _figure.GetComponentsInChildren<Rigidbody>())
            (body.AngularVelocity, body.Velocity) = (spin, Vector3.Cross(spin, body.WorldCenterOfMass - Torso.WorldCenterOfMass));
        _stage.Run(0.3f);
        return Torso.AngularVelocity.Y;
    }

    private Dictionary<string, float> Strengths()
    {
        var body = _movement.CharacterPhysics;
        return new() { ["arms"] = body.ArmsStrengthM, ["legs"] = body.LegsStrengthM, ["spine"] = body.SpineStrengthM };
    }

    private static AnimationMessageData Message(float time, float speed = 0)
    {
        var data = DataAsset.Create<AnimationMessageData>();
        (data.time, data.speed) = (time, speed);
        return data;
    }

    private static AnimationMessageForcesData HalfForces()
    {
        var data = DataAsset.Create<AnimationMessageForcesData>();
        data.armsForcesM = data.legForcesM = 0.5f;
        return data;
    }

    private static CharacterMovementState StateWithLimpLegs()
    {
        var state = DataAsset.Create<CharacterMovementState>();
        state.legJointFollowForceM = 0;
        return state;
    }
}
