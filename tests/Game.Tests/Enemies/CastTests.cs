/*
 * Plays out short fights between the ring's hero and staff spawned from templates, and checks the
 * moves that make each kind recognizable. The tests wait for movement states, speech, positions or
 * lost health, each with a time limit, so a change to an attack's timing or reach can fail them.
 * Where a test has several rounds, the same hero goes through them all, so what is left of one
 * round must be cleared away before the next.
 */
namespace CornerOffice.Tests.Enemies;

/// <summary>The typical behaviour of several kinds of staff.</summary>
public sealed class CastTests : IDisposable
{
    private readonly Ring _ring = new();

    public void Dispose() => _ring.Dispose();

    [Theory]
    [InlineData("collator", "Shoot Stapler")]
    [InlineData("guard", "Swing Baton")]
    [InlineData("screener", "Swing Prod")]
    [InlineData("bodyguard", "Shoot Sidearm")]
    [InlineData("fire-warden", "Swing Axe")]
    [InlineData("consultant", "Circle Back")]
    [InlineData("consultant", "Deep Dive")]
    [InlineData("mourner", "Mourn")]
    [InlineData("auditor", "Slap Big")]
    [InlineData("courier", "Express Run")]
    [InlineData("floor-manager", "Put Foot Down")]
    [InlineData("deputy-floor-manager", "Put Foot Down Gently")]
    [InlineData("new-analyst", "Slap Gently")]
    [InlineData("contractor", "Flail")]
    [InlineData("trainee", "Flail")]
    [InlineData("invigilator", "Shoot Pistol")]
    public void AnEnemyHurtsAHeroOnEitherSideWithItsTypicalAttack(string kind, string attack)
    {
        // The grid gives staff who search for a path the ground as solid matter. It must exist
        // before the first of them is spawned.
        new GameObject("Ways").AddComponent<PathGrid>().Solid = LayerMasks.Ground;
        var hero = _ring.Hero;
        var state = Assets.Find<CharacterMovementState>(attack)!;
        foreach (var side in (int[])[1, -1])
        {
            // Without this, the harm done from the first side would satisfy the check for the
            // second at once.
            hero.Health.Reset();
            // The distance is measured from where the hero is now, since the attack from the first
            // side may have moved him.
            var worker = Figures.Spawn(hero.Position.X + 8 * side, template: kind).RequireComponent<CharacterMovement>();
            Assert.True(_ring.RunUntil(() => worker.IsCurrentlyPlaying(state), 9), $"No {attack} from side {side}");
            Assert.True(_ring.RunUntil(() => hero.Health.NormalizedHealth < 1, 8), $"No harm from side {side}");
            EngineObject.Destroy(worker.GameObject);
            // Gives the hero time to recover, and whatever the removed enemy left behind time to
            // end, before the next enemy comes.
            _ring.Run(1.5f);
        }
    }

    [Fact]
    public void AConsultantSpeaksAndThenCirclesBackBehindTheHero()
    {
        var consultant = Figures.Spawn(8, template: "consultant").RequireComponent<Unit>();
        _ring.WaitFor(() => consultant.TalkingHead!.IsTalking, 5);
        Assert.True(consultant.Position.X > 3);
        _ring.WaitFor(() => consultant.Position.X < 0, 5);
        // The wait ends as soon as x drops below 0, yet the consultant must then be at least 0.6
        // behind the hero. Somebody who walked past would be caught just below 0, so this demands
        // a leap from one side to the other.
        Assert.InRange(consultant.Position.X, -2.2f, -0.6f);
    }

    /// <summary>
    /// In the attack Deep Dive, a consultant is slowed down until the lunge. This must not slow the lunge itself, however long a frame
    /// is.
    /// </summary>
    [Theory]
    [InlineData(30)]
    [InlineData(45)]
    [InlineData(60)]
    [InlineData(144)]
    public void AConsultantDoesTheSameDamageAtAnyFrameRate(float rate)
    {
        _ring.Rate = rate;
        var hero = _ring.Hero;
        // The hero must survive all 20 seconds, or the damage would stop at his normal health and
        // the rates could not be compared.
        hero.Health.SetMaxHealth(1000);
        hero.Health.Reset();
        Figures.Spawn(4, template: "consultant");
        _ring.Run(20);
        // The same band holds for all rates. A lunge cut short by long frames would hit less often
        // and push the damage at low rates out of it.
        Assert.InRange(1000 - hero.Health.CurrentHealth, 8, 16);
    }

