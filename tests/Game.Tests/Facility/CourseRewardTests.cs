/*
 * Compares the upgrade state before and after the hero enters a room or touches the goody bag.
 * There is no shared start in a constructor: each test begins its own run, because career and
 * scene differ.
 */
namespace CornerOffice.Tests.Facility;

/// <summary>What a new room and a goody bag give.</summary>
public sealed class CourseRewardTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Fact]
    public void OnlyWithRoomToGrowDoesANewRoomBringAReroll()
    {
        AnnexRun.Begin(_stage.Run);
        var rerolls = UpgradeManager.Instance.numberOfReRolls;
        AnnexRun.Enter(_stage.Run, "Icebreaker A");
        Assert.Equal(rerolls, UpgradeManager.Instance.numberOfReRolls);
        // Gained between two rooms of the same run, so that the first entry shows the unchanged
        // count and the second shows one more.
        AbilityRoom.Gain("Room To Grow");
        AnnexRun.Enter(_stage.Run, "Icebreaker B");
        Assert.Equal(rerolls + 1, UpgradeManager.Instance.numberOfReRolls);
    }

    [Fact]
    public void TheYardsGoodyBagOffersFourCardsWithoutAPromotion()
    {
        AnnexRun.Begin(_stage.Run, "Drop Out", scene: "yard");
        var bag = Scenes.FindFirst<UpgradeTrigger>()!;
        AnnexRun.Put(AnnexRun.Hero, bag.Transform.Position.X, bag.Transform.Position.Z + 1);
        Assert.True(_stage.RunUntil(() => UpgradeMenuContoller.IsOpen, 1));
        // One more frame lets the cards appear and the used bag disappear before they are counted.
        _stage.Frame();
        Assert.Equal((4, 0, true), (UpgradeManager.Instance.upgradeCardsParent.ChildCount, UpgradeManager.PromotionsEarned, bag == null));
    }
}
