/*
 * Calls the code for experience, promotions and passives directly and compares the state that it
 * leaves behind. Tests that need a running game start with Begin, change Experience or Promotions,
 * and let time pass through Stage wherever an effect needs frames to appear. The test of enemy
 * passives works without Begin, on a bare GameObject.
 */
namespace CornerOffice.Tests.Abilities;

/// <summary>Tests of code that no normal run reaches: tools for tuning promotions, and methods that a scene could call.</summary>
public sealed class UpgradeToolTests : TowerTest
{
    [Fact]
    public void TheDevelopersKeysGiveExperienceAndAPromotion()
    {
        Begin();
        Experience.GameObject.AddComponent<TestXP>().Enabled = true;
        Stage.Hands.Tap(Key.K);
        // The tap only counts once frames have run, so each key is followed by 0.1 s before the
        // totals are read.
        Stage.Run(0.1f);
        Assert.Equal(20, Experience.RunXp);
        Stage.Hands.Tap(Key.L);
        Stage.Run(0.1f);
        Assert.Equal((0, 1, true), (Experience.RunXp, RunProgress.PromotionsEarned, UpgradeMenuContoller.IsOpen));
    }

    [Fact]
    public void ACarePackageEmptiesTheExperienceBarAndRaisesTheCost()
    {
        Begin(players: 2);
        // With 5 points in the bar, the 0 below shows that the package took them.
        Experience.AddExperience(5);
        Experience.DropCarePackage();
        Assert.Equal((0, RunProgress.GetCost(2)), (Experience.RunXp, Experience.RunMaxXp));
        // No frame runs between the drop and this check, so the height can be compared exactly.
        Assert.Contains(Scenes.FindAll<BonusPresent>(), static present => present.Transform.Position.Y == 20);
    }

    [Fact]
    public void TheNearestElevatorBecomesTheExitAndNoPromotionDoorOpens()
    {
        Begin();
        Experience.RevealLevelExit();
        var exit = Assert.Single(Scenes.FindAll<Elevator>(), static elevator => elevator.IsLevelExit);
        Assert.Equal(exit, Experience.CalculateExitElevator(exit.FloorPosition + Vector3.Left));
        // This fills the bar exactly, which would otherwise be the moment for a door.
        Experience.AddExperience(Experience.RunMaxXp);
        Assert.False(Experience.AnyPromotionDoorsActive);
    }

    [Fact]
    public void TheTestingReportTakesACardAtEachPromotionUpToTheTwentieth()
    {
        Begin();
        Promotions.SkipTo(19);
        var report = "";
        // Other lines add nothing, so the text stays empty until the report is logged, and the
        // wait below can use that as its signal.
        Log.Written += (_, line) => report += line.Contains("UPGRADE TESTING REPORT") ? line : "";
        Upgrades.RunFullUpgradeFlowAndReport();
        Stage.WaitFor(() => report != "", 3);
        Assert.Contains("Promotion Level 19: Passives round", report);

        // None of the cards upgrades an ability that the hero already has, so the report takes the first card.
        Assert.Contains("Promotion Level 20: Received 0 upgrade Options", report);
        Assert.Single(Main.Abilities.Passives);
    }

    [Fact]
    public void APopUpShowsAPassiveInThePlayersColourAndDisappears()
    {
        Begin();
        var popUp = EngineObject.Instantiate(Assets.Find<PassivePopUp>("passive-pop-up")!);
        popUp.Setup(Passive("Legwork"), Main);
        Stage.Run(0.9f);
        Assert.True(popUp.springReveal.IsVisible);
        Assert.Equal("Legwork", popUp.RequireComponentInChildren<Text>().Value);
        Assert.Equal(Main.Details.Colors.playerUIColor, popUp.imagesToColor[0].Color);
        Stage.Run(0.5f);
        // Assert.Null would look at the reference, which is still set. Only the == operator of the
        // engine's objects reports that the pop-up is destroyed.
        Assert.True(popUp == null);
    }

    [Fact]
    public void AnEnemyGetsACopyOfItsPassivesAndAMaskHoldsOnlyAddedCareers()
    {
        var abilities = new GameObject("Enemy").AddComponent<EnemyAbilities>();
        abilities.InitialiseWithPassives(OfficeArchitype.Jogger.startingPassives);
        Assert.True(abilities.HasPassive(OfficeArchitype.Jogger.startingPassives[0]));
        // With a shared list, a passive added to one enemy would reach the archetype too.
        Assert.NotSame(OfficeArchitype.Jogger.startingPassives, abilities.Passives);

        var mask = new OfficeArchitypeMask();
        mask.Add(OfficeArchitype.Jogger);
        Assert.Equal((true, false), (mask.Contains(OfficeArchitype.Jogger), mask.Contains(OfficeArchitype.Slob)));
    }
}
