/*
 * Plays presents through a simulated tower run, from choice and spawning to flight, pick-up,
 * notes, waiting and expiry. Most tests call BeginInLobby first, which clears the floor and puts
 * the first hero at x -6. Then they set health or ammunition, place a present with Drop or the
 * spawner, and advance time through Stage. The order matters, because Drop measures from where the
 * hero stands at that moment. A present that is gone is recognised by comparing its variable with
 * null, although nothing assigns the variable again: the engine's comparison treats a destroyed
 * object as null.
 */
namespace CornerOffice.Tests.Enemies;

/// <summary>Tests of presents. A heart is a present that gives health.</summary>
public sealed class PresentTests : TowerTest
{
    private static PresentSpawner Spawner => PresentSpawner.Instance;
    /// <summary>
    /// Each read searches the scene again and builds a separate list, so a caller may destroy the
    /// presents while it walks through the result.
    /// </summary>
    private static List<BonusPresent> Presents =>
        [.. Scenes.FindAll<BonusPresent>().Where(static present => present.GameObject.ActiveInHierarchy)];

    /// <summary>
    /// The hero starts with 2 health, so only the heart changes it, to 2 + 5 = 7. The other rows
    /// keep 2, which proves that a present grants nothing besides its own reward.
    /// </summary>
    [Theory]
    [InlineData("present-health", 7, 0, 0)]
    [InlineData("present-experience", 2, 10, 0)]
    [InlineData("present-promotion", 2, 0, 1)]
    public void APresentFliesToTheHeroAndGrantsOneThing(string template, float health, int experience, int promotions)
    {
        BeginInLobby();
        Hurt(leaving: 2);
        // At 2.5 the present is out of reach for the first half second, so its later disappearance
        // shows that it flew to the hero, who does not move.
        var present = Drop(template, distance: 2.5f);
        Stage.Run(0.5f);
        Assert.True(present != null, "The present was taken too early");

        Assert.True(Stage.RunUntil(() => present == null, 3), "The present did not come to the hero");
        Assert.Equal((health, experience), (MainHealth.CurrentHealth, Experience.RunXp));
        Assert.Equal(promotions, Main.Stats.RunStats.GetPromotionsEarned());
    }

    [Fact]
    public void ANoteWhereAPresentWasTakenSaysWhatItWas()
    {
        BeginInLobby();
        var present = Drop("present-ammo", distance: 0.5f);
        Stage.WaitFor(() => present == null, 3);
        var hero = TowerRun.Hero();
        var place = hero.Position;
        // The hero steps aside after the pick-up, so a note that followed the hero would be 2
        // units off and fail the check below.
        TowerRun.Put(hero, place + Vector3.Left * 2);
        Stage.Run(1);
        var words = Scenes.FindAll<TextMesh>().Single(static text => text.Text.StartsWith("Ammunition"));
        Assert.True(words.GameObject.ActiveInHierarchy);
        var camera = Camera.Main!;
        // Viewport X runs from 0 to 1 across the screen, so the note may be at most 1% of the
        // screen's width away from where the hero stood.
        var distance = camera.WorldToViewportPoint(words.Transform.Position).X - camera.WorldToViewportPoint(place).X;
        Assert.InRange(distance, -0.01f, 0.01f);

        Stage.Run(2.5f);
        Assert.True(words == null);
    }

    /// <summary>
    /// A heart gives up to 5 health. With four players, the full health of each hero is less than 5, so the heart gives only what is
    /// missing.
    /// </summary>
    [Theory]
    [InlineData(1, "+5 health")]
    [InlineData(4, "+1.2 health")]
    public void AHeartSaysHowMuchItsTakerReallyGot(int players, string words)
    {
        BeginInLobby(players);
        // One player lacks 8, more than the heart holds, so all 5 arrive. With four players only
        // 1.2 is missing, and the note must show that instead of 5.
        Hurt(leaving: MainHealth.MaxHealth - (players == 1 ? 8 : 1.2f));
        var present = Drop("present-health", distance: 0.5f);
        Stage.WaitFor(() => present == null, 3);
        Assert.Single(Scenes.FindAll<TextMesh>(), text => text.Text == words);
    }

