/*
 * Tests moves and messages that turn staff against each other, put them to sleep, chase them off,
 * burn them, make them sick or heal the hero. Some tests send a message directly, which isolates
 * one effect, while others play a whole move and wait for its clip to send it. SendWithAI serves
 * the tests in which enemies have to act by themselves. The test framework creates a new instance
 * for each case, so each has its own ring, which Dispose clears away.
 */
namespace CornerOffice.Tests.Moves;

public sealed class SocialMessageTests : IDisposable
{
    private readonly Ring _ring = new();

    private SendAnimationMessages Messages => _ring.Hero.AnimationMessages!;

    public void Dispose() => _ring.Dispose();

    /// <summary>
    /// Gossip is a move that makes outcasts of a third of the enemies ahead, whom their colleagues then attack. The third is rounded up,
    /// but a single enemy is only startled.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 1)]
    [InlineData(4, 2)]
    [InlineData(7, 3)]
    public void GossipCastsOutAThirdOfThoseAheadAndNobodyBehind(int ahead, int castOut)
    {
        // The first enemy stands behind the hero at -2, and the others stand ahead at 1, 2, 3 and
        // so on. Even the seventh is within the range of 8. Seven enemies give 7 / 3 = 2.33, hence
        // 3 outcasts.
        var crowd = _ring.SendSturdy([-2, .. Enumerable.Range(1, ahead).Select(static x => (float)x)]);
        Messages.CauseGossip(new() { range = 8, time = 5 });
        Assert.Equal(castOut, crowd.Count(IsNeutral));
        Assert.False(IsNeutral(crowd[0]));
    }

    [Theory]
    [InlineData("Gossip")]
    [InlineData("Gossip 2")]
    public void ColleaguesAttackAnEnemyWhoWasCastOutByGossip(string move)
    {
        var crowd = SendWithAI(4, 5, 6);
        // The enemies' AI is on, so the hero has to survive their blows for the 4 seconds that
        // both waits may take.
        _ring.Hero.Health.SetInvulnerable(10);
        _ring.Play(move);
        _ring.WaitFor(() => crowd.Any(IsNeutral), 1);
        // A third of three enemies is one, and Single fails if the move casts out more.
        var outcast = crowd.Single(IsNeutral);
        _ring.WaitFor(() => crowd.Any(unit => unit.AI!.TargetUnit == outcast), 3);
    }

    [Theory]
    [InlineData("auditor")]
    [InlineData("climbing-clerk")]
    public void AColleagueKeepsAttackingAnOutcastAfterABlow(string kind)
    {
        new GameObject("Ways").AddComponent<PathGrid>().Solid = LayerMasks.Ground;
        // The colleague at 7.5 ends up between the outcast at 6 and the hero at 8.7. The hero is
        // nearer, 1.2 away against 1.5, and so is the more tempting target.
        var (outcast, colleague) = (_ring.SendSturdy(6)[0], Figures.Spawn(7.5f, template: kind).RequireComponent<Unit>());
        // Both spans of 20 seconds outlast the test, which takes at most 0.2 + 6 + 5 seconds. A
        // change of target can therefore not be put down to their running out.
        outcast.AssignNewFaction(FactionType.Neutral, 20);
        TowerRun.Put(_ring.Hero.Movement, new(8.7f, 0));
        _ring.Hero.Health.SetInvulnerable(20);
        _ring.Run(0.2f);
        colleague.AI!.AssignNewEnemyTarget(outcast, 20);
        _ring.WaitFor(() => outcast.Health.NormalizedHealth < 1, 6);
        // The target is checked every 0.2 seconds, so that a short lapse is noticed too.
        for (var time = 0f; time < 5; time += 0.2f)
        {
            _ring.Run(0.2f);
            Assert.Equal(outcast, colleague.AI.TargetUnit);
        }
    }