    /// <summary>
    /// A courier says a word before it charges. A beginner who then taps the jump key must clear the charge, whether the hero waits for
    /// it or runs toward it. The test has a ceiling, because that makes jumps shorter.
    /// </summary>
    [Theory]
    [InlineData("courier")]
    [InlineData("new-courier")]
    public void AHeroWhoJumpsWhenACourierSpeaksEscapesItsCharge(string kind)
    {
        const float tapSeconds = 0.12f;
        // The underside of the ceiling is at 3.8.
        Figures.Build(new(0, 4.3f, 0), new(200, 1, 10));
        var hero = _ring.Hero;
        var hands = _ring.Hero.GameObject.Lead();
        foreach (var runsTowards in (bool[])[false, true])
        foreach (var reactionSeconds in (float[])[0.25f, 0.3f, 0.4f])
        {
            var courier = Figures.Spawn(hero.X + 9, template: kind).RequireComponent<Unit>();
            _ring.WaitFor(() => courier.Movement.CurrentMovementState is RelayMovementState, 5);
            _ring.WaitFor(() =>
            {
                // The condition also steers the hero: he runs right until the courier is 2.2 away.
                // The last value stays in force after the wait, so a hero who is still running at
                // the word keeps running while he reacts and jumps.
                hands.Way = runsTowards && courier.X - hero.X > 2.2f ? 1 : 0;
                return courier.TalkingHead!.IsTalking;
            }, 2);
            _ring.Run(reactionSeconds);
            hands.Jump = true;
            _ring.Run(tapSeconds);
            hands.Jump = false;
            // Waiting for the start of the charge comes first. Otherwise the wait for its end
            // would succeed at once, before the courier has moved.
            _ring.WaitFor(() => courier.Movement.CurrentMovementState is ChargeForwardLoopMovementState, 1);
            _ring.WaitFor(() => courier.Movement.CurrentMovementState is not ChargeForwardLoopMovementState, 2);
            // Health is not reset between rounds. Each round must end at full health, so the next
            // one starts with it.
            Assert.True(hero.Health.NormalizedHealth == 1, $"running towards it {runsTowards}, after {reactionSeconds} s");
            EngineObject.Destroy(courier.GameObject);
            _ring.Run(1);
        }
    }

    /// <summary>In a corner, a hero can only escape by a jump.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void AHeroFelledByAStampInACornerHasTimeToJumpTheNextOne(int side)
    {
        const float reactionSeconds = 0.6f;
        var hero = _ring.Hero;
        var isUp = Assets.Find<CharacterMovementState>("Idle Ready")!;
        // The wall's near face is 0.7 from the middle, and the floor manager comes from the other
        // side, so the hero is shut in.
        Figures.Build(new(side * 1.2f, 2, 0), new(1, 4, 10));
        Figures.Spawn(-4 * side, template: "floor-manager");
        for (var stamp = 0; stamp < 2; stamp++)
        {
            var health = hero.Health.CurrentHealth;
            _ring.WaitFor(() => hero.Health.CurrentHealth < health, 5);
            health = hero.Health.CurrentHealth;
            // Lets the fall begin. In the frame of the hit the hero may still be in his idle
            // state, which would pass for having got up.
            _ring.Run(0.3f);
            _ring.WaitFor(() => hero.Movement.IsCurrentlyPlaying(isUp), 4);
            _ring.Run(reactionSeconds);
            // The hero never jumps here. The test only demands that no further harm comes during
            // the 0.6 s that a player needs to react after getting up.
            Assert.Equal(health, hero.Health.CurrentHealth);
        }
    }

    [Fact]
    public void AnEnemyWithABagOfMoneyRunsAway()
    {
        new GameObject("Ways").AddComponent<PathGrid>().Solid = LayerMasks.Ground;
        var cash = Figures.Spawn(3, template: "petty-cash").RequireComponent<Unit>();
        _ring.Run(3);
        // Starting at 3, the enemy must have gained more than 4 on the hero's far side.
        Assert.True(cash.Position.X > 7);
    }
}