    /// <summary>The presents are taken by one hero, or by two who stand side by side.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void NotesOfPresentsTakenTogetherDoNotOverlap(int players)
    {
        BeginInLobby(players);
        Hurt(leaving: 2);
        if (players == 2) TowerRun.Put(TowerRun.Hero(1), TowerRun.Hero().Position + new Vector3(-0.8f, -1, 0));
        // With two players, the ammunition lies 1 to the left of the first hero and so only 0.2
        // beside the second, while the heart lies 0.7 to the right of the first. Each hero has a
        // present close by.
        BonusPresent[] presents = [Drop("present-ammo", distance: players == 1 ? 0.5f : -1), Drop("present-health", distance: 0.7f)];
        Stage.WaitFor(() => Array.TrueForAll(presents, static present => present == null), 3);
        Stage.Run(0.5f);
        var lines = Scenes.FindAll<PickUpNote>()
            .SelectMany(static note => note.GetComponentsInChildren<TextMesh>()).Select(static words => words.Bounds).ToList();
        Assert.Equal(2, lines.Count);
        // The higher line's bottom must be above the lower line's top. Lines from 1.0 to 1.3 and
        // from 1.4 to 1.7 pass, as 1.4 > 1.3; if the second began at 1.2, they would fail. This
        // proves a gap only for exactly two lines, hence the count before it.
        Assert.True(lines.Max(static words => words.Min.Y) > lines.Min(static words => words.Max.Y), string.Join(" ", lines));
    }

    [Fact]
    public void TheNoteOfAPresentTakenBesideAWallStaysOnTheScreen()
    {
        var lobby = BeginInLobby();
        TowerRun.Put(TowerRun.Hero(), new(-15, lobby.Bottom));
        Stage.Run(1);
        var present = Drop("present-ammo", distance: 0.5f);
        Stage.WaitFor(() => present == null, 3);
        Stage.Run(0.5f);
        var words = Scenes.FindAll<TextMesh>().Single(static text => text.Text.StartsWith("Ammunition"));
        // The text's left edge must lie on the screen, but within its first 3%, so the note is
        // moved in no further than it needs to be.
        Assert.InRange(Camera.Main!.WorldToViewportPoint(words.Bounds.Min).X, 0, 0.03f);
    }

