namespace CornerOffice.Tests.Abilities;

public sealed class ExperienceTests : TowerTest
{
    private static PromotionDoor[] OpenDoors => [.. Scenes.FindAll<PromotionDoor>().Where(static door => door.IsOpening || door.IsOpen)];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(4)]
    public void AFullExperienceBarOpensOneDoorAndRaisesTheNextCost(int players)
    {
        Begin(players);
        // Late promotions are compared, since an early one may have a special cost.
        Assert.Equal(RunProgress.CostRaise * players, RunProgress.GetCost(9) - RunProgress.GetCost(8));
        foreach (var promotion in (int[])[1, 2])
        {
            var requirement = RunProgress.GetCost(promotion);
            Assert.Equal((0, requirement), (Experience.RunXp, Experience.RunMaxXp));
            Experience.AddExperience(requirement - 1);
            Assert.Empty(OpenDoors);
            Experience.AddExperience(requirement);
            Experience.AddExperience(requirement);
            Assert.Equal(requirement, Experience.RunXp);

            var door = Assert.Single(OpenDoors);
            Stage.WaitFor(() => door.IsOpen, 5);
            TowerRun.Put(TowerRun.Hero(players - 1), door.GetPosition());
            Stage.WaitFor(static () => UpgradeMenuContoller.IsOpen, 0.5f);
            Stage.Run(0.6f);
            PlayerManager.AllPlayers.ForEach(Submit);
            AssertMenuCloses();
            TowerRun.Put(TowerRun.Hero(players - 1), door.GetPosition() + Vector3.Left * 2);
            TimeManager.Instance.ForgetAllWishes();
        }
        Assert.Equal(RunProgress.GetCost(3), Experience.RunMaxXp);
        Assert.All(PlayerManager.AllPlayers, static player =>
            Assert.Equal((2, 2), (player.Stats.RunStats.GetPromotionsEarned(), player.Stats.RunStats.PromotionDoorLevel)));
    }

    [Fact]
    public void EachPromotionRaisesTheCostByTheNumberOfPlayers()
    {
        Begin(players: 2);
        RunProgress.RaiseCost();
        RunProgress.RaiseCost();
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(1, autoSpawnVontel: false);
        RunProgress.RaiseCost();
        Assert.Equal(RunProgress.FirstPromotionCost + 5 * RunProgress.CostRaise, RunProgress.PromotionCost);
    }

    /// <summary>
    /// The camera looks at the right end of a floor from the left. So a hero who seems to stand in front of the door is a little beside
    /// it.
    /// </summary>
    [Theory]
    [InlineData(-0.3f)]
    [InlineData(0.3f)]
    public void AHeroWhoAppearsInFrontOfTheDoorIsPromoted(float offCenter)
    {
        Begin();
        var door = TowerRun.Floors[0].GetComponentInChildren<PromotionDoor>()!;
        Experience.RevealPromotionDoor(door);
        TowerRun.Put(TowerRun.Hero(), door.GetPosition() + Vector3.Left * 2);
        Stage.Run(4);
        Assert.False(UpgradeMenuContoller.IsOpen);

        var camera = Camera.Main!;
        var doorway = camera.WorldToScreenPoint(door.Transform.Find("Frame")!.Position + Vector3.Right * offCenter).X;
        var before = Enumerable.Range(-20, 40).Select(step => door.GetPosition() + Vector3.Right * (step * 0.1f))
            .MinBy(place => MathF.Abs(camera.WorldToScreenPoint(place).X - doorway));
        TowerRun.Put(TowerRun.Hero(), before);
        Stage.WaitFor(static () => UpgradeMenuContoller.IsOpen, 0.5f);
    }

    /// <summary>
    /// The career has a passive that adds one point for every three that are gained or lost. The first gain is doubled twice, and the
    /// second once.
    /// </summary>
    [Fact]
    public void AnExperiencePassiveAlsoRaisesLossesUnlikeDoubling()
    {
        Begin(career: "The Temp");
        Main.Stats.RunStats.SetMaxXpPoints(1000);
        Experience.DoubleExperienceFor(1);
        Experience.DoubleXPUntil(Time.Now + 0.5f);
        Assert.Equal([-12, 48, 24], new[] { -9, 9, 9 }.Select(Gained));
        Stage.Run(0.6f);
        Assert.Equal(12, Gained(9));
        Assert.False(Experience.HasDoubleXPModifier);
    }

    [Fact]
    public void WithoutAPromotionDoorTheExperienceBarStaysFull()
    {
        Begin();
        foreach (var door in Scenes.FindAll<PromotionDoor>()) EngineObject.Destroy(door.GameObject);
        Stage.Frame();
        Experience.AddExperience(RunProgress.FirstPromotionCost);
        Experience.AddExperience(10);
        Assert.Equal((RunProgress.FirstPromotionCost, 0), (Experience.RunXp, Main.Stats.RunStats.PromotionDoorLevel));
        Assert.False(Experience.AnyPromotionDoorsActive);
    }

    /// <summary>
    /// The roof has no promotion door, so the bar is hidden there. However many enemies fall meanwhile, the bar must not be enlarged when
    /// it returns. If the last hero dies, a hidden bar stays hidden.
    /// </summary>
    [Fact]
    public void TheExperienceBarReturnsAtItsNormalSizeUnlessTheHeroIsDead()
    {
        Begin();
        var floor = TowerRun.Hero().CurrentFloorHolder!;
        var bar = (RectTransform)Experience.xpBarBack.Transform;
        ShowBar(false);
        for (var fallen = 0; fallen < 10; fallen++) Experience.AddExperience(1);
        Stage.Frame();
        ShowBar(true);
        Assert.False(Stage.RunUntil(() => bar.ScreenRect.Height > 2 * bar.Height, 0.3f));

        ShowBar(false);
        TowerRun.Fell(TowerRun.Hero().Unit);
        Stage.Run(0.1f);
        Assert.False(bar.GameObject.ActiveSelf);

        void ShowBar(bool isShown)
        {
            floor.Author("_canRevealPromotionDoor", isShown);
            Stage.Frame();
            Assert.Equal(isShown, bar.GameObject.ActiveSelf);
        }
    }

    [Fact]
    public void NextPromotionDoorIsNotBelowHeroesOrPastTheNextElevator()
    {
        Begin();
        var lobby = TowerRun.Floors[2];
        TowerRun.SkipTo(lobby);
        Stage.Run(0.3f);
        for (var i = 0; i < 20; i++) Assert.True(Experience.CalculateNextPromotionDoor(TowerRun.Hero().Position)!.IsInFloor(lobby));
    }

    [Fact]
    public void APromotionFromAPresentIsFreeAndNoMenuOpensAfterVictory()
    {
        Begin();
        Experience.AddExperience(7);
        Experience.ReceivePromotion(reduceXP: false);
        // This promotion is ignored, because the menu of the first is still open.
        Experience.ReceivePromotion(reduceXP: true);
        Stage.Run(0.6f);
        Submit(Main);
        AssertMenuCloses();
        Assert.Equal((7, RunProgress.FirstPromotionCost, 1), (Experience.RunXp, Experience.RunMaxXp, RunProgress.PromotionsEarned));

        VictoryScreen.Instance.StartVictory();
        Experience.ReceivePromotion(reduceXP: true);
        Assert.Equal((false, 2), (UpgradeMenuContoller.IsOpen, RunProgress.PromotionsEarned));
    }

    private static int Gained(int points)
    {
        var before = Experience.RunXp;
        Experience.AddExperience(points);
        return Experience.RunXp - before;
    }
}
