/*
 * Plays tower runs to test what passives do for health, experience and enemy numbers, and which
 * passives a promotion may offer. Tests of effects begin a run, hand a passive to a player with
 * Gain, bring about its trigger and compare health, experience or staff before and after. Tests of
 * the offer move the run to a certain promotion with Promotions.SkipTo and then read the
 * candidates or cards of Upgrades. Order matters in both: unlocks and changes to the pool go into
 * prepare, before the run starts, and heroes get a moment on a floor before they are moved off it.
 */
namespace CornerOffice.Tests.Abilities;

/// <summary>
/// Tests of the passives that need the tower's floors or the promotion cards, and of the choice of passives that promotions offer.
/// </summary>
public sealed class TowerPassiveTests : TowerTest
{
    [Fact]
    public void ACareersPassiveAddsAThirdEvenToSmallExperienceGains()
    {
        // A third more turns 9 into 12, and three gains of 2 into 8 together, which makes 20.
        // Rounding each 2⅔ by itself would give 18 or 21, so the fractions have to be carried
        // over.
        Begin(career: "The Temp");
        Experience.AddExperience(9);
        for (var i = 0; i < 3; i++) Experience.AddExperience(2);
        Assert.Equal(20, Experience.RunXp);
    }

    [Fact]
    public void APassiveThatAddsHealthPerMoveCountsLaterMovesToo()
    {
        Begin();
        // The passive is gained before the new move, so a count taken only at that moment would
        // miss the move.
        Gain("Broad Skill Set");
        var before = MainHealth.MaxHealth;
        Main.Abilities.AddMoveToPrimaryMoveList(Assets.Find<CharacterMovementState>("Bat")!);
        Assert.Equal(before + 1, MainHealth.MaxHealth);
    }

    /// <summary>
    /// The passive Dental Plan adds 4 health. Three of them add 12, which one to four players can share in whole numbers.
    /// </summary>
    [Theory]
    [InlineData(1, "4", "1")]
    [InlineData(2, "2", "1/2")]
    [InlineData(3, "1–2", "1/3")]
    [InlineData(4, "1", "1/4")]
    public void CardsSayHowMuchHealthEachPlayerGets(int players, string plan, string skill)
    {
        Begin(players);
        Assert.Equal($"+{plan} health", Passive("Dental Plan").ShortDescription);
        Assert.StartsWith($"{skill} more health", Passive("Broad Skill Set").Description);

        var start = MainHealth.MaxHealth;
        for (var plans = 1; plans <= 3; plans++)
        {
            var before = MainHealth.MaxHealth;
            Gain("Dental Plan");
            // Looks for the actual gain within the text of the card, so for three players both 1
            // and 2 match "1–2".
            Assert.Contains($"{MainHealth.MaxHealth - before}", plan);
        }
        // The total leaves no remainder: 12, 6, 4 or 3 health for one to four players. Shares lost
        // to rounding would show here.
        Assert.Equal(start + 12 / players, MainHealth.MaxHealth);
    }

    /// <summary>A reroll heals 6. It also raises the maximum health by 2, which heals 2 more.</summary>
    [Fact]
    public void APassiveHealsAndAddsHealthAtEachReroll()
    {
        Begin();
        Gain("Second Opinion");
        MainHealth.SetCurrentHealth(1);
        Open(promotion: 1);
        Upgrades.CurrentReRollCard!.OnClick(Main);
        // Health goes from 1 to 1 + 6 + 2 = 9, and the maximum from 10 to 12.
        Assert.Equal((9, 12), (MainHealth.CurrentHealth, MainHealth.MaxHealth));
    }

