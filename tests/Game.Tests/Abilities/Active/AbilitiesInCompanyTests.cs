/*
 * Checks what abilities do when a second player or a boss is present: whom they harm, whose health
 * they raise, who is offered upgrades, and what remains after a hero dies. Each test first enters
 * the ability room, then hands out abilities through the helpers of AbilityRoom and lets the stage
 * run, since effects need simulated time. Main is the first player and Second the other one.
 */
using static CornerOffice.Tests.AbilityRoom;

namespace CornerOffice.Tests.Abilities;

/// <summary>Abilities with a second player or a boss in the room.</summary>
public sealed class AbilitiesInCompanyTests : AbilityTest
{
    private const string Boss = "head-of-lunch";

    /// <summary>
    /// Valid only after the room was entered with two players. With one player the index is out of
    /// range.
    /// </summary>
    private static Player Second => PlayerManager.AllPlayers[1];
    private static UpgradeManager Upgrades => UpgradeManager.Instance;
    private static Unit SecondHero => Second.VontelHero!.Unit;

    [Fact]
    public void NoAbilityHarmsTheOtherPlayer()
    {
        Enter(players: 2);

        // One ability opens a black hole. The furniture that it pulls in can hurt everybody, which doesn't count here.
        foreach (var furniture in Scenes.FindAll<ObjectCollisionDamager>()) furniture.Enabled = false;
        var harmful = new List<string>();
        // The upgraded version of each ability in the level's list is tried, so an ability added
        // there is covered without a change here.
        foreach (var name in LevelInfo.RoroduzadFacility.alwaysUnlockedActivePassives.Select(static card => $"{card.Name} II"))
        {
            // An ability may have moved somebody, so each round starts from the same places. The
            // second hero stands at 1.3, between the first hero and the dummy at 2.2, right where
            // an attack passes.
            TowerRun.Put(HeroUnit.Movement, Vector3.Zero);
            TowerRun.Put(SecondHero.Movement, new(1.3f, 0, 0));
            HeroUnit.Movement.ForceFacingDirection(Vector3.Right);
            MakeSturdy(SecondHero);
            var dummy = SendDummy(2.2f, 0.3f);
            var slot = Give(name);
            Stage.Run(1.5f);
            if (Lost(SecondHero) > 0) harmful.Add(name);
            // Without an owner and a target, this ability can't spoil the next round, in which the
            // damage would be blamed on the wrong name.
            slot.ActivePassive!.SetOwner(null);
            EngineObject.Destroy(dummy.GameObject);
        }
        Assert.Empty(harmful);
    }

    /// <summary>Health that passives add is divided among the players. Health that an ability adds isn't.</summary>
    [Fact]
    public void HealthFromAnAbilityGoesOnlyToItsHeroAndStays()
    {
        Enter(players: 2);
        var health = HeroUnit.Health.MaxHealth;
        var other = SecondHero.Health.MaxHealth;
        // The growth is measured from the health at the start. The upgrade replaces the first
        // version, so the total is 6 and not 3 + 6 = 9.
        foreach (var (plan, growth) in (ReadOnlySpan<(string, int)>)[("Wellness Plan", 3), ("Wellness Plan II", 6)])
        {
            Give(plan);
            Assert.Equal(health + growth, HeroUnit.Health.MaxHealth);
            // A recalculation of the passives' health must neither drop the ability's share nor
            // spread it to the other hero.
            PassiveManager.Current.CalculateHeroMaxHealth(showDamageNumbers: false);
            Assert.Equal((health + growth, other), (HeroUnit.Health.MaxHealth, SecondHero.Health.MaxHealth));
        }
    }

    [Fact]
    public void EachPlayerPicksAnAbilityThatEndsWhenTheirHeroDies()
    {
        Enter(players: 2);
        ExperienceUI.Instance.AddExperience(ExperienceUI.Instance.RunMaxXp);
        // Zip gives each player a different card. The list is a snapshot, so a click can't disturb
        // the enumeration by changing the cards.
        foreach (var (player, card) in PlayerManager.AllPlayers.Zip(Promotions.Cards.OfType<UpgradeCard>().ToList()))
        {
            card.CardClicked(player, forceInteract: true);
            var slot = Assert.Single(player.Abilities.ActivePassiveMoveList!.Moves);
            // The slot holds a copy of the ability, so the card's asset is compared with the
            // copy's prefab.
            Assert.Equal((card.activePassive, player.VontelHero!.Unit), (slot.ActivePassive!.prefab, slot.ActivePassive.Owner));
            Assert.Equal(player, slot.MoveUI!.AssociatedPlayer);
        }
        Expect("the menu closes", 1, static () => !UpgradeMenuContoller.IsOpen);

        foreach (var player in PlayerManager.AllPlayers)
            ActivePassiveManager.AddActivePassiveToMoveList(Ability("Personal Assistant II"), player);
        // Each hero has two staplers, which makes four. After the first hero's death, the other
        // hero's two must be left.
        Expect("both have their staplers", 2, static () => Staplers() == 4);
        KillHero();
        Stage.Run(0.2f);
        Assert.Equal(2, Staplers());

        static int Staplers() => Scenes.FindAll<ProjectileAimAtEnemy>().Count(static gun => gun.Name.StartsWith("assistant-stapler"));
    }

