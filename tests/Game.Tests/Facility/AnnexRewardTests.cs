/*
 * Checks what a hero gains from entering a room and from touching the yard's goody bag. Each test
 * begins a run on its own stage, reads a value, then gains a passive or moves the hero, and
 * compares. Passives gained in a test stay for its later steps, so the order of the steps matters.
 */
namespace CornerOffice.Tests.Facility;

/// <summary>The rewards of a new room and of a goody bag.</summary>
public sealed class AnnexRewardTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Fact]
    public void ANewRoomBringsARerollOnlyWithTheRightPassive()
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
    public void MealsInARoomCanBeEatenOnlyWithTheirPassives()
    {
        AnnexRun.Begin(_stage.Run);
        AnnexRun.Enter(_stage.Run, "Blue Sky A");
        var meals = Scenes.FindAll<HospitalMeal>();
        Assert.Equal(0, Edible());
        AbilityRoom.Gain("Meal Voucher");
        // The upper bound demands that one passive leaves at least one meal locked, so the room
        // needs two or more meals.
        Assert.InRange(Edible(), 1, meals.Length - 1);
        AbilityRoom.Gain("Full Board");
        Assert.Equal(meals.Length, Edible());

        AnnexRun.Enter(_stage.Run, "Role Play A");
        // The array keeps its references, so this holds only because a destroyed object compares
        // equal to null.
        Assert.All(meals, static meal => Assert.True(meal == null));

        // Counts anew at each call, so the same meals can be compared before and after a passive.
        int Edible() => meals.Count(static meal => meal.RequireComponent<BonusPresent>().Enabled);
    }

    [Fact]
    public void TheYardsGoodyBagOffersFourCardsWithoutAPromotion()
    {
        AnnexRun.Begin(_stage.Run, "Drop Out", scene: "yard");
        var bag = Scenes.FindFirst<UpgradeTrigger>()!;
        AnnexRun.Put(AnnexRun.Hero, bag.Transform.Position.X, bag.Transform.Position.Z + 1);
        _stage.WaitFor(() => UpgradeMenuContoller.IsOpen, 1);
        _stage.Frame();
        Assert.Equal((4, 0, true), (UpgradeManager.Instance.upgradeCardsParent.ChildCount, RunProgress.PromotionsEarned, bag == null));
    }
}
