/*
 * Plays scenes with a boss on a `Stage` and checks what comes of them within a number of seconds.
 * A typical test calls `Meet`, which starts a run at the boss and stops his AI, then `Play` to
 * force an attack by name or `Wound` to lower his health. `Play` and `Wound` work on `_boss`, so
 * `Meet` or the test itself must have set it first. `WaitFor` is used for what has to happen in
 * time, and a false result from `RunUntil` for what must not happen.
 */
namespace CornerOffice.Tests.Bosses;

/// <summary>Tests of what is special about one boss, or about the boss's room.</summary>
public sealed class BossRoomTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no case inherits a stage,
    /// boss or floor height from another.
    /// </summary>
    private readonly Stage _stage = new();
    private CharacterMovement _boss = null!;
    /// <summary>
    /// Height of the boss's floor in the world: his floor number times the height of a storey.
    /// Positions are given relative to it. It stays 0 in tests that neither call `Meet` nor set it.
    /// </summary>
    private float _floorY;

    private static CharacterMovement Hero => TowerRun.Hero();

    public void Dispose() => _stage.End();

    /// <summary>
    /// The hero pushes right from x = 14 while jumping, and must not get past 16.5 in 12 seconds.
    /// The condition also presses the buttons, so the inputs are renewed whenever it is checked. A
    /// dead hero makes it true as well, so the test can't pass just because he died on the way.
    /// </summary>
    [Theory]
    [InlineData("the-plant", false)]
    [InlineData("acting-chief", false)]
    [InlineData("acting-chief", true)]
    public void NoHeroClimbsOutOfATopFloorEvenInSlowMotion(string boss, bool isDodging)
    {
        Meet(boss, static progress => progress.SetExpansionPurchased(ExpansionData.TimeManagement));
        var hands = Hero.GameObject.Lead();
        TowerRun.Put(Hero, new(14, _floorY));
        hands.Way = 1;
        SpecialAbilities.Instance.CocaineTimeSlow(4);
        Assert.False(_stage.RunUntil(() =>
        {
            // The presses follow the real clock, not the game clock that the ability slows. Jump
            // is down for 0.09 of every 0.16 seconds, which gives about six separate presses a
            // second.
            hands.Jump = Time.RealNow % 0.16f < 0.09f;
            if (isDodging) Hero.RequireComponent<AssignCharacterLayers>().StartDodging(0.2f);
            return Hero.Position.X > 16.5f || !Hero.Health.IsAlive;
        }, 12));
    }

    /// <summary>Nobody attacks a hero who sits. A boss would leave such a hero alone forever.</summary>
    [Fact]
    public void NobodyCanSitDownInABossRoom()
    {
        var (site, sitter) = (new GameObject("Site").Transform, new GameObject("Sitter").Transform);
        // Bosses can share a room, so `Distinct` keeps a room from being built and searched twice.
        foreach (var room in TowerRun.Bosses.Values.Select(static boss => boss.room).Distinct())
        {
            var floor = VacantFloor.Build(FloorTour.TemplateOf(Assets.Find<FloorInfo>(room)!), Vector3.Zero, site);
            // Half a unit is exact in floating point, so the loop ends on 15 itself and tries 61
            // places in each room.
            for (var x = -15f; x <= 15; x += 0.5f)
            {
                sitter.Position = new(x, 1, 0);
                Assert.True(OfficeChair.FindBehind(sitter) == null, $"There is a chair in the {room} at {x}");
            }
            // The rooms are built in the same place. This one must be gone at once, or its chairs
            // would be found while the next room is searched and be reported under the wrong name.
            EngineObject.DestroyImmediate(floor.GameObject);
        }
    }

    /// <summary>
    /// `ToList` makes each attack play once. Without it, the query would run again, with its
    /// attacks, each time an assertion reads `blossoms`. A repeated blossom is dropped by
    /// `Distinct`, so the shorter list no longer equals the full one.
    /// </summary>
    [Fact]
    public void ThePlantBossHoldsADifferentBlossomForEachAttack()
    {
        Meet("the-plant");
        var blossoms = ((string[])["Blooming Handshake", "Thorny Dressing Down", "Take Root", "Brainstorm"]).Select(attack =>
        {
            Play(attack, x: 0, facing: 1, seconds: 0.3f);
            return _boss.WeaponVisibility.CurrentWeapon?.Type?.Name;
        }).ToList();
        // A single missing blossom would still count as different from the other three, so it
        // needs a check of its own.
        Assert.DoesNotContain(null, blossoms);
        Assert.Equal(blossoms.Distinct(), blossoms);
    }

    /// <summary>The heroes can't go down to him, and the way up stays shut until he is beaten.</summary>
    [Theory]
    [InlineData("caretaker")]
    [InlineData("head-of-lunch")]
    [InlineData("acting-chief")]
    [InlineData("interim-chief")]
    public void ABossWhoIsThrownThroughAWallOrTheFloorComesBack(string boss)
    {
        Meet(boss);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        // One throw goes down and the other goes into the depth of the scene. The second starts
        // only when the boss is back from the first.
        foreach (var way in new Vector3[] { new(0, -3.5f), new(0, 0, 6.5f) })
        {
            _boss.CharacterPhysics.TeleportPosition(way, stopMotion: true);
            _stage.Run(0.5f);
            // He counts as back when he is enabled, above the floor, and within 0.1 of the plane
            // at Z = 0. Height alone would not show that he has returned from behind the wall.
            _stage.WaitFor(() => _boss.Enabled && _boss.Position.Y > _floorY && MathF.Abs(_boss.Position.Z) < 0.1f, 6);
        }
    }

    /// <summary>
    /// A mark on the floor shows where lightning will strike. Players who see a bolt believe that it has struck already. So the bolt waits
    /// far above the screen until it strikes.
    /// </summary>
    [Fact]
    public void NoLightningIsSeenBeforeItsMarkHasWarned()
    {
        Meet("the-plant");
        Play("Brainstorm", x: 0, facing: 1, seconds: 0);
        _stage.WaitFor(static () => Scenes.FindFirst<SummonedLightningStrike>() != null, 3);
        var bolt = Scenes.FindFirst<SummonedLightningStrike>()!.Transform.Children.First(static part => part.Name == "Bolt");
        // The bolt has to stay at least 50 above the floor for a full second after the strike is
        // found, and then come down within 0.4 seconds. The warning therefore lasts between 1 and
        // about 1.4 seconds.
        Assert.False(_stage.RunUntil(() => bolt.Position.Y < _floorY + 50, 1));
        _stage.WaitFor(() => bolt.Position.Y < _floorY + 50, 0.4f);
    }

    /// <summary>The hero's move Sword 2 teleports to the next enemy ahead. Here, that enemy is beyond the edge of the roof.</summary>
    [Fact]
    public void AHeroDoesNotTeleportOffTheRoofToAChief()
    {
        // The limit of 16 lies between the hero at 13 and the chief at 19, so a teleport to the
        // chief would cross it.
        Meet("interim-chief");
        TowerRun.Put(Hero, new(13, _floorY));
        TowerRun.Put(_boss, new(19, _floorY));
        Hero.ForceFacingDirection(1);
        Hero.PlayMovementState(Assets.Find<CharacterMovementState>("Sword 2")!, forceInterrupt: true);
        Assert.False(_stage.RunUntil(() => Hero.Position.X > 16, 1));
    }

    /// <summary>
    /// The caretaker is a boss who can get stuck in a chute at the end of his charge, the attack Spring Clean. If this happens twice, the
    /// chute kills him.
    /// </summary>
    [Fact]
    public void TheChuteTakesTheCaretakerOnlyWhenHeIsStuckASecondTime()
    {
        Meet("caretaker");
        // He first stands at the left end, towards which he will charge, for six seconds. If
        // merely standing there counted as being stuck, the first charge would already be his
        // second time and the check that he is alive would fail.
        TowerRun.Put(_boss, new(-15, _floorY));
        _stage.Run(6);
        Play("Spring Clean", x: 6, facing: -1, seconds: 0);
        _stage.WaitFor(() => IsPlaying(_boss, "Stuck In Chute") && _boss.TalkingHead!.IsTalking, 5);
        _stage.Run(3.5f);
        Assert.True(_boss.Health.IsAlive);
        // The second charge starts closer, at -8, and the 5.5 seconds cover both the charge and
        // his death.
        Play("Spring Clean", x: -8, facing: -1, seconds: 5.5f);
        Assert.False(_boss.Health.IsAlive);
    }

    /// <summary>
    /// The hero stands still at x = 4, where `Meet` put him, and must not slip for two seconds.
    /// Then he runs left and must slip within half a second, which proves that the floor was wet
    /// where he stood.
    /// </summary>
    [Fact]
    public void AWetFloorMakesOnlyRunningHeroesSlip()
    {
        Meet("caretaker");
        var hands = Hero.GameObject.Lead();
        Play("Wet Floor", x: 0, facing: 1, seconds: 0);
        Assert.False(_stage.RunUntil(() => IsPlaying(Hero, "Slip Backwards"), 2));
        hands.Way = -1;
        _stage.WaitFor(() => IsPlaying(Hero, "Slip Backwards"), 0.5f);
    }

    /// <summary>The legacy hire is a boss who is chained in his room, so he falls when he runs too far.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void AChainedBossTripsOnlyAtTheEndOfHisChain(int facing)
    {
        Meet("legacy-hire");
        TowerRun.Put(Hero, new(12 * facing, _floorY));
        _stage.Run(2);
        Play("Stampede", x: 0, facing, seconds: 0);
        _stage.WaitFor(() => IsPlaying(_boss, "Out Of Chain"), 3);
        // Multiplying by `facing` lets one range serve both directions: a fall at x = -7 while
        // facing -1 gives 7.
        Assert.InRange(_boss.Position.X * facing, 6, 9.5f);
        _stage.WaitFor(_boss.IsIdle, 4);
    }

    /// <summary>When the lower manager has only a third of his health left, he is promoted: he is healed, and gets a top hat.</summary>
    [Fact]
    public void TheLowerManagerIsHealedOnlyOnceWhereverHeStands()
    {
        Meet("lower-manager");
        TowerRun.Put(_boss, new(-13, _floorY + 0.4f));
        // Both wounds, to 0.3 and later to 0.2, take him below a third. Only the first may heal
        // him. The waits between them let the promotion finish, so that the second wound meets an
        // idle boss.
        Wound(to: 0.3f);
        _stage.WaitFor(() => _boss.Health.NormalizedHealth == 1, 8);
        _stage.WaitFor(_boss.IsIdle, 3);
        _stage.Run(3);
        Wound(to: 0.2f);
        Assert.False(_stage.RunUntil(() => IsPlaying(_boss, "Be Sent For"), 1));
        Assert.NotNull(_boss.GetComponentsInChildren<Transform>().FirstOrDefault(part => part.Name == "top-hat"));
    }

    /// <summary>
    /// `Meet` is not used because it stops the AI, and here the boss has to find the hero by
    /// himself.
    /// </summary>
    [Fact]
    public void AChainedBossReachesAHeroAtEitherEndOfHisRoom()
    {
        _boss = TowerRun.BeginAtBoss(_stage.Run, "legacy-hire").Movement;
        _floorY = _boss.Floor * FloorHolder.StoreyHeight;
        Hero.GameObject.Lead();
        foreach (var end in (int[])[-14, 14])
        {
            TowerRun.Put(Hero, new(end, _floorY));
            // The product is positive only when the boss is on the same side as the hero.
            // Resetting the hero's health afterwards means that the second end needs a new hit.
            _stage.WaitFor(() => _boss.Position.X * end > 0 && Hero.Health.NormalizedHealth < 1, 25);
            Hero.Health.Reset();
        }
    }

    [Theory]
    [InlineData("acting-chief", "ACTING CHIEF")]
    [InlineData("outgoing-chief", "OUTGOING CHIEF")]
    public void TheHealthBarAndTheSignNameTheCurrentChief(string chief, string title)
    {
        Meet(chief);
        Assert.Contains(Hero.CurrentFloorHolder!.GetComponentsInChildren<TextMesh>(), sign => sign.Text == title);
        Assert.Contains(EnemyHealthBar.Instance.GetComponentsInChildren<Text>(), label => label.Value == title);
    }

    /// <summary>
    /// The titles are read straight from the boss assets, so no run has to be started.
    /// </summary>
    [Fact]
    public void EveryBossHasATitleOfItsOwn()
    {
        var titles = TowerRun.Bosses.Keys
            .Select(static boss => Assets.Find<GameObject>(boss)!.RequireComponent<HealthBarAssignment>().Title).ToList();
        Assert.DoesNotContain("", titles);
        Assert.Equal(titles.Count, titles.Distinct().Count());
    }

    /// <summary>The lower manager gets a top hat when he has only a third of his health left.</summary>
    [Fact]
    public void AHatThatIsFlyingInDisappearsIfTheBossDies()
    {
        Meet("lower-manager");
        Wound(to: 0.3f);
        _stage.WaitFor(HatExists, 3);
        TowerRun.Fell(_boss.Unit);
        _stage.Run(0.2f);
        Assert.False(HatExists());

        // Searches the whole scene for the `BounceIn` component, since a hat still on its way need
        // not be among the boss's children.
        static bool HatExists() => Scenes.FindAll<BounceIn>().Any(hat => hat.Name == "top-hat");
    }

    [Theory]
    [InlineData("Footprint", 4)]
    [InlineData("Kick-Off", 2.5f)]
    public void ABossWhoGrowsWhenWoundedStillHitsAHero(string attack, float distance)
    {
        Meet("head-of-growth");
        var height = _boss.Head.Position.Y - _floorY;
        // He is wounded in two steps, with time to grow after each. A head that began 2 above the
        // floor must then be more than 3 above it, so the attacks are tried at the larger size.
        Wound(to: 0.6f);
        _stage.Run(2.5f);
        Wound(to: 0.3f);
        _stage.Run(2.5f);
        Assert.True(_boss.Head.Position.Y - _floorY > 1.5f * height);

        TowerRun.Put(Hero, new(_boss.Position.X - distance, _floorY));
        _boss.ForceFacingDirection(-1);
        _stage.Run(0.6f);
        _boss.PlayMovementState(Assets.Find<CharacterMovementState>(attack), forceInterrupt: true);
        _stage.WaitFor(() => Hero.Health.NormalizedHealth < 1, 2);
    }

    /// <summary>
    /// From 8 units out, the charge leads on towards the edge on the same side. Seeing the
    /// helicopter isn't enough: the chief must also be enabled, idle and no more than 3 above the
    /// floor.
    /// </summary>
    [Theory]
    [InlineData("interim-chief", 1)]
    [InlineData("interim-chief", -1)]
    [InlineData("outgoing-chief", 1)]
    [InlineData("outgoing-chief", -1)]
    public void AChiefWhoChargesOffTheRoofIsFlownBack(string chief, int facing)
    {
        Meet(chief);
        Play("Exit Strategy", x: 8 * facing, facing, seconds: 0);
        _stage.WaitFor(() => BossHelicopter.Instance.IsShowing, 6);
        _stage.WaitFor(() => _boss.Enabled && _boss.IsIdle(), 7);
        Assert.InRange(_boss.Position.Y - _floorY, 0, 3);
    }

    [Theory]
    [InlineData("head-of-lunch", true, 3)]
    [InlineData("head-of-growth", true, 3)]
    [InlineData("head-of-growth", false, 0)]
    public void AnExpansionAddsGuardsToTheFirstBoss(string boss, bool isOwned, int guards)
    {
        Meet(boss, progress =>
        {
            if (isOwned) progress.SetExpansionPurchased(Assets.Find<ExpansionData>("Personal Security")!);
        });
        // Eight seconds pass with the boss's AI stopped but the guards free to act, so the hero is
        // protected for longer than that.
        Hero.Health.SetInvulnerable(20);
        _stage.Run(8);
        Assert.Equal(guards, TowerRun.StaffOn(Hero.CurrentFloorHolder!).Count(unit => !unit.IsBoss));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheFirstBlowOnThePlantBossBringsARemarkOnlyOnce(bool wasWatched)
    {
        var remark = StoryRun.Sequence("It Is A Plant");
        TowerRun.Begin(_stage.Run, withStory: true, prepare: progress =>
        {
            if (wasWatched) progress.SetWatchedStorySequence(remark);
        });
        // The boss is spawned beside the hero, not met in his room, so `_boss` is set here and
        // `_floorY` stays unset.
        _boss = Figures.Spawn(Hero.Position.X + 4, Hero.Position.Y - 0.8f, "the-plant").RequireComponent<CharacterMovement>();
        _stage.Run(0.2f);
        // Takes only a hundredth of his health, so the remark is brought by a blow that he
        // survives.
        Wound(to: 0.99f);
        Assert.Equal(!wasWatched, _stage.RunUntil(() => StoryMomentController.CurrentSequence == remark, 0.5f));
    }

    [Fact]
    public void StaffCalledByThePlantBossWatchTheEndingWithoutFighting()
    {
        var ending = StoryRun.Sequence("The View");
        TowerRun.Begin(_stage.Run, withStory: true, prepare: progress =>
        {
            // Sets up the progress for the ending: three completed runs, and all other story
            // sequences marked as watched so that they don't compete with it.
            for (var wins = 0; wins < 3; wins++) progress.SetRunCompleted();
            GameSettings.StorySequenceSettings.AllStorySequences.FindAll(other => other != ending)
                .ForEach(progress.SetWatchedStorySequence);
        });
        _boss = TowerRun.SkipToBoss(_stage.Run, "the-plant").Movement;
        Hero.Health.SetInvulnerable(20);
        _stage.Run(2);
        _boss.PlayMovementState(Assets.Find<CharacterMovementState>("Call Managers"), forceInterrupt: true);
        var floor = Hero.CurrentFloorHolder!;
        // The boss counts as one enemy, so more than one means that somebody has answered the
        // call.
        _stage.WaitFor(() => floor.CountEnemies() > 1, 3);
        TowerRun.Fell(_boss.Unit);
        _stage.WaitFor(() => StoryMomentController.CurrentSequence == ending, 3);
        _stage.WaitFor(() => IsPlaying(Hero, "Stand Proud"), 6);
        // `Single` also fails the test if the floor holds no staff or more than one.
        Assert.True(IsPlaying(TowerRun.StaffOn(floor).Single().Movement, "Gaze Up"));
    }

    /// <summary>
    /// The balance is read with the crown in place. Then the crown is destroyed and the engine
    /// works out the values again from the remaining colliders. The removal must be immediate, or
    /// the crown would still be counted.
    /// </summary>
    [Fact]
    public void TheCrownOfThePlantBossDoesNotChangeItsHeadsBalance()
    {
        Meet("the-plant");
        var crown = _boss.GetComponentsInChildren<Collider>().Single(static collider => collider.Name == "Crown");
        var head = crown.GetComponentInParent<Rigidbody>()!;
        var center = head.CenterOfMass;
        var inertia = head.InertiaTensor;

        EngineObject.DestroyImmediate(crown.GameObject);
        head.ResetCenterOfMass();
        head.ResetInertiaTensor();

        Assert.Equal(0, Vector3.Distance(center, head.CenterOfMass), 0.01f);
        Assert.Equal(0, Vector3.Distance(inertia, head.InertiaTensor), 0.001f);
    }

    /// <summary>
    /// Compares the name of the state's prefab, which is the name tests use to find states. A
    /// character without a state gives null, so the result is false.
    /// </summary>
    private static bool IsPlaying(CharacterMovement character, string state) => character.CurrentMovementState?.prefab?.Name == state;

    /// <summary>In the attack Downsize, interns float up from behind the roof, and are then thrown at a hero.</summary>
    [Fact]
    public void FloatingInternsWhoFallBehindTheRoofDie()
    {
        Meet("outgoing-chief");
        Hero.Health.SetInvulnerable(30);
        Play("Downsize", x: 0, facing: 1, seconds: 0);
        // While nobody floats, the comparison with null is false, so this waits for an intern to
        // appear as well as to come nearer than 5.5.
        _stage.WaitFor(static () => FindFloating()?.Position.Z < 5.5f, 6);
        var intern = FindFloating()!;
        _stage.WaitFor(() =>
        {
            // Ends the wait once the intern is no longer floating. Until then, each check sets a
            // vertical speed equal to the distance from a point 2 below the floor: at 1 above the
            // floor it is -3, and at that point it is 0.
            if (intern.Movement.CurrentMovementState is not HumanProjectileMovementState) return true;
            // Keeps the intern behind the roof and below its edge.
            intern.Movement.Torso.Velocity = intern.Movement.Torso.Velocity.WithY(_floorY - 2 - intern.Position.Y).WithZ(0);
            return false;
        }, 14);
        // A destroyed unit compares equal to null, so an intern who has already been removed
        // counts as dead.
        _stage.WaitFor(() => intern == null || !intern.Health.IsAlive, 5);

        static Unit? FindFloating() =>
            Scenes.FindAll<Unit>().LastOrDefault(static unit => unit.Movement.CurrentMovementState is HumanProjectileMovementState);
    }

    [Fact]
    public void FloatingInternsAreFlungAtTheNearestHero()
    {
        Meet("outgoing-chief");
        PlayerManager.Instance.AddPlayer(device: null, autoSpawnVontel: true);
        _stage.Run(0.2f);
        var first = Hero;
        var second = TowerRun.Hero(1);
        foreach (var hero in (CharacterMovement[])[first, second]) hero.Health.SetInvulnerable(30);
        TowerRun.Put(first, new(-14, _floorY));
        TowerRun.Put(second, new(12, _floorY));
        Play("Downsize", x: 0, facing: 1, seconds: 0);
        // Remembers everyone seen floating, so that an intern is still recognised after leaving
        // that state in the throw.
        var floating = new HashSet<Unit>();
        Unit? flung = null;
        _stage.WaitFor(() =>
        {
            foreach (var unit in Scenes.FindAll<Unit>())
                if (unit.Movement.CurrentMovementState is HumanProjectileMovementState) floating.Add(unit);
            // Only interns right of the middle count, because the hero at 12 is the nearer one for
            // them: from x = 1 he is 11 away and the other is 15. `Abs` accepts a throw in either
            // direction, so a wrong one is caught by the assertion below and not by a timeout.
            flung = floating.FirstOrDefault(static unit => unit != null && unit.X > 0 && MathF.Abs(unit.Movement.Torso.Velocity.X) > 10);
            return flung != null;
        }, 14);
        Assert.True(flung!.Movement.Torso.Velocity.X > 0);
    }

    /// <summary>Starts a run at a boss. After the greeting, the boss only does what the test says.</summary>
    private void Meet(string template, Action<LevelSaveData>? prepare = null)
    {
        _boss = TowerRun.BeginAtBoss(_stage.Run, template, prepare).Movement;
        _floorY = _boss.Floor * FloorHolder.StoreyHeight;
        TowerRun.Put(Hero, new(4, _floorY));
        Hero.GameObject.Lead();
        // The AI keeps running for 0.6 seconds so that the greeting can begin, and is then stopped
        // for good. The two seconds that follow let the greeting end before the test acts.
        _stage.Run(0.6f);
        _boss.AI!.Enabled = false;
        _boss.AI.PauseInput(float.PositiveInfinity);
        _stage.Run(2);
    }

    /// <summary>
    /// Moves the boss only if he is more than 1 away from `x`, and slightly above the floor, so
    /// that he has 0.4 seconds to land before the attack. With `seconds` at 0, the caller can watch
    /// the attack from its start.
    /// </summary>
    private void Play(string attack, float x, int facing, float seconds)
    {
        if (MathF.Abs(_boss.Position.X - x) > 1) TowerRun.Put(_boss, new(x, _floorY + 0.4f));
        _boss.ForceFacingDirection(facing);
        _stage.Run(0.4f);
        _boss.PlayMovementState(Assets.Find<CharacterMovementState>(attack), forceInterrupt: true);
        _stage.Run(seconds);
    }

    /// <summary>
    /// `to` is the share of full health that should remain, and must be below the present share for
    /// the damage to be positive. With 200 of 200 health and `to` at 0.3, the damage is 200 - 60 =
    /// 140.
    /// </summary>
    private void Wound(float to) =>
        _boss.Health.TakeDamage(new(null, _boss.Health.CurrentHealth - to * _boss.Health.MaxHealth, DamageType.OutOfBounds, null));
}
