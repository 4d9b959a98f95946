namespace CornerOffice.Tests.Moves;

/// <summary>What the messages of clips do to a physical figure.</summary>
public sealed class AnimationMessageTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly GameObject _figure;
    private readonly CharacterMovement _movement;
    private readonly SendAnimationMessages _messages;

    public AnimationMessageTests()
    {
        Figures.LayFloor();
        new GameObject("Units").AddComponent<UnitManager>();
        _figure = Figures.Spawn(0);
        _movement = _figure.RequireComponent<CharacterMovement>();
        _messages = _figure.RequireComponentInChildren<SendAnimationMessages>();
        _stage.Run(1);
    }

    public void Dispose() => _stage.End();

    public static TheoryData<string> Blows
    {
        get
        {
            using var stage = new Stage();
            return [.. Assets.All<CharacterMovementState>()
                .Where(move => move.canEndCombo && move.fullBodyAnimationState != "Idle" && move is not BiteMovementState)
                .Select(move => move.Name)];
        }
    }

    /// <summary>A slow limb hits nobody, however well it is armed.</summary>
    [Theory]
    [MemberData(nameof(Blows))]
    public void ABlowIsFastWhileItIsArmedAndTheFigureStandsAfterIt(string name)
    {
        _movement.PlayMovementState(Assets.Find<CharacterMovementState>(name), true);
        var fastest = 0f;
        for (var i = 0; i < 100; i++)
        {
            _stage.Frame(0.01f);
            foreach (var damager in _figure.GetComponentsInChildren<CollisionDamager>())
                if (damager.Enabled) fastest = MathF.Max(fastest, damager.Rigidbody.Velocity.Magnitude);
        }
        Assert.InRange(fastest, 5, 40);
        _stage.Run(1.5f);

        // The guard sways, and is straight once in each round.
        Assert.True(_stage.RunUntil(_figure.IsUpright, 1));
        Assert.InRange(_figure.Body("Torso").Position.Y, 0.7f, 1);
    }

    [Theory]
    [InlineData(0, 10, true, 10)]
    [InlineData(8, 10, true, 2)]
    [InlineData(9, 10, true, 2)]
    [InlineData(9, 10, false, 10)]
    public void WhoRisesAlreadyLeapsLessHigh(float rise, float leap, bool clamps, float gained)
    {
        SetSpeed(new(0, rise));
        var data = Message();
        (data.instantForce, data.clampYForce) = (new(3, leap), clamps);
        _messages.JumpForward(data);
        _stage.Frame(0.01f);
        Assert.Equal(rise + gained, _figure.Body("Head").Velocity.Y, 0.7f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void AKickGoesWhereTheFigureFaces(int facing)
    {
        _movement.ForceFacingDirection(facing);
        _stage.Run(0.5f);
        var foot = _figure.Transform.Find("LeftFootEnd")!;
        var start = foot.Position.X;
        _messages.KickLeftLegForward();
        _stage.Run(0.12f);
        Assert.True((foot.Position.X - start) * facing > 0.1f);
    }

    public static TheoryData<string, Action<SendAnimationMessages>, int> Pushes => new()
    {
        { "LeftLeg", messages => messages.KickLeftLegBack(), -1 },
        { "LeftLeg", messages => messages.PullLeftLegForward(), 1 },
        { "LeftLeg", messages => messages.PowerKickLeftLegForward(), 1 },
        { "RightLeg", messages => messages.PowerKickRightLegForward(), 1 },
        { "LeftLeg", messages => messages.StepLeftLeg(0.2f), 1 },
        { "RightLeg", messages => messages.StepRightLegSlow(), 1 },
        { "Torso", messages => messages.JumpForwardWithYForce(1), 1 },
    };

    [Theory]
    [MemberData(nameof(Pushes))]
    public void APushGoesByTheFacingOfAFigureThatLooksLeft(string body, Action<SendAnimationMessages> push, int forward)
    {
        _movement.ForceFacingDirection(-1);
        _stage.Run(0.7f);
        var start = _figure.Body(body).WorldCenterOfMass.X;
        push(_messages);
        _stage.Run(0.12f);
        Assert.True((start - _figure.Body(body).WorldCenterOfMass.X) * forward > 0.02f);
    }

    [Fact]
    public void AMoveThatWaitsForAHitEndsWithIt()
    {
        var charge = DataAsset.Create<CharacterMovementState>("Charge");
        charge.takeFullControl = true;
        _movement.PlayMovementState(charge, forceInterrupt: true);
        _messages.SetupDamageDealtTriggerExitState();
        _stage.Run(0.3f);
        Assert.True(_movement.IsCurrentlyPlaying(charge));

        _movement.HasDealtDamageTo(_movement.Health);
        _stage.Run(0.05f);
        Assert.False(_movement.IsCurrentlyPlaying(charge));
    }

    [Fact]
    public void ASecondLockOfTheArmOutlastsTheFirst()
    {
        _messages.LockRightArmForward(0.1f);
        _messages.LockRightArmForward(0.5f);
        _stage.Run(0.3f);
        Assert.NotNull(Scenes.FindObject("Arm Anchor"));
        _stage.Run(0.3f);
        Assert.Null(Scenes.FindObject("Arm Anchor"));
    }

    /// <summary>Even a character that goes in the midst of a move leaves the world as it was.</summary>
    [Fact]
    public void WhatLastsForAWhileEndsWithTheCharacter()
    {
        _messages.LockRightArmForward(5);
        _messages.HoldAnimForLeftLeg(5);
        _stage.Frame();
        Assert.NotNull(Scenes.FindObject("Arm Anchor"));
        Assert.Equal(0.4f, _movement.CharacterPhysics.animator.Speed);

        _figure.SetActive(false);
        _stage.Frame();
        Assert.Null(Scenes.FindObject("Arm Anchor"));
        Assert.Equal(1, _movement.CharacterPhysics.animator.Speed);
    }

    [Fact]
    public void AFootThatLandsEndsTheLeap()
    {
        var leap = DataAsset.Create<CharacterMovementState>("Leap");
        (leap.takeFullControl, leap.maintainHeights) = (true, false);
        _movement.PlayMovementState(leap, true);
        _messages.JumpUp(6);
        _stage.Run(0.3f);
        var data = Message();
        data.time = 2;
        _messages.SetupGroundTriggerExitState(data);
        Assert.True(_movement.IsCurrentlyPlaying(leap));
        Assert.True(_stage.RunUntil(() => !_movement.IsCurrentlyPlaying(leap), 2));
        _stage.Frame();
        Assert.Empty(_figure.GetComponentsInChildren<GroundTouchCollisionTriggerer>());
    }

    [Fact]
    public void PhrasesAreSaidInTurnAndTheLastOneAgainAndAgain()
    {
        var speech = DataAsset.Create<AnimationMessageSpeachData>();
        Assert.Null(speech.GetNextPhrase());
        speech.phrasesKey = ["Please", "Hold", "The Line"];
        Assert.Equal(["Please", "Hold", "The Line", "The Line"], Enumerable.Range(0, 4).Select(_ => speech.GetNextPhrase()));
    }

    [Fact]
    public void ARollTakesTheFigureOverOnceAndLetsItGo()
    {
        var roll = DataAsset.Create<CharacterMovementState>("Rolls");
        (roll.takeFullControl, roll.maintainHeights, roll.holdUprightForceM, roll.facingDirectionM) = (true, false, 0, 0);
        roll.fullBodyAnimationState = "Roll";
        _movement.PlayMovementState(roll, true);
        var data = Message();
        (data.time, data.size, data.forwardForce, data.speed) = (0.6f, 0.5f, 7, 600);
        _messages.RollForward(data);

        Assert.True(_stage.RunUntil(() => _figure.Body("Torso").Transform.Up.Y < -0.9f, 0.5f));
        _stage.Run(0.7f);
        Assert.False(_figure.GetComponentInChildren<RollingBall>(true)!.GameObject.ActiveSelf);
        _movement.ExitState();
        _stage.Run(1);
        Assert.True(_figure.IsUpright());
        Assert.True(_figure.Body("Torso").Position.X > 3);
    }

    private void SetSpeed(Vector3 speed)
    {
        foreach (var body in _figure.GetComponentsInChildren<Rigidbody>()) body.Velocity = speed;
    }

    private static AnimationMessageData Message() => DataAsset.Create<AnimationMessageData>();
}
