/*
 * Plays floors of the real tower and checks that heroes can clear them and that their doors,
 * machines, traps and staff behave. A test begins a run on a template, often through BeginAlone,
 * which leaves the floor without staff. It then places characters with TowerRun.Put, steers heroes
 * through the object that Lead returns or through held keys, and lets the stage run until a
 * condition holds or a limit in seconds is reached. Managers are reached through static instances,
 * so the current run is shared state, and Dispose ends the stage after each case.
 */
using CornerOffice.Enemies;

namespace CornerOffice.Tests.Tower;

/// <summary>The floors above ground and their machines, played in the real tower.</summary>
public sealed class UpperFloorTests : IDisposable
{
    /// <summary>
    /// The limit for clearing a whole floor, with its fights, until the first hero has left it.
    /// </summary>
    private const float LongestFloorSeconds = 70;

    private readonly Stage _stage = new();

    private static CharacterMovement Hero => TowerRun.Hero();

    public void Dispose() => _stage.End();

    public static TheoryData<string, int> Templates => WithOneHeroOrTwo(
        FloorTour.AllTemplates().Where(IsLeftByElevator).Select(static kind => FloorTour.TemplateOf(kind).Name));

    /// <summary>
    /// Returns each template with one or two players, alternately. If the environment variable WHOLE_MATRIX is 1, returns each template
    /// with both.
    /// </summary>
    internal static TheoryData<string, int> WithOneHeroOrTwo(IEnumerable<string> templates)
    {
        var isWhole = Environment.GetEnvironmentVariable("WHOLE_MATRIX") == "1";
        var rows = new TheoryData<string, int>();
        // The expression i % 2 + 1 gives 1 for template 0, 2 for template 1 and 1 again for
        // template 2. The number of players thus depends on the position in the list, and a
        // template added in the middle swaps it for those after it.
        foreach (var (i, template) in templates.Index())
            for (var players = 1; players <= 2; players++)
                if (isWhole || i % 2 + 1 == players) rows.Add(template, players);
        return rows;
    }

    [Theory]
    [MemberData(nameof(Templates))]
    public void HeroesClearAnUpperFloorAndNothingLeavesTheBuilding(string template, int players)
    {
        var floor = FloorTour.Begin(_stage.Run, template, players, "Sanitation", "Company Retreat", "Cafeteria");
        // One wave still comes, so the heroes have to cope with late staff, but the fight stays
        // short enough for the time limit.
        TowerRun.CancelWaves(floor, keep: 1);
        Climber.LeadAll();

        // The floor ends above the hero's storey for as long as the hero is on it, so the wait
        // ends when the hero has reached a higher floor. With two players, this condition looks at
        // the first hero only.
        _stage.WaitOn(floor, () => !floor.EndsAbove(Hero.Floor), LongestFloorSeconds);
        Assert.True(CameraFloorMovement.Instance.IsFollowingHeroes);
        // The list holds the name and position of each stray body, which a failure then shows.
        Assert.Empty(TowerRun.FindOutside());
    }

    /// <summary>
    /// A heart is a present that gives health. A hero who arrives nearly dead gets two. If a floor has one for everybody anyway, only one
    /// more is added.
    /// </summary>
    [Theory]
    [InlineData("waiting-room")]
    [InlineData("refurbishment")]
    [InlineData("it")]
    [InlineData("checkpoint")]
    [InlineData("head-wind")]
    public void AHeroWhoArrivesNearlyDeadFindsTwoHearts(string template)
    {
        TowerRun.Begin(_stage.Run);
        // The health is lowered before the hero goes to the floor, because the number of hearts
        // depends on the state on arrival. Invulnerability then keeps the staff from killing a
        // hero with half a point of health.
        Hero.Health.SetCurrentHealth(0.5f);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        FloorTour.GoTo(_stage.Run, FloorTour.Plan([FloorTour.KindOf(template), FloorTour.KindOf("waiting-room")]));
        // Staff may break a crate, which may contain another heart.
        foreach (var prop in Scenes.FindAll<BreakableProp>())
            if (prop.Name.StartsWith("Crate", StringComparison.Ordinal)) EngineObject.Destroy(prop.GameObject);
        // The set remembers each heart that was seen in one of the 13 looks, one second apart. A
        // heart thus counts once, even if it lies there for long, and still counts after somebody
        // has picked it up.
        HashSet<BonusPresent> hearts = [];
        for (var seconds = 0; seconds < 13; seconds++)
        {
            _stage.Run(1);
            hearts.UnionWith(Scenes.FindAll<BonusPresent>().Where(static present => present.Name.StartsWith("present-health")));
        }
        Assert.Equal(2, hearts.Count);
    }

