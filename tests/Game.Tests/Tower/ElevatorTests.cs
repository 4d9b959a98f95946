/*
 * Plays rides from the lobby to the floor above and checks who may ride, who arrives and in what
 * state. The usual path is EnterEmptyLobby, GoToExit, TryToRide and AssertAllArrive, in that
 * order, and a test disturbs it somewhere with a death, a stun, a chair or a misplaced figure.
 * Lobby, Above and Exit are looked up in the running tower, so they work only after it has begun.
 * Other tests call an elevator's routines directly or let Climber lead the heroes up.
 */
namespace CornerOffice.Tests.Tower;

/// <summary>The way up from the lobby, and everything that must not block it.</summary>
public sealed class ElevatorTests : IDisposable
{
    private readonly Stage _stage = new();

    private static FloorHolder Lobby => TowerRun.Floors[2];
    private static FloorHolder Above => TowerRun.Floors[3];
    private static Elevator Exit => Lobby.HighestElevator!;

    public void Dispose() => _stage.End();

    /// <summary>
    /// The elevator must stay shut for 1.5 seconds while one member of staff lives, and open within
    /// a tenth of a second after the death. So it is the death that opens it, not the time.
    /// </summary>
    [Theory]
    [InlineData("clerk")]
    [InlineData("receptionist")]
    public void TheElevatorOpensOnlyWhenNoStaffAreLeftOnTheFloor(string template)
    {
        EnterEmptyLobby(1);
        var other = Send(template, new(0, 0, 0));
        GoToExit(0);
        Assert.False(_stage.RunUntil(() => !Exit.IsClosed, 1.5f));
        TowerRun.Fell(other);
        _stage.WaitFor(() => !Exit.IsClosed, 0.1f);
    }

    [Fact]
    public void ASignAtTheElevatorShowsItsFloorAndTheNumberOfFloors()
    {
        EnterEmptyLobby(1);
        var words = Exit.GetComponentInChildren<FloorCount>()!.GetComponentInChildren<TextMesh>()!.Text;
        // The lobby has index 2 in the list of floors, and the sign counts from one, hence the 3.
        Assert.Equal($"3/{LevelGenerator.Instance.FloorInfos.Count}", words);
    }

    [Fact]
    public void TheElevatorWaitsForAllLivingHeroes()
    {
        EnterEmptyLobby(3);
        var rides = 0;
        // Counts the rides, so that the second call further down can be shown to start none.
        Elevator.OnElevatorTransitionBegun += () => rides++;
        // The third hero stays away, so the key must do nothing but leave the waiting sign up.
        GoToExit(0, 1);
        Assert.False(TryToRide());
        var waitSign = Exit.Transform.Find("Party")!.RequireComponent<WorldSpaceSpringReveal>();
        Assert.True(waitSign.IsVisible);

        GoToExit(2);
        // This hero faces left before the ride, so that the check of directions after it covers
        // heroes who started out differently.
        TowerRun.Hero(2).ForceFacingDirection(-1);
        Assert.True(TryToRide());
        Assert.False(waitSign.IsVisible);
        // A second call during the ride must only log an error. Taking the error from the stage
        // also keeps it from counting as an unexpected one.
        Exit.TriggerElevatorTranstion([TowerRun.Hero()], 0);
        Assert.Equal(["Why has this been called twice?"], _stage.TakeErrors());
        AssertAllArrive();
        Assert.Equal((1, Above.LowestElevator, Above.FloorNumber), (rides, Elevator.HighestElevator, Elevator.HighestFloor));
        // The product is negative when a hero looks towards the middle of the floor, for example
        // at X = -10 with direction 1.
        Assert.All(PlayerManager.GetAllPlayerHeros(), static hero => Assert.True(hero.Unit.X * hero.Movement.FacingDirection < 0));
        Assert.True(Exit.IsClosed);
    }

