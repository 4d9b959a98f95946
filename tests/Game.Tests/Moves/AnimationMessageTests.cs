/*
 * Calls the methods that animation clips call on a figure, such as kicks, leaps, rolls, arm locks
 * and speech, and checks what its simulated body does next. The base class has put the figure on a
 * floor and run the stage for a second, so each test starts with a figure that has had time to
 * settle. A typical test makes a call, advances the stage by a fraction of a second and compares a
 * speed or a place with a range, because physics moves the limbs. Several tests create a blank
 * move or message data and set just the fields they depend on.
 */
namespace CornerOffice.Tests.Moves;

/// <summary>Tests of what calls from animation clips do to a physical figure.</summary>
public sealed class AnimationMessageTests : MessageTest
{
    /// <summary>
    /// The names of the moves that hit with an armed limb. Bites don't use one, and the clip <c>Idle</c> contains no blow.
    /// </summary>
    public static TheoryData<string> Blows
    {
        get
        {
            // The stage lives just for this look-up. Names are returned instead of assets, and the
            // test finds each asset again in its own stage.
            using var stage = new Stage();
            return [.. Assets.All<CharacterMovementState>()
                .Where(move => move.canEndCombo && move.fullBodyAnimationState != "Idle" && move is not BiteMovementState)
                .Select(move => move.Name)];
        }
    }

    /// <summary>A limb that is armed but slow hits nobody.</summary>
    [Theory]
    [MemberData(nameof(Blows))]
    public void ABlowIsFastWhileItIsArmedAndTheFigureStandsAfterIt(string name)
    {
        Movement.PlayMovementState(Assets.Find<CharacterMovementState>(name), true);
        // Stays at 0 if no damager is ever enabled, so the range below also fails a blow that
        // never arms its limb.
        var fastest = 0f;

        // An axe needs more than a second to come down.
        for (var i = 0; i < 120; i++)
        {
            Stage.Frame(0.01f);
            foreach (var damager in Figure.GetComponentsInChildren<CollisionDamager>())
                if (damager.Enabled) fastest = MathF.Max(fastest, damager.Rigidbody.Velocity.Magnitude);
        }
        Assert.InRange(fastest, 5, 40);
        Stage.Run(1.5f);

        // The figure sways in its fighting stance, and is upright only for a moment of each sway.
        Stage.WaitFor(Figure.IsUpright, 1);
        Assert.InRange(Figure.Body("Torso").Position.Y, 0.7f, 1);
    }

