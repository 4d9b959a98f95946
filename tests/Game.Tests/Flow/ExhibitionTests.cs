namespace CornerOffice.Tests.Flow;

/// <summary>Tests of the build for exhibitions, where visitors of a stand try the game.</summary>
public sealed class ExhibitionTests : GameTest
{
    public ExhibitionTests() => GameSettings.AppInfo.BuildMode = EBuildMode.Exhibition;

    [Fact]
    public void ANewVisitorSkipsEveryIntroAndADefeatLeadsBackToTheCareers()
    {
        var tower = LevelInfo.NormalTower;
        var hands = OpenTheStand();
        Press(Key.Space);
        Stage.Run(1);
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

    /// <summary>If nobody has pressed a button for 70 seconds, the visitor has left, so the game ends and waits for the next one.</summary>
    [Fact]
    public void AnExhibitionBuildStartsFreshForEachVisitor()
    {
        OpenTheStand();
        Assert.Equal(0, PlayerManager.PlayerCount);
        Assert.All(Scenes.FindAll<StoryHideGameObject>(includeInactive: true), static late => Assert.True(late.GameObject.ActiveSelf));
        var progress = GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!;
        Assert.All(LevelInfo.NormalTower.expansions, expansion => Assert.True(progress.HasExpansion(expansion)));

        Enter(players: 1, "lab");
        AwaitScene("quit", 75);
        AwaitScene("town");
        Assert.Equal(0, PlayerManager.PlayerCount);
    }

    /// <summary>In a level with abilities that act by themselves, a player may steer for minutes without lifting the thumb.</summary>
    [Fact]
    public void TheGameGoesOnWhileAPlayerKeepsAThumbOnTheTouchStick()
    {
        Enter(players: 1, "gym");
        var thumbs = new Thumbs(Stage);
        thumbs.WakeControls();
        Stage.Run(0.5f);
        thumbs.Steer(Vector2.Right);
        Stage.Run(75);
        Assert.Equal("gym", Scenes.Active.Name);

        thumbs.LetStickGo();
        AwaitScene("quit", 75);
    }

    [Theory]
    [InlineData("takeover", "rival-chief")]
    [InlineData("warehouse", "site-head-of-growth")]
    [InlineData("yard", "yard-warden")]
    public void BeatingTheLastBossWinsWithoutItsStory(string scene, string boss)
    {
        Enter(players: 1, scene);
        var unit = Figures.Spawn(TowerRun.Hero().Position.X + 3, template: boss).RequireComponent<Unit>();
        Stage.Run(0.1f);
        TowerRun.Fell(unit);
        Stage.WaitFor(() => LevelManager.Instance.IsWon, 1);
        Assert.False(StoryMomentController.PlayingSequence);
    }

    /// <summary>Goes from the title of this build to the exhibitor's page, and then to the empty town.</summary>
    private MenuHands OpenTheStand()
    {
        SceneController.LoadScene("title");
        Stage.Run(0.3f);
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        hands.Click(hands.WaitForCursor());
        AwaitScene("stand-setup");
        hands.Click("Open");
        AwaitScene("town");
        Stage.Run(0.5f);
        return hands;
    }
}
