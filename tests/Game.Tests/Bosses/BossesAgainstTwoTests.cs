namespace CornerOffice.Tests.Bosses;

/// <summary>Tests of bosses against more than one hero.</summary>
public sealed class BossesAgainstTwoTests
{
    public static TheoryData<string> AllBosses => BossFightTests.AllBosses;

    [Theory, MemberData(nameof(AllBosses))]
    public void ABossTurnsToTheNearestLivingHero(string template)
    {
        using var stage = new Stage();
        var boss = TowerRun.BeginAtBoss(stage.Run, template, players: 2);
        var floorY = boss.Floor * FloorHolder.StoreyHeight;
        CharacterMovement[] heroes = [TowerRun.Hero(0), TowerRun.Hero(1)];
        foreach (var hero in heroes) hero.Health.SetInvulnerable(60);

        Assert.True(FightsTheNearer(heroes[0], heroes[1]));
        Assert.True(FightsTheNearer(heroes[1], heroes[0]));
        TowerRun.Fell(heroes[1].Unit);
        stage.WaitFor(() => boss.AI!.TargetUnit == heroes[0].Unit, 8);
        Assert.Empty(stage.Errors);

        bool FightsTheNearer(CharacterMovement near, CharacterMovement far) => stage.RunUntil(() =>
        {
            // Moves the heroes back each time, since blows would throw them about.
            TowerRun.Put(near, new(boss.X + 2 * Side(), floorY));
            TowerRun.Put(far, new(boss.X - 7 * Side(), floorY));
            return boss.AI!.TargetUnit == near.Unit;
        }, 10);

        int Side() => boss.X < 0 ? -1 : 1;
    }

    /// <summary>
    /// An attack lasts longer than the interval at which a boss looks for the nearest hero. So the boss looks again before the next
    /// attack, however soon that begins.
    /// </summary>
    [Fact]
    public void ABossAimsEachAttackAtTheNearestHero()
    {
        using var stage = new Stage();
        var boss = TowerRun.BeginAtBoss(stage.Run, "the-plant", players: 2);
        CharacterMovement[] heroes = [TowerRun.Hero(0), TowerRun.Hero(1)];
        foreach (var hero in heroes) hero.Health.SetInvulnerable(60);
        for (var blow = 0; blow < 5; blow++)
        {
            var near = heroes[blow % 2];
            var far = heroes[1 - blow % 2];
            var lastAttack = boss.Movement.LastAttackTime;
            stage.WaitFor(() =>
            {
                // Moves the heroes back each time, since blows would throw them about.
                TowerRun.Put(near, new(boss.X + 2, boss.Floor * FloorHolder.StoreyHeight));
                TowerRun.Put(far, new(boss.X - 3, boss.Floor * FloorHolder.StoreyHeight));
                return boss.Movement.LastAttackTime > lastAttack;
            }, 8);
            Assert.Same(near.Unit, boss.AI!.TargetUnit);
        }
    }

    /// <summary>Staff come to help the boss only if there are more than two heroes, since two keep him busy enough.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(3, 2)]
    [InlineData(4, 4)]
    public void AThirdAndFourthHeroBringStaffOverTheRoofsParapets(int players, int crew)
    {
        using var stage = new Stage();
        var boss = TowerRun.BeginAtBoss(stage.Run, "acting-chief", players: players);
        boss.AI!.Enabled = false;
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        stage.Run(18);
        var others = TowerRun.StaffOn(TowerRun.Floors[^1]).FindAll(unit => unit != boss);
        Assert.Equal(crew, others.Count);
        Assert.All(others, static unit => Assert.InRange(unit.X, -16, 16));
    }

    /// <summary>
    /// If the boss kept the extra health that he has against several heroes, the last hero would fight on for minutes, while the other
    /// players only watch.
    /// </summary>
    [Fact]
    public void TheLastBossLosesItsExtraHealthAsHeroesFall()
    {
        using var stage = new Stage();
        var health = TowerRun.BeginAtBoss(stage.Run, "acting-chief", players: 4).Health;
        var againstFour = health.MaxHealth;
        health.SetCurrentHealth(0.6f * againstFour);
        foreach (var fallen in new[] { 0, 2, 3 }) TowerRun.Fell(TowerRun.Hero(fallen).Unit);
        stage.Run(0.1f);
        Assert.True(health.MaxHealth < 0.6f * againstFour);
        Assert.Equal(0.6f, health.NormalizedHealth, 0.01f);
    }

    /// <summary>
    /// The boss may call staff again before the last ones are beaten. He stops at ten enemies on the roof, himself included.
    /// </summary>
    [Fact]
    public void ABossCallsNoMoreStaffThanFitAroundTheHeroes()
    {
        using var stage = new Stage();
        var boss = TowerRun.BeginAtBoss(stage.Run, "acting-chief", players: 4);
        boss.AI!.Enabled = false;
        TowerRun.CancelWaves(TowerRun.Floors[^1], keep: 0);
        foreach (var player in PlayerManager.AllPlayers) player.VontelHero!.Movement.Health.SetInvulnerable(60);
        for (var call = 0; call < 4; call++)
        {
            boss.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Call Clerks"), forceInterrupt: true);
            stage.Run(4);
        }
        Assert.Equal(10, UnitManager.Instance.GetAllEnemiesOnFloor(boss, boss.Floor, FactionType.Hero, includeDead: false).Count + 1);
    }

