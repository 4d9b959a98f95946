/*
 * Checks how a worker reacts to a loss of health, how its head talks and how it walks out of the
 * scene. The constructor and Dispose run around each test case, so each starts with a fresh ring
 * and one worker at full health whose trigger has only its words. The tests then set the moment
 * and effects they need, take health through Lose, and let simulated time pass before they look at
 * the worker.
 */
namespace CornerOffice.Tests.Story;

public sealed class HealthTriggerTests : IDisposable
{
    private readonly Ring _ring = new();
    private readonly Unit _worker;
    private readonly CharacterHealthTrigger _trigger;

    public HealthTriggerTests()
    {
        _worker = _ring.Send(5);
        _worker.Health.SetMaxHealth(100);
        _worker.Health.SetCurrentHealth(100);
        _trigger = _worker.GameObject.AddComponent<CharacterHealthTrigger>();
        // Author finds a field by its name in a string, so the compiler won't notice when that
        // field is renamed.
        _trigger.Author("_playSpeech", "Ow");
        _ring.Frame();
    }

    public void Dispose() => _ring.Dispose();

    /// <summary>
    /// A negative loss heals. After that, a loss doesn't count until the health is lower than ever before. <paramref name="atLoss"/> is the
    /// index of the loss that fires the trigger.
    /// </summary>
    [Theory]
    [InlineData("_triggerWhenHurt", 0, 1f, 1f)]
    [InlineData("_triggerWhenHurtThrice", 4, 1f, 5f, -3f, 2f, 2f, 1f)]
    [InlineData("_triggerWhenHalfHealth", 1, 49f, 1f, -30f, 40f)]
    [InlineData("_triggerWhenSixthHealth", 1, 83f, 1f, 1f)]
    [InlineData("_triggerWhenDead", 1, 99f, 5f, 5f)]
    public void AHealthTriggerFiresOnce(string moment, int atLoss, params float[] losses)
    {
        _trigger.Author(moment, true);
        // For three hurts the health goes 99, 94, 97, 95, 93, 92. The 95 is no new low after 94,
        // so 93 is the third hurt, at index 4. Half health counts at exactly 50, and a sixth at 16
        // but not at 17.
        for (var i = 0; i < losses.Length; i++)
        {
            Lose(losses[i]);
            Assert.Equal(i == atLoss, _worker.TalkingHead!.IsTalking);
            // The speech has to end before the next loss, or IsTalking would still be true from
            // the last one.
            _ring.Run(2);
        }
    }

    [Theory]
    [InlineData(60, true)]
    [InlineData(100, false)]
    public void ADelayedHealthTriggerDoesNothingToACorpse(float loss, bool plays)
    {
        var pose = Assets.Find<CharacterMovementState>("Lose Temper")!;
        _trigger.Author("_triggerWhenHalfHealth", true);
        _trigger.Author("_delay", 0.3f);
        _trigger.Author("_playMovementState", pose);
        Lose(loss);
        Assert.False(_worker.Movement.IsCurrentlyPlaying(pose));
        // With the time in Lose, 0.45 passes, more than the delay of 0.3. A loss of 60 leaves the
        // worker alive with 40, while 100 kills it before the delay is over.
        _ring.Run(0.4f);
        Assert.Equal(plays, _worker.Movement.IsCurrentlyPlaying(pose));
        Assert.Equal(plays, _worker.TalkingHead!.IsTalking);
    }

    [Fact]
    public void AHurtNeutralAttacksAndIsBrieflyInvulnerable()
    {
        _worker.AssignOriginalFaction(FactionType.Neutral);
        foreach (var flag in (string[])["_triggerWhenHurt", "_becomeEnemy", "_targetPlayer"]) _trigger.Author(flag, true);
        _trigger.Author("_becomeInvulnerableTime", 0.5f);
        Lose(1);
        Assert.Equal((FactionType.Enemy, _ring.Hero, true), (_worker.Faction, _worker.AI!.TargetUnit, _worker.AI.IsAgressive));
        // This loss falls within the 0.5 of invulnerability and costs nothing, so just the two
        // losses of 1 count: 100 - 1 - 1 = 98.
        Lose(10);
        _ring.Run(0.5f);
        Lose(1);
        Assert.Equal(98, _worker.Health.CurrentHealth);
    }

    [Theory]
    [InlineData("")]
    [InlineData("has no time")]
    [InlineData("is mute")]
    [InlineData("is disabled")]
    [InlineData("is hidden")]
    public void AHeadTalksUnlessSomethingKeepsItSilent(string obstacle)
    {
        var head = _worker.TalkingHead!;
        if (obstacle == "is mute") head.Author("_isMute", true);
        if (obstacle == "is disabled") head.Enabled = false;
        if (obstacle == "is hidden") head.GameObject.SetActive(false);
        head.Talk(obstacle == "has no time" ? 0 : 1);
        Assert.Equal(obstacle == "", head.IsTalking);
    }

    [Fact]
    public void ASpeechBubbleLastsAsLongAsItTakesToRead()
    {
        var head = _worker.TalkingHead!;
        head.Say("Hello!");
        var bubble = head.SpeechBubble;
        _ring.Run(1.4f);
        Assert.True(bubble.GameObject.ActiveInHierarchy);
        _ring.Run(0.2f);
        Assert.False(bubble.GameObject.ActiveInHierarchy);

        // A head can also talk without words. Then no speech bubble appears.
        head.Talk(0.6f);
        _ring.Run(0.5f);
        Assert.True(head.IsTalking && !bubble.GameObject.ActiveInHierarchy);
        EngineObject.Destroy(_worker.GameObject);
        _ring.Run(0.05f);
        // The variable still holds a reference, so this passes only if == treats a destroyed
        // object as null.
        Assert.True(bubble == null);
    }

    [Fact]
    public void AWorkerWhoWalksAwayDisappears()
    {
        _worker.AI!.Enabled = true;
        _worker.Movement.ForceFacingDirection(-1);
        _worker.GameObject.AddComponent<DelayedWalkAway>().Setup(delay: 0.02f, sound: null, movementState: null);
        _ring.Run(1.5f);
        Assert.True(_worker.X > 8);
        _ring.Run(1.7f);
        Assert.True(_worker == null);
    }

    private void Lose(float amount)
    {
        _worker.Health.TakeDamage(new(owner: null, amount, DamageType.None, data: null));
        _ring.Run(0.05f);
    }
}
