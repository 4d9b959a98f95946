namespace CornerOffice.Tests.Flow;

public sealed class ExhibitionTests : GameTest
{
    public ExhibitionTests() => GameSettings.AppInfo.buildMode = EBuildMode.Exhibition;

    [Fact]
    public void ANewVisitorSkipsEveryIntroAndADefeatLeadsBackToTheCareers()
    {
        var tower = LevelInfo.NormalTower;
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        hands.Click(hands.WaitForCursor());
        AwaitScene("town");
        Stage.Run(0.5f);
        Assert.False(StoryMomentController.PlayingSequence);
        Stage.Hands.Hold(Key.W);
        Stage.Run(1);
        Stage.Hands.Release(Key.W);
        Stage.Run(0.3f);
        Press(Key.E);
        AwaitScene("career");
        hands.Click("Exposure");
        hands.Click("Archetype Card: Jogger");
        AwaitScene(tower.gameplayScene!.SceneName);
        Stage.Run(1);
        TowerRun.Fell(TowerRun.Hero().Unit);
        AwaitScene("career", 12);
    }

    [Theory]
    [InlineData("takeover", "rival-chief")]
    [InlineData("warehouse", "site-head-of-growth")]
    [InlineData("yard", "yard-warden")]
    public void ALastBossesFallWinsWithoutItsStory(string scene, string boss)
    {
        Enter(players: 1, scene);
        var unit = Figures.Spawn(TowerRun.Hero().Position.X + 3, template: boss).RequireComponent<Unit>();
        Stage.Run(0.1f);
        TowerRun.Fell(unit);
        Assert.True(Stage.RunUntil(() => LevelManager.Instance.IsWon, 1));
        Assert.False(StoryMomentController.PlayingSequence);
    }
}
