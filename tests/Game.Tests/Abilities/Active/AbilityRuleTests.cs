/*
 * Checks the rules that abilities share, such as cooldowns, retries, upgrades, silence and offers,
 * and then the effects of single abilities. A test enters the room, gives the hero abilities or
 * probes, and runs the stage for a chosen time or until an expected state appears. Setting
 * CurrentCoolDownTime makes an ability act at once or keeps it quiet, so tests needn't wait out
 * whole cooldowns. Many times are set just before or after a limit, so a changed duration in the
 * game can break a test.
 */
using static CornerOffice.Tests.AbilityRoom;

namespace CornerOffice.Tests.Abilities;

public sealed class AbilityRuleTests : AbilityTest
{
    /// <summary>
    /// The ability retries until 0.4 s before its cooldown ends, but for at least 75% of the cooldown. <paramref name="window"/> is the
    /// time between the first and the last try in one cooldown.
    /// </summary>
    [Theory]
    [InlineData(1, true, 0.75f)]
    [InlineData(3, true, 2.6f)]
    [InlineData(1, false, 0)]
    public void AFailedAbilityRetriesUntilItsCooldownIsNearlyOver(float cooldown, bool keepsTrying, float window)
    {
        Enter();
        var probe = GiveProbe(cooldown, succeeds: false, keepsTrying);
        // Stops just before the cooldown ends, so the list holds tries from the first cooldown
        // alone.
        Stage.Run(cooldown - 0.05f);
        // For a cooldown of 3 s the window is 3 - 0.4 = 2.6, more than 75%, which is 2.25. For 1
        // s, 0.6 would be less than 75%, so 0.75 applies. Without retries, the first try is also
        // the last, and the difference is 0.
        Assert.Equal(window, probe.Tries[^1] - probe.Tries[0], tolerance: 0.03f);
        Stage.Run(0.1f);
        // The first try after the window opens the next cooldown, so it must come one full
        // cooldown after the very first.
        Assert.Equal(cooldown, probe.Tries.Find(time => time > probe.Tries[0] + window + 0.03f) - probe.Tries[0], tolerance: 0.05f);
    }

    /// <summary>
    /// Two of the career's abilities are checked: Wellness Plan raises the maximum health from 10 to 13, and Non-Compete deals 2 damage.
    /// Both would do more if they were set up twice for the same hero.
    /// </summary>
    [Fact]
    public void StartingAbilitiesWaitACooldownAndAreSetUpOnceForEachHero()
    {
        Enter("Testing Archetype Roroduzad");
        // Abilities without a cooldown have nothing to wait for and are left out.
        Assert.All(Slots.Where(slot => slot.CoolDown > 0), slot => Assert.True(slot.IsCoolingDown));
        // Long countdowns keep the other abilities quiet, so that they can't add to the damage
        // measured below.
        foreach (var slot in Slots) slot.CurrentCoolDownTime = 100;
        for (var hero = 0; hero < 2; hero++)
        {
            // The hero has been set up already, so this call must change nothing. A second setup
            // would raise the health to 10 + 3 + 3 = 16.
            Main.Abilities.TrySetupVontelHero();
            Assert.Equal(13, HeroUnit.Health.MaxHealth);
            var dummy = SendDummy(11, 3 * hero);
            Stage.Run(0.4f);
            // Triggers the ability directly, without an enemy that really changes sides.
            ActivePassiveManager.TriggerReturnToEnemyPassive(dummy);
            Expect("the shock lands", 3, () => Lost(dummy) > 0);
            // An ability registered twice would deal 4.
            Assert.Equal(2, Lost(dummy));
            // The second round gets a new hero, who has to be set up again, but also just once.
            Main.CreateVontelForCurrentLevel(Vector3.Zero, firstSpawn: false, destroyPrevious: true);
            Stage.Frame();
        }
    }

