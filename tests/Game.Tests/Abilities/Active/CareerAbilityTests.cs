/*
 * Checks what the starting abilities of careers do and which ability cards the game offers. Tests
 * that play a level call Enter first and then drive it with Stage.Run, held keys and direct calls
 * to the menus. Offers are read through OfferEverything, which draws cards many times and returns
 * their names, so a test can ask whether a card can turn up at all.
 */
using static CornerOffice.Tests.AbilityRoom;

namespace CornerOffice.Tests.Abilities;

/// <summary>Tests of the abilities with which the careers of the facility begin.</summary>
public sealed class CareerAbilityTests : AbilityTest
{
    [Fact]
    public void AnEnemyWhoIsMadeToChangeSidesIsHurtWhenThatEnds()
    {
        Enter();
        var near = SendDummy(2, 0);
        var far = SendDummy(4, 1);
        Stage.Run(0.3f);
        var ability = (ActivePassiveCauseEnemyMove)Give("Loose Cannon").ActivePassive!;
        // This stops 0.3 s before damageDelay has passed since the ability was given, and the 0.6
        // s below end 0.3 s after it. The two assertions therefore look at the dummies just before
        // and just after the damage is due.
        Stage.Run(ability.damageDelay - 0.3f);
        Assert.Equal((FactionType.Neutral, 0, FactionType.Enemy), (near.Faction, Lost(near), far.Faction));
        Stage.Run(0.6f);
        Assert.Equal((FactionType.Enemy, ability.causeDamage!.baseDamage), (near.Faction, Lost(near)));
    }

    [Fact]
    public void TheHealingAbilityCoolsDownOnlyWhileTheHeroStandsStill()
    {
        Enter();
        var payer = SendDummy(2, 0);
        Stage.Run(0.3f);
        HeroUnit.Health.SetCurrentHealth(5);
        var slot = Give("Passive Income");
        Expect("Passive Income heals and takes health", 1, () => HeroUnit.Health.CurrentHealth == 6 && Lost(payer) > 0);

        // The hero runs for one second, in which the cooldown may change by 0.1 s at most, and
        // then stands for one second, in which it must fall by about 1 s. The wider tolerance of
        // 0.25 s leaves room for a hero who needs a moment to stop.
        var left = slot.CurrentCoolDownTime;
        Stage.Hands.Hold(Key.A);
        Stage.Run(1);
        Assert.Equal(left, slot.CurrentCoolDownTime, 0.1f);
        Stage.Hands.Release(Key.A);
        Stage.Run(1);
        Assert.Equal(left - 1, slot.CurrentCoolDownTime, 0.25f);
    }

    [Theory]
    [InlineData("Student", "Wellness Plan", "Passive Income")]
    [InlineData("Disgraced CEO", "Passive Income", "Wellness Plan")]
    public void ACareerMayReplaceAnAbilityOnOffer(string career, string offered, string missing)
    {
        Enter(career);
        var seen = OfferEverything();
        Assert.Contains(offered, seen);
        Assert.DoesNotContain(missing, seen);
        Assert.DoesNotContain("Loose Cannon", seen);
    }

    [Fact]
    public void AnUnlockedCareerOffersItsAbilityToEverybody()
    {
        Enter("Student");
        // A Student isn't offered Loose Cannon otherwise, as the test above shows. The options
        // must be set up again after the unlocking, because Enter has already started the level.
        GameSaveDataController.GetLevelData(LevelManager.Level!)!.SetArchetypeUnlocked(OfficeArchitype.InvestigativeReporter);
        UpgradeManager.Instance.SetUpActivePassiveOptions();
        Assert.Contains("Loose Cannon", OfferEverything());
    }

    /// <summary>
    /// An <see cref="ActivePassiveSpawnExplosion"/> has no effect, because <see cref="EffectsController"/> never creates the explosion that
    /// the ability asks for.
    /// </summary>
    [Fact]
    public void EveryCareerBeginsWithAnAbilityThatDoesSomething() => Assert.All(LevelInfo.RoroduzadFacility.archetypes,
        static career => Assert.Contains(career.startingActivePassives, static ability => ability is not ActivePassiveSpawnExplosion));

    [Fact]
    public void APromotionEarnedWhileAMenuIsOpenComesWithTheNextExperience()
    {
        Enter();
        UpgradeMenuContoller.Instance.OpenHealthMenu();
        ExperienceUI.Instance.AddExperience(ExperienceUI.Instance.RunMaxXp);
        UpgradeMenuContoller.Instance.CloseUpgradeMenus();
        ExperienceUI.Instance.AddExperience(1);
        Assert.True(UpgradeMenuContoller.IsOpen);
    }

    private static List<string> OfferEverything()
    {
        var upgrades = UpgradeManager.Instance;
        var seen = new List<string>();
        // The list only sets the number of draws: 20 cards would give 20 rounds of three, so up to
        // 60 names, and names may repeat.
        foreach (var _ in LevelInfo.RoroduzadFacility.alwaysUnlockedActivePassives)
        {
            upgrades.ChooseActivePassivesAndOfferCards(3, resetUpgradeOptions: true, allowReroll: false, reRolled: false);
            seen.AddRange(upgrades.currentUpgradeCards.Select(static card => card.activePassive!.Name));
        }
        return seen;
    }
}
