namespace CornerOffice.Looks;

/// <summary>Shows both ends of the street, with every building that the story adds.</summary>
internal sealed class TownEnds : SideModeLook
{
    protected override void Play()
    {
        Enter("title", players: 1);
        foreach (var sequence in new[] { "Vacancy", "Branches", "Picket" })
            GameSaveDataController.GetLevelData(LevelInfo.OpenWorld)!.SetWatchedStorySequence(StoryRun.Sequence(sequence));
        SceneController.LoadScene("town");
        Run(1);
        TowerRun.Put(TowerRun.Hero(), new(-7.4f, 1, 3.8f));
        Run(1.6f);
        Picture("At the Garage");
        TowerRun.Put(TowerRun.Hero(), new(-26.3f, 1, 3.8f));
        Run(2.2f);
        Picture("At the laboratory");
        TowerRun.Put(TowerRun.Hero(), new(21.9f, 1, 4.8f));
        Run(3.8f);
        Picture("Alone at the car park");
    }
}
