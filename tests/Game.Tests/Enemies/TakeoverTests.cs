/*
 * Plays the takeover level with simulated keys, taps and time, and checks the chair, its shop, the
 * fighters of both sides and the end of the level. Each test calls Enter before it looks up a hero
 * or the shop; SitDown then puts a hero on the chair and asserts that the shop is open. Waves are
 * bought in the shop or sent directly through HostileTakeoverController. Tests of movement and
 * fighting place single fighters with SpawnHired and SpawnRival instead, so that they control who
 * meets whom.
 */
using CornerOffice.Tests.Flow;

namespace CornerOffice.Tests.Enemies;

/// <summary>
/// Tests of the takeover. A hero who sits on the chair can buy waves of fighters, who are neutral and fight the rivals. The rivals' own
/// waves are the items of an agenda.
/// </summary>
public sealed class TakeoverTests : GameTest
{
    private static PlayerRunStats Stats => First.Stats.RunStats;
    private static HostileTakeoverWaveShop Shop => HostileTakeoverWaveShop.Instance;

    [Fact]
    public void OnlyAHeroInTheChairCanBuyWavesWhileTheCashLasts()
    {
        Enter(players: 1, "takeover");
        var cash = Stats.CashEarnedInRun;
        var wave = Wave("Shop Stewards");
        // The cash must pay for one wave but not for two: at a cost of 100, it may be 100 to 199.
        // J costs nothing before the hero sits, and the second J at the chair finds too little
        // cash.
        Assert.InRange(cash, wave.cost, 2 * wave.cost - 1);
        Press(Key.J);
        SitDown(() => Press(Key.E));
        Assert.Equal(cash, Stats.CashEarnedInRun);

        Press(Key.A);
        Press(Key.J);
        Press(Key.J);
        Stage.Run(3);
        Assert.InRange(Vector3.Distance(TowerRun.Hero().Torso.Position, TowerRun.Hero().SittingOnChair!.ButtPosition), 0, 0.25f);
        Assert.Equal((cash - wave.cost, wave.numberOfGuaranteedEnemies), (Stats.CashEarnedInRun, Side(FactionType.Neutral).Count));
        Press(Key.E);
        Assert.False(Shop.IsOpen);
    }

    /// <summary>
    /// The prompt appears within 1.2 units of the chair, and stays until the hero is 1.6 units away. The Use key must work all that time.
    /// </summary>
    [Theory]
    [InlineData(1.1f, 1.1f)]
    [InlineData(-1.1f, -1.1f)]
    [InlineData(1.1f, 1.45f)]
    [InlineData(-1.1f, -1.45f)]
    public void AHeroWhoIsOfferedTheChairGetsIt(float arrival, float rest)
    {
        Enter(players: 1, "takeover");
        var hero = TowerRun.Hero();
        var chair = Scenes.FindFirst<OfficeChairTrigger>()!;
        // The hero first stops where the prompt appears, then at the distance under test. 1.45
        // lies between 1.2 and 1.6, so there the prompt must have stayed from the first stop.
        foreach (var distance in (float[])[arrival, rest])
        {
            TowerRun.Put(hero, chair.Transform.Position.WithZ(0) + Vector3.Right * distance);
            Stage.Run(0.3f);
        }
        Assert.True(chair.RequireComponentInChildren<WorldSpaceSpringReveal>().IsVisible);
        Press(Key.E);
        Assert.NotNull(hero.SittingOnChair);
    }

    [Fact]
    public void TheShopShakesIfCashIsMissingAndIgnoresStrayClicks()
    {
        Enter(players: 1, "takeover");
        SitDown(() => Press(Key.E));
        Stats.AddCashEarned(-Stats.CashEarnedInRun);
        var chosen = EventSystem.Selected;
        var panel = Shop.RequireComponentInChildren<UIShake>().Transform;
        var rest = panel.Position;

        Stage.Hands.Tap(Key.J);
        Stage.WaitFor(() => Vector3.Distance(rest, panel.Position) > 2, 0.4f);

        // Clicks away from the cards, which must not clear the selection. The NotNull check keeps
        // two nulls from passing as the same.
        Stage.Hands.PointAt(new(20, 540));
        Stage.Hands.Tap(MouseControl.LeftButton);
        Stage.Run(0.1f);
        Assert.NotNull(chosen);
        Assert.Same(chosen, EventSystem.Selected);
    }

