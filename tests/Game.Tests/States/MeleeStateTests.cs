/*
 * Plays single blows on the ring's hero and checks what they do to health, facing and position. A
 * test places the enemies and sets health, starts the blow through Play or PlayMovementState, then
 * runs the ring for some frames or until a condition holds. Set-up has to come first, because the
 * checks compare with those starting values. xUnit builds a new instance for each data row, so
 * rows don't share a ring.
 */
namespace CornerOffice.Tests.States;

/// <summary>Tests of blows that do more than play a clip.</summary>
public sealed class MeleeStateTests : IDisposable
{
    private readonly Ring _ring = new();

    private Unit Hero => _ring.Hero;

    public void Dispose() => _ring.Dispose();

    [Theory]
    [InlineData("Swing")]
    [InlineData("Punch")]
    [InlineData("Uppercut")]
    [InlineData("Kick")]
    [InlineData("Knee Kick")]
    [InlineData("Kick Up")]
    [InlineData("Roundhouse")]
    [InlineData("Spin Kick")]
    [InlineData("Fly Kick")]
    [InlineData("Head Butt")]
    [InlineData("Slap")]
    [InlineData("Bite")]
    [InlineData("Butt Slam")]
    public void ABlowHitsAnEnemyInFrontOnceAndTheHeroStandsAgain(string name)
    {
        var worker = _ring.Send(0.9f);
        _ring.Run(0.5f);
        worker.Health.SetMaxHealth(50);
        worker.Health.SetCurrentHealth(50);
        var hits = 0;
        var health = 50f;
        Play(name);
        // Compares health with the frame before, so a hit is a drop and not a low value: 50, 50,
        // 48, 48 counts once. Two drops within the same frame would also count once.
        for (var i = 0; i < 120; i++)
        {
            _ring.Frame();
            if (worker.Health.CurrentHealth < health) hits++;
            health = worker.Health.CurrentHealth;
        }
        Assert.Equal(1, hits);
        _ring.Run(1);
        Assert.True(_ring.RunUntil(Hero.Movement.GameObject.IsUpright, 1), "The hero does not stand upright again");
    }

    [Fact]
    public void ABiteGivesHealthBack()
    {
        _ring.Send(0.8f);
        _ring.Run(0.5f);
        Hero.Health.SetCurrentHealth(5);
        Play("Bite");
        _ring.WaitFor(() => Hero.Health.CurrentHealth == 6, 2);
    }

    /// <summary>
    /// The enemy stands in four places, one after another. <paramref name="least"/> says in how many of them the bite must succeed.
    /// </summary>
    [Theory]
    [InlineData("Bite", "Punch", 4)]
    [InlineData("Bite 2", "Punch", 4)]
    [InlineData("Bite", "Head Butt", 2)]
    [InlineData("Bite", "Kick", 3)]
    [InlineData("Bite 2", "Knee Kick", 3)]
    public void ABiteReachesAnEnemyWhomTheLastBlowPushedBack(string bite, string blow, int least)
    {
        var meals = 0;
        foreach (var place in (float[])[0.8f, 1.1f, -0.95f, -1.3f])
        {
            TowerRun.Put(Hero.Movement, Vector3.Zero);
            // The sign of the place decides both facings. At -0.95 the hero turns to -1 and the
            // victim to 1, so they face each other.
            Hero.Movement.ForceFacingDirection(Math.Sign(place));
            var victim = _ring.SendSturdy(place)[0];
            victim.Movement.ForceFacingDirection(-Math.Sign(place));
            Hero.Health.SetCurrentHealth(5);
            Play(blow);
            // The bite may start as soon as the blow gives up full control, even if its state is
            // still playing. The result is ignored, since Play forces the bite in either case.
            _ring.RunUntil(() => Hero.Movement.CurrentMovementState is null or { takeFullControl: false }, 2);
            Play(bite);
            if (_ring.RunUntil(() => Hero.Health.CurrentHealth > 5, 2)) meals++;
            // The old victim has to go before the next round, or a bite could feed on it instead
            // of on the new one.
            EngineObject.Destroy(victim.GameObject);
            _ring.Run(1);
        }
        Assert.InRange(meals, least, 4);
    }

    [Theory, InlineData("Bite"), InlineData("Bite 2")]
    public void ABiteEndsSoonIfAPartnerStandsInBetween(string name)
    {
        Figures.Spawn(0.45f);
        _ring.SendSturdy(0.8f);
        Play(name);
        Assert.True(_ring.RunUntil(() => Hero.Movement.GrabbedUnit != null, 0.6f), "The hands do not grab the victim");
        _ring.WaitFor(() => !Hero.Movement.IsCurrentlyPlaying(Assets.Find<CharacterMovementState>(name)), 1.2f);
    }