    [Fact]
    public void ALiftedEnemyKeepsOnePoseUntilItIsHurt()
    {
        Enter();
        var listener = SendDummy(1.7f, 0.1f);
        Give("Elevator Pitch");
        Expect("the listener is lifted", 1, () => IsUplifted(listener));
        // Leaves the loop when the pose changes for the first time. If that happened before any
        // damage, the next line fails.
        Stage.RunUntil(() => !IsUplifted(listener), 4);
        Assert.True(Lost(listener) > 0);

        // The current state is a copy, so its prefab is asked for the name. Without a state the
        // comparison is false.
        static bool IsUplifted(Unit unit) => unit.Movement.CurrentMovementState?.prefab?.Name == "Uplifted";
    }

    [Theory]
    [InlineData("Bad News")]
    [InlineData("Crop Dusting")]
    public void AnAbilitysDelayedKillsAreCreditedToItsHero(string name)
    {
        Enter();
        var victims = SendClass();
        Stage.Run(0.4f);
        // With 0.1 health left, even a weak delayed hit kills, and the test needn't know the
        // damage of each ability.
        foreach (var victim in victims) victim.Health.SetCurrentHealth(0.1f);
        Give(name);
        Provoke(name, Stage, victims[0]);
        Expect("somebody dies", 5, () => Array.Exists(victims, static victim => !victim.Health.IsAlive));
        Assert.Equal(HeroUnit, Array.Find(victims, static victim => !victim.Health.IsAlive)!.Health.LastUnitToCauseDamage);
    }

    /// <summary>
    /// At first, Clean Desk makes two things orbit the hero, and Laser Focus fires two beams. Bad News does nothing before a promotion.
    /// </summary>
    [Fact]
    public void AnUpgradeTakesTheSlotAndEndsTheOldAbilitysEffects()
    {
        Enter();
        string[] names = ["Clean Desk", "Laser Focus", "Bad News"];
        foreach (var name in names) Give(name);
        Stage.Run(0.3f);
        // Collected before the upgrades, so the last check looks at exactly the old parts and not
        // at the new ones: two things in orbit and two beams make four.
        Component[] held = [.. Scenes.FindAll<RotateAroundUnit>(), .. Scenes.FindAll<LaserLine>()];
        Assert.Equal(4, held.Length);
        // Upgrading in reverse order shows that each upgrade takes over its old slot. If upgrades
        // were appended, the order of the slots would be reversed.
        foreach (var name in names.Reverse()) Give($"{name} II");
        Stage.Frame();
        Assert.Equal(names.Select(name => $"{name} II"), Slots.Select(slot => slot.ActivePassive!.Name));
        // A destroyed component compares equal to null, although the reference remains. The frame
        // before this lets pending destructions happen.
        Assert.All(held, part => Assert.True(part == null));
    }

    /// <summary>Personal Assistant II gives the hero two guns that float beside the hero and fire by themselves.</summary>
    [Fact]
    public void SilencingAHeroStopsCooldownsAndTakesGunsAwayForAWhile()
    {
        Enter();
        var slot = Give("Personal Assistant II");
        Stage.Run(0.2f);
        slot.CurrentCoolDownTime = 0;
        Stage.Run(0.2f);
        Assert.Equal(2, Count<ProjectileAimAtEnemy>());

        // This value must be unchanged after 0.9 s of silence, which proves that the countdown
        // stands still.
        slot.CurrentCoolDownTime = 0.2f;
        ActivePassiveManager.Instance.SetHeroSilenced(silence: true, HeroUnit, silenceDuration: 1);
        Stage.Run(0.9f);
        Assert.Equal((0, 0.2f), (Count<ProjectileAimAtEnemy>(), slot.CurrentCoolDownTime));
        Assert.True(slot.MoveUI!.IsPaused);
        // The silence ends after 1 s, that is 0.1 s into this run. The remaining 0.2 s of cooldown
        // then pass, and the guns return.
        Stage.Run(0.5f);
        Assert.Equal(2, Count<ProjectileAimAtEnemy>());
        Assert.False(slot.MoveUI.IsPaused);
    }

