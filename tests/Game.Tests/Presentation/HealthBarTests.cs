/*
 * Checks the players' health bars, the boss bar, the small bars above enemies and the glow at the
 * screen's edge. A test enters a scene or begins a run at a certain place, changes health with
 * Hurt or directly, lets time pass and then reads parts of the HUD by their names. Times add up
 * within a test, so changing one Run call shifts the checks after it. The tests about fallen
 * players share AssertTheFallenRead, which fells the second player's hero and therefore needs at
 * least two players.
 */
namespace CornerOffice.Tests.Presentation;

/// <summary>
/// Tests of the bars for players, bosses and other enemies. A clerk with a <see cref="HealthBarAssignment"/> stands in for a boss.
/// </summary>
public sealed class HealthBarTests : HudTest
{
    /// <summary>
    /// Looked up at each use, so it needs a loaded HUD in which the first player has a bar.
    /// </summary>
    private static PlayerHealthBar Bar => HealthBarManager.Instance.GetBar(First)!;

    /// <summary>
    /// A bar shrinks by its horizontal scale: 1 is full, and 7 of 10 points are 0.7.
    /// </summary>
    private static float Width(Component bar, string part) => Part<Image>(bar, part).Transform.LocalScale.X;

    [Fact]
    public void LostHealthStaysWhiteForASecondAndThenDrains()
    {
        Enter();
        Hurt(First, 3);
        Assert.Equal(("7", "10"), (Part<Text>(Bar, "Now").Value, Part<Text>(Bar, "Most").Value));
        Stage.Run(0.9f);
        Assert.Equal(0.7f, Width(Bar, "Fill"), 0.001f);
        Assert.Equal(1, Width(Bar, "Lag"));
        // Now 1.5 s have passed since the hit. The white part is halfway from 1 to 0.7, which is
        // 0.85, so it drains for about a second after it has waited for one.
        Stage.Run(0.6f);
        Assert.Equal(0.85f, Width(Bar, "Lag"), 0.02f);
        Stage.Run(1);
        Assert.Equal(0.7f, Width(Bar, "Lag"), 0.001f);

        Bar.RestoreFullHealth();
        Assert.Equal("10", Part<Text>(Bar, "Now").Value);
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(5.5f, true)]
    public void TheHealthBarFlashesRedOnlyBelowHalf(float damage, bool isRed)
    {
        // The hero has 10 points. Losing 5 leaves exactly half, which must not flash, while losing
        // 5.5 leaves 4.5, which must. Either way, the player's own colour is back after 0.2 s.
        Enter();
        Hurt(First, damage);
        Assert.Equal(isRed, Part<Image>(Bar, "Fill").Color == Color.Red);
        Stage.Run(0.2f);
        Assert.Equal(First.Details.Colors.playerUIColor, Part<Image>(Bar, "Fill").Color);
    }

    /// <summary>With the expansion Overtime, a hero survives a last blow with one point of health.</summary>
    [Fact]
    public void TheBarAnnouncesOvertimeDespiteAnEarlierFlash()
    {
        Enter();
        GameSaveDataController.GetLevelData(LevelManager.Level)!.SetExpansionPurchased(ExpansionData.Overtime);
        // Both hits land before a frame runs, so the flash of the first is still on when the
        // second, far above the 7 points left, sets off the overtime.
        Hurt(First, 3);
        Hurt(First, 30);
        var (words, gauge) = (Part<Text>(Bar, "Overtime"), Part<Image>(Bar, "Gauge"));
        // The condition must not come true within the half second: the words may never be wider
        // than the gauge, whatever their scale is at that moment.
        Assert.False(Stage.RunUntil(() => words.MeasuredSize.X * words.Transform.LocalScale.X > gauge.RectTransform.Rect.Width, 0.5f));
        Assert.Equal(("OVERTIME: RUN!", ""), (words.Value, Part<Text>(Bar, "Now").Value));
        Assert.NotEqual(First.Details.Colors.playerUIColor, Part<Image>(Bar, "Fill").Color);
        // Two seconds after the blow, the words have made way for the number, which is the one
        // point left.
        Stage.Run(1.5f);
        Assert.Equal(("", "1"), (words.Value, Part<Text>(Bar, "Now").Value));
    }