    [Fact]
    public void AHeroSitsDownBuysOnceAndGetsUpWithTouchControls()
    {
        var thumbs = new Thumbs(Stage);
        Enter(players: 1, "takeover");
        thumbs.WakeControls();
        SitDown(() => thumbs.Tap(MobileButton.MyEnum.Use));
        var cash = Stats.CashEarnedInRun;
        var card = Shop.GetComponentsInChildren<UpgradeCard>()[1];
        thumbs.Tap(card);
        Assert.Equal(cash - card.waveData!.cost, Stats.CashEarnedInRun);
        thumbs.Tap(MobileButton.MyEnum.Use);
        Assert.False(Shop.IsOpen);
    }

    [Fact]
    public void ABoughtWaveSendsItsFillersInOrderBeforeTheNextBegins()
    {
        Enter(players: 1, "takeover");
        var wave = Wave("Agenda Item 3");
        HostileTakeoverController.Instance.SpawnPlayerWave(wave);
        HostileTakeoverController.Instance.SpawnPlayerWave(wave);
        Stage.Run(wave.spawnRate * (wave.maxNumberOfFillerEnemies + 3));

        // The kinds repeat when they run out: three fillers from A and B are A, B, A. The time
        // allows for two more steps than the first wave has units, yet nobody from the second wave
        // may have come.
        var fillers = Enumerable.Range(0, wave.maxNumberOfFillerEnemies).Select(wave.fillerEnemies.GetWrapped);
        Unit[] expected = [wave.guaranteedEnemies!, .. fillers];
        Assert.Equal(expected.Select(static kind => kind.Name), Side(FactionType.Neutral).Select(static unit => unit.Name),
            static (kind, name) => name.StartsWith(kind, StringComparison.Ordinal));
        Assert.All(Side(FactionType.Neutral), static unit => Assert.Equal(1, unit.AI!.OriginalXYFacingDirection));
        Assert.Empty(Side(FactionType.Enemy));
    }

    [Fact]
    public void TheAgendaShowsTheNumberOfTheCurrentItem()
    {
        Enter(players: 1, "takeover");
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var item = Scenes.FindAll<TextMesh>().Single(static text => text.Name == "Item");
        Stage.WaitFor(static () => Side(FactionType.Enemy).Exists(static unit => unit.Name.StartsWith("rival-clerk")), 30);
        Assert.Equal("2", item.Text);
    }

    [Fact]
    public void ARivalWhoReachesTheChairMakesTheHeroGetUp()
    {
        Enter(players: 1, "takeover");
        SitDown(() => Press(Key.E));
        Stage.WaitFor(static () => TowerRun.Hero().SittingOnChair == null, 20);
        Assert.False(Shop.IsOpen);
        TowerRun.Hero().GameObject.Lead();
        // The heroes aren't made invulnerable in this test, because a loss of health proves that a
        // hero off the chair can be attacked again.
        Stage.WaitFor(static () => TowerRun.Hero().Health.NormalizedHealth < 1, 5);
    }

    /// <summary>The special move of this career is a doughnut, which slows time.</summary>
    [Theory]
    [InlineData(30, 0.3f)]
    [InlineData(60, 1.5f)]
    [InlineData(144, 4.1f)]
    public void TheSpecialMoveMakesAHeroGetUpFirst(float rate, float seconds)
    {
        Enter(players: 1, "takeover");
        // The move must work with coarse and fine time steps, and both soon and long after sitting
        // down.
        Stage.Rate = rate;
        SitDown(() => Press(Key.E));
        Stage.Run(seconds);
        SpecialAbilities.Instance.UpdateAbilityBar(1);
        Press(First.Input.ControlSet.CurrentKeyboardMapping!.For(EControl.Secondary)[0]);

        var hero = TowerRun.Hero();
        Stage.WaitFor(() => hero.IsCurrentlyPlaying(Assets.Find<CharacterMovementState>("Sugar")), 1.2f);
        Assert.Equal(0, hero.Torso.Position.Z, 0.1);
        AssertIsNotThrown(hero);
        Assert.False(SpecialAbilities.Instance.canUse);
    }

