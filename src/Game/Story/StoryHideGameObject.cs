namespace CornerOffice.Story;

/// <summary>
/// Keeps an object out of the scene until a sequence was watched. In a mode that saves nothing, and in a build that skips
/// stories, it stays.
/// </summary>
public sealed class StoryHideGameObject : Behaviour
{
    public StoryMomentSequence? OnlyShowIfStoryWatched;

    protected override void OnBegin()
    {
        if (GameSettings.AppInfo.BuildSkipsIntroScenes) return;
        if (OnlyShowIfStoryWatched == null || GameSaveDataController.GetLevelData(LevelManager.Level) is not { } progress) return;
        if (!progress.HasWatchedSequence(OnlyShowIfStoryWatched)) GameObject.SetActive(false);
    }
}