    [Fact]
    public void APromotionLeavesSilencedAbilitiesMarkedAsPaused()
    {
        Enter();
        Give("Laser Focus");
        ActivePassiveManager.Instance.SetHeroSilenced(silence: true, HeroUnit, silenceDuration: 1);
        Stage.Run(0.5f);
        // This falls in the middle of the silence. Give resets the player's display with a request
        // not to start paused, yet the slots must still show the pause.
        Give("Death Stare");
        Assert.All(Slots, static slot => Assert.True(slot.MoveUI!.IsPaused));
        // 1.1 s have now passed since the silence began, so it is over.
        Stage.Run(0.6f);
        Assert.All(Slots, static slot => Assert.False(slot.MoveUI!.IsPaused));
    }

    /// <summary>
    /// Laser Focus fires two beams, which move and end by themselves. The beams of Death Stare are moved and ended by the ability, which
    /// isn't updated during a silence. So the silence must end them at once.
    /// </summary>
    [Theory]
    [InlineData("Laser Focus", 2)]
    [InlineData("Death Stare", 0)]
    public void SilencingEndsOnlyBeamsThatTheAbilityMoves(string name, int beamsLeft)
    {
        Enter();
        Give(name);
        Stage.Run(1.2f);
        ActivePassiveManager.Instance.SetHeroSilenced(silence: true, HeroUnit, silenceDuration: 5);
        Stage.Frame();
        Assert.Equal(beamsLeft, Count<LaserLine>());
        Assert.Null(Scenes.FindObject("death-stare"));
        // The silence lasts 5 s, so beams that vanish within 2 s have ended by themselves.
        Expect("the beams burn out", 2, static () => Count<LaserLine>() == 0);
    }

    /// <summary>All abilities get the longest cooldown, but at most 8 s. The countdown of the first one stays as it is.</summary>
    [Fact]
    public void InSequentialModeAbilitiesActASecondApartInOneCycle()
    {
        Enter();
        ActivePassiveManager.Instance.UseSequentialMode = true;
        GiveProbe(5);
        GiveProbe(12);
        Slots[0].CurrentCoolDownTime = 2.5f;
        // Added after the first countdown was changed, so that the slots are spaced again from
        // 2.5. The longest cooldown, 12, is cut to 8, and each countdown starts 1 s after the one
        // before.
        GiveProbe(3);
        Assert.Equal([(8, 2.5f), (8, 3.5f), (8, 4.5f)], Slots.Select(slot => ((int)slot.CoolDown, slot.CurrentCoolDownTime)));
    }

    [Fact]
    public void TheShieldsCooldownBeginsOnlyWhenItBreaks()
    {
        Enter();
        var slot = Give("Plausible Denial");
        Stage.Run(1);
        // After a whole second the countdown is still full, because the shield hasn't been broken.
        Assert.Equal(slot.CoolDown, slot.CurrentCoolDownTime, tolerance: 0.05f);
        for (var hit = 0; hit < 2; hit++)
        {
            HeroUnit.Health.TakeDamage(new(owner: null, 1, DamageType.Melee, data: null));
            Stage.Run(0.5f);
            // The loop counter is also the expected loss: the shield takes the first hit, so 0 is
            // lost, and the second gets through, so 1 is lost.
            Assert.Equal(hit, Lost(HeroUnit));
        }
        // The countdown started at the first hit, and two runs of 0.5 s have passed since.
        Assert.Equal(slot.CoolDown - 1, slot.CurrentCoolDownTime, tolerance: 0.05f);
    }