    /// <summary>
    /// The first hero arrives with little health. The friend has full health, and runs ahead, but must not use up the first aid.
    /// </summary>
    [Theory]
    [InlineData("lobby")]
    [InlineData("open-plan-steps")]
    [InlineData("accounts")]
    [InlineData("lunch-room")]
    [InlineData("roof")]
    public void AWeakHeroFindsFirstAidEvenIfAFriendRunsAhead(string template)
    {
        TowerRun.Begin(_stage.Run, players: 2);
        var spent = Hero.Health;
        // The damage is the current health minus 1, so exactly one point is left, whatever the
        // hero had before.
        spent.TakeDamage(new(null, spent.CurrentHealth - 1, DamageType.OutOfBounds, null));
        TowerRun.Empty(FloorTour.GoTo(_stage.Run, FloorTour.Plan([FloorTour.KindOf(template), FloorTour.KindOf("waiting-room")])));
        // Shows that the hero reached the floor alive and still weak. Otherwise the wait at the
        // end could succeed without any first aid.
        Assert.True(spent is { IsSeriouslyHurt: true, IsAlive: true });

        // The friend has 6 seconds alone to run over whatever lies on the way, before the weak
        // hero sets off.
        TowerRun.Hero(1).GameObject.Lead().Way = 1;
        _stage.Run(6);
        Hero.GameObject.Lead().Way = 1;
        _stage.WaitFor(() => !spent.IsSeriouslyHurt, 4);
    }

    [Fact]
    public void HeroesCanClearTheTrainingFloorAfterItsStory()
    {
        StoryRun.Begin("Trust Fall", _stage.Run, players: 1);
        _stage.WaitFor(() => !StoryMomentController.PlayingSequence, 30);
        // The floor is read after the story, and the heroes are led only from then on, so that the
        // time limit covers just the floor itself.
        var floor = Hero.CurrentFloorHolder!;
        Climber.LeadAll();

        _stage.WaitOn(floor, () => !floor.EndsAbove(Hero.Floor), LongestFloorSeconds);
    }

    [Theory]
    [InlineData("lobby-revolving")]
    [InlineData("strategy-graph")]
    [InlineData("accounts")]
    [InlineData("canteen")]
    [InlineData("executive-green")]
    [InlineData("executive-boardroom")]
    [InlineData("toilets")]
    [InlineData("open-plan-ball-pit")]
    [InlineData("head-wind")]
    [InlineData("checkpoint")]
    public void StaffCrossTheWholeFloorToAHero(string template)
    {
        var floor = BeginAlone(template);
        TowerRun.Put(Hero, new(-8.2f, floor.Bottom, 0));
        var clerk = Hire(floor, x: 10);

        // The floor's traps may hit the clerk, who must survive.
        clerk.Health.SetMaxHealth(100);
        // Healing by the whole new maximum fills the clerk up, however much health there was
        // before.
        clerk.Health.ReceiveHealing(100, showDamageNumber: false);

        // The hero stands still at -8.2, so the clerk has to come from 10 to below -6.2, past
        // everything in between.
        _stage.WaitOn(floor, () => clerk.X < Hero.Position.X + 2, 15);
    }

    [Fact]
    public void TheMeetingRoomShutsOutAHeroUntilTheFriendInsideOpensIt()
    {
        var floor = FloorTour.Begin(_stage.Run, "strategy-fishbowl", players: 2);
        TowerRun.Empty(floor);
        // The second player's hero goes inside, and the first player's hero is the one who is shut
        // out.
        var (inside, outside) = (TowerRun.Hero(1).GameObject.Lead(), Hero.GameObject.Lead());
        (inside.Way, inside.Use) = (1, true);
        _stage.WaitFor(() => TowerRun.Hero(1).Position.X > 0, 5);

        (inside.Way, outside.Way) = (0, 1);
        _stage.Run(3);
        // After 3 seconds of running against the door, the first player's hero must still be to
        // the left of it.
        Assert.True(Hero.Position.X < -7, "The door let the second hero through");

        inside.Way = -1;
        // The friend walks back to the entrance. That the camera follows the heroes again shows
        // that the room is open. Then the friend turns round, and the hero from outside has to get
        // through to x 7.
        _stage.WaitFor(() => CameraFloorMovement.Instance.IsFollowingHeroes, 3);
        inside.Way = 1;
        _stage.WaitOn(floor, () => Hero.Position.X > 7, 6);
    }