    /// <summary>A hero whose way is blocked by another can pass through them, and may stop halfway.</summary>
    [Fact]
    public void HeroesWhoStandInsideOneAnotherStepApart()
    {
        EnterEmptyLobby(3);
        CharacterMovement[] heroes = [.. Enumerable.Range(0, 3).Select(TowerRun.Hero)];
        // Collisions are switched off for each pair, or physics would push the three apart and
        // hide whether they step apart themselves.
        foreach (var (one, other) in new[] { (0, 1), (0, 2), (1, 2) })
            IgnoreColliderGroups.IgnoreColliders(heroes[one].GameObject, heroes[other].GameObject, ignore: true);
        foreach (var hero in heroes) TowerRun.Put(hero, Exit.FloorPosition);
        _stage.Run(2);
        var places = heroes.Select(static hero => hero.Position.X).Order().ToArray();
        // The places are sorted, so comparing neighbours is enough to know that no two heroes
        // overlap.
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.4f, $"{pair}"));
    }

    [Fact]
    public void SignsShowNoKeysOfAPlayerWhoseHeroIsDead()
    {
        EnterEmptyLobby(3);
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        _stage.Run(0.1f);
        // The second player's control set must be missing, and the other two must stay in player
        // order.
        Assert.Equal([PlayerManager.AllPlayers[0].Input.ControlSet, PlayerManager.AllPlayers[2].Input.ControlSet], Text.PlayersInScene);
    }

    /// <summary>
    /// The camera sees the doorway at an angle, which depends on where the first player's hero is. With two players, that hero is somewhere
    /// else, so a sign asks the other one to wait.
    /// </summary>
    [Theory]
    [InlineData(1, -1.4f, "Prompt")]
    [InlineData(1, 1.4f, "Prompt")]
    [InlineData(2, -1.1f, "Party")]
    [InlineData(2, 1.1f, "Party")]
    public void AHeroSeenInTheElevatorsDoorwayCountsAsInIt(int players, float besideItsMiddle, string sign)
    {
        EnterEmptyLobby(players);
        GoToExit(0);
        if (players > 1) TowerRun.Put(TowerRun.Hero(), new(4, 0, 0));
        // Moving the first hero moves the camera, so it gets a second to settle before the other
        // hero is placed by what it sees.
        _stage.Run(1);

        TowerRun.PutBefore(TowerRun.Hero(players - 1), Exit.FloorPosition + new Vector3(besideItsMiddle, 0, 1.9f));
        _stage.Run(0.1f);
        // Single also fails when two signs are visible at once, so the prompt and the request to
        // wait must exclude each other.
        Assert.True(Exit.GetComponentsInChildren<WorldSpaceSpringReveal>().Single(shown => shown.IsVisible).Name == sign);
    }

    /// <summary>The heroes run past the elevator, and one player presses the key while the prompt is disappearing.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TheElevatorsKeyWorksAsLongAsItsPromptIsSeen(int players)
    {
        EnterEmptyLobby(players);
        GoToExit([.. Enumerable.Range(0, players)]);
        var prompt = Exit.Transform.Find("Prompt")!.RequireComponent<WorldSpaceSpringReveal>();
        Assert.True(prompt.IsVisible);

        // The heroes are now well away from the doorway, each one unit further than the one
        // before.
        for (var i = 0; i < players; i++) TowerRun.Put(TowerRun.Hero(i), Exit.FloorPosition + Vector3.Left * (5 + i));
        _stage.WaitFor(() => !prompt.IsVisible, 0.3f);
        // The prompt stops counting as visible when it begins to disappear. A tenth of a second
        // later, players can still see it, so the key must still work.
        _stage.Run(0.1f);
        Assert.True(TryToRide());
        AssertAllArrive();
    }

    /// <summary>The hero may have run on to the wall, because the waiting partner takes up the space at the elevator.</summary>
    [Theory]
    [InlineData(0, 1.75f)]
    [InlineData(0, 2.6f)]
    [InlineData(1, 2.6f)]
    public void AHeroBesideAWaitingPartnerRidesToo(int player, float distance)
    {
        EnterEmptyLobby(2);
        GoToExit(0, 1);
        // The partner takes the place nearer to the elevator, and the hero under test stands
        // further out on the same side.
        TowerRun.Put(TowerRun.Hero(1 - player), Exit.FloorPosition + Vector3.Right * 0.9f);
        TowerRun.Put(TowerRun.Hero(player), Exit.FloorPosition + Vector3.Right * distance);
        _stage.Run(0.5f);
        Assert.True(TryToRide());
    }

    /// <summary>
    /// A hero who waits beside the elevator can ride, too, but must first be moved into the doorway. Otherwise, the hero would ride up
    /// inside the wall.
    /// </summary>
    [Theory]
    [InlineData(2, -3.2f)]
    [InlineData(4, -3.2f)]
    [InlineData(4, 2.2f)]
    public void AllRidersAreVisibleInTheElevatorsDoorway(int players, float furthest)
    {
        EnterEmptyLobby(players);
        GoToExit([.. Enumerable.Range(0, players)]);
        // Spreads the heroes evenly from the middle to the furthest place. Four players and -3.2
        // give 0, -1.07, -2.13 and -3.2. It takes at least two players, because the number of gaps
        // is the divisor.
        for (var i = 0; i < players; i++)
            TowerRun.Put(TowerRun.Hero(i), Exit.FloorPosition + Vector3.Right * (furthest * i / (players - 1)));
        _stage.Run(0.1f);
        Assert.True(TryToRide());
        _stage.Run(0.1f);
        AssertAllAreSeenIn(Exit);
        // The riders are checked twice, just after the start and almost a second into the ride,
        // because they must not drift out of sight in between.
        _stage.Run(0.8f);
        AssertAllAreSeenIn(Exit);
        var arrival = Above.LowestElevator!;
        // The arrival can be judged only once the first hero is above and the left edge of that
        // doorway has come into the picture.
        _stage.WaitFor(() => TowerRun.Hero().Position.Y > Above.Bottom && SeeX(GetEdge(arrival, -1)) > 0, 2);
        Assert.True(TowerRun.Hero().IsInAnElevator);
        AssertAllAreSeenIn(arrival);

        void AssertAllAreSeenIn(Elevator elevator)
        {
            // Everything is compared as the camera sees it, because riders stand deeper than the
            // door frame and perspective shifts them against it.
            var (left, right) = (SeeX(GetEdge(elevator, -1)), SeeX(GetEdge(elevator, 1)));
            var places = Enumerable.Range(0, players).Select(static player => SeeX(TowerRun.Hero(player).Position)).Order().ToArray();
            Assert.All(places, place => Assert.InRange(place, left, right));
            // Neighbours must be more than 15% of the doorway's width apart, so that no rider
            // hides another. A doorway from 0.4 to 0.6 of the screen asks for 0.03.
            Assert.All(places.Zip(places.Skip(1)), pair => Assert.True(pair.Second - pair.First > 0.15f * (right - left), $"{pair}"));
        }

        static Vector3 GetEdge(Elevator elevator, int side) => elevator.Transform.Position + new Vector3(1.18f * side, 0, 1.9f);
        static float SeeX(Vector3 place) => Camera.Main!.WorldToViewportPoint(place).X;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void AnElevatorOpensDespiteStaffOnAFloorBelow(int above)
    {
        TowerRun.Begin(_stage.Run, players: 2);
        // One hero stays below with the clerk and must not die there while the other waits at the
        // elevator.
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var (below, top) = (TowerRun.Floors[0], TowerRun.Floors[1]);
        TowerRun.Empty(top);
        Figures.Spawn(0, below.Bottom, "clerk");
        TowerRun.Put(TowerRun.Hero(above), top.HighestElevator!.FloorPosition);
        _stage.WaitFor(() => !top.HighestElevator.IsClosed, 4);
        // If the clerk were gone, the open door would prove nothing.
        Assert.NotEmpty(TowerRun.StaffOn(below));
    }

    [Fact]
    public void ALevelEndElevatorLoadsASceneInsteadOfRiding()
    {
        EnterEmptyLobby(1);
        // A ride would raise this event, so the test fails at once if the elevator carries the
        // hero instead of loading the scene.
        Elevator.OnElevatorTransitionBegun += () => Assert.Fail("The elevator has carried the hero to another floor");
        Exit.OpenLevelEndElevator(new("title"));
        GoToExit(0);
        Assert.True(TryToRide());
        _stage.WaitFor(() => Scenes.Active.Name == "title", 1.5f);
        Assert.False(Elevator.HasUsedAnElevator);
    }

    /// <summary>
    /// A hero dies before the ride (-1), or behind the closing doors. Each player's hero is tested, because the elevator controller
    /// follows only one of them.
    /// </summary>
    [Theory]
    [InlineData(0, -1)]
    [InlineData(1, -1)]
    [InlineData(0, 0.5f)]
    [InlineData(1, 0.5f)]
    public void AFallenHeroComesBackWithTheRide(int player, float secondsIntoRide)
    {
        EnterEmptyLobby(2);
        if (secondsIntoRide < 0) TowerRun.Fell(TowerRun.Hero(player).Unit);
        GoToExit(0, 1);
        Assert.True(TryToRide());
        if (secondsIntoRide > 0)
        {
            _stage.Run(secondsIntoRide);
            TowerRun.Fell(TowerRun.Hero(player).Unit);
        }
        AssertAllArrive();
        // Each player must have exactly one hero. A leftover of the fallen one would make it
        // three.
        Assert.Equal(2, Scenes.FindAll<Hero>().Length);
    }

    /// <summary>
    /// A friend who comes back must not have more health than the hero who brought them, or players would rather die. In a party of
    /// three, the friend has 1.3 of 3 hit points.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 1.3f / 3)]
    [InlineData(0.8f, 0.8f)]
    public void AHeroWhoBringsAFriendBackHasAtLeastTheirHealth(float before, float after)
    {
        EnterEmptyLobby(3);
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        // Heroes have 3 hit points here. With 10%, a hero has 0.3 and must be raised to the
        // friend's 1.3. With 80%, a hero has 2.4, which is more, and must keep it.
        foreach (var index in new[] { 0, 2 }) TowerRun.Hero(index).Health.SetCurrentHealth(TowerRun.Hero(index).Health.MaxHealth * before);
        GoToExit(0, 2);
        Assert.True(TryToRide());
        AssertAllArrive();
        Assert.Equal([after, 1.3f / 3, after], Enumerable.Range(0, 3).Select(static index => TowerRun.Hero(index).Health.NormalizedHealth));
    }

    /// <summary>
    /// Heroes who come back have 40% of their health, but at least 1.3 hit points. If living heroes could arrive with less, a party would
    /// be better off if somebody had died.
    /// </summary>
    [Theory]
    [InlineData(1, 0.1f, 0.1f)]
    [InlineData(2, 0.1f, 0.4f)]
    [InlineData(3, 0.1f, 1.3f / 3)]
    [InlineData(3, 0.8f, 0.8f)]
    public void NobodyArrivesWithLessHealthThanAFallenHeroWould(int players, float before, float after)
    {
        // A single player keeps 10%, because nobody could have been brought back. In a party of
        // three, 40% of 3 is only 1.2, so the minimum of 1.3 applies and the share becomes 1.3 /
        // 3.
        EnterEmptyLobby(players);
        int[] all = [.. Enumerable.Range(0, players)];
        foreach (var index in all) TowerRun.Hero(index).Health.SetCurrentHealth(TowerRun.Hero(index).Health.MaxHealth * before);
        GoToExit(all);
        Assert.True(TryToRide());
        AssertAllArrive();
        Assert.All(all, index => Assert.Equal(after, TowerRun.Hero(index).Health.NormalizedHealth, 0.01f));
    }

    /// <summary>
    /// Heroes usually come back with 40 % of their health. In a party of four, a plain hit would take all of that, so they get more.
    /// </summary>
    [Fact]
    public void ArrivingHeroesSurviveOnePlainHit()
    {
        EnterEmptyLobby(4);
        TowerRun.Fell(TowerRun.Hero(3).Unit);
        TowerRun.Hero(0).Health.SetCurrentHealth(0.2f);
        GoToExit(0, 1, 2);
        Assert.True(TryToRide());
        AssertAllArrive();
        // Heroes who come back can't be hurt for a moment. The blow has to come after that, or it
        // would test nothing.
        _stage.Run(3);
        for (var index = 0; index < 4; index++)
        {
            var health = TowerRun.Hero(index).Health;
            Assert.Equal(2, health.MaxHealth);
            // Of 2 hit points, 40% would be 0.8, and this hit of 1 would kill. With 1.3, there is
            // 0.3 left.
            health.TakeDamage(new(null, 1, DamageType.Melee, null));
            Assert.True(health.IsAlive);
        }
    }

    /// <summary>The boss announces this attack, but a player who has never seen it must survive it to learn from it.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void ABosssFirstBlowDoesNotFellAHeroWhoHasJustArrived(int players)
    {
        var heaviestFirstBlow = Assets.Find<DamageData>("Boss Handshake Damage")!.baseDamage;
        var boss = TowerRun.BeginAtBoss(_stage.Run, "head-of-growth", players: players);
        // The boss must not strike by itself, because the test deals the one blow that counts.
        boss.AI!.Enabled = false;
        var heroes = PlayerManager.AllPlayers.ConvertAll(static player => player.VontelHero!.Movement);
        // The ride starts on the floor below the boss, so the heroes get their health from a real
        // arrival.
        var exit = LevelGenerator.Instance.GetFloor(boss.Floor - 1)!.HighestElevator!;
        foreach (var hero in heroes)
        {
            TowerRun.Put(hero, exit.FloorPosition);
            hero.Health.SetCurrentHealth(0.1f);
        }
        exit.TriggerElevatorTranstion(heroes, 0);
        _stage.WaitFor(() => heroes.TrueForAll(hero => hero.Floor == boss.Floor && !hero.IsInAnElevator), 5);
        foreach (var hero in heroes)
        {
            hero.Health.TakeDamage(new(boss, heaviestFirstBlow, DamageType.Melee, null));
            // The upper bound matters, too: the blow must land and leave only a sliver of health.
            Assert.InRange(hero.Health.CurrentHealth, 0.05f, 0.15f);
        }
    }

    [Fact]
    public void AHeroWhoComesBackIsSafeForAMoment()
    {
        EnterEmptyLobby(2);
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        GoToExit(0);
        Assert.True(TryToRide());
        AssertAllArrive();
        // This comes right after the arrival, while the protection lasts. The same blow must hurt
        // 2.5 seconds later, so the protection has to end.
        Assert.False(IsHurtByABlow(), "A hero who has just stepped out of the elevator was hurt");
        _stage.Run(2.5f);
        Assert.True(IsHurtByABlow());

        static bool IsHurtByABlow()
        {
            var health = TowerRun.Hero(1).Health;
            var before = health.CurrentHealth;
            health.TakeDamage(new(null, 1, DamageType.Melee, null));
            return health.CurrentHealth < before;
        }
    }

    [Fact]
    public void AHeroWhoDiesOnArrivalHoldsNobodyUp()
    {
        EnterEmptyLobby(2);
        GoToExit(0, 1);
        Assert.True(TryToRide());
        // The highest floor changes before the riders are let out, which makes it the moment to
        // kill one of them in the cabin above.
        _stage.WaitFor(() => Elevator.HighestFloor == Above.FloorNumber, 2);
        TowerRun.Fell(TowerRun.Hero(0).Unit);
        _stage.Run(1);
        // The survivor must be free within a second, even if the elevator controller was following
        // the one who died.
        Assert.True(TowerRun.Hero(1) is { Enabled: true, IsInAnElevator: false });
        Assert.Equal(Above.FloorNumber, ElevatorController.Instance.LastFloorNumber);
    }

    [Theory]
    [InlineData(0, -4)]
    [InlineData(1, -4)]
    [InlineData(1, -8)]
    public void AHeroLeftBelowIsBroughtUpAndRidesOn(int player, float y)
    {
        EnterEmptyLobby(2);
        TowerRun.Put(TowerRun.Hero(player), new(9, y, 0));
        // Heroes below the lobby are taken into an elevator on their own, without any key.
        _stage.WaitFor(() => TowerRun.Hero(player).IsInAnElevator, 0.5f);
        Climber.LeadAll();
        AssertAllArrive(within: 15);
    }

    [Theory]
    [InlineData(0, -1, 0)]
    [InlineData(0, 2.8f, 0)]
    [InlineData(20, 0, 0)]
    [InlineData(0, -300, 0)]
    public void EnemiesStuckInTheGroundOrOutsideDoNotKeepTheElevatorShut(float x, float y, float z)
    {
        EnterEmptyLobby(1);
        var enemy = Send("clerk", Vector3.Zero);
        _stage.Run(0.2f);
        // The four places are in the ground, up in the air above the floor's middle, far to the
        // side, and far below everything.
        TowerRun.Put(enemy.Movement, new(x, y, z));
        _stage.Run(1.5f);
        // The enemy may have been removed or killed, which also clears the floor. One who is still
        // alive must have been moved out of the ground.
        if (enemy != null && enemy.Health.IsAlive) Assert.False(enemy.Movement.SomeBodyPartsAreInsideFloor());
        Climber.LeadAll();
        AssertAllArrive(within: 12);
    }

    [Fact]
    public void AnEnemyWhoIsKnockedDownInTheCabinStillComesOut()
    {
        EnterEmptyLobby(1);
        EnemySpawner.Instance.SpawnBonusWave(Lobby, count: 1, extraDelay: 0);
        GoToExit(0);
        _stage.WaitFor(() => TowerRun.StaffOn(Lobby).Count == 1, 1);
        // The stun comes as soon as the enemy counts as staff on the floor, while it is still in
        // the cabin.
        TowerRun.StaffOn(Lobby)[0].Movement.SetStunTime(2);
        Climber.LeadAll();
        // The exit opens only on a floor without staff, so an arrival above proves that the enemy
        // came out and was beaten.
        AssertAllArrive(within: 12);
    }

    [Fact]
    public void ASeatedHeroCanBeRescued()
    {
        EnterEmptyLobby(1);
        SitDown(TowerRun.Hero(), x: -6);

        // The rescue moves a hero who is still attached to a chair, and the hero must be able to
        // walk and ride afterwards.
        TeleportPlayerToHighestElevator.Rescue(TowerRun.Hero());
        Climber.LeadAll();
        AssertAllArrive(within: 10);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void ARiderLeavesItsChairBehind(float stunSeconds)
    {
        EnterEmptyLobby(2);
        GoToExit(0);
        var sitter = TowerRun.Hero(1);
        // The chair stands near enough to the exit for the seated hero to count as waiting there.
        // Otherwise, the ride below would not start.
        var chair = SitDown(sitter, x: 13.6f);
        // A stun of four seconds lasts longer than the way into the cabin, so a hero who can't
        // move must be taken along as well.
        if (stunSeconds > 0) sitter.SetStunTime(stunSeconds);

        Assert.True(TryToRide());
        Assert.Null(sitter.SittingOnChair);
        _stage.Run(0.8f);
        // Reaching the cabin's depth shows that the hero was really moved back, not just carried
        // up from the chair's place.
        Assert.Equal(Elevator.CabinDepth, sitter.Position.Z, 0.1f);
        AssertAllArrive();
        // The chair must still be clearly below the upper floor, so it didn't ride along.
        Assert.True(chair.Transform.Position.Y < Above.Bottom - 1);
    }

    [Fact]
    public void WhenTheLastHeroDiesOnTheWayTheRunEnds()
    {
        EnterEmptyLobby(1);
        GoToExit(0);
        Assert.True(TryToRide());
        // With no living hero left, there is nobody to bring this one back, so the tower's scene
        // has to be left.
        TowerRun.Fell(TowerRun.Hero().Unit);
        _stage.WaitFor(() => Scenes.Active.Name != TowerRun.SceneName, 12);
    }

    /// <summary>The bar is filled behind the closing doors, or in the cabin above.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.8f)]
    [InlineData(1.4f)]
    public void AnExperienceBarFilledDuringARideOpensAPromotionDoorAbove(float secondsIntoRide)
    {
        EnterEmptyLobby(2);
        GoToExit(0, 1);
        Assert.True(TryToRide());
        _stage.Run(secondsIntoRide);
        ExperienceUI.Instance.AddExperience(ExperienceUI.Instance.RunMaxXp);
        // No door may open during the ride, because it would appear on the floor that the heroes
        // are leaving.
        Assert.False(ExperienceUI.Instance.AnyPromotionDoorsActive);
        AssertAllArrive();
        _stage.Run(0.1f);
        Assert.Equal(Above.FloorNumber, ExperienceUI.Instance.PromotionDoorFloor);
        // The filled bar must count once for each player, not only for the one whose hero filled
        // it.
        Assert.All(PlayerManager.AllPlayers, static player => Assert.Equal(1, player.Stats.RunStats.PromotionDoorLevel));
    }

    [Theory]
    [InlineData(0, -8)]
    [InlineData(0, 12)]
    [InlineData(1, -8)]
    [InlineData(1, 12)]
    public void AHeroFarFromTheOthersDoesNotMoveThePromotionDoor(int player, float y)
    {
        EnterEmptyLobby(2);
        // This component would bring the hero back to the others, and the test needs them apart.
        TowerRun.Hero(player).GetComponent<TeleportPlayerToHighestElevator>()!.Enabled = false;
        TowerRun.Put(TowerRun.Hero(player), new(0, y, 0));
        _stage.Run(0.05f);

        Assert.True(ExperienceUI.Instance.RevealPromotionDoor());
        // The door belongs on the floor where the other hero is, whichever of the two players has
        // strayed.
        Assert.Equal(Lobby.FloorNumber, ExperienceUI.Instance.PromotionDoorFloor);
    }

    [Fact]
    public void ATriggerOpensItsElevatorOnContactAndLinksItToAnother()
    {
        EnterEmptyLobby(1);
        var (start, end) = (Lobby.LowestElevator!, Above.LowestElevator!);
        var trigger = Figures.Build(new(-6, 1, 0), Vector3.One, LayerNumbers.Collectible).AddComponent<ElevatorOpenTrigger>();
        // The two links are private fields, so they are set by name. The first elevator is opened
        // by the trigger, and the second is where it leads.
        trigger.Author("_elevator", start);
        trigger.Author("_otherElevator", end);
        TowerRun.Put(TowerRun.Hero(), new(-7.5f, 0, 0));
        _stage.WaitFor(() => !start.IsClosed, 0.1f);

        TowerRun.Put(TowerRun.Hero(), start.FloorPosition);
        // The use key stays held, so the hero rides as soon as the elevator allows it.
        TowerRun.Hero().GameObject.Lead().Use = true;
        AssertAllArrive(within: 3);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void TwoHeroesKeepTheirSidesInAShopsElevatorCabin(int left, int right)
    {
        EnterEmptyLobby(2);
        var elevator = Lobby.LowestElevator!;
        foreach (var (hero, side) in new[] { (left, Vector3.Left), (right, Vector3.Right) })
            TowerRun.Put(TowerRun.Hero(hero), elevator.FloorPosition + side * 0.5f);

        // The heroes are passed in player order in both cases, although they stand the other way
        // round in one. So their sides have to follow from their positions, not from the list.
        elevator.StartRoutine(elevator.BackRoom([TowerRun.Hero(0), TowerRun.Hero(1)], moveBack: true));
        _stage.Run(1);
        Assert.True(TowerRun.Hero(left).Position.X < TowerRun.Hero(right).Position.X - 0.5f);
    }

    [Fact]
    public void HeroesInAShopsElevatorCabinWaitUntilTheyAreLetOut()
    {
        EnterEmptyLobby(1);
        var elevator = Lobby.LowestElevator!;
        var hero = TowerRun.Hero();

        elevator.StartRoutine(elevator.BackRoom([hero], moveBack: true));
        _stage.Run(2);
        // Two seconds are more than the walk back needs. The hero must still be without control
        // then, because only the second call lets them out.
        Assert.False(hero.Enabled);
        Assert.Equal(Elevator.CabinDepth, hero.Position.Z, 0.2f);

        elevator.StartRoutine(elevator.BackRoom([hero], moveBack: false));
        _stage.Run(0.7f);
        Assert.True(hero is { Enabled: true, IsInAnElevator: false });
        // Leaving the cabin must bring the hero back to the depth at which heroes walk.
        Assert.Equal(0, hero.Position.Z, 0.15f);
    }

    /// <summary>
    /// Puts a chair behind the hero and seats them. The closing assertion keeps a test from going
    /// on with a hero who never sat down.
    /// </summary>
    private OfficeChair SitDown(CharacterMovement hero, float x)
    {
        var chair = EngineObject.Instantiate(Assets.Find<OfficeChair>("office-chair")!, new(x, 0, 1.2f), Quaternion.Identity);
        TowerRun.Put(hero, new(x, 0, 0));
        _stage.Run(0.3f);
        hero.SitOnChair(chair);
        _stage.Run(1);
        Assert.Equal(chair, hero.SittingOnChair);
        return chair;
    }

    private void EnterEmptyLobby(int players)
    {
        // The order matters: the tower must exist before the skip, and the lobby is emptied once
        // the heroes are there. The short run at the end lets the removal take effect.
        TowerRun.Begin(_stage.Run, players);
        TowerRun.SkipTo(Lobby);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        TowerRun.Empty(Lobby);
        _stage.Run(0.2f);
    }

    private static Unit Send(string template, Vector3 place)
    {
        var unit = EngineObject.Instantiate(Assets.Find<Unit>(template)!, place, Quaternion.Euler(0, 90, 0));
        // The pause keeps the enemy in place for two seconds, so it can't reach the heroes while a
        // test is still setting up.
        unit.AI!.PauseInput(2);
        return unit;
    }

    private void GoToExit(params int[] players)
    {
        // Places the heroes side by side by player number: player 0 at -0.7 from the elevator's
        // middle, 1 at 0, 2 at 0.7 and 3 at 1.4.
        foreach (var player in players) TowerRun.Put(TowerRun.Hero(player), Exit.FloorPosition + Vector3.Right * (0.7f * player - 0.7f));
        // The elevator needs this time to notice the heroes, open and show its signs.
        _stage.Run(0.8f);
    }

    private bool TryToRide()
    {
        // The first player may be dead in some tests, so the first living one presses the key.
        var hands = PlayerManager.GetAllAlivePlayers().First().VontelHero!.GameObject.Lead();
        hands.Use = true;
        _stage.Run(0.1f);
        // The key is released again, so that it can't start anything else on arrival. The result
        // tells whether the ride has begun.
        hands.Use = false;
        return Exit.IsCarryingRiders;
    }

    private void AssertAllArrive(float within = 2.5f)
    {
        // All players are checked, not only the living, so fallen heroes must have come back by
        // then. Arrived means alive, under control, out of the cabin and on the floor above.
        _stage.WaitFor(() => PlayerManager.AllPlayers.TrueForAll(HasArrived), within);
        Assert.All(PlayerManager.GetAllPlayerHeros(), hero => Assert.Equal(0, hero.Unit.Position.Z, 0.15f));

        static bool HasArrived(Player player) => player.HasLivingHero
            && player.VontelHero!.Movement is { Enabled: true, IsInAnElevator: false } hero && hero.Floor == Above.FloorNumber;
    }
}