    /// <summary>The listener counts the first shove, and one by each of the two forces.</summary>
    [Fact]
    public void TwoForcesTriggeredByShovesDoNotTriggerEachOtherForever()
    {
        Enter();
        for (var i = 0; i < 2; i++)
        {
            var force = DataAsset.Create<ActivePassiveTriggerForce>();
            force.forceShoveTrigger = true;
            ActivePassiveManager.AddActivePassiveToMoveList(force, Main);
        }
        var listener = DataAsset.Create<ShoveCounter>();
        listener.forceShoveTrigger = true;
        ActivePassiveManager.RegisterTriggeredPassive(listener);
        // The list of targets is empty, because only the trigger matters here. The forces and the
        // listener have to react to it all the same.
        ActivePassiveManager.TriggerShovePassive([]);
        // Long enough for an endless chain to show up as more than three shoves.
        Stage.Run(4);
        Assert.Equal(3, listener.Shoves);
    }

    /// <summary>The trainee has just enough health to die of the slaps.</summary>
    [Fact]
    public void TheShovingAbilityAlsoShovesWhomItsSlapsHaveKilled()
    {
        Enter();
        var victim = SendDummy(1.7f, 0.1f);
        Stage.Run(0.4f);
        victim.Health.SetCurrentHealth(2);
        Give("Pushback");
        // The victim started about 1.7 from the hero, so it can get beyond 3 only if it is shoved.
        Expect("the body flies off", 2, () => !victim.Health.IsAlive && DistanceToHero(victim) > 3);
    }

    [Fact]
    public void TheShovingAbilitySendsHomingShotsBackOnlyWithAPassive()
    {
        Enter();
        var shooter = SendDummy(7, 0);
        var slot = Give("Pushback");
        Stage.Run(0.4f);
        Shoot();
        Assert.Equal((true, false), (Lost(HeroUnit) > 0, Lost(shooter) > 0));

        Gain("Right Back At You");
        slot.CurrentCoolDownTime = 0;
        Stage.Run(1);
        // Restores the hero's health, so that the next check measures the second shot alone.
        HeroUnit.Health.Reset();
        Shoot();
        Assert.Equal((false, true), (Lost(HeroUnit) > 0, Lost(shooter) > 0));

        void Shoot()
        {
            // The shot starts one step from the shooter, on the hero's side, so that it leaves the
            // shooter behind.
            var from = shooter.Position + Vector3.Left;
            var aim = Quaternion.LookRotation(HeroUnit.Position - from);
            var shot = EngineObject.Instantiate(Assets.Find<Projectile>("cold-call")!, from, aim);
            shot.Setup(shooter.Movement);
            shot.SetUpHomingProjectile(HeroUnit);
            shot.IncreaseHoming();
            Stage.Run(1.4f);
        }
    }

    [Fact]
    public void AnEnemyWhoChangesSidesHitsAColleague()
    {
        Enter();
        var poached = Send(3.8f, 0);
        Give("Poaching");
        Expect("the trainee changes sides", 2, () => poached.Faction == FactionType.Neutral);
        // The colleague arrives only after the change of sides. Earlier, the ability could have
        // chosen him instead.
        var colleague = SendDummy(2.6f, 1);
        Expect("the colleague is hit", 5, () => Lost(colleague) > 0);
        Assert.Equal((FactionType.Neutral, 0), (poached.Faction, Lost(HeroUnit)));
    }

    [Fact]
    public void SpikesDoNotTearApartAnEnemyThatIsFlungAbout()
    {
        Enter();
        var dummy = SendDummy(2, 0);
        Stage.Run(0.3f);
        Give("Spike In Demand II");
        for (var i = 0; i < 20; i++)
        {
            // Jumps between 3 and -3 without stopping the motion, which strains the joints of the
            // body while spikes strike it.
            dummy.Movement.CharacterPhysics.TeleportPosition(new(0, 0.1f, i % 2 == 0 ? 3 : -3), stopMotion: false);
            // RunUntil returns true as soon as one body part exceeds the speed limit, so false
            // means that none did in this 0.1 s.
            Assert.False(Stage.RunUntil(() => dummy.GetComponentsInChildren<Rigidbody>().Any(body => body.Velocity.Magnitude > 100), 0.1f));
        }
    }