    [Theory]
    [InlineData("Dodge")]
    [InlineData("Dodge 2")]
    [InlineData("Vanish")]
    [InlineData("Sword 2")]
    public void NoMoveLeadsThroughTheGlassOfTheMeetingRoom(string move)
    {
        var floor = BeginAlone("strategy-fishbowl");
        TowerRun.Put(Hero, new(0, floor.Bottom, 0));
        // The second in the middle gives the room time to shut. Only then is the hero moved close
        // to the glass on the right, from where a move could lead through it.
        _stage.Run(1);
        TowerRun.Put(Hero, new(3.9f, floor.Bottom, 0));
        // The clerk stands behind the glass as a target for Sword 2, which teleports to the next
        // enemy. Without its AI, it stays there.
        Hire(floor, x: 10).Movement.AI!.Enabled = false;

        Hero.PlayMovementState(Assets.Find<CharacterMovementState>(move)!, forceInterrupt: true);
        _stage.Run(1.5f);
        // The range lies between the two glass walls. The camera must still be held, too, since a
        // hero who had got out would end the meeting.
        Assert.InRange(Hero.Position.X, -7.4f, 5.4f);
        Assert.False(CameraFloorMovement.Instance.IsFollowingHeroes);
    }

    /// <summary>The hero's move Sword 2 teleports to the next enemy ahead. Here, that enemy stands on a hill, and the hero below it.</summary>
    [Theory]
    [InlineData(2.4f)]
    [InlineData(4)]
    public void AHeroTeleportsOntoAHillAndNotIntoIt(float x)
    {
        var floor = BeginAlone("strategy-graph");
        var clerk = Hire(floor, x);
        // Hire places the clerk at the height of the floor, which is inside the hill here. So the
        // clerk is lifted by 2 units, and gets a second to settle on the slope.
        TowerRun.Put(clerk.Movement, new(x, floor.Bottom + 2));
        TowerRun.Put(Hero, new(-9, floor.Bottom));
        _stage.Run(1);
        Hero.PlayMovementState(Assets.Find<CharacterMovementState>("Sword 2")!, forceInterrupt: true);
        // Ground within 0.1 units of the hero's position would mean that the hero is stuck in the
        // hill. This is checked during the whole second after the move.
        Assert.False(_stage.RunUntil(static () => Physics.CheckSphere(Hero.Position, 0.1f, LayerMasks.Ground), 1));
        // Only a hero who has reached the clerk can hurt it. Without this check, a move that goes
        // nowhere would pass.
        Assert.True(clerk.Health.NormalizedHealth < 1);
    }

