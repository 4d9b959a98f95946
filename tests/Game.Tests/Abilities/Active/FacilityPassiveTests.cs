/*
 * Checks passives by what they change in play: healing, cooldowns, meals and drops. Each test
 * enters the level, gives cards with Gain or Give, causes the event that a card responds to, such
 * as new experience or a death, and compares the outcome. Cases without the card, or out of its
 * reach, show that the change comes from the card.
 */
using static CornerOffice.Tests.AbilityRoom;

namespace CornerOffice.Tests.Abilities;

public sealed class FacilityPassiveTests : AbilityTest
{
    [Theory]
    [InlineData(null, false, false)]
    [InlineData("Job Satisfaction", true, false)]
    [InlineData("Crunch Time", false, true)]
    public void PassivesLetExperienceHealOrShortenCooldowns(string? passive, bool heals, bool hurries)
    {
        Enter();
        if (passive is not null) Gain(passive);
        var slot = Give("Cold Call");
        HeroUnit.Health.SetCurrentHealth(5);
        Stage.Run(0.1f);
        // No game time passes between this reading and the assertion, so a lower cooldown can only
        // come from the added experience. The card must therefore work within the call to
        // AddExperience. Health was set to 5 to leave room for healing.
        var countdown = slot.CurrentCoolDownTime;
        ExperienceUI.Instance.AddExperience(1);
        Assert.Equal((heals, hurries), (HeroUnit.Health.CurrentHealth > 5, slot.CurrentCoolDownTime < countdown));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AMealHealsAndWithFullBoardAlsoExtendsTheCollectionRange(bool hasFullBoard)
    {
        Enter();
        Gain("Meal Voucher");
        if (hasFullBoard) Gain("Full Board");
        HeroUnit.Health.SetCurrentHealth(5);
        ExperienceUI.Instance.ReceivePromotion(reduceXP: true);
        // An open menu almost stops time, so it has to close before the meal can appear and be
        // eaten.
        UpgradeMenuContoller.Instance.CloseUpgradeMenus();
        Stage.Run(1);
        // The hero may have eaten the meal already, and then there is nothing to walk to.
        // Otherwise the hero is put on the floor one unit to the left of it.
        if (Scenes.FindFirst<HospitalMeal>() is { } meal) TowerRun.Put(HeroUnit.Movement, meal.Transform.Position.WithY(0) + Vector3.Left);
        Expect("the meal heals", 3, static () => HeroUnit.Health.CurrentHealth > 5);
        Assert.Equal(hasFullBoard, PassiveManager.Current.ExtraCollectionRange > 0);
    }

    [Fact]
    public void TheSecondPlayersCardsWorkWhileTheFirstPlayerIsDead()
    {
        Enter(players: 2);
        var second = PlayerManager.GetPlayer(1)!;
        var hero = second.VontelHero!.Unit;
        foreach (var passive in (string[])["Job Satisfaction", "Crunch Time", "Meal Voucher"]) Gain(passive, second);
        Give("Bad News", second);
        var slot = Give("Cold Call", second);
        var dummy = SendDummy(hero.Position.X + 3, hero.Position.Z);
        // Kills the first player's hero, the default of KillHero. The cards above belong to the
        // second player only, so what follows must work without the first.
        KillHero();
        Stage.Run(0.1f);

        hero.Health.SetCurrentHealth(2);
        var countdown = slot.CurrentCoolDownTime;
        ExperienceUI.Instance.AddExperience(1);
        Assert.True(hero.Health.CurrentHealth > 2 && slot.CurrentCoolDownTime < countdown);
        ExperienceUI.Instance.AddExperience(ExperienceUI.Instance.RunMaxXp);
        Assert.Equal(1, Count<HospitalMeal>());
        UpgradeMenuContoller.Instance.CloseUpgradeMenus();
        Expect("Bad News makes the dummy vomit", 2, () => dummy.Movement.IsCurrentlyPlaying(dummy.Movement.vomitState));
    }

    [Theory]
    [InlineData(1.5f, true)]
    [InlineData(8, false)]
    public void EnemiesKilledNearbySometimesDropDoubleWithTheHandsOnPassive(float distance, bool doubles)
    {
        const int Fallen = 10;
        Enter();
        Gain("Hands-On");
        // A promotion would open its menu, which almost stops time. Without a victory screen, the menu can't open.
        EngineObject.Destroy(VictoryScreen.Instance);
        // The ten dummies stand in a line from z -2 to z 1.6, all at the same x, so the distance
        // of the case decides whether they are near.
        var dummies = Enumerable.Range(0, Fallen).Select(i => SendDummy(distance, 0.4f * i - 2)).ToList();
        // Gives a drop to each dummy that has none, so that every death leaves at least one
        // present.
        foreach (var dummy in dummies.Where(static dummy => dummy.GetComponentInChildren<SpawnDropsOnDeath>() == null))
            dummy.GameObject.AddComponent<SpawnDropsOnDeath>().Author("_bonusXP", Assets.Find<BonusPresent>("present-experience")!);
        Stage.Frame();
        dummies.ForEach(Kill);
        // Counting before all ten have dropped would give too few presents.
        Expect("all enemies have dropped something", 3, static () => Count<SpawnDropsOnDeath>() == 0);
        // Near the hero, 11 to 19 presents are right: at least one enemy dropped double, but not
        // all ten. Far away there must be exactly 10.
        Assert.InRange(Count<BonusPresent>(), doubles ? Fallen + 1 : Fallen, doubles ? 2 * Fallen - 1 : Fallen);
    }
}