    [Theory]
    [InlineData("Clean Desk", 3)]
    [InlineData("Clean Desk II", 6)]
    public void TheFullNumberOfThingsCirclesTheHeroEvenInAnEmptyRoom(string name, int count)
    {
        Enter();
        // With the room's debris gone, the ability has to provide the things itself.
        foreach (var debris in Scenes.FindAll<IsDebris>()) EngineObject.Destroy(debris.GameObject);
        Give(name);
        var most = 0;
        Expect("all things circle the hero", 9, () =>
        {
            // Things can drop out again, so the highest number seen at one time counts.
            most = Math.Max(most, Scenes.FindAll<IsDebris>().Count(static debris => debris.IsFloating));
            return most >= count;
        });
        // The wait ends at count or more, so this catches an ability that lifts too many.
        Assert.Equal(count, most);
    }

    [Theory]
    [InlineData("crate")]
    [InlineData("carton")]
    public void BreakablePropsCircleTheHeroAndHitEnemies(string template)
    {
        Enter();
        foreach (var debris in Scenes.FindAll<IsDebris>()) EngineObject.Destroy(debris.GameObject);
        var things = Array.ConvertAll<Vector3, GameObject>([new(2, 0, 0), new(-1.5f, 0, 1.5f), new(0.5f, 0, -2)],
            place => EngineObject.Instantiate(Assets.Find<GameObject>(template)!, place, Quaternion.Identity));
        Stage.Run(1);
        Give("Clean Desk");
        Stage.Run(4);
        // The props must still exist as well: a prop that broke while it was picked up would fail
        // here.
        Assert.All(things, static thing => Assert.True(thing != null && thing.RequireComponent<IsDebris>().IsFloating));

        var dummy = SendDummy(1.5f, 0);
        Expect("one of the things hits the dummy", 2, () => Lost(dummy) > 0);
    }

    [Fact]
    public void ACorpseCanOrbitTheHeroMoreThanOnce()
    {
        Enter();
        var corpse = SendDummy(1.5f, 0);
        Stage.Run(0.2f);
        Kill(corpse);
        var slot = Give("Clean Desk II");
        for (var lift = 0; lift < 2; lift++)
        {
            slot.CurrentCoolDownTime = 0;
            Stage.Run(0.3f);
            // Single makes sure that the second lift doesn't add another debris component to the
            // corpse.
            Assert.True(corpse.Health.HasBecomeDebris && Assert.Single(corpse.GetComponentsInChildren<IsDebris>()).IsFloating);
            // Ending the effect must turn the debris back into an ordinary corpse whose head falls
            // again. Without that, the second round couldn't lift it afresh.
            slot.ClearActivePassiveEffect();
            Stage.Frame();
            Assert.True(!corpse.Health.HasBecomeDebris && corpse.Movement.Head.UseGravity);
        }
    }

    [Fact]
    public void APromotionOffersAbilitiesAndTriggersThoseThatWaitForIt()
    {
        Enter("Student");
        Give("Bad News");
        var dummy = SendDummy(5, 0);
        // This one promotion does two things: it opens the menu, and it triggers Bad News, which
        // is checked at the end.
        ExperienceUI.Instance.AddExperience(ExperienceUI.Instance.RunMaxXp);
        Stage.Run(0.6f);
        // Takes a card whose ability acts on a cooldown, because the line about seconds in its
        // description is checked next.
        var card = Upgrade(UpgradeManager.Instance.Cards.First(card => Upgrade(card).activePassive is ActivePassiveActOnCooldown));
        Assert.EndsWith($"\n<#DDAA00>Every {card.activePassive!.coolDownTime} seconds.</color>", card.activePassive.Description);
        card.CardClicked(Main, forceInteract: true);
        Assert.True(ActivePassiveManager.MoveListContains(card.activePassive, PlayerManager.Main));
        Assert.All(Slots, slot => Assert.NotNull(slot.MoveUI));
        Expect("Bad News makes the dummy vomit", 2, () => dummy.Movement.IsCurrentlyPlaying(dummy.Movement.vomitState));

        static UpgradeCard Upgrade(PromotionCard card) => Assert.IsType<UpgradeCard>(card);
    }

