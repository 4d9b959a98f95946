namespace CornerOffice.Story;

/// <summary>
/// Hides an object if a story sequence hasn't been watched yet when the scene begins. The object is always shown in a mode without
/// progress, and in a build that skips stories.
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
