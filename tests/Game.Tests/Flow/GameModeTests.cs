namespace CornerOffice.Tests.Flow;

/// <summary>
/// Tests of the scenes that a game mode leads to, and of what is different when the game is built for visitors of a fair.
/// </summary>
public sealed class GameModeTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly EBuildMode _usualMode = GameSettings.AppInfo.BuildMode;

    private readonly LevelInfo _mode = new()
    {
        hasSaveData = true,
        jobHuntScene = new("job hunt"),
        nightmareScene = new("nightmare"),
        spArchetypeSelectScreen = new("alone"),
        mpArchetypeSelectScreen = new("together"),
        gameplayScene = new("tower"),
    };

    public void Dispose()
    {
        GameSettings.AppInfo.BuildMode = _usualMode;
        _stage.End();
    }

    /// <summary>The nightmare of a single player is never the first scene. It follows the choice of a career.</summary>
    [Theory]
    [InlineData(1, "alone")]
    [InlineData(2, "together")]
    public void AFirstRunBeginsWithAJobHuntAndOthersWithACareerChoice(int players, string choice)
    {
        Saves.Load().LevelSaveDatas.Add(new(_mode));
        Figures.Invite(players);
        _stage.Frame();
        Assert.Equal("job hunt", _mode.GetFirstLoadScene()!.SceneName);
        GameSaveDataController.GetLevelData(_mode)!.SetLevelHasBeenVisited();
        Assert.Equal(choice, _mode.GetFirstLoadScene()!.SceneName);
    }

    [Theory]
    [InlineData(EBuildMode.Normal, 1, "job hunt", "tower")]
    [InlineData(EBuildMode.Exhibition, 1, "alone", "alone")]
    [InlineData(EBuildMode.Exhibition | EBuildMode.PVPArenaExhibition, 2, "together", "together")]
    public void InAnExhibitionBuildEveryRunBeginsWithTheChoiceOfACareer(EBuildMode build, int players, string first, string again)
    {
        Saves.Load().LevelSaveDatas.Add(new(_mode));
        Figures.Invite(players);
        _stage.Frame();
        GameSettings.AppInfo.BuildMode = build;
        Assert.Equal((first, again), (_mode.GetFirstLoadScene()!.SceneName, _mode.GetRestartScene()!.SceneName));
    }

    /// <summary>
    /// <see cref="HideForBuildMode"/> lists build modes, and hides its object if every mode of the build is among them.
    /// <see cref="DisableForBuildMode"/> hides its object if the build has every listed mode.
    /// </summary>
    [Theory]
    [InlineData(EBuildMode.Normal, EBuildMode.Normal, true, true)]
    [InlineData(EBuildMode.Normal, EBuildMode.Normal | EBuildMode.Exhibition, true, false)]
    [InlineData(EBuildMode.Normal | EBuildMode.Exhibition, EBuildMode.Normal, false, true)]
    [InlineData(EBuildMode.Exhibition, EBuildMode.Normal, false, false)]
    public void ObjectsAreHiddenOrDisabledInSomeBuilds(EBuildMode build, EBuildMode named, bool hides, bool disables)
    {
        GameSettings.AppInfo.BuildMode = build;
        Assert.Equal(hides, GoesAway<HideForBuildMode>(thing => thing.BuildModeToHideIn = named));
        Assert.Equal(disables, GoesAway<DisableForBuildMode>(thing => thing.modesToDisableFor = named));

        static bool GoesAway<T>(Action<T> setUp) where T : Behaviour, new()
        {
            var thing = new GameObject();
            thing.SetActive(false);
            setUp(thing.AddComponent<T>());
            thing.SetActive(true);
            return !thing.ActiveSelf;
        }
    }

    [Fact]
    public void EveryNamedGameModeExists()
    {
        Assert.All(
            [
                LevelInfo.CinematicXY, LevelInfo.CinematicXYArena, LevelInfo.CinematicXZ, LevelInfo.Credits, LevelInfo.FulfillmentCenter,
                LevelInfo.NormalTower, LevelInfo.NormalTowerStartup, LevelInfo.OpenWorld, LevelInfo.RoroduzadFacility,
                LevelInfo.ScienceFacility,
            ],
            mode => Assert.Contains(mode, LevelInfo.AllLevelInfos));
    }
}