    /// <summary>With <c>clampYForce</c>, a rising figure gets less lift, but at least a fifth of the leap.</summary>
    [Theory]
    [InlineData(0, 10, true, 10)]
    [InlineData(8, 10, true, 2)]
    [InlineData(9, 10, true, 2)]
    [InlineData(9, 10, false, 10)]
    public void AFigureThatIsAlreadyRisingLeapsLessHigh(float rise, float leap, bool clamps, float gained)
    {
        SetSpeed(new(0, rise));
        var data = Message();
        data.instantForce = new(3, leap);
        data.clampYForce = clamps;
        Messages.JumpForward(data);
        Stage.Frame(0.01f);
        // With a rise of 8, a leap of 10 gains 10 - 8 = 2. With 9 it would gain 1, so the minimum
        // of 10 / 5 = 2 applies. The tolerance leaves room for what gravity and the joints change
        // within the frame.
        Assert.Equal(rise + gained, Figure.Body("Head").Velocity.Y, 0.7f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void AKickGoesWhereTheFigureFaces(int facing)
    {
        Movement.ForceFacingDirection(facing);
        Stage.Run(0.5f);
        var foot = Figure.Transform.Find("LeftFootEnd")!;
        var start = foot.Position.X;
        Messages.KickLeftLegForward();
        Stage.Run(0.12f);
        // Multiplying by the facing makes a forward distance positive on both sides.
        Assert.True((foot.Position.X - start) * facing > 0.1f);
    }

    /// <summary>
    /// The number is 1 for a push towards where the figure faces and -1 for a push backwards.
    /// </summary>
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
    public void PushesFollowTheFacingOfAFigureThatLooksLeft(string body, Action<SendAnimationMessages> push, int forward)
    {
        Movement.ForceFacingDirection(-1);
        Stage.Run(0.7f);
        var start = Figure.Body(body).WorldCenterOfMass.X;
        push(Messages);
        Stage.Run(0.12f);
        // The figure looks left, so moving forward lowers X. If a backward kick takes the leg from
        // 0 to 0.05, the difference is -0.05, and times -1 it counts as 0.05.
        Assert.True((start - Figure.Body(body).WorldCenterOfMass.X) * forward > 0.02f);
    }

    [Fact]
    public void AMoveThatWaitsForAHitEndsAtTheHit()
    {
        var charge = DataAsset.Create<CharacterMovementState>("Charge");
        charge.takeFullControl = true;
        Movement.PlayMovementState(charge, forceInterrupt: true);
        Messages.SetupDamageDealtTriggerExitState();
        Stage.Run(0.3f);
        Assert.True(Movement.IsCurrentlyPlaying(charge));

        // No blow is struck. The figure is told that it has hurt its own health, and this report
        // alone must end the move.
        Movement.HasDealtDamageTo(Movement.Health);
        Stage.Run(0.05f);
        Assert.False(Movement.IsCurrentlyPlaying(charge));
    }

    [Fact]
    public void ASecondLockOfTheArmOutlastsTheFirst()
    {
        Messages.LockRightArmForward(0.1f);
        Messages.LockRightArmForward(0.5f);
        // At 0.3 seconds the first lock is over and the second is not, so the anchor must still
        // exist. At 0.6 seconds both are over.
        Stage.Run(0.3f);
        Assert.NotNull(Scenes.FindObject("Arm Anchor"));
        Stage.Run(0.3f);
        Assert.Null(Scenes.FindObject("Arm Anchor"));
    }

    /// <summary>If a character is switched off or destroyed during a move, the move's effects must still be undone.</summary>
    [Fact]
    public void LastingEffectsOfAMoveEndWithTheCharacter()
    {
        Messages.LockRightArmForward(5);
        Messages.HoldAnimForLeftLeg(5);
        Stage.Frame();
        Assert.NotNull(Scenes.FindObject("Arm Anchor"));
        Assert.Equal(0.4f, Movement.CharacterPhysics.animator.Speed);

        // Both effects were asked for five seconds, so if they are gone a frame later, it was the
        // switching off that ended them.
        Figure.SetActive(false);
        Stage.Frame();
        Assert.Null(Scenes.FindObject("Arm Anchor"));
        Assert.Equal(1, Movement.CharacterPhysics.animator.Speed);
    }

    [Fact]
    public void AFootThatLandsEndsTheLeap()
    {
        var leap = DataAsset.Create<CharacterMovementState>("Leap");
        leap.takeFullControl = true;
        leap.maintainHeights = false;
        Movement.PlayMovementState(leap, true);
        Messages.JumpUp(6);
        Stage.Run(0.3f);
        var data = Message();
        data.time = 2;
        // Set up only now, when the figure has been rising for 0.3 seconds, so that the touch that
        // ends the move is a landing and not the take-off.
        Messages.SetupGroundTriggerExitState(data);
        Assert.True(Movement.IsCurrentlyPlaying(leap));
        Stage.WaitFor(() => !Movement.IsCurrentlyPlaying(leap), 2);
        Stage.Frame();
        Assert.Empty(Figure.GetComponentsInChildren<GroundTouchCollisionTriggerer>());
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
    public void TheLastPhraseIsSaidAgainOnlyAfterARest()
    {
        var speech = DataAsset.Create<AnimationMessageSpeachData>();
        speech.phrasesKey = ["Gone", "Gone Again"];
        speech.restSeconds = 2;
        var turns = new List<int>();
        // The calls come at 0, 0.8, 1.6, 2.4, 3.2 and 4 seconds. The last phrase is first said at
        // 0.8 and rests until 2.8, so the calls at 1.6 and 2.4 are silent and the one at 3.2
        // counts again.
        for (var swing = 0; swing < 6; swing++)
        {
            Messages.SayWords(speech);
            turns.Add(speech.TalkCount);
            Stage.Run(0.8f);
        }
        Assert.Equal([1, 2, 2, 2, 3, 3], turns);
    }

    [Fact]
    public void ARollTurnsTheFigureUpsideDownOnceAndThenEnds()
    {
        var roll = DataAsset.Create<CharacterMovementState>("Rolls");
        roll.takeFullControl = true;
        roll.maintainHeights = false;
        // Height, upright and facing forces would work against the roll, so the move goes without
        // them.
        roll.holdUprightForceM = 0;
        roll.facingDirectionM = 0;
        roll.fullBodyAnimationState = "Roll";
        Movement.PlayMovementState(roll, true);
        var data = Message();
        data.time = 0.6f;
        data.size = 0.5f;
        data.forwardForce = 7;
        data.speed = 600;
        Messages.RollForward(data);

        Stage.WaitFor(() => Figure.Body("Torso").Transform.Up.Y < -0.9f, 0.5f);
        Stage.Run(0.7f);
        // The ball is switched off and not destroyed, so the search has to include inactive
        // objects.
        Assert.False(Figure.GetComponentInChildren<RollingBall>(true)!.GameObject.ActiveSelf);
        Movement.ExitState();
        Stage.Run(1);
        Assert.True(Figure.IsUpright());
        Assert.True(Figure.Body("Torso").Position.X > 3);
    }

    private void SetSpeed(Vector3 speed)
    {
        // All bodies get the same speed, so the joints between them have nothing to even out.
        foreach (var body in Figure.GetComponentsInChildren<Rigidbody>()) body.Velocity = speed;
    }

    private static AnimationMessageData Message() => DataAsset.Create<AnimationMessageData>();
}