    /// <summary>
    /// A living hero is never shown with 0. If the maximum is low, the number has a decimal. Otherwise 0.32 of 2 would be shown as 1 of
    /// 2, which looks like half.
    /// </summary>
    [Theory]
    [InlineData(10, 0.3f, "1")]
    [InlineData(10, 6.6f, "7")]
    [InlineData(5, 4.5f, "5")]
    [InlineData(2, 2, "2")]
    [InlineData(2, 1.5f, "1.5")]
    [InlineData(2, 0.32f, "0.3")]
    [InlineData(2, 0.02f, "0.1")]
    public void TheHealthNumberMatchesTheBar(float most, float left, string shown)
    {
        // With a maximum of 10 or 5, the rest is rounded up, so 6.6 is shown as 7 and 4.5 as 5.
        // With a maximum of 2, it is rounded to one decimal, so 0.32 becomes 0.3, but 0.02 becomes
        // 0.1 and not 0.
        Enter();
        First.VontelHero!.Unit.Health.SetMaxHealth(most);
        First.VontelHero.Unit.Health.SetCurrentHealth(left);
        Bar.UpdateHealthBar(First.VontelHero.Unit);
        Assert.Equal((shown, $"{most}"), (Part<Text>(Bar, "Now").Value, Part<Text>(Bar, "Most").Value));
    }

    [Fact]
    public void BarsFollowThePlayerListAndItsColours()
    {
        Enter();
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(3, autoSpawnVontel: true);
        // Kept in a variable because the player's index changes from 2 to 1 when the second player
        // is removed. The lost point shows afterwards that the second bar really is this player's.
        var third = PlayerManager.AllPlayers[2];
        Hurt(third, 1);
        PlayerManager.Instance.RemovePlayer(PlayerManager.AllPlayers[1]);
        Stage.Run(0.3f);

        var bars = HealthBarManager.Instance.GetComponentsInChildren<PlayerHealthBar>();
        Assert.Equal([First, third], bars.Select(bar => bar.AssociatedPlayer));
        Assert.Equal(third.Details.Colors.playerUIColor, Part<Image>(bars[1], "Fill").Color);
        Assert.Equal("9", Part<Text>(bars[1], "Now").Value);
    }

    [Fact]
    public void ADeathDimsTheHealthBarAndTheMovesUntilTheHeroComesBack()
    {
        Enter();
        var row = MoveUIManager.Instance.GetMoveListHolder(First, First.Abilities.PrimaryMoveList)!;
        var glow = Scenes.FindFirst<LowHealthGlow>()!.RequireComponent<Graphic>();
        // The extra life brings the hero back without a new floor. Half a second after the blow
        // the HUD is still dimmed, and 1.7 s after it everything is back to normal.
        First.ExtraLives = 1;
        Hurt(First, 30);
        Stage.Run(0.5f);
        Assert.Equal((0.3f, 0.3f), (Bar.fadeGroup.Alpha, row.fadeGroup.Alpha));
        Assert.InRange(glow.Color.A, 0.25f, 0.65f);
        Stage.Run(1.2f);
        Assert.Equal((1, 1, 0), (Bar.fadeGroup.Alpha, row.fadeGroup.Alpha, glow.Color.A));
    }

    /// <summary>
    /// The edge glows only if a hero's health is low in points and also as a fraction of the maximum. With four players, a hero may have
    /// only 2 points at full health.
    /// </summary>
    [Theory]
    [InlineData(10, 10, false)]
    [InlineData(10, 3, true)]
    [InlineData(2, 2, false)]
    [InlineData(2, 1.5f, false)]
    [InlineData(2, 0.6f, true)]
    [InlineData(30, 3.6f, false)]
    public void TheScreensEdgeGlowsWhenAnyHeroIsLowOnHealth(float most, float left, bool glows)
    {
        // The second player is the one who is hurt, so a glow that looks only at the first would
        // fail. The rows fence in both limits: 3 points glow but 3.6 do not, and 0.3 of the
        // maximum glows but 0.75 does not.
        Enter(players: 2);
        var second = PlayerManager.AllPlayers[1];
        second.VontelHero!.Unit.Health.SetMaxHealth(most);
        second.VontelHero.Unit.Health.SetCurrentHealth(left);
        Stage.Run(0.1f);
        Assert.Equal(glows, Scenes.FindFirst<LowHealthGlow>()!.RequireComponent<Graphic>().Color.A > 0);
    }