    /// <summary>Beside a boss, the player may have to get away, because a mark on the floor announces an attack.</summary>
    [Theory]
    [InlineData("Bite", 1)]
    [InlineData("Bite 2", -1)]
    public void AHeroWhoPullsAwayLetsGoAfterTheBite(string name, int side)
    {
        var boss = Figures.Spawn(1.3f * side, template: "head-of-growth").RequireComponent<Unit>();
        // With its AI off, the boss starts nothing that could disturb the bite or the escape.
        boss.AI!.Enabled = false;
        Hero.Movement.ForceFacingDirection(side);
        _ring.Run(0.8f);
        Hero.Health.SetCurrentHealth(5);
        var hands = Hero.GameObject.Lead();
        Play(name);
        _ring.WaitFor(() => Hero.Movement.GrabbedUnit == boss.Movement, 0.6f);
        hands.Way = -side;
        _ring.WaitFor(() => MathF.Abs(Hero.X - boss.X) > 2, 0.95f);
        // Health may already have risen while the hero was pulling away. The condition then holds
        // at once.
        _ring.WaitFor(() => Hero.Health.CurrentHealth > 5, 0.5f);
    }

    [Fact]
    public void PunchesAlternateBetweenTheFists()
    {
        var (clip, other) = (PunchAt(0), PunchAt(1));
        Assert.NotEqual(clip, other);
        // Turning round swaps the clips: index 0 now gives what index 1 gave before.
        Hero.Movement.ForceFacingDirection(-1);
        Assert.Equal(other, PunchAt(0));
        Assert.Equal(clip, PunchAt(1));

        string PunchAt(int index)
        {
            Hero.Movement.MoveLists[0].Index = index;
            Play("Punch");
            // Read before the ring runs on, because the current state can change within the 0.6
            // seconds.
            var clip = Hero.Movement.CurrentMovementState!.fullBodyAnimationState;
            _ring.Run(0.6f);
            return clip;
        }
    }

    [Theory]
    [InlineData(0, false, false, "Punch")]
    [InlineData(-1, false, false, "Kick")]
    [InlineData(-1, true, false, "Uppercut")]
    [InlineData(0, false, true, "Stomp")]
    public void AMoveCanLetTheHeldDirectionChooseItsAttack(int way, bool up, bool down, string attack)
    {
        var puppet = Hero.GameObject.Lead();
        (puppet.Way, puppet.Up, puppet.Down) = (way, up, down);
        // Gives the held direction a moment to reach the hero before the move reads it.
        _ring.Run(0.03f);
        var slot = Hero.Movement.MoveLists[0].AddMove(Assets.Find<CharacterMovementState>("Open Agenda")!);
        Hero.Movement.PlayMovementState(slot.CharacterMovementState, true, slot);
        // The state that plays is the chosen attack and not "Open Agenda", but it still carries
        // the slot of the move that chose it.
        Assert.Equal(attack, Hero.Movement.CurrentMovementState!.prefab!.Name);
        Assert.Same(slot, Hero.Movement.CurrentMovementState.MoveObject);
        Assert.Equal(way < 0 ? -1 : 1, Hero.Movement.FacingDirection);
    }

    [Fact]
    public void ASlamFallsAsOftenAsItsCountSays()
    {
        var slam = Assets.Find<SlamDownwardMovementState>("Butt Slam")!;
        slam.slamCount = 2;
        Hero.Movement.PlayMovementState(slam, true);
        var wasDown = false;
        var falls = 0;
        for (var i = 0; i < 180; i++)
        {
            _ring.Frame();
            var isDown = Hero.Movement.Torso.Position.Y < 0.5f;
            // Counts only the step from high to low, so a torso that stays below 0.5 for many
            // frames is one fall.
            if (isDown && !wasDown) falls++;
            wasDown = isDown;
        }
        Assert.Equal(2, falls);
        Assert.False(Hero.Movement.IsCurrentlyPlaying(slam));
    }

    /// <summary>
    /// The assertion stops the test here if the state is refused, before a later check can fail for
    /// a less obvious reason. The second argument forces an interrupt.
    /// </summary>
    private void Play(string name) => Assert.True(Hero.Movement.PlayMovementState(Assets.Find<CharacterMovementState>(name), true));
}