    /// <summary>
    /// All heroes share one shield. When it breaks, only the ability that was added last reacts. Here that is the second player's, which
    /// shocks enemies. The first player's respawn must not change that.
    /// </summary>
    [Fact]
    public void ARespawnKeepsTheShockOfTheSharedShield()
    {
        Enter(players: 2);
        // The order matters: the second player's ability has to be the one added last.
        Give("Plausible Denial");
        Give("Plausible Denial II", Second);
        KillHero();
        Stage.Run(0.2f);
        // If the new hero's ability now counted as the last one added, the break would no longer
        // shock the witness.
        Main.CreateVontelForCurrentLevel(Vector3.Zero, firstSpawn: false, destroyPrevious: true);
        var witness = SendDummy(SecondHero.X + 1.2f, SecondHero.Position.Z);
        Stage.Run(0.3f);

        // Raises the shield directly, so that the next hit breaks it without a wait for the
        // cooldown.
        PassiveManager.Current.SetCanIgnoreHit(SecondHero, canIgnore: true);
        SecondHero.Health.TakeDamage(new(witness, 1, DamageType.Melee, data: null));
        Assert.True(witness.Movement.IsElectrocuted());
    }

    [Fact]
    public void AnUpgradeIsOfferedUntilEverybodyWhoCanUseItHasIt()
    {
        Enter(players: 2);
        foreach (var player in PlayerManager.AllPlayers) Give("Pushback", player);
        Give("Pushback II", Main);
        Assert.True(IsOffered());
        Give("Pushback II", Second);
        Assert.False(IsOffered());

        static bool IsOffered()
        {
            var isOffered = false;
            // Offers vary, and one menu can lack the upgrade by chance. Twenty menus make its
            // absence meaningful.
            for (var menu = 0; menu < 20; menu++)
            {
                Upgrades.ChooseActivePassivesAndOfferCards(3, resetUpgradeOptions: true, allowReroll: false, reRolled: false);
                isOffered |= Promotions.Cards.OfType<UpgradeCard>().Any(static card => card.activePassive == Ability("Pushback II"));
            }
            return isOffered;
        }
    }

    /// <summary>
    /// A poached enemy has changed sides for a while. When he returns to his own side, the ability Non-Compete II deals 15 damage to him.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(14)]
    public void NonCompeteKillsAPoachedEnemyWhoReturnsToHisOwnSide(int health)
    {
        Enter();
        Give("Non-Compete II");
        var trainee = SendDummy(2, 0);
        // SendDummy gives 500 health, which would survive the shock. Both 1 and 14 are below 15,
        // so one shock has to kill.
        trainee.Health.SetMaxHealth(health);
        trainee.AssignNewFaction(FactionType.Neutral, 0.3f);
        Expect("the shock kills", 4, () => !trainee.Health.IsAlive);
    }

    [Fact]
    public void SomeAbilitiesIgnoreBosses()
    {
        Enter();
        var boss = SendDummy(2.5f, 0, Boss);
        foreach (var name in (string[])["Poaching", "Top-Down", "Hot Lead"]) Give(name);
        Stage.Run(1.5f);
        // The boss hasn't changed sides or lost health, and no shot was even fired at him.
        Assert.Equal((FactionType.Enemy, 0, 0), (boss.Faction, Lost(boss), Count<Projectile>()));
    }

    /// <summary>
    /// The holder is the object that exists while the ability holds its target. Its total lifetime
    /// must lie between half of maxSeconds and maxSeconds, so the 0 for Pushback means that it
    /// never appears.
    /// </summary>
    [Theory]
    [InlineData("Pushback", "ForcePush", 0)]
    [InlineData("Spike In Demand", "demand-spike", 1.1f)]
    [InlineData("Elevator Pitch", "Hook", 0.9f)]
    public void AbilitiesHurtABossButHardlyHoldHim(string name, string holder, float maxSeconds)
    {
        Enter();
        var boss = SendDummy(2, 0, Boss);
        Stage.Run(0.5f);
        Give(name);
        var heldSeconds = 0f;
        // The condition never becomes true. RunUntil serves here to look at each frame for 2.6 s
        // and add up the time.
        Stage.RunUntil(() =>
        {
            if (Scenes.FindObject(holder) != null) heldSeconds += Time.Delta;
            return false;
        }, 2.6f);
        Assert.InRange(heldSeconds, maxSeconds / 2, maxSeconds);
        Assert.True(Lost(boss) > 0);
    }
}