    [Fact]
    public void AFallenPlayerReadsHowToComeBack()
    {
        Enter(players: 2);
        var second = PlayerManager.AllPlayers[1];
        var bar = HealthBarManager.Instance.GetBar(second)!;
        Hurt(second, 30);
        Stage.Run(0.2f);
        Assert.Equal("Back on the next floor", Part<Text>(bar, "Way Back Words").Value);
        // The first player still stands, so only the fallen player's bar may show the way back.
        Assert.False(Part<Image>(Bar, "Way Back").GameObject.ActiveSelf);
        second.CreateVontelForCurrentLevel(Vector3.Zero, firstSpawn: false, destroyPrevious: true);
        Stage.Run(0.1f);
        Assert.False(Part<Image>(bar, "Way Back").GameObject.ActiveSelf);
    }

    /// <summary>
    /// The acting chief is the boss at the top of the tower. There is no elevator up there, so fallen heroes can't come back in the same
    /// run.
    /// </summary>
    [Theory]
    [InlineData("head-of-lunch", "Back after this boss")]
    [InlineData("acting-chief", "Back for the next run")]
    public void AHeroWhoFallsInABossFightReadsWhenToComeBack(string boss, string wayBack)
    {
        TowerRun.BeginAtBoss(Stage.Run, boss, players: 2);
        Stage.Run(0.3f);
        AssertTheFallenRead(wayBack);
    }

    /// <summary>
    /// In a takeover, fallen heroes come back with the next wave of helpers that the players buy. That is possible even during the last
    /// boss's fight, which is played here.
    /// </summary>
    [Fact]
    public void FallenHeroesReturnWithTheNextHiredHelpInATakeover()
    {
        Enter(players: 2, "takeover");
        Figures.Spawn(6, 0, "rival-chief");
        // The words depend on the fight, so the hero falls only once the boss bar shows that it
        // has begun.
        Stage.WaitFor(static () => EnemyHealthBar.Instance.IsDisplaying, 3);
        AssertTheFallenRead("Back with the next hired help");
    }

    [Fact]
    public void InTheAnnexsLastRoomNobodyIsToldToWaitForTheNext()
    {
        AnnexRun.Begin(Stage.Run, players: 2);
        // The helper fells the second player's hero at each call, so that hero must be back by the
        // time of the second one.
        AssertTheFallenRead("Back in the next room");
        while (!AnnexRun.Generator.isOnFinalRoom) AnnexRun.Enter(Stage.Run, "Plenary A");
        AssertTheFallenRead("Back for the next run");
    }

    [Fact]
    public void InTheWarehousesLastRoomNobodyIsToldToWaitForTheNext()
    {
        WarehouseRun.Begin(Stage.Run, players: 2);
        // At x = 140 there is still a room ahead, and at x = 295 there is none.
        WarehouseRun.SkipTo(Stage.Run, x: 140);
        AssertTheFallenRead("Back in the next room");
        WarehouseRun.SkipTo(Stage.Run, x: 295);
        AssertTheFallenRead("Back for the next run");
    }

    [Theory]
    [InlineData("head-of-lunch", true)]
    [InlineData("head-of-growth", false)]
    public void TheBossBarIsShadedWhenAnotherFloorIsBehindIt(string boss, bool isUnderAnotherFloor)
    {
        TowerRun.BeginAtBoss(Stage.Run, boss);
        Stage.WaitFor(static () => EnemyHealthBar.Instance.IsDisplaying, 3);
        Assert.Equal(isUnderAnotherFloor, Part<RectTransform>(HideUI.Instance, "Boss Shade").GameObject.ActiveInHierarchy);
    }

    [Fact]
    public void TheHintAboutKeysIsHiddenWhileABossIsThere()
    {
        Enter();
        Stage.Run(1);
        var hint = Part<RectTransform>(HideUI.Instance, "Hint").GameObject;
        Assert.True(hint.ActiveInHierarchy);
        var boss = Figures.Spawn(6, 0, "clerk").AddComponent<HealthBarAssignment>().RequireComponent<Unit>();
        Stage.Run(0.3f);
        Assert.Equal((true, false), (EnemyHealthBar.Instance.IsDisplaying, hint.ActiveInHierarchy));
        // The blow kills the clerk. The hint gets 3 s to return because the boss bar stays for
        // about two seconds after the death.
        Hurt(boss, 20);
        Stage.WaitFor(() => hint.ActiveInHierarchy, 3);
    }