    [Fact]
    public void AHeroWhoIsForcedOffTheChairAsTimeSlowsDownIsNotThrown()
    {
        Enter(players: 1, "takeover");
        SitDown(() => Press(Key.E));
        var hero = TowerRun.Hero();
        // Starts the move directly and interrupts sitting, so the hero can't get up first as they
        // do after a key press.
        hero.PlayMovementState(Assets.Find<CharacterMovementState>("Sugar"), forceInterrupt: true);
        AssertIsNotThrown(hero);
        Assert.Equal(0, hero.Torso.Position.Z, 0.03);
    }

    [Fact]
    public void AFriendInFrontOfTheChairKeepsNobodyOnIt()
    {
        Enter(players: 2, "takeover");
        SitDown(() => Press(Key.E));
        // The friend stands right in front of the seated hero, at depth 0. The hero must still
        // come forward to that depth when getting up.
        TowerRun.Put(TowerRun.Hero(1), TowerRun.Hero().Position.WithZ(0) + Vector3.Down);
        Stage.Run(0.5f);
        Press(Key.E);
        Stage.WaitFor(static () => TowerRun.Hero().Torso.Position.Z < 0.03f, 1.2f);
    }

    [Fact]
    public void ARivalsDeathPaysCashAndTheChiefsDeathWins()
    {
        Enter(players: 1, "takeover");
        var cash = Stats.CashEarnedInRun;
        Fell("rival-intern");
        Stage.WaitFor(() => Stats.CashEarnedInRun > cash, 4);
        Fell("rival-chief");
        Stage.WaitFor(() => LevelManager.Instance.IsWon, 6);
        AwaitScene("town", 6);
    }

    [Fact]
    public void TheWinClosesTheShopAndThePromptAtTheChair()
    {
        Enter(players: 2, "takeover");
        SitDown(() => Press(Key.E), player: 0);
        var prompt = Scenes.FindFirst<OfficeChairTrigger>()!.RequireComponentInChildren<WorldSpaceSpringReveal>();
        Assert.True(prompt.IsVisible);
        Fell("rival-chief");
        Stage.WaitFor(static () => !Shop.IsOpen, 0.5f);
        Stage.WaitFor(() => !prompt.IsVisible, 1.5f);
        // Closing once isn't enough, so this watches for another 5 seconds that neither comes
        // back.
        Assert.False(Stage.RunUntil(() => prompt.IsVisible || Shop.IsOpen, 5));
    }

    [Fact]
    public void BuyingAWaveBringsDeadHeroesBack()
    {
        Enter(players: 2, "takeover");
        Stage.Run(1);
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        Stage.Run(1);
        HostileTakeoverController.Instance.SpawnPlayerWave(Wave("Shop Stewards"));
        Stage.WaitFor(static () => TowerRun.Hero(1).Health.IsAlive, 5);
        Stage.Run(1.5f);
        Assert.Equal(0, TowerRun.Hero(1).Position.Z, 0.3f);
    }

    /// <summary>Rivals come out of an elevator, which the hired fighters may already have passed.</summary>
    [Theory, InlineData("work-experience"), InlineData("picket"), InlineData("shop-steward")]
    public void HiredFightersTurnRoundForARivalBehindThem(string kind)
    {
        Enter(players: 1, "takeover");
        var help = SpawnHired(kind, new(12, 0));
        var ahead = SpawnRival(14);
        // Waiting until the fighter has picked the rival ahead makes sure that it is busy to the
        // right. It began at x = 12, so the next rival, at x = 9, appears behind it.
        Stage.WaitFor(() => help.AI!.TargetUnit == ahead, 3);
        TowerRun.Fell(ahead);
        Stage.Run(2);

        var behind = SpawnRival(9);
        Assert.True(Stage.RunUntil(() => behind.Loss() > 0, 6), $"The fighter at {help.X} faces {help.Movement.FacingDirection}");
    }

    [Theory, InlineData("work-experience"), InlineData("picket"), InlineData("shop-steward")]
    public void HiredFightersGetPastHeroesInsteadOfPushingThem(string kind)
    {
        Enter(players: 2, "takeover");
        TowerRun.PutAll(new(-1, 0), Vector3.Right);
        var help = SpawnHired(kind, new(-4, 0));
        SpawnRival(6);
        // The rival at 6 draws the fighter from -4 past the heroes at -1. The second hero may be
        // shoved 2.5 units at most.
        Stage.WaitFor(() => help.X > TowerRun.Hero(1).Position.X + 1, 4);
        Assert.InRange(TowerRun.Hero(1).Position.X, -1, 1.5f);
    }