    [Fact]
    public void APassiveHealsEachOfTwoHeroesOnceWhenTheirComboGrows()
    {
        Begin(players: 2);
        foreach (var (index, player) in PlayerManager.AllPlayers.Index())
        {
            Gain("In The Flow", player);
            player.VontelHero!.Unit.Health.SetCurrentHealth(1);
            // Both players own the passive and both combos grow, to different counts. If a combo
            // healed the other hero as well, the first would end at 1.2 instead of 1.1.
            player.Abilities.ComboCounter!.IncreaseComboCount(7 + index);
        }
        Stage.Run(0.3f);
        Assert.All(PlayerManager.GetAllPlayerHeros(), static hero => Assert.Equal(1.1f, hero.Unit.Health.CurrentHealth, 0.001f));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void APassiveBringsFourMoreEnemiesWhicheverPlayerOwnsIt(int player)
    {
        // Player 1 exists only in a run for two, hence player + 1. The hero on the floor is the
        // first player's in both cases, so the second case has an owner who isn't the one placed
        // there.
        Begin(players: player + 1);
        Gain("Open House", PlayerManager.GetPlayer(player));
        EnemySpawner.Instance.Enabled = true;
        // The floor needs an elevator going up, since the hero is put beside its highest one.
        var floor = TowerRun.Floors.First(static floor => floor.FloorNumber >= 2 && floor.HasElevatorUp);
        TowerRun.SkipTo(floor);
        // Keeps the hero alive among the enemies for the rest of the test.
        MainHealth.SetInvulnerable(99);
        TowerRun.Put(TowerRun.Hero(), floor.HighestElevator!.FloorPosition);
        Stage.Run(1);
        TowerRun.StaffOn(floor).ForEach(TowerRun.Fell);
        Stage.WaitFor(() => TowerRun.StaffOn(floor).Count >= 4, 6);
    }

    [Fact]
    public void ThePassiveForMoreEnemiesBringsThemToTheCellar()
    {
        var boss = TowerRun.BeginAtBoss(Stage.Run, "caretaker");
        var floor = LevelGenerator.Instance.GetFloor(boss.Floor)!;
        Gain("Open House");
        MainHealth.SetInvulnerable(99);
        Stage.Run(1);
        // Confirms that this boss's floor lies below ground, without which the test would say
        // nothing about the cellar.
        Assert.True(floor.FloorNumber < 0);
        TowerRun.StaffOn(floor).ForEach(TowerRun.Fell);
        Stage.WaitFor(() => TowerRun.StaffOn(floor).Count >= 4, 6);
    }

    [Fact]
    public void ThePassiveForMoreEnemiesBringsNobodyToTheRoof()
    {
        var boss = TowerRun.BeginAtBoss(Stage.Run, "acting-chief");
        Gain("Open House");
        MainHealth.SetInvulnerable(99);
        var roof = LevelGenerator.Instance.GetFloor(boss.Floor)!;
        Stage.Run(1);
        TowerRun.Empty(roof);
        // Six seconds is as long as the tests above allow for four enemies to arrive, so an empty
        // roof after that time means that nobody is coming.
        Assert.False(Stage.RunUntil(() => TowerRun.StaffOn(roof).Count > 0, 6));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void StaffLeftBehindGiveExperienceOnlyIfAHeroHitThem(bool touched)
    {
        Begin();
        var passedBy = TowerRun.StaffOn(TowerRun.Floors[1]);
        // A hit of 0 damage marks the unit as touched by the hero without weakening it. The hero's
        // unit is passed as the source, since the experience depends on who struck.
        if (touched) passedBy[0].Health.TakeDamage(new(TowerRun.Hero().Unit, 0, DamageType.Force, null));
        // Read now, because the unit may be gone by the end. Only one of the staff is hit, so its
        // points alone are expected, whatever the number left behind.
        var points = touched ? passedBy[0].Health.XPPoints : 0;
        var above = TowerRun.Floors.First(static floor => floor.FloorNumber >= 2 && floor.LowestElevator != null);
        var killers = passedBy.ConvertAll(static unit => unit.RequireComponent<KillOutOfScreen>());
        TowerRun.SkipTo(above);
        killers.ForEach(static killer => killer.Enabled = true);
        // A unit that was left behind may be destroyed altogether, so null counts as dead.
        Stage.WaitFor(() => passedBy.TrueForAll(static unit => unit == null || !unit.Health.IsAlive), 6);
        Assert.Equal(points, Experience.RunXp);
    }

    /// <summary>
    /// Leaving a floor with its enemies spared pays experience and health, and coming back takes
    /// them away again. Both values start 1 below their limits, so that the reward is cut short.
    /// </summary>
    [Fact]
    public void APassiveRewardsSparingEnemiesUntilTheHeroReturns()
    {
        Begin();
        Gain("Conflict Avoidance");
        var floor = TowerRun.Floors[1];
        TowerRun.Put(TowerRun.Hero(), new(12, floor.Bottom));
        Stage.Run(0.3f);
        Experience.Author("_canActivatePromotionDoor", false);
        // There is room for just 1 point of experience and 1 of health. The return must take back
        // what was really given, ending at the starting values and not below them.
        Main.Stats.RunStats.SetXpPoints(Experience.RunMaxXp - 1);
        MainHealth.SetCurrentHealth(9);
        MainHealth.SetInvulnerable(99);

        Lift(floor.height);
        Stage.Run(0.3f);
        Assert.Equal((Experience.RunMaxXp, 10), (Experience.RunXp, MainHealth.CurrentHealth));
        Lift(-floor.height);
        Stage.Run(0.3f);
        // Health falls from 10 to 9 although the hero is invulnerable: that protection doesn't
        // cover the loss of the reward.
        Assert.Equal((Experience.RunMaxXp - 1, 9), (Experience.RunXp, MainHealth.CurrentHealth));

        // Moves the hero by a distance, not to a place, so a negative height brings him back down.
        // Stopping his motion keeps speed from an earlier fall out of the next step.
        static void Lift(float height) => TowerRun.Hero().CharacterPhysics.TeleportPosition(Vector3.Up * height, stopMotion: true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LosingTheRewardForSparedEnemiesCanKillAHero(bool hasOvertime)
    {
        Begin(prepare: progress =>
        {
            if (hasOvertime) progress.SetExpansionPurchased(ExpansionData.Overtime);
        });
        Gain("Conflict Avoidance");
        var hero = TowerRun.Hero();
        var floor = TowerRun.Floors[1];
        TowerRun.Put(hero, new(12, floor.Bottom));
        Stage.Run(0.3f);
        MainHealth.SetCurrentHealth(5);
        hero.CharacterPhysics.TeleportPosition(Vector3.Up * floor.height, stopMotion: true);
        Stage.Run(0.3f);
        Assert.True(MainHealth.CurrentHealth > 5);

        // With 0.5 health left, the reward to be taken back is more than the hero has. Without the
        // expansion he dies of it; with it he stays alive in overtime.
        MainHealth.SetCurrentHealth(0.5f);
        hero.CharacterPhysics.TeleportPosition(Vector3.Down * floor.height, stopMotion: true);
        Stage.Run(0.1f);
        Assert.Equal((hasOvertime, hasOvertime), (MainHealth.IsAlive, MainHealth.IsInOverTime));
        Stage.Run(1);
        // Only a dead hero has to have fallen over, and only his death may enter the statistics of
        // the run.
        Assert.True(hasOvertime || !hero.GameObject.IsUpright());
        Assert.Equal(hasOvertime ? 0 : 1, Main.Stats.RunStats.StatsPerRoom.Sum(static room => room.Deaths));
    }

    /// <summary>
    /// Each case gives the career, a passive already owned, the number of the promotion, the
    /// passive in question and how many times it stands in the candidate list. Repeated entries act
    /// as weights: 3 makes a passive three times as likely as 1, and 0 rules it out.
    /// </summary>
    [Theory]
    [InlineData("Testing Archetype", "", 4, "Firm Handshake", 1)]
    [InlineData("The Temp", "", 4, "Firm Handshake", 3)] // its passive Induction Week favours basic passives
    [InlineData("The Temp", "", 4, "Dental Plan", 1)] // but not those for health
    [InlineData("The Temp", "", 4, "Induction Week", 0)] // owned
    [InlineData("Testing Archetype", "Dental Plan", 4, "Dental Plan", 1)] // can repeat
    [InlineData("Jogger", "", 4, "Firm Handshake", 0)] // the career has no punches
    [InlineData("Jogger", "", 4, "Legwork", 1)]
    [InlineData("Testing Archetype", "", 4, "Broad Skill Set", 0)] // too early
    [InlineData("Testing Archetype", "", 8, "Broad Skill Set", 1)]
    [InlineData("Testing Archetype", "", 16, "Second Opinion", 0)] // too late
    [InlineData("Testing Archetype", "", 8, "In The Flow", 0)] // needs an expansion
    [InlineData("Testing Archetype", "", 8, "Look Busy", 0)] // its career is locked
    [InlineData("Testing Archetype", "", 8, "Unshakeable", 0)] // needs a flex move, or the passive Look Busy
    [InlineData("Task Dodger", "", 8, "Unshakeable", 1)]
    [InlineData("Task Dodger", "", 4, "Untied Laces", 2)] // twice as likely until it was offered once
    public void APassiveIsACandidateAsOftenAsItsConditionsAllow(string career, string owned, int promotion, string passive, int times)
    {
        Begin(career: career);
        if (owned != "") Gain(owned);
        Promotions.SkipTo(promotion);
        Assert.Equal(times, Upgrades.FindPassiveCandidates().Count(candidate => candidate.Name == passive));
    }

    /// <summary>
    /// The game recognises the kind of a move by its name and by the name of its clip. So renaming a move could hide a passive for good.
    /// </summary>
    [Fact]
    public void EveryPassiveOfThePoolCanBeOffered()
    {
        var tower = LevelInfo.NormalTower;
        // Clears the conditions that lie outside a run: locked careers and a missing expansion.
        // The moves and the promotion number are dealt with below.
        Begin(prepare: progress =>
        {
            tower.archetypes.ForEach(progress.SetArchetypeUnlocked);
            progress.SetExpansionPurchased(ExpansionData.AccountsDepartment);
        });
        var moves = tower.alwaysUnlockedMoves.Concat(tower.archetypes.SelectMany(static one => one.startingMoves.Concat(one.commonMoves)));
        foreach (var move in moves.Distinct())
        {
            Main.Abilities.PrimaryMoveList!.AddMove(move);
            // Mutated moves are added too, since a passive may depend on a kind of move that only
            // they have.
            if (move.combinedMove is { } mutated) Main.Abilities.PrimaryMoveList.AddMove(mutated);
        }
        // The eighth promotion is late enough for passives that are barred from the earliest ones,
        // and early enough for those that stop being offered later.
        Promotions.SkipTo(8);
        var offered = Upgrades.FindPassiveCandidates();
        // Owning these two opens the way to further passives. The first list is taken before they
        // are gained, because an owned passive can drop out of the candidates, and the two lists
        // are then joined.
        foreach (var opener in (string[])["Team Effort", "Same Shirt"]) Gain(opener);
        offered.AddRange(Upgrades.FindPassiveCandidates());

        var pool = tower.alwaysUnlockedPassives.Concat(tower.archetypes.SelectMany(static one => one.unlockPassives));
        // Compares names only at the end, so that a failure lists the passives that can't be
        // reached.
        Assert.Empty(pool.Except(offered).Select(static passive => passive.Name));
    }

    [Fact]
    public void TheFirstPromotionCostsMoreInACareerThatStartsPromoted()
    {
        Begin(career: "Saitama");
        // Each level that the career starts with adds one CostRaise: a starting level of 2 would
        // make the price FirstPromotionCost + 2 × CostRaise.
        Assert.Equal(
            RunProgress.FirstPromotionCost + RunProgress.CostRaise * OfficeArchitype.Saitama.startingPromotionLevel, Experience.RunMaxXp);
    }

    [Fact]
    public void PassivesOfferedOnlyOnceNeverShareAMenuNorComeBack()
    {
        // Two of the five, Conflict Avoidance and Haunted Workplace, may be offered only once. The
        // other three are just enough to fill a menu after both have been shown.
        string[] pool = ["Commission", "Conflict Avoidance", "Dental Plan", "Haunted Workplace", "Probation"];
        Begin(prepare: _ => BorrowMode().alwaysUnlockedPassives = [.. pool.Select(Passive)]);
        Promotions.SkipTo(8);
        var shown = new List<PassiveData>();
        for (var menu = 0; menu < 6; menu++)
        {
            Upgrades.Choose3PassiveUpgradesAndOffer(reRolled: false);
            var passives = Upgrades.currentPassiveUpgradeCards.ConvertAll(static card => card.passiveCardstats);
            Assert.Equal(3, passives.Distinct().Count());
            // With at most one such passive in a menu, the two need at least two of the six menus.
            Assert.InRange(passives.Count(static passive => passive.onlyOfferOnce), 0, 1);
            shown.AddRange(passives.Where(static passive => passive.onlyOfferOnce));
        }
        // The list keeps duplicates, so a passive that came back would appear twice and fail here,
        // as would one that was never shown.
        Assert.Equal(["Conflict Avoidance", "Haunted Workplace"], shown.Select(static passive => passive.Name).Order());
    }
}