    [Fact]
    public void AnUpgradeReplacesItsAbilityInTheHudAndShowsItsCooldown()
    {
        // This career starts with Pushback, which is why Pushback II can be offered and later
        // stands in the first slot.
        Enter("Student");
        Give("Cold Call");
        ExperienceUI.Instance.AddExperience(ExperienceUI.Instance.RunMaxXp);
        var upgrades = UpgradeManager.Instance;
        // An offer depends on chance, so the test may draw up to 20 new menus. If none has the
        // card, the checks after the loop fail.
        upgrades.numberOfReRolls = 20;
        while (FindOffer() == null && upgrades.numberOfReRolls > 0) upgrades.ReRoll();
        var card = FindOffer()!;
        Assert.True(card.cornerIconUpgrade.ActiveSelf && !card.cornerIconNew.ActiveSelf);
        card.CardClicked(Main, forceInteract: true);
        Assert.Equal(["Pushback II", "Cold Call"], Slots.Select(slot => slot.ActivePassive!.Name));

        var slot = Slots[0];
        Expect("the ability has acted", 10, () => slot.IsCoolingDown);
        Assert.Equal(Ability("Pushback II").icon, slot.MoveUI!.moveImage.Sprite);
        // The shares fall, as the countdown does, so one cooldown can serve both checks.
        foreach (var share in (float[])[0.7f, 0.3f])
        {
            Expect("the ability cools down", 10, () => slot.CurrentCoolDownTime < share * slot.CoolDown);
            // The fill shows the share of the cooldown that is left, so 0.7 means that 70%
            // remains. The tolerance covers the frame in which the limit is crossed.
            Assert.Contains(slot.MoveUI.GetComponentsInChildren<Image>(), image => MathF.Abs(image.FillAmount - share) < 0.03f);
        }

        UpgradeCard? FindOffer() => upgrades.Cards.OfType<UpgradeCard>().FirstOrDefault(card => card.activePassive?.Name == "Pushback II");
    }

    /// <summary>Each player begins with a different ability. That ability is never offered again, but its upgrade is.</summary>
    [Fact]
    public void EveryPlayersStartingAbilityIsUpgradedInsteadOfOfferedAgain()
    {
        // These are the steps of AbilityRoom.Begin, which would give both players the same career.
        Scenes.Load("persistent");
        Stage.Run(0.2f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        foreach (var (player, career) in PlayerManager.AllPlayers.Zip((string[])["Student", "Drop Out"]))
            player.Abilities.InitialiseForOfficeArchetype(Assets.Find<OfficeArchitype>(career));
        SceneController.LoadScene("ability-room");
        Stage.Run(1.8f);
        ExperienceUI.Instance.AddExperience(ExperienceUI.Instance.RunMaxXp);
        var upgrades = UpgradeManager.Instance;
        var offered = new HashSet<string>();
        // Gathers the offers of many menus, since a single one shows only a few cards. The loop
        // ends because each new menu uses up a reroll.
        for (upgrades.numberOfReRolls = 40; upgrades.numberOfReRolls > 0; upgrades.ReRoll())
            offered.UnionWith(upgrades.Cards.OfType<UpgradeCard>().Select(static card => card.activePassive!.Name));

        Assert.Superset(new HashSet<string> { "Pushback II", "Crop Dusting II" }, offered);
        Assert.Empty(offered.Intersect(["Pushback", "Crop Dusting"]));
    }

    private sealed class ShoveCounter : ActivePassiveTriggerAbility
    {
        public int Shoves { get; private set; }

        /// <summary>
        /// Counts calls and not targets, so a shove that hits nobody is counted too.
        /// </summary>
        public override void TriggerOnThese(List<Health> healths) => Shoves++;
    }
}