    [Theory, InlineData("work-experience"), InlineData("picket"), InlineData("shop-steward")]
    public void HeroesGetPastHiredFightersFromTheChairToTheFightAndBack(string kind)
    {
        Enter(players: 1, "takeover");
        SitDown(() => Press(Key.E));
        // Three fighters, 0.8 units apart, form a row that the hero has to cross in both
        // directions.
        foreach (var x in (float[])[-9, -8.2f, -7.4f]) SpawnHired(kind, new(x, 0));
        Stage.Run(0.6f);
        Press(Key.E);
        Stage.WaitFor(static () => TowerRun.Hero().Torso.Position.Z < 0.05f, 0.6f);
        Stage.Hands.Hold(Key.D);
        Stage.WaitFor(static () => TowerRun.Hero().Position.X > -5, 1.2f);
        Stage.Hands.Release(Key.D);
        Stage.Hands.Hold(Key.A);
        Stage.WaitFor(static () => TowerRun.Hero().Position.X < -11, 1.5f);
    }

    [Fact]
    public void HiredFightersSlipOffTheHeadsOfOthersBetweenTwoWaves()
    {
        Enter(players: 1, "takeover");
        SpawnHired("shop-steward", new(4, 0));
        var upper = SpawnHired("picket", new(4, 2.2f));
        // The upper fighter starts at a height of 2.2 above the lower one. Below 1.2 it has
        // slipped off, with no rival placed to draw the two apart.
        Stage.WaitFor(() => upper.Position.Y < 1.2f, 3);
    }

    /// <summary>
    /// Makes a fighter like those of a bought wave: neutral by origin, not for a limited time, and
    /// facing right.
    /// </summary>
    private static Unit SpawnHired(string kind, Vector3 place)
    {
        var help = Figures.Spawn(place.X, place.Y, kind).RequireComponent<Unit>();
        help.AssignOriginalFaction(FactionType.Neutral);
        help.AI!.SetOriginalXYFacingDirection(1);
        return help;
    }

    /// <summary>
    /// With its AI off the rival doesn't act, so what a test sees comes from the hired fighter.
    /// </summary>
    private static Unit SpawnRival(float x)
    {
        var rival = Figures.Spawn(x, template: "rival-guard").RequireComponent<Unit>();
        rival.AI!.Enabled = false;
        return rival;
    }

    private static EnemyWaveInfo Wave(string name) => Assets.Find<EnemyWaveInfo>(name)!;

    /// <summary>
    /// Lists the living units of one side on floor 0. The test of the fillers also relies on the
    /// order, which it compares with the order of arrival.
    /// </summary>
    private static List<Unit> Side(FactionType side) =>
        UnitManager.Instance.GetAllOtherUnitsOnFloor(0, searchingUnit: null, includeDead: false).FindAll(unit => unit.Faction == side);

    /// <summary>
    /// Puts the hero at the chair but at depth 0, and lets 0.3 seconds pass so that the chair can
    /// notice them before Use is pressed. The caller supplies the press, so keys and touch share
    /// these steps.
    /// </summary>
    private void SitDown(Action pressUse, int player = 0)
    {
        Stage.Run(0.8f);
        TowerRun.Put(TowerRun.Hero(player), Scenes.FindFirst<OfficeChairTrigger>()!.Transform.Position.WithZ(0) + Vector3.Up);
        Stage.Run(0.3f);
        pressUse();
        Stage.Run(1);
        Assert.True(Shop.IsOpen);
    }

    private void AssertIsNotThrown(CharacterMovement hero)
    {
        var fastest = 0f;
        // The condition also records the highest speed. The run ends at the first speed above 15
        // or after 4 seconds, so `fastest` exceeds 15 just when the hero was thrown.
        Stage.RunUntil(() => (fastest = MathF.Max(fastest, hero.Torso.Velocity.Magnitude)) > 15, 4);
        Assert.InRange(fastest, 0, 15);
    }

    /// <summary>
    /// Spawns the rival beside the first hero and lets 0.1 seconds pass before the kill, so that it
    /// has started up when it dies.
    /// </summary>
    private void Fell(string template)
    {
        var rival = Figures.Spawn(TowerRun.Hero().Position.X + 1, template: template).RequireComponent<Unit>();
        Stage.Run(0.1f);
        TowerRun.Fell(rival);
    }
}