    [Fact]
    public void TheMeetingEndsWhenNobodyIsLeftInTheRoom()
    {
        var floor = BeginAlone("strategy-fishbowl");
        TowerRun.Put(Hero, new(0, floor.Bottom, 0));
        _stage.Run(1);
        Assert.False(CameraFloorMovement.Instance.IsFollowingHeroes);

        // The hero is moved out past the glass without using the exit, so the room has to notice
        // by itself that it is empty.
        TowerRun.Put(Hero, new(7, floor.Bottom, 0));
        _stage.Run(0.5f);
        Assert.True(CameraFloorMovement.Instance.IsFollowingHeroes);
        // A spot that was still ready could shut the room again behind the hero.
        Assert.DoesNotContain(floor.GetComponentsInChildren<FloorEnterTrigger>(), static spot => spot.ReadyForCollection());
        Hero.GameObject.Lead().Way = 1;
        _stage.WaitOn(floor, () => !floor.HighestElevator!.IsClosed, 4);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void TheWindowCleanersPlatformLetsThemInAndLeaves(float delay)
    {
        var floor = FloorTour.Begin(_stage.Run, "strategy-graph", players: 1, "Sanitation");
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var cradle = floor.GetComponentInChildren<WindowWashingPlatform>()!;
        // The crew is collected now, because the platform is gone by the end of the test, while
        // the cleaners have to outlast it.
        var crew = cradle.GetComponentsInChildren<Unit>();
        cradle.Author("_delay", delay);
        // The cleaners start higher than the top of the floor, so being on it later shows that the
        // platform brought them down.
        Assert.All(crew, cleaner => Assert.True(cleaner.Position.Y > floor.Bottom + floor.height));

        // The variable keeps its reference, but compares equal to null once the platform is
        // destroyed.
        _stage.WaitFor(() => cradle == null, 12);
        // The lane is at z 0, so a cleaner counts as inside when it is within 0.3 of it and on
        // this storey.
        Assert.All(crew, cleaner => Assert.True(MathF.Abs(cleaner.Position.Z) < 0.3f && cleaner.Floor == floor.FloorNumber));
        Assert.All(crew, cleaner => Assert.True(cleaner.Health.IsAlive && cleaner.AI!.Enabled));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void ALeftFacingSecurityCameraHitsAHeroInItsLaser(bool stepsAside, bool isHit)
    {
        var floor = FloorTour.Begin(_stage.Run, "checkpoint");
        TowerRun.Empty(floor);
        TowerRun.Put(Hero, new(-4.8f, floor.Bottom, 0));
        // The returned controls are not used. No direction is set, so the hero stays in place.
        Hero.GameObject.Lead();
        var camera = floor.GetComponentInChildren<Traps>()!.SecurityCameraSettings!;
        _stage.WaitFor(() => camera.laserLineRenderer.Enabled, 4);
        _stage.Run(0.8f);
        // The laser can be seen for 0.8 seconds without hurting, which leaves a player time to
        // step aside.
        Assert.Equal(1, Hero.Health.NormalizedHealth);

        if (stepsAside) TowerRun.Put(Hero, new(-12, floor.Bottom, 0));
        // Both cases wait for up to 5 seconds. A hero who stays at -4.8 must be hit in that time,
        // and one who moved to -12 must not.
        Assert.Equal(isHit, _stage.RunUntil(() => Hero.Health.NormalizedHealth < 1, 5));
    }

    [Fact]
    public void AVentThrowsAHeroUpAmongPaperPlanesWhichHurt()
    {
        var floor = FloorTour.Begin(_stage.Run, "head-wind");
        TowerRun.Empty(floor);
        var hands = Hero.GameObject.Lead();
        hands.Way = 1;
        _stage.WaitOn(floor, () => Hero.Position.Y > floor.Bottom + 4.8f, 4);

        // The hero would drop out of the planes' way, so each check puts the hero back to 4.4
        // above the floor until a plane hits.
        _stage.WaitFor(() =>
        {
            TowerRun.Put(Hero, new(0, floor.Bottom + 4.4f, 0));
            return Hero.Health.NormalizedHealth < 1;
        }, 10);
    }

    [Fact]
    public void StaffSlipOnAPuddleAndHeroesDoNot()
    {
        var floor = BeginAlone("toilets");
        var slip = Assets.Find<CharacterMovementState>("Slip Backwards");
        var clerk = Hire(floor, x: -2);
        _stage.WaitFor(() => clerk.Movement.IsCurrentlyPlaying(slip), 4);

        // The clerk is removed so that it can't stop the hero on the way across the puddle.
        TowerRun.Empty(floor);
        Hero.GameObject.Lead().Way = 1;
        Assert.False(_stage.RunUntil(() => Hero.IsCurrentlyPlaying(slip), 4));
        // The hero must have got past the middle. Not slipping would prove nothing if the hero had
        // stayed short of the puddle.
        Assert.True(Hero.Position.X > 0);
    }

    /// <summary>
    /// The hero pushes the ball by running for some seconds. It makes no difference whether the hero stops at once or runs after the
    /// ball.
    /// </summary>
    [Theory]
    [InlineData(0.7f)]
    [InlineData(0.9f)]
    [InlineData(1.5f)]
    public void OnePushOfTheBallKnocksDownAllThreeClerks(float seconds)
    {
        var floor = FloorTour.Begin(_stage.Run, "open-plan-rolling");
        var standing = TowerRun.StaffOn(floor);
        Assert.Equal(3, standing.Count);
        _stage.Run(1);
        _stage.Hands.Hold(Key.D);
        _stage.Run(seconds);
        _stage.Hands.Release(Key.D);
        // Each check strikes off the clerks who are falling at that moment. They may thus fall one
        // after the other, and one who gets up again still counts.
        _stage.WaitFor(() =>
        {
            standing.RemoveAll(static unit => unit.Movement.IsFalling());
            return standing.Count == 0;
        }, 3);
    }

    [Fact]
    public void TheBallLeavesTheLaneOnceItHasRolled()
    {
        var floor = FloorTour.Begin(_stage.Run, "open-plan-rolling");
        TowerRun.Empty(floor);
        var ball = floor.RequireComponentInChildren<LeaveLaneAfterRolling>().Transform;
        _stage.Run(3);
        // An untouched ball must stay in the lane, at z 0. This shows that it is the push, and not
        // the time, that makes it leave.
        Assert.Equal(0, ball.Position.Z, 0.01f);

        _stage.Hands.Hold(Key.D);
        _stage.Run(0.9f);
        _stage.Hands.Release(Key.D);
        _stage.WaitFor(() => ball.Position.Z > 1.2f, 20);
    }

    /// <summary>If these clerks stayed where they are, staff who come late could not get past them.</summary>
    [Theory]
    [InlineData("open-plan-rolling")]
    [InlineData("open-plan-cradle")]
    public void ClerksInTheWayOfABallJoinTheFightAfterAWhile(string template)
    {
        var floor = FloorTour.Begin(_stage.Run, template);
        TowerRun.CancelWaves(floor, keep: 0);
        // Staff on chairs are left out, as the rule is about those who stand in the way.
        var standing = TowerRun.StaffOn(floor).Where(static unit => unit.Movement.SittingOnChair == null).ToList();
        // Nobody may attack in the first 7 seconds, which gives a player the chance to use the
        // ball. All must have joined 5 seconds later, so after 12 at the latest.
        Assert.False(_stage.RunUntil(() => standing.Exists(static unit => unit.AI!.IsAgressive), 7));
        _stage.WaitFor(() => standing.TrueForAll(static unit => unit.AI!.IsAgressive), 5);
    }

    /// <summary>
    /// Five large balls hang in a row. A blow to the first one travels through the row, and swings the last one into the clerk.
    /// </summary>
    [Fact]
    public void APunchToTheFirstBallKillsTheClerkBehindTheLast()
    {
        var floor = FloorTour.Begin(_stage.Run, "open-plan-cradle");
        var clerk = TowerRun.StaffOn(floor).Single(static unit => unit.Name == "Affected");
        TowerRun.Put(Hero, new(-3, floor.Bottom));
        _stage.Run(1);
        // After a second without a punch the clerk must be alive, so the death that follows comes
        // from the blow.
        Assert.True(clerk.Health.IsAlive);
        _stage.Hands.Hold(Key.J);
        _stage.WaitFor(() => !clerk.Health.IsAlive, 2);
    }

    [Fact]
    public void TheLastBallThrowsAHeroButNotAgainstTheWall()
    {
        var floor = FloorTour.Begin(_stage.Run, "open-plan-cradle");
        TowerRun.Empty(floor);
        TowerRun.Put(Hero, new(3.5f, floor.Bottom));
        Hero.ForceFacingDirection(-1);
        _stage.Run(1);
        // The ball gets its speed directly, so the test doesn't depend on how a punch travels
        // through the row. It must throw the hero from 3.5 past 6 within a second, but not beyond
        // 14 in the next two.
        floor.GetComponentsInChildren<Rigidbody>().Single(static ball => ball.Name == "Last Ball").Velocity = Vector3.Right * 9;
        _stage.WaitFor(static () => Hero.Position.X > 6, 1);
        Assert.False(_stage.RunUntil(static () => Hero.Position.X > 14, 2));
    }

    [Fact]
    public void TheGlassDoorHoldsStaffBackAndOpensForAHero()
    {
        var floor = BeginAlone("executive-green");
        var clerk = Hire(floor, x: -7);
        _stage.Run(3);
        // The clerk starts at -7 and wants to reach the hero on the left. It may not pass -9,
        // while the hero has to get beyond -7 from the other side, so the two limits enclose the
        // door.
        Assert.True(clerk.X > -9);

        TowerRun.Empty(floor);
        Hero.GameObject.Lead().Way = 1;
        _stage.WaitFor(() => Hero.Position.X > -7, 2);
    }

    /// <summary>The gym has four machines, and any hero can use any of them.</summary>
    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void TenRepetitionsOnAGymMachineEarnItsPassive(int machine)
    {
        var floor = BeginAlone("wellness");
        var option = floor.RequireComponent<GymPassivesChoice>().options[machine];
        TowerRun.Put(Hero, option.trigger.Transform.Position);
        Hero.GameObject.Lead().Use = true;

        // Use stays held, so the repetitions go on by themselves. They must take more than 2
        // seconds, during which the machine already shows its power, and less than 7 in all.
        Assert.False(_stage.RunUntil(() => option.alreadyChosen, 2));
        Assert.True(option.trigger.Transform.Find("Power")!.GameObject.ActiveSelf);
        Assert.True(_stage.RunUntil(() => option.alreadyChosen, 5), $"{option.trigger.TriggerCount} repetitions");
        Assert.True(PassiveManager.Current.AlreadyHasPassive(option.passive!));
    }

    /// <summary>The first machine gives Firm Handshake. If a player already has this passive, it gives Dental Plan instead.</summary>
    [Theory]
    [InlineData("Commission", "+1 punch damage")]
    [InlineData("Firm Handshake", "+4 health")]
    public void AGymMachineSaysWhatItGives(string owned, string offer)
    {
        BeginAlone("lobby");
        PlayerManager.Main!.Abilities.AddPassive(Assets.Find<PassiveData>(owned)!, PlayerManager.Main);
        // The passive is added before the gym exists, because the offer depends on what the
        // players own when it is made. The gym hangs 100 units up, apart from the lobby's own
        // things, as only its text matters.
        var choice = EngineObject.Instantiate(Assets.Find<GymPassivesChoice>("wellness")!, Vector3.Up * 100, Quaternion.Identity);
        _stage.Run(0.1f);
        Assert.Contains(offer, choice.options[0].promptText.Text);
    }

    /// <summary>Both heroes stand at the machine. Then the first wins a passive at another one, and can't win a second.</summary>
    [Fact]
    public void AGymMachineShowsTheKeysOfThoseWhoCanStillWin()
    {
        var floor = FloorTour.Begin(_stage.Run, "wellness", players: 2);
        TowerRun.Empty(floor);
        var gym = floor.RequireComponent<GymPassivesChoice>();
        var prompt = gym.options[0].promptText;
        // With 0.2 units between them, both heroes are within reach of the same machine.
        TowerRun.PutAll(gym.options[0].trigger.Transform.Position.WithZ(0), Vector3.Right * 0.2f);
        _stage.Run(0.5f);
        // While both can win, the prompt belongs to no single player and lists the keys of both.
        // After the first hero's win it stays visible, but belongs to the second player alone.
        Assert.Null(prompt.Player);
        Assert.Equal(PlayerManager.AllPlayers.Select(static player => player.Input.ControlSet), prompt.Readers);

        gym.SetPassiveChosen(gym.options[1], Hero);
        _stage.Run(0.5f);
        Assert.True(gym.options[0].prompt.IsVisible);
        Assert.Equal(PlayerManager.GetPlayer(1)!.Input.ControlSet, prompt.Player);
    }

    [Fact]
    public void CoffeeHealsAndSoDoesTheToiletAfterIt()
    {
        var floor = FloorTour.Begin(_stage.Run, "toilets", players: 1, "Coffee Station");
        TowerRun.Empty(floor);
        var hands = Hero.GameObject.Lead();
        Hero.Health.SetCurrentHealth(1);
        TowerRun.Put(Hero, floor.GetComponentInChildren<WaterCooler>()!.Transform.Position.WithZ(0));
        hands.Use = true;
        _stage.Run(2.5f);
        // The coffee raises the health from 1 to 5, so it gives 4 points. Use stays held
        // afterwards, and the toilet needs no new press.
        Assert.Equal(5, Hero.Health.CurrentHealth);

        TowerRun.Put(Hero, floor.GetComponentInChildren<ToiletTrigger>()!.Transform.Position.WithZ(0));
        _stage.WaitFor(() => Hero.Health.CurrentHealth > 5, 2);
    }

    [Fact]
    public void PromptsOfToiletsSideBySideDoNotOverlap()
    {
        var floor = FloorTour.Begin(_stage.Run, "toilets", players: 2);
        TowerRun.Empty(floor);
        var places = floor.GetComponentsInChildren<ToiletTrigger>().Select(static toilet => toilet.Transform.Position.WithZ(0));
        // Sorting by x and taking two gives the two toilets furthest to the left, which are next
        // to each other. This is where the prompts are most likely to collide.
        foreach (var (player, place) in places.OrderBy(static place => place.X).Take(2).Index())
        {
            // Nobody drinks coffee in this test, so the need is set directly.
            TowerRun.Hero(player).SetCanPee(true);
            TowerRun.Put(TowerRun.Hero(player), place);
        }
        _stage.Run(1);
        // Both notes must be there before their areas are compared. With fewer, the indexes below
        // would fail.
        Assert.Equal(2, FloatingNote.Shown.Count);
        Assert.False(FloatingNote.Shown[0].AreaInView.Overlaps(FloatingNote.Shown[1].AreaInView));
    }

    [Fact]
    public void AnOpenGlassDoorDoesNotBlockTheDispenserBesideIt()
    {
        var floor = FloorTour.Begin(_stage.Run, "executive-green", players: 1, "Coffee Station");
        TowerRun.Empty(floor);
        var hands = Hero.GameObject.Lead();
        Hero.Health.SetCurrentHealth(1);
        TowerRun.Put(Hero, floor.GetComponentInChildren<WaterCooler>()!.Transform.Position.WithZ(0));
        // The hero waits beside the dispenser without using it, so that the door has time to open
        // before the key is pressed.
        _stage.Run(2);
        hands.Use = true;
        _stage.WaitFor(() => Hero.Health.CurrentHealth > 1, 3);
    }

    [Theory]
    [InlineData("it")]
    [InlineData("refurbishment")]
    [InlineData("head-wind")]
    public void TheFloorsMachinesRarelyKillStaffByThemselves(string template)
    {
        // Five runs with the seeds 1 to 5 are sorted, and index 2 is the median. For example, 0,
        // 0, 3, 9 and 12 give 3, which passes despite two bad runs.
        var experience = Enumerable.Range(1, 5).Select(seed => RunAbout(template, seed)).Order().ToList();

        // Each dead enemy brings experience. The median counts, because in some runs the hero knocks somebody into a machine.
        Assert.InRange(experience[2], 0, 4);
    }

    /// <summary>Returns the experience that a hero gets by running and jumping from wall to wall for half a minute.</summary>
    private static int RunAbout(string template, int seed)
    {
        // Each seed gets a stage of its own, which ends when the method returns. ToList in the
        // caller makes the runs follow each other.
        using var stage = new Stage(seed);
        FloorTour.Begin(stage.Run, template);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var hands = Hero.GameObject.Lead();
        hands.Way = 1;
        // The condition serves to steer the hero at each check. It returns false, so the run lasts
        // the full 30 seconds. Beyond 10 on either side the hero turns back: at 10.5 the direction
        // becomes -1, and stays so until the hero is past -10. Jump is held for the first 0.3 of
        // each second.
        stage.RunUntil(() =>
        {
            if (MathF.Abs(Hero.Position.X) > 10) hands.Way = -Math.Sign(Hero.Position.X);
            hands.Jump = Time.Now % 1 < 0.3f;
            return false;
        }, 30);
        return ExperienceUI.Instance.RunXp;
    }

    /// <summary>The petty cash is an enemy that comes out of the broken safe. It never fights, and only runs away.</summary>
    [Fact]
    public void ThePettyCashRunsPastTheHeroWhoBrokeItsSafe()
    {
        var floor = BeginAlone("accounts");
        var safe = floor.GetComponentInChildren<DropMoneyOnDamage>()!;
        TowerRun.Put(Hero, safe.Transform.Position.PlusX(-1.3f).WithZ(0));
        // The safe has one entry in damageDropCount for each hit that it takes, so this many hits
        // break it.
        for (var hits = 0; hits < safe.damageDropCount.Length; hits++)
        {
            safe.TakeDamage(new(Hero.Unit, 1, DamageType.Melee, safe.Transform.Position, Vector3.Right, null));
            _stage.Run(0.5f);
        }
        // The safe is to the right of the hero, so an enemy 4 units to the left of the hero must
        // have run past.
        _stage.WaitOn(floor, () => TowerRun.StaffOn(floor)
            .Exists(unit => unit.Name.StartsWith("petty-cash") && unit.X < Hero.Position.X - 4), 4);
    }

    [Fact]
    public void TheExitElevatorClosesBeforeABonusWaveArrives()
    {
        var floor = BeginAlone("accounts");
        TowerRun.Put(Hero, new(11, floor.Bottom, 0));
        // The hero stands near the exit of an empty floor, so the elevator opens. The wave then
        // has to shut it again.
        _stage.WaitFor(() => !floor.HighestElevator!.IsClosed, 3);
        _stage.Run(1);
        EnemySpawner.Instance.SpawnBonusWave(floor, count: 2, extraDelay: 2);
        _stage.WaitFor(() => floor.HighestElevator!.IsClosed, 1);
        // The floor was emptied, so the two units can only be the bonus wave. The elevator had to
        // close within a second, before the wave's extra delay of 2 seconds was over.
        _stage.WaitFor(() => TowerRun.StaffOn(floor).Count == 2, 5);
    }

    [Theory]
    [InlineData("open-plan-bridge")]
    [InlineData("strategy-silos")]
    [InlineData("executive-aquarium")]
    public void TheSecondDifficultyLevelAddsAnEnemyAtTheExit(string template)
    {
        // Levels count from 0, so 1 is the second. It is set before the tower's scene is loaded,
        // as the floors are built from it.
        TowerRun.Begin(_stage.Run, prepare: static progress => progress.SetDifficultyLevel(1));
        var floor = FloorTour.GoTo(_stage.Run, FloorTour.Plan([FloorTour.KindOf(template), FloorTour.KindOf("waiting-room")]));
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        // Single fails if the level adds no such enemy, or more than one.
        var extra = TowerRun.StaffOn(floor).Single(static unit => unit.Name.StartsWith("Extra"));
        TowerRun.Put(Hero, new(extra.X - 2, floor.Bottom, 0));
        _stage.WaitFor(() => extra.AI!.TargetUnit == Hero.Unit, 3);
    }

    /// <summary>If staff noticed the hero through the glass, they would run on the spot against it.</summary>
    [Theory]
    [InlineData("strategy-silos")]
    [InlineData("executive-aquarium")]
    public void StaffBehindGlassWaitUntilAHeroComes(string template)
    {
        var floor = FloorTour.Begin(_stage.Run, template);
        TowerRun.CancelWaves(floor, keep: 0);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        // The glass is to the left of -3, so these are the staff behind it. Each unit is stored
        // with its x at the start, since its own position changes later.
        var others = TowerRun.StaffOn(floor).Where(static unit => unit.X > -3).Select(static unit => (unit, unit.X)).ToList();
        _stage.Run(6);
        Assert.All(others, other => Assert.InRange(other.unit.X, other.X - 1.5f, other.X + 1.5f));
    }

    [Fact]
    public void StaffWhoComeLaterGetThroughDoorsThatAHeroOpened()
    {
        var floor = FloorTour.Begin(_stage.Run, "executive-aquarium");
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        // Only the staff present are removed. Empty would cancel the waves as well, and the test
        // needs a wave to send somebody through the doors later.
        TowerRun.StaffOn(floor).ForEach(static unit => EngineObject.DestroyImmediate(unit.GameObject));
        var hands = Hero.GameObject.Lead();
        hands.Way = 1;
        _stage.WaitOn(floor, () => Hero.Position.X > 0, 8);
        // The hero stops beyond the doors, so the late staff have to come through them to get
        // within 2 units.
        hands.Way = 0;
        _stage.WaitOn(floor, () => TowerRun.StaffOn(floor).Exists(IsBesideHero), 25);

        static bool IsBesideHero(Unit unit) => MathF.Abs(unit.X - Hero.Position.X) < 2;
    }

    [Fact]
    public void AllDancersJoinTheFightInTheEnd()
    {
        var floor = FloorTour.Begin(_stage.Run, "party");
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var dancers = TowerRun.StaffOn(floor);
        _stage.Run(1.5f);
        Assert.All(dancers, dancer => Assert.IsType<DancingMovementState>(dancer.Movement.CurrentMovementState));

        // The dancers' places are to the right of -3, so having left them for the hero's side
        // counts as joining in.
        _stage.WaitOn(floor, () => dancers.TrueForAll(dancer => dancer.X < -3), 20);
    }

    // Leaves out the training, which begins with a story, and the laboratory, whose doors stay shut for heroes while staff are nearby.
    private static bool IsLeftByElevator(FloorInfo kind)
    {
        if (kind is not { hasExitElevator: true, basementFloor: false, roomType: not RoomInfo.RoomType.Boss }) return false;
        var template = FloorTour.TemplateOf(kind);
        return template.Name != "training" && template.GetComponentInChildren<EnemyScienceDoorTrigger>(includeInactive: true) == null;
    }

    /// <summary>
    /// The clerk appears in the lane at the height of the floor. The turn of -90 degrees makes it
    /// face left, towards the side where heroes arrive.
    /// </summary>
    private static Unit Hire(FloorHolder floor, float x) =>
        EngineObject.Instantiate(Assets.Find<Unit>("clerk")!, new(x, floor.Bottom, 0), Quaternion.Euler(0, -90, 0));

    /// <summary>
    /// Begins a run on a floor without staff or waves, so whoever is there later was hired by the
    /// test or let out by the floor itself. The hero can't be hurt, so tests that look at the
    /// hero's health must not begin this way.
    /// </summary>
    private FloorHolder BeginAlone(string template)
    {
        var floor = FloorTour.Begin(_stage.Run, template);
        TowerRun.Empty(floor);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        return floor;
    }
}