    [Fact]
    public void ABossKeepsHisSideDespiteMovesThatTurnStaff()
    {
        var worker = _ring.SendSturdy(1.5f)[0];
        var boss = Figures.Spawn(3, 0, "head-of-lunch").RequireComponent<Unit>();
        _ring.Run(0.3f);
        Messages.CauseMobJustice(new() { time = 0.1f });
        Assert.True(IsNeutral(worker));
        Assert.Equal(worker, boss.AI!.TargetUnit);

        // This outlasts the 0.1 seconds of mob justice before the next two messages try to turn
        // the boss, who is well within their ranges.
        _ring.Run(0.2f);
        Messages.CauseGossip(new() { range = 8, time = 5 });
        Messages.CauseMindControl(new() { range = 10 });
        Assert.False(IsNeutral(boss));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SleepersHaveClosedEyesAndNeitherSleepNorSnoreAfterTheyWake(bool isHit)
    {
        var worker = SendWithAI(2)[0];
        _ring.Hero.Health.SetInvulnerable(10);
        _ring.Play("Brag");
        _ring.WaitFor(() => IsPlaying("Doze"), 1);
        Assert.False(HasOpenEyes());
        _ring.WaitFor(() => worker.Movement.TalkingHead!.IsTalking, 3);
        Assert.False(HasOpenEyes());

        // Without the blow, the worker has to wake by himself within the 4 seconds of the next
        // wait.
        if (isHit) worker.Health.TakeDamage(new(_ring.Hero, 1, DamageType.Melee, data: null));
        _ring.WaitFor(() => !IsPlaying("Doze"), 4);
        Assert.False(worker.Movement.TalkingHead!.SpeechBubble.GameObject.ActiveSelf);
        // A worker who was hit may keep his eyes shut for about a second longer. One who woke by
        // himself has to open them almost at once.
        _ring.WaitFor(HasOpenEyes, isHit ? 1.1f : 0.1f);

        bool IsPlaying(string state) => worker.Movement.CurrentMovementState?.prefab?.Name == state;
        // One hidden iris is enough to count as closed eyes.
        bool HasOpenEyes() => worker.GetComponentsInChildren<GooglyEyeFakeJoint>().All(static eye => eye.Iris.GameObject.ActiveSelf);
    }

    [Fact]
    public void EnemiesWhoArePointedAtRunOffAndComeBack()
    {
        Figures.Build(new(12, 2, 0), new(1, 4, 10));
        var worker = SendWithAI(3)[0];
        _ring.Play("Point");
        // The worker starts at 3, so he has to pass 8 first. Only then does a place below 3 show
        // that he came back.
        Assert.True(_ring.RunUntil(() => worker.X > 8, 3), $"ran only to {worker.X}");
        Assert.True(_ring.RunUntil(() => worker.X < 3, 9), $"stays at {worker.X}");
    }

    /// <summary>The move's description says that everybody ahead runs off. It makes no exception for big bosses.</summary>
    [Fact]
    public void PointingAlsoMakesABigBossRunOff()
    {
        var boss = Figures.Spawn(3, template: "lower-manager").RequireComponent<Unit>();
        _ring.Run(1);
        _ring.Play("Point");
        Assert.True(_ring.RunUntil(() => boss.X > 8, 4), $"ran only to {boss.X}");
    }

    /// <summary>
    /// A count of 0 still sets one enemy on fire, and a count of 3 with only two enemies ahead
    /// burns both.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 1)]
    [InlineData(3, 5, 3)]
    [InlineData(3, 2, 2)]
    public void TheNearestEnemyIsSetOnFireImmediatelyAndOthersInTurn(int count, int ahead, int fired)
    {
        var crowd = _ring.SendSturdy([.. Enumerable.Range(1, ahead).Select(static i => 3f * i)]);
        // The nearest enemy has a single point of health left. In the last case, where both of two
        // enemies have to burn, he must still count as burning after 0.6 seconds.
        crowd[0].Health.SetCurrentHealth(1);
        Messages.FireEmployee(new() { count = count, damageData = DamageData.YoureFiredFireDamage });
        // No time has passed since the message, so only the nearest may burn yet.
        Assert.Equal([crowd[0]], crowd.Where(IsBurning));
        _ring.Run(0.6f);
        Assert.Equal(fired, crowd.Count(IsBurning));
    }

    /// <summary>Vomiting costs one point of health, about 1.1 seconds after the message.</summary>
    [Theory]
    [InlineData(false, 29)]
    [InlineData(true, 30)]
    public void TwoBarfMessagesMakeAnEnemyVomitOnlyOnce(bool isEarly, float health)
    {
        // After 1 second nothing has happened and health is 30. After 1.3 seconds it is 29,
        // whereas two bouts would have left 28.
        var worker = _ring.SendSturdy(3)[0];
        worker.AnimationMessages!.BarfDelayed(Assets.Find<AnimationMessageData>("Sickness")!);
        worker.AnimationMessages.BarfDelayedWithCorpses(Assets.Find<AnimationMessageData>("Sickness")!);
        _ring.Run(isEarly ? 1 : 1.3f);
        Assert.Equal(health, worker.Health.CurrentHealth);
    }

    /// <summary>The move Sugar heals two points, and makes the hero invulnerable for a moment.</summary>
    [Fact]
    public void AHealingMoveAlsoProtects()
    {
        _ring.Hero.Health.SetCurrentHealth(5);
        _ring.Play("Sugar");
        _ring.Run(2);
        // The blow comes 2 seconds after the move began. Health of 5 + 2 = 7 has to stay, while an
        // unprotected hero would drop to 4.
        _ring.Hero.Health.TakeDamage(new(owner: null, 3, DamageType.Melee, data: null));
        Assert.Equal(7, _ring.Hero.Health.CurrentHealth);
    }

    private static bool IsNeutral(Unit unit) => unit.Faction == FactionType.Neutral;
    private static bool IsBurning(Unit unit) => unit.Health.CharacterOnFire.IsBurning;

    /// <summary>
    /// Returns the enemies in the order of the given places, with their AI switched on and one
    /// frame already played.
    /// </summary>
    private Unit[] SendWithAI(params float[] places)
    {
        var crowd = _ring.SendSturdy(places);
        foreach (var unit in crowd) unit.AI!.Enabled = true;
        _ring.Frame();
        return crowd;
    }
}