    /// <summary>
    /// Several heroes share the health of one: two have 5 each, three have 3, and four have 2. An attack may consist of several blows.
    /// </summary>
    [Theory]
    [InlineData("caretaker", "Clean Sweep", 2.3f)]
    [InlineData("lower-manager", "Backhander", 2.3f)]
    [InlineData("lower-manager", "Spin The Story", 4)]
    [InlineData("wellness-lead", "Burpee", 3)]
    [InlineData("wellness-lead", "Breathe Out", 2.3f)]
    [InlineData("legacy-hire", "Feedback", 2.4f)]
    [InlineData("legacy-hire", "Restore From Tape", 5)]
    [InlineData("night-shift", "Who Goes There", 6)]
    [InlineData("head-of-lunch", "Sit-In", 2.3f)]
    [InlineData("head-of-growth", "Three Footprints", 2.3f)]
    [InlineData("head-of-growth", "Kick-Off", 2.3f)]
    [InlineData("senior-partner", "Final Invoice", 2.3f)]
    [InlineData("senior-partner", "Two Business Cards", 5)]
    [InlineData("head-of-security", "Pat Down", 1.2f)]
    [InlineData("head-of-security", "March Over", 5)]
    [InlineData("acting-chief", "Handshake", 2.3f)]
    [InlineData("acting-chief", "Big Dressing Down", 2.3f)]
    [InlineData("acting-chief", "Right Of Way", 5)]
    [InlineData("interim-chief", "Reorganise Everything", 5)]
    [InlineData("outgoing-chief", "Golden Handshake", 1.2f)]
    [InlineData("outgoing-chief", "Exit Strategy", 5)]
    [InlineData("the-plant", "Take Root", 6)]
    [InlineData("the-plant", "Brainstorm", 5)]
    [InlineData("fire-warden", "Swing Axe", 1.2f)]
    [InlineData("manager", "Dressing Down", 1.2f)]
    [InlineData("sentry", "Shoot Machine Gun", 5)]
    public void NoAttackKillsAHeroAtFullHealth(string template, string attack, float distance)
    {
        for (var players = 2; players <= 4; players++)
        {
            using var ring = new Ring(others: players - 1);
            Figures.Build(new(10, 4, 0), new(1, 8, 10));
            ring.Hero.Health.SetMaxHealth(10 / players);
            ring.Hero.Health.Reset();
            BossFightTests.Attack(ring, template, attack, distance, facing: 1);
            ring.WaitFor(() => ring.Hero.Health.NormalizedHealth < 1, 5);
            ring.Run(3);
            Assert.True(ring.Hero.Health.IsAlive, $"One attack kills a hero of {players} players");
        }
    }

    /// <summary>After a fall the head is fragile, and hitting the floor does damage, too.</summary>
    [Theory]
    [InlineData("caretaker", "Clean Sweep")]
    [InlineData("head-of-lunch", "Big Belly Bump")]
    public void LandingOnTheHeadAfterABlowKillsNoHeroAtFullHealth(string template, string attack)
    {
        for (var players = 2; players <= 4; players++)
        {
            using var ring = new Ring(others: players - 1);
            var health = ring.Hero.Health;
            var hits = 0;
            health.SetMaxHealth(10 / players);
            health.Reset();
            health.DamagedEvent += damage => hits += damage.damageAmount > 0 ? 1 : 0;
            BossFightTests.Attack(ring, template, attack, distance: 2, facing: 1);
            ring.WaitFor(() =>
            {
                ring.Hero.Movement.HeadBecomeFragile(isFragile: true);
                return hits > 0;
            }, 3);
            ring.Run(1.5f);
            Assert.Equal(2, hits);
            Assert.True(health.IsAlive, $"One attack kills a hero of {players} players");
        }
    }

    /// <summary>A group of ordinary staff attacks within a quarter of a second, and four players have 2 health each.</summary>
    [Fact]
    public void SeveralHitsAtOnceSpareAHeroAtFullHealthButALaterOneKills()
    {
        using var ring = new Ring(others: 3);
        var health = ring.Hero.Health;
        health.SetMaxHealth(2);
        health.Reset();
        var managers = Array.ConvertAll([2, 3, 4], static x => Figures.Spawn(x, template: "manager").RequireComponent<Unit>());
        foreach (var manager in managers)
        {
            Hit(manager);
            ring.Run(0.1f);
        }
        Assert.InRange(health.CurrentHealth, 0.1f, 0.5f);
        ring.Run(1.8f);
        Hit(managers[0]);
        Assert.False(health.IsAlive);

        void Hit(Unit attacker) => health.TakeDamage(new(attacker, 1, DamageType.Melee, null));
    }
}
