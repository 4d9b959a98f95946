/*
 * Spawns one character on a floor, plays movement states on it, and checks which state is current,
 * when it ends and what it leaves behind. xUnit makes a new instance of the class for each test,
 * so the constructor builds the scene afresh and Dispose ends the stage again. Many of the states
 * are made in code with short, known times. The tests then run the stage to a moment just before
 * or after such a time and look at the character.
 */
namespace CornerOffice.Tests.States;

/// <summary>Tests of what all movement states have in common: how they are created, played and left.</summary>
public sealed class StateRuleTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly CharacterMovement _character;

    public StateRuleTests()
    {
        Figures.LayFloor();
        _character = Figures.Spawn(0).RequireComponent<CharacterMovement>();
        // The second gives the character time to settle on the floor, since the rows about being
        // on the ground depend on it.
        _stage.Run(1);
    }

    public void Dispose() => _stage.End();

    /// <summary>
    /// The character stands on the ground. The condition in the last row checks nothing, which counts as failed. The state's second
    /// condition always holds.
    /// </summary>
    [Theory]
    [InlineData("isInAir", "Idle Aware")]
    [InlineData("isOnGround", "Tested")]
    [InlineData("isNotTumbling", "Tested")]
    [InlineData("isNotOnFire", "Tested")]
    [InlineData("", "Idle Aware")]
    public void AFailedConditionPlaysItsAlternativeState(string condition, string played)
    {
        var state = DataAsset.Create<CharacterMovementState>("Tested");
        var instead = Assets.Find<CharacterMovementState>("Idle Aware");
        // The first condition comes from the row and names the alternative. In the row "isInAir"
        // it fails on the ground, so "Idle Aware" plays instead of "Tested".
        state.Author("_conditions", new[] { MakeCondition(condition, instead), MakeCondition("isOnGround", null) });

        // The result is true in the rows with a failed condition as well, because the alternative
        // counts as a state that was played.
        Assert.True(_character.PlayMovementState(state, true));
        // The character runs an instance with its own name, while IsCurrentlyPlaying is asked
        // about the asset.
        Assert.Equal(played + " Instance", _character.CurrentMovementState!.Name);
        Assert.True(_character.IsCurrentlyPlaying(played == "Tested" ? state : instead));
    }

    /// <summary>
    /// <c>ExitState</c> is called at the end of the state's script, and again when the character goes on to another state. The second
    /// call must have no effect, or a missed attack would count twice.
    /// </summary>
    [Fact]
    public void AScriptedStateCleansUpOnlyOnce()
    {
        // The counter is static and would carry over a count from an earlier play.
        Counting.Count = 0;
        var state = DataAsset.Create<Counting>("Counting");
        state.sequence = [new() { time = 0.1f }];
        _character.PlayMovementState(state, true);
        // The script ends at 0.1 s, so 0.5 s covers both calls: the one at its end and the one at
        // the change to the next state.
        _stage.Run(0.5f);
        Assert.False(_character.IsCurrentlyPlaying(state));
        Assert.Equal(1, Counting.Count);
    }

    [Fact]
    public void AnAdditiveStateDoesNotReplaceTheMainState()
    {
        var running = _character.CurrentMovementState;
        Assert.True(_character.PlayAdditiveMovementState(Assets.Find<AdditiveMovementState>("Drink")!, false));
        Assert.Same(running, _character.CurrentMovementState);
        // Layer 1 of the animator carries the additive clip. Its weight is 1 during the clip and
        // must be back at 0 afterwards, or the clip would stay blended over the main state.
        Assert.Equal(1, _character.CharacterPhysics.animator.GetLayerWeight(1));
        _stage.Run(1);
        Assert.Null(_character.CurrentAdditiveMovementState);
        Assert.Equal(0, _character.CharacterPhysics.animator.GetLayerWeight(1));
    }

    [Fact]
    public void AScriptedStateTurnsRelativeToTheFacingAtItsStart()
    {
        _character.ForceFacingDirection(-1);
        var state = DataAsset.Create<SequenceMovementState>("Scripted");
        state.takeFullControl = true;
        // Directions in the script are multiplied by the facing at the start, here -1. At 0.1 s
        // the first step gives -1 × -1 = 1, and at 0.3 s the second gives 1 × -1 = -1. Read as
        // absolute directions, both would come out the other way round.
        state.sequence = [new() { time = 0.2f, forceFacingDirection = -1 }, new() { time = 0.4f, forceFacingDirection = 1 }];
        _character.PlayMovementState(state, true);
        _stage.Run(0.1f);
        Assert.Equal(1, _character.FacingDirection);
        _stage.Run(0.2f);
        Assert.Equal(-1, _character.FacingDirection);
        _stage.WaitFor(() => !_character.IsCurrentlyPlaying(state), 0.3f);
    }

    [Fact]
    public void ARelayStatePlaysItsNextStateAfterItsTime()
    {
        var relay = Assets.Find<RelayMovementState>("Surprise Visit")!;
        _character.PlayMovementState(relay, true);
        _stage.Run(relay.duration - 0.05f);
        Assert.True(_character.IsCurrentlyPlaying(relay));
        // The two checks lie 0.05 s before and 0.05 s after the end of the relay's duration.
        _stage.Run(0.1f);
        Assert.True(_character.IsCurrentlyPlaying(relay.nextState));
    }

    /// <summary>A scene can put a character into a state. The character first comes to rest, and then plays the state once.</summary>
    [Fact]
    public void ACharacterPlaysTheStateThatItsSceneGivesIt()
    {
        var dance = DataAsset.Create<TemporaryMovementState>("Dance");
        (dance.duration, dance.alwaysExitState, dance.takeFullControl) = (0.5f, true, true);
        _character.GameObject.AddComponent<PlayAnimation>().Setup(dance, true);
        _stage.Frame();
        Assert.False(_character.IsCurrentlyPlaying(dance));
        _stage.Run(0.1f);
        Assert.True(_character.IsCurrentlyPlaying(dance));
        // This looks about 0.7 s after the start. A dance of 0.5 s is over by then, whereas one
        // that was started again would still be running.
        _stage.Run(0.6f);
        Assert.False(_character.IsCurrentlyPlaying(dance));
    }

    [Fact]
    public void AQueuedStateIsPlayedOnceWhenTheCurrentOneEnds()
    {
        var dance = DataAsset.Create<TemporaryMovementState>("Dance");
        (dance.duration, dance.alwaysExitState, dance.takeFullControl) = (0.3f, true, true);
        _character.PlayMovementState(Assets.Find<CharacterMovementState>("Confused"), forceInterrupt: true);
        var queue = _character.GameObject.AddComponent<QueueAnimation>();
        queue.Author("_movementStates", new CharacterMovementState[] { dance });
        queue.Author("_delay", 0.1f);

        // The wait is twice the queue's delay of 0.1 s, so the delay alone must not start the
        // dance while "Confused" goes on.
        Assert.False(_stage.RunUntil(() => _character.IsCurrentlyPlaying(dance), 0.2f));
        _character.ExitState();
        _stage.WaitFor(() => _character.IsCurrentlyPlaying(dance), 0.1f);
        // The dance lasts 0.3 s and is over after this. The next half second shows that the queue
        // does not start it again.
        _stage.Run(0.5f);
        Assert.False(_stage.RunUntil(() => _character.IsCurrentlyPlaying(dance), 0.5f));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void AThrownCharacterCanSteerForAMoment(int way)
    {
        var thrown = DataAsset.Create<ThrownMovementState>("Thrown");
        thrown.takeFullControl = true;
        _character.GameObject.Lead().Way = way;
        _character.PlayMovementState(thrown, forceInterrupt: true);

        _stage.Run(0.25f);
        Assert.True(_character.IsCurrentlyPlaying(thrown));
        // Multiplying by the way makes the speed positive in both rows, so one limit serves for
        // left and right.
        Assert.True(_character.Torso.Velocity.X * way > 4, $"Flies at {_character.Torso.Velocity}");
        _stage.Run(0.1f);
        Assert.False(_character.IsCurrentlyPlaying(thrown));
    }

    [Fact]
    public void ADiagonalRunLeavesTheLaneAndLocksTheDepthAgain()
    {
        var diagonal = DataAsset.Create<MobileMovementStateDiagonal>("Diagonal");
        diagonal.takeFullControl = true;
        _character.GameObject.Lead().Way = 1;
        _character.PlayMovementState(diagonal, forceInterrupt: true);

        _stage.Run(0.4f);
        Assert.True(_character.Position is { X: > 0.4f, Z: > 0.4f }, $"Stands at {_character.Position}");
        _character.ExitState();
        // Leaving the state must freeze the Z position again, or the character could go on
        // drifting out of its new lane.
        Assert.True(_character.Torso.GetConstraint(RigidbodyConstraints.FreezePositionZ));
    }

    /// <summary>
    /// Builds a condition with at most one flag set. The field's name is put together as text,
    /// "isInAir" becoming "_isInAir", so the compiler does not notice when such a field is renamed.
    /// An empty flag sets nothing.
    /// </summary>
    private static MovementStateCondition MakeCondition(string flag, CharacterMovementState? instead)
    {
        var condition = new MovementStateCondition { alternateState = instead };
        if (flag.Length > 0) condition.Author("_" + flag, true);
        return condition;
    }

    /// <summary>
    /// Makes the clean-up visible by counting calls of ConsiderHidingWeapon. The count is static
    /// because the character plays an instance of the state, and a field of that instance could not
    /// be read through the asset.
    /// </summary>
    private sealed class Counting : SequenceMovementState
    {
        public static int Count;
        public override void ConsiderHidingWeapon(CharacterMovement character) => Count++;
    }
}