    [Fact]
    public void ABossOnAHerosStoreyHasABarUntilTwoSecondsAfterHisDeath()
    {
        Enter();
        // The block's top is at 7.5 + 0.5 = 8, where the clerk stands. No hero is on that storey,
        // so this boss gets no bar.
        Figures.Build(new(0, 7.5f, 0), new(10, 1, 4));
        var upstairs = Figures.Spawn(0, 8, "clerk");
        upstairs.AddComponent<HealthBarAssignment>();
        Stage.Run(0.5f);
        Assert.False(EnemyHealthBar.Instance.IsDisplaying);

        var boss = Figures.Spawn(10, 0, "clerk").AddComponent<HealthBarAssignment>().RequireComponent<Unit>();
        Hurt(boss, boss.Health.MaxHealth / 4);
        Stage.Run(0.3f);
        Assert.True(EnemyHealthBar.Instance.IsDisplaying);
        // A quarter of the health is gone, so 0.75 also proves that the bar belongs to this boss
        // and not to the unhurt one upstairs.
        Assert.Equal(0.75f, EnemyHealthBar.Instance.barFill.LocalScale.X);
        Hurt(boss, 20);
        // The bar is checked on both sides of the two seconds: at 1.8 s it is still there, and at
        // 2.2 s it is gone.
        Stage.Run(1.8f);
        Assert.True(EnemyHealthBar.Instance.IsDisplaying);
        Stage.Run(0.4f);
        Assert.False(EnemyHealthBar.Instance.IsDisplaying);
    }

    [Fact]
    public void TheBossBarShowsWhenTheFirstOfTwoHeroesArrives()
    {
        Enter(players: 2);
        Figures.Build(new(0, 3.5f, 0), new(10, 1, 4));
        Figures.Spawn(3, 4, "clerk").AddComponent<HealthBarAssignment>();
        Stage.Run(0.3f);
        Assert.False(EnemyHealthBar.Instance.IsDisplaying);

        var climber = PlayerManager.AllPlayers[1].VontelHero!.Unit.Movement;
        // The hero drops from one unit above the block, whose top is at 4. The other hero stays
        // below, so one arrival must be enough.
        climber.CharacterPhysics.TeleportToPosition(Quaternion.Identity, new(-2, 5, 0), true);
        Stage.WaitFor(static () => EnemyHealthBar.Instance.IsDisplaying, 1);
    }

    /// <summary>The note must not come back, even if the first boss is beaten while it is shown.</summary>
    [Fact]
    public void OnlyTheFirstBossShowsTheNoteOnWhatBossesResist()
    {
        Enter();
        First.VontelHero!.GameObject.Lead();
        var boss = Figures.Spawn(10, 0, "clerk").AddComponent<HealthBarAssignment>().RequireComponent<Unit>();
        Stage.Run(3);
        var note = Part<RectTransform>(EnemyHealthBar.Instance, "Report").GameObject;
        Assert.True(note.ActiveInHierarchy);
        Hurt(boss, 20);
        // Three seconds outlast the first boss's bar, so the next boss begins with a fresh one.
        Stage.Run(3);
        Figures.Spawn(10, 0, "clerk").AddComponent<HealthBarAssignment>();
        Stage.Run(9);
        // The bar must be showing, or the note might be hidden only because its bar is.
        Assert.Equal((true, false), (EnemyHealthBar.Instance.IsDisplaying, note.ActiveInHierarchy));
    }

    [Fact]
    public void AnEnemysHealthBarShowsFromItsFirstDamageToItsDeath()
    {
        Enter(players: 1, "bare-floor-with-manager");
        var worker = Scenes.FindFirst<EnemyAI>()!.RequireComponent<Unit>();
        var bar = Scenes.FindFirst<WorldHealthBar>()!;
        Stage.Run(0.1f);
        // At full health the bar exists, but its picture is switched off.
        Assert.False(Part<SpriteRenderer>(bar, "Fill").Enabled);
        Hurt(worker, 1);
        Stage.Run(0.1f);
        Assert.True(Part<SpriteRenderer>(bar, "Fill").Enabled);
        Assert.Equal(worker.Position.Y + 1.5f, bar.Transform.Position.Y, 0.1f);
        Hurt(worker, 20);
        Stage.Run(0.1f);
        // The variable still holds the object, so this is true only because a destroyed object
        // compares equal to null.
        Assert.True(bar == null);
    }

    private void AssertTheFallenRead(string wayBack)
    {
        // Hero counts from 0, so this is the second player, whose bar is read below.
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        Stage.Run(0.2f);
        var bar = HealthBarManager.Instance.GetBar(PlayerManager.AllPlayers[1])!;
        Assert.Equal(wayBack, Part<Text>(bar, "Way Back Words").Value);
        Assert.True(Part<Image>(bar, "Way Back").GameObject.ActiveInHierarchy);
    }
}
