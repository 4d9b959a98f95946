namespace CornerOffice.Tests.Facility;

/// <summary>What a new room and a goody bag give, and how a room calls attention to its waves.</summary>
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
        _stage.Frame();
        Assert.Equal((4, 0, true), (UpgradeManager.Instance.upgradeCardsParent.ChildCount, UpgradeManager.PromotionsEarned, bag == null));
    }

    [Fact]
    public void TheIntercomsLampsPulseWhenTheFirstWaveBeginsAndThenRest()
    {
        AnnexRun.Begin(_stage.Run);
        var lamp = Scenes.FindFirst<IntercomWarningLight>()!.RequireComponentInChildren<Light>();
        var resting = lamp.Intensity;
        Assert.True(_stage.RunUntil(() => lamp.Intensity > 1.3f * resting, 3));
        _stage.Run(2);
        Assert.Equal(resting, lamp.Intensity, 0.001f);
    }
}