    [Fact]
    public void TheNoteToUnhurtHeroesDoesNotCoverAnElevatorsPrompt()
    {
        var exit = BeginInLobby().GetComponentsInChildren<Elevator>().MaxBy(static elevator => elevator.Transform.Position.X)!;
        Stage.Run(1);
        TowerRun.PutBefore(TowerRun.Hero(), exit.FloorPosition);
        var present = Drop("present-health", distance: 0.5f);
        Stage.Run(2);
        // A plate's parent may have no text, and OfType drops the nulls that come from those.
        var words = KeptInSight.Shown.Select(static plate => plate.Transform.Parent!.GetComponent<TextMesh>()).OfType<TextMesh>().ToList();
        // Sorting the texts makes the check independent of the order in which the plates were
        // shown.
        Assert.Equal(
            ["<button=Use> Going up", "You look fine. It's for the hurt"], words.Select(static one => Texts.Get(one.Text)).Order());
        // The two texts must lie one above the other. They may touch, or overlap by 0.01 at most.
        Assert.True(words.Max(static one => one.Bounds.Min.Y) >= words.Min(static one => one.Bounds.Max.Y) - 0.01f);
        // A smaller Z is nearer to the camera, so even the rearmost point of the words has to lie
        // before the present's face.
        var front = present.Transform.Find("Label")!.Find("Face")!.Position.Z;
        Assert.True(words.TrueForAll(one => one.Bounds.Max.Z < front), "The present covers the words");
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void TheNoteToUnhurtHeroesIsNotCutOffByAWall(int side)
    {
        var lobby = BeginInLobby();
        TowerRun.Put(TowerRun.Hero(), new(15.4f * side, lobby.Bottom));
        var present = Drop("present-health", distance: 0);
        Stage.Run(1);
        var words = present.GetComponentInChildren<TextMesh>()!;
        Assert.StartsWith("You look fine", words.Text);
        // The distance of the centre from the middle plus half the width gives the outer edge on
        // either side. A text 3 wide centred at -14 reaches 15.5, which is still inside 16.
        Assert.True(MathF.Abs(words.Bounds.Center.X) + words.Bounds.Size.X / 2 < 16, $"{words.Bounds}");
    }

    /// <summary>
    /// The two rows swap which player stands nearer, so a choice made by player order would fail
    /// one of them.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void BetweenTwoHeroesAPresentGoesToTheNearer(int nearer)
    {
        var lobby = BeginInLobby(players: 2);
        var (near, far) = (TowerRun.Hero(nearer), TowerRun.Hero(1 - nearer));
        TowerRun.Put(near, new(-5, lobby.Bottom));
        TowerRun.Put(far, new(-4, lobby.Bottom));
        // Both heroes get the same low health, so need cannot decide and only distance is left:
        // 0.4 from the near hero and 1.4 from the far one.
        foreach (var hero in (CharacterMovement[])[near, far]) hero.Health.SetCurrentHealth(1);
        var place = new Vector3(-5.4f, lobby.Bottom + 1.2f, 0);
        var present = EngineObject.Instantiate(Assets.Find<BonusPresent>("present-health")!, place, Quaternion.Identity);

        Stage.WaitFor(() => present == null, 3);
        Assert.Equal((true, 1), (near.Health.CurrentHealth > 1, far.Health.CurrentHealth));
    }

    /// <summary>
    /// A hero who lacks only 4% of the health still looks unhurt on the health bar. With three players, a hero has only 3 points at full
    /// health, and the bar shows decimals.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void AnUnhurtHeroIsToldWhyAHeartIsLeftForAPartner(int players)
    {
        var lobby = BeginInLobby(players);
        var (unhurt, partner) = (TowerRun.Hero(), TowerRun.Hero(1));
        TowerRun.Put(partner, new(6, lobby.Bottom));
        // With three players this is 0.96 * 3 = 2.88 points. The bar's current and maximum texts
        // must still be equal, or the hero would look hurt and yet be refused.
        unhurt.Health.SetCurrentHealth(0.96f * unhurt.Health.MaxHealth);
        var present = Drop("present-health", distance: 0.5f);
        Stage.Run(1.5f);
        Assert.True(present != null);
        Assert.StartsWith("You look fine", present!.GetComponentInChildren<TextMesh>()!.Text);
        var bar = HealthBarManager.Instance.GetBar(PlayerManager.Main!)!.GetComponentsInChildren<Text>();
        Assert.Equal(bar.Single(static text => text.Name == "Most").Value, bar.Single(static text => text.Name == "Now").Value);

        partner.Health.SetCurrentHealth(1);
        // The partner now stands 3.1 from the heart and the unhurt hero 0.5, so the heart must
        // pass over the nearer hero to reach the one in need.
        TowerRun.Put(partner, unhurt.Position + new Vector3(3.6f, 0, 0));
        Assert.True(Stage.RunUntil(() => partner.Health.CurrentHealth > 1, 5), "The present did not come");
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(5, true)]
    public void AHeartFliesOnlyToAHeroWhoNeedsAllOfItsHealth(float missingHealth, bool comes)
    {
        BeginInLobby();
        Hurt(leaving: MainHealth.MaxHealth - missingHealth);
        var present = Drop("present-health", distance: 3);
        // RunUntil returns false when the time runs out, so one line covers both the heart that
        // comes and the one that stays.
        Assert.Equal(comes, Stage.RunUntil(() => present == null, 6));

        if (comes) return;
        // Here the hero lacks only 2 health. That is too little to attract the heart, but touching
        // it is enough to take it.
        TowerRun.Put(TowerRun.Hero(), present.Transform.Position + Vector3.Down);
        Assert.True(Stage.RunUntil(() => present == null, 2), "A hero who walked into the heart did not get it");
    }

    /// <summary>
    /// A hero who fights beside a heart soon loses a little health, and would otherwise always be the first to take it. With 2 health,
    /// the partner is no longer badly hurt.
    /// </summary>
    [Fact]
    public void AHeartWaitsForABadlyHurtPartnerAndSaysSo()
    {
        var lobby = BeginInLobby(players: 2);
        var (near, partner) = (TowerRun.Hero(), TowerRun.Hero(1));
        TowerRun.Put(partner, new(6, lobby.Bottom));
        // The near hero is hurt as well and would take the heart if alone, so only the partner's
        // greater need can hold it back.
        near.Health.SetCurrentHealth(3);
        partner.Health.SetCurrentHealth(1);
        var present = Drop("present-health", distance: 0.5f);
        Stage.Run(1.5f);
        Assert.True(present != null);
        // The sign ends with the number of the player it waits for, inside a colour tag. The
        // second hero is number 2.
        Assert.EndsWith("2</color>", present!.GetComponentInChildren<WaitSign>()!.GetComponentInChildren<TextMesh>()!.Text);

        partner.Health.SetCurrentHealth(2);
        Assert.True(Stage.RunUntil(() => near.Health.CurrentHealth > 3, 3), "The heart still waits, though nobody needs it more");
    }

    [Fact]
    public void AHeartDoesNotWaitForAPartnerWhosePlayerIsAway()
    {
        var lobby = BeginInLobby(players: 2);
        var (near, partner) = (TowerRun.Hero(), TowerRun.Hero(1));
        TowerRun.Put(partner, new(6, lobby.Bottom));
        near.Health.SetCurrentHealth(3);
        partner.Health.SetCurrentHealth(1);
        // No input is given for this long, so the partner's player counts as away. The heart is
        // dropped afterwards, and would otherwise wait for the partner's 1 health as in the test
        // above.
        Stage.Run(Player.SecondsUntilAway);
        Drop("present-health", distance: 0.5f);
        Stage.WaitFor(() => near.Health.CurrentHealth > 3, 3);
    }

    [Fact]
    public void AHeartWhoseTakerDiesGoesToAHurtFriend()
    {
        BeginInLobby(players: 2);
        var (taker, friend) = (TowerRun.Hero(), TowerRun.Hero(1));
        taker.Health.SetCurrentHealth(1);
        friend.Health.SetCurrentHealth(2);
        // StartSucking sends the heart to this hero directly, without a choice between the two.
        // The short run after it puts the heart in flight before its taker falls.
        Drop("present-health", distance: 2).StartSucking(taker);
        Stage.Run(0.1f);
        TowerRun.Fell(taker.Unit);
        Stage.WaitFor(() => friend.Health.CurrentHealth > 2, 3);
    }

    [Fact]
    public void AmmunitionIsLeftForAHeroWithAnEmptyGun()
    {
        var lobby = BeginInLobby(players: 2);
        var (near, partner) = (TowerRun.Hero(), TowerRun.Hero(1));
        TowerRun.Put(partner, new(6, lobby.Bottom));
        var stapler = GiveEmptyStapler(partner.Unit.ControllingPlayer!);
        var present = Drop("present-ammo", distance: 0.5f);
        Stage.Run(1.5f);
        // The near hero was given no empty gun, so the present stays although that hero is only
        // 0.5 away.
        Assert.True(present != null);
        Assert.EndsWith("2</color>", present!.GetComponentInChildren<WaitSign>()!.GetComponentInChildren<TextMesh>()!.Text);

        TowerRun.Put(partner, near.Position + new Vector3(3.6f, 0, 0));
        Assert.True(Stage.RunUntil(() => stapler.CurrentAmmo == stapler.MaxAmmo, 5), "The present did not come");
    }

    /// <summary>The dead friend comes back on the next floor, with the same weapons and ammunition.</summary>
    [Fact]
    public void AHeroWithoutGunsTakesAmmunitionForADeadFriend()
    {
        BeginInLobby(players: 2);
        // The player is kept here rather than the hero, because the stapler belongs to the
        // player's abilities and can still be checked once the hero has fallen.
        var friend = PlayerManager.AllPlayers[1];
        var stapler = GiveEmptyStapler(friend);
        TowerRun.Fell(friend.VontelHero!.Unit);
        Drop("present-ammo", distance: 0.5f);
        Stage.WaitFor(() => stapler.CurrentAmmo == stapler.MaxAmmo, 3);
        Assert.Single(Scenes.FindAll<TextMesh>(), static text => text.Text.StartsWith("Ammunition for") && text.Text.EndsWith("2</color>"));
    }

    [Fact]
    public void ATrapPresentCallsFiveEnemies()
    {
        var lobby = BeginInLobby();
        EnemySpawner.Instance.Enabled = true;
        Drop("present-trap", distance: 1);
        // BeginInLobby has emptied the floor, so the count starts at zero.
        Stage.WaitFor(() => TowerRun.StaffOn(lobby).Count >= 5, 8);
    }

    [Fact]
    public void AnUntouchedPresentHoversCountsDownAndVanishes()
    {
        var lobby = BeginInLobby();
        var present = Drop("present-health", distance: 8);
        // The countdown is still hidden at this point, so the search must include inactive
        // objects.
        var seconds = present.GetComponentInChildren<TextMesh>(includeInactive: true)!;
        // The countdown is hidden at 13.5 s, shows 10 at 14.5 s and 0 at 24.5 s, and the present
        // is gone by 25.1 s. A change to its lifetime shifts all of these steps.
        Stage.Run(13.5f);
        Assert.InRange(present.Transform.Position.Y - lobby.Bottom, 0.8f, 1.5f);
        Assert.False(seconds.GameObject.ActiveSelf);
        Stage.Run(1);
        Assert.Equal("10", seconds.Text);
        Stage.Run(10);
        Assert.Equal("0", seconds.Text);
        Stage.Run(0.6f);
        Assert.Empty(Presents);
    }

    [Fact]
    public void APresentThatIsTakenAtTheLastMomentArrives()
    {
        BeginInLobby();
        Hurt(leaving: 2);
        var present = Drop("present-health", distance: 6);
        // Only 1.2 s are left, while the wait at the end allows 3 s, so a flight that has begun
        // must not be cut short by the timer.
        present.Author("_timeRemaining", 1.2f);
        var seconds = present.GetComponentInChildren<TextMesh>(includeInactive: true)!;
        // One short run lets the countdown appear first. Otherwise the check that the flight hides
        // it would prove nothing.
        Stage.Run(0.1f);
        Assert.True(seconds.GameObject.ActiveSelf);
        present.StartSucking(TowerRun.Hero());
        Assert.False(seconds.GameObject.ActiveSelf, "The countdown is shown while the present flies");
        Stage.WaitFor(() => MainHealth.CurrentHealth > 2, 3);
    }

    [Fact]
    public void APromotionThatArrivesDuringAnotherIsDelayed()
    {
        BeginInLobby();
        var present = Drop("present-promotion", distance: 0);
        // The present lies exactly on the hero and would arrive at once, were it not for the open
        // promotion.
        present.Transform.Position = TowerRun.Hero().Position;
        present.StartSucking(TowerRun.Hero());
        Open(1);
        Assert.True(present != null);
        Submit(Main);
        // Two are expected: the promotion opened by hand and the one from the present, which must
        // wait for the first but not get lost.
        Stage.WaitFor(static () => Main.Stats.RunStats.GetPromotionsEarned() == 2, 4);
    }

    /// <summary>
    /// The expected numbers of presents are for promotion levels 1, 2, 3 and so on. Odd levels bring a present, and so do levels 10 and
    /// 16. The passive Lost Property doubles the presents.
    /// </summary>
    [Theory]
    [InlineData(false, new[] { 1, 0, 1, 0, 1, 0, 1, 0, 1, 1, 1, 0, 1, 0, 1, 1 })]
    [InlineData(true, new[] { 2, 0, 2 })]
    public void PromotionLevelsBringPresents(bool hasLostProperty, int[] expected)
    {
        var lobby = BeginInLobby();
        // At x 0 the hero is equally far from the places at -6.5 and 6.5, and out of reach of
        // both.
        TowerRun.Put(TowerRun.Hero(), new(0, lobby.Bottom));
        Spawner.Enabled = true;
        Stage.Run(0.6f);
        if (hasLostProperty) Gain("Lost Property");
        Spawner.SpawnPresent(floor: null, forceHealth: true); // the passive does not double it, because no promotion brought it
        TakePresents();
        // Select is lazy: the levels rise only while ToArray runs below. Enumerating counts a
        // second time would raise them again and give other numbers.
        var counts = expected.Select(_ =>
        {
            Main.Stats.RunStats.AddDoorPromotionLevel(1);
            // Doubled presents get more time, so that the second one is there before TakePresents
            // counts and clears them.
            Stage.Run(hasLostProperty ? 1.2f : 0.05f);
            return TakePresents().Count;
        });
        Assert.Equal(expected, counts.ToArray());
    }

    /// <summary>
    /// The floor has places for presents at x -6.5 and x 6.5, and the hero stands at x -6. No place is used twice in a row, unless it is
    /// the only one.
    /// </summary>
    [Fact]
    public void PresentsComeFarFromTheHeroesOnTheirFloor()
    {
        var lobby = BeginInLobby();
        // The hero at -6 is 12.5 from the right place and 0.5 from the left one, so the right
        // comes first. The left follows only because no place repeats, and then the right is free
        // again.
        float[] places = [SpawnX(), SpawnX(), SpawnX()];
        Assert.Equal([6.5f, -6.5f, 6.5f], places);

        // This removes the left place. The last present came to the right one, so the next call
        // has to repeat it.
        EngineObject.DestroyImmediate(lobby.GetComponentsInChildren<BonusPresentSpawnPoint>()[0].GameObject);
        Assert.Equal(6.5f, SpawnX());

        float SpawnX()
        {
            Spawner.SpawnPresent(floor: null, forceHealth: false);
            var place = Presents.Single().Transform.Position;
            TakePresents();
            Assert.Same(lobby, LevelGenerator.Instance.GetFloor(place.Y));
            return MathF.Round(place.X, 1);
        }
    }

    [Theory]
    [InlineData(10, false, "present-promotion", 1)]
    [InlineData(2, false, "present-health", 0.67)]
    [InlineData(2, true, "present-health", 1)]
    [InlineData(10, true, "present-trap", 0.6)]
    [InlineData(10, true, "present-experience", 0.3)]
    public void PresentsAreChosenByNeedAndNotTwiceInARow(float health, bool followsPromotion, string template, double share)
    {
        var lobby = BeginInLobby();
        Hurt(leaving: health);
        // The promotion becomes the previous present, so the draws below must avoid another one.
        if (followsPromotion) Spawner.SpawnPromotionPresentForCustomGame(spawnPoint: null);
        // ChoosePresent only picks and does not count as a present that came. If it did, the heart
        // could not reach a share of 1, since it would be barred after each draw.
        var chosen = Enumerable.Range(0, 1000).Count(_ => Spawner.ChoosePresent(lobby)!.GameObject.Name == template);
        // For a share of 0.67, a thousand draws scatter by about 0.015, so 0.05 is more than three
        // times that and chance failures are rare.
        Assert.Equal(share, chosen / 1000.0, tolerance: 0.05);
    }

    [Fact]
    public void AnEnemyWithABagOfMoneyDropsWhatItCarried()
    {
        BeginInLobby();
        var stats = PlayerManager.Main!.Stats.RunStats;
        var before = stats.CashEarnedInRun;
        var carrier = Figures.Spawn(-5, template: "petty-cash").RequireComponent<Unit>();
        Stage.Run(0.1f);
        TowerRun.Fell(carrier);
        Stage.WaitFor(() => stats.CashEarnedInRun > before, 3);
        // The wait ends at the first increase, so the whole sum must arrive at once. It is
        // compared with the carrier's own count, not with a fixed amount.
        Assert.Equal(before + carrier.RequireComponent<DropMoneyWithHealth>().DollarsHanded, stats.CashEarnedInRun);
    }

    [Fact]
    public void TheWaitingRoomGivesHealthAndTheBossLeavesAPresent()
    {
        Begin();
        // Floors[i - 1] is the floor reached by the previous pass, so the loop ends with the hero
        // in the Waiting Room and not one floor past it.
        for (var i = 2; TowerRun.Floors[i - 1].FloorInfo!.Name != "Waiting Room"; i++)
        {
            TowerRun.SkipTo(TowerRun.Floors[i]);
            Stage.Run(0.1f);
            // The staff are destroyed rather than felled, so no death can leave a present to be
            // mistaken for the room's own.
            TowerRun.StaffOn(TowerRun.Floors[i]).ForEach(static unit => EngineObject.Destroy(unit.GameObject));
        }
        Stage.Run(9);
        // TakePresents also clears the heart away, so the boss's present is the only one when
        // Single is called below.
        Assert.StartsWith("present-health", TakePresents().Single());

        var boss = TowerRun.SkipToBoss(Stage.Run, "head-of-lunch");
        TowerRun.Fell(boss);
        Stage.Run(0.1f);
        Assert.Equal(boss.Floor, FloorHolder.StoreyAt(Presents.Single().Transform.Position.Y));
    }

    /// <summary>The second floor of a run is an archive. Only one of its two trunks can be opened.</summary>
    [Fact]
    public void TheMoneyInATrunkReachesTheHeroWhoOpensIt()
    {
        Begin();
        var spot = TowerRun.Floors[1].GetComponentsInChildren<PlayerMovementTrigger>().Single();

        // The sign must be readable even after the prop was pushed around.
        spot.GetComponentInParent<Rigidbody>()!.AngularVelocity = new(0, 12, 0);
        // The prop spins during this run. Afterwards the sign may be turned from the front by
        // about 8 degrees at most (cosine 0.99), and the trigger by about 26 (cosine 0.9).
        Stage.Run(0.25f);
        Assert.True(spot.GetComponentInChildren<WorldSpaceSpringReveal>()!.Transform.Forward.Z > 0.99f);
        Assert.True(spot.Transform.Forward.Z > 0.9f);
        TowerRun.Put(TowerRun.Hero(), new(spot.GetPosition().X, TowerRun.Floors[1].Bottom, 0));
        Stage.Run(1.2f);
        // Standing at the trunk must not open it; only holding the key does.
        Assert.Empty(Presents);
        Stage.Hands.Hold(Key.E);
        Stage.WaitFor(static () => PlayerManager.Main!.Stats.RunStats.CashEarnedInRun > 0, 4);
    }

    /// <summary>Meals are props until a passive of their level lets heroes eat them. The jelly has level 1, and the tray level 2.</summary>
    [Fact]
    public void MealsNeedAPassiveOfTheirLevelAndPromotionsServeAllKinds()
    {
        BeginInLobby();
        Hurt(leaving: 2);
        var (jelly, tray) = (Drop("meal-jelly", distance: 0.8f), Drop("meal-tray", distance: -0.8f));
        Stage.Run(0.5f);
        // The passive comes after the meals were dropped, so it must also wake those already lying
        // there. Level 1 covers the jelly, which heals 2 to 3, but not the tray.
        Main.Abilities.AddPassive(new() { hospitalMealsLevel = 1, getFoodOnPromotion = true }, Main);
        Stage.WaitFor(() => jelly == null, 3);
        Assert.Equal(3, MainHealth.CurrentHealth);
        Assert.False(tray.Enabled);
        // This clears the tray, so that the promotion's meal is the only present in the next
        // check.
        TakePresents();

        Promotions.Open(1);
        Assert.True(Presents.Single().Enabled);
        // Without forcing, both kinds still have to appear, although the passive only has level 1.
        // Twenty meals make it unlikely that one kind is missing by chance.
        for (var i = 0; i < 20; i++) Spawner.SpawnHospitalMeal(Vector3.Zero, forceActivate: false);
        Assert.Equal(2, TakePresents().Distinct().Count());
    }

    /// <summary>
    /// The clerk drops a promotion 0.3 s after the death. In a mode with experience pickups, it counts as a pickup, which can be
    /// collected a little later than a present.
    /// </summary>
    [Theory]
    [InlineData(false, 0.4f)]
    [InlineData(true, 0.6f)]
    public void ADeadEnemyDropsOnePresentAfterADelay(bool modeDropsPickups, float secondsUntilCollectable)
    {
        var lobby = BeginInLobby();
        var clerk = EngineObject.Instantiate(Assets.Find<Unit>("clerk-with-promotion")!, new(5, lobby.Bottom, 0), Quaternion.Identity);
        Stage.Run(0.1f);
        TowerRun.Fell(clerk);
        Stage.Run(0.2f);
        Assert.Empty(Presents);

        // The setting is reached through the type and so outlives this test. It is reset before
        // the assertion, and RunUntil only returns false on a timeout, so a failure does not leave
        // it switched on.
        LevelInfo.NormalTower.dropExperiencePickups = modeDropsPickups;
        Stage.RunUntil(static () => Presents.Count > 0, 0.3f);
        Stage.Run(0.1f);
        LevelInfo.NormalTower.dropExperiencePickups = false;
        // The delay has already run down for 0.1 s, so 0.5 is expected for a pickup and 0.3 for a
        // present.
        Assert.Equal(secondsUntilCollectable - 0.1f, Presents.Single().delay, tolerance: 0.05f);
    }

    /// <summary>
    /// Returns the added move itself, so that a test can watch its ammunition being filled up.
    /// </summary>
    private static MoveObject GiveEmptyStapler(Player player)
    {
        var stapler = player.Abilities.PrimaryMoveList!.AddMove(Assets.Find<CharacterMovementState>("Stapler")!);
        stapler.CurrentAmmo = 0;
        return stapler;
    }

    /// <summary>
    /// Starts a run and returns the lobby, whose Bottom the tests use for placing heroes. Its
    /// DelayedSpawnPresent is switched off before the last run, because a present of the floor's
    /// own would break the checks that expect a single one.
    /// </summary>
    private FloorHolder BeginInLobby(int players = 1)
    {
        Begin(players);
        var lobby = TowerRun.Floors[2];
        TowerRun.SkipTo(lobby);
        TowerRun.Put(TowerRun.Hero(), new(-6, lobby.Bottom, 0));
        Stage.Run(0.1f);
        TowerRun.Empty(lobby);
        lobby.RequireComponent<DelayedSpawnPresent>().Enabled = false;
        Stage.Run(0.3f);
        return lobby;
    }

    /// <summary>
    /// Sets the main player's health to the given value; it does not subtract it.
    /// </summary>
    private static void Hurt(float leaving) => MainHealth.SetCurrentHealth(leaving);

    /// <summary>
    /// The distance is measured from the first hero, with negative values to the left, and the
    /// present starts 0.5 above the hero's position.
    /// </summary>
    private static BonusPresent Drop(string template, float distance) => EngineObject.Instantiate(
        Assets.Find<BonusPresent>(template)!, TowerRun.Hero().Position + new Vector3(distance, 0.5f, 0), Quaternion.Identity);

    /// <summary>Removes all presents, and returns their names.</summary>
    private static List<string> TakePresents()
    {
        var presents = Presents;
        var names = presents.ConvertAll(static present => present.GameObject.Name);
        // Immediate destruction lets the next search in the same frame find nothing, which tests
        // that spawn several times in a row rely on. The names are read before it.
        presents.ForEach(static present => EngineObject.DestroyImmediate(present.GameObject));
        return names;
    }
}
