namespace CornerOffice.Story;

/// <summary>
/// Plays the story, one sequence at a time. The game reports what has happened, and the first sequence whose conditions are true is
/// played. Other sequences are started directly.
/// </summary>
public sealed partial class StoryMomentController : SingletonBehaviour<StoryMomentController>
{
    private const string LogPrefix = "[STORY MOMENT CONTROLLER] - ";

    [Authored] private StoryMomentSequence? _testStorySeqeunce;

    /// <summary>The templates of all objects that the story has added to this scene.</summary>
    private readonly List<GameObject> _storyPrefabsInstantiated = [];

    /// <summary>The objects that the current sequence has added.</summary>
    private List<GameObject> _storyObjectsInstantiated = [];
    private StoryMomentSequence? _sequenceBeingPlayed;

    /// <summary>
    /// Whether a sequence is playing. During a sequence, the level can't be lost, nobody can join or leave the game or enter a building in
    /// the town, and the music of the floors does not change.
    /// </summary>
    public static bool PlayingSequence => CurrentSequence != null;

    /// <summary>Whether heroes who have won together fight each other, and the story waits for the one who is left.</summary>
    public static bool IsFightForChair => PlayingSequence && LevelManager.FriendlyFire;

    public static StoryMomentSequence? CurrentSequence => HasInstance ? Instance._sequenceBeingPlayed : null;

    protected override void OnLateFrame() => DisableHeldAIs();

    /// <summary>Reports an event of the game. Scenes without a story and builds that skip intros ignore it.</summary>
    public static void Report(StoryMomentConditionType conditionOccurred)
    {
        if (HasInstance && !GameSettings.AppInfo.BuildSkipsIntroScenes) Instance.TryPlayStorySequence(conditionOccurred);
    }

    public bool TryPlayStorySequence(params List<StoryMomentConditionType> conditionsOccurred) =>
        TryPlayStorySequence(conditionsOccurred, savePreviousSequence: true);

    /// <summary>Plays the first sequence whose conditions are true. Returns whether there was one.</summary>
    public bool TryPlayStorySequence(List<StoryMomentConditionType> conditionsOccurred, bool savePreviousSequence)
    {
        if (Choose(nameof(TryPlayStorySequence), conditionsOccurred) is not { } sequence) return false;
        PlayStorySequence(sequence, savePreviousSequence);
        return true;
    }

    /// <summary>Returns the floor of the first sequence whose conditions are true, without playing it.</summary>
    public FloorInfo? TrySpawnStorySequenceFloor(List<StoryMomentConditionType> conditionsOccurred) =>
        Choose(nameof(TrySpawnStorySequenceFloor), conditionsOccurred)?.floorInfoToGenerate;

    /// <summary>Ends the current sequence and starts another. Events without triggers start before this call returns.</summary>
    public void PlayStorySequence(StoryMomentSequence sequenceToPlay, bool savePreviousSequence)
    {
        EndSequence(savePreviousSequence);
        _sequenceBeingPlayed = sequenceToPlay;
        _anyPlayer = null;
        _storyObjectsInstantiated = [];
        foreach (var prefab in sequenceToPlay.prefabsToSpawn) SpawnStoryPrefab(prefab);
        StartSequence(sequenceToPlay);
    }

    /// <summary>Ends the sequence. Actions that are still running stop where they are.</summary>
    public void EndSequence(bool saveSequenceAsCompleted)
    {
        if (_sequenceBeingPlayed is { } sequence)
        {
            Log.Info($"{LogPrefix}Ending sequence \"{sequence.Name}\"");
            if (sequence.deletePrefabsAtEnd) DestroyStoryObjects();
            if (sequence.disablesPlayerControls) SetInputPaused(isPaused: false);
            if (saveSequenceAsCompleted && HasSequenceInList(sequence)) Record(progress => progress.SetWatchedStorySequence(sequence));
        }
        ReenableDisabledAIs();
        _sequenceBeingPlayed = null;
        _eventTrackers = null;
    }

    public void Debug_PlayTestSequence()
    {
        if (_testStorySeqeunce != null) PlayStorySequence(_testStorySeqeunce, savePreviousSequence: true);
    }

    private static StoryMomentSequence? Choose(string request, List<StoryMomentConditionType> conditions)
    {
        Log.Info($"{LogPrefix}{request}, condition(s) occured: \"{string.Join(", ", conditions)}\".");
        if (GameSettings.AppInfo.IsExhibitionBuild) return null;
        return GameSettings.StorySequenceSettings.AllStorySequences
            .Find(sequence => sequence.conditions.Count > 0 && sequence.AreAllConditionsMet(conditions));
    }

    private static bool HasSequenceInList(StoryMomentSequence sequence) =>
        GameSettings.StorySequenceSettings.AllStorySequences.Contains(sequence);

    private static void SetInputPaused(bool isPaused)
    {
        foreach (var player in PlayerManager.AllPlayers) player.Input.SetInputPaused(isPaused);
    }

    /// <summary>Changes the progress of the current mode, if it has any, and saves.</summary>
    private static void Record(Action<LevelSaveData> change)
    {
        if (GameSaveDataController.GetLevelData(LevelManager.Level) is { } progress) change(progress);
        GameSaveDataController.TrySave();
    }

    private void SpawnStoryPrefab(StoryMomentPrefab? prefab)
    {
        if (prefab?.prefabToSpawn is not { } template) return;
        var spawned = string.Join(' ', _storyPrefabsInstantiated.Select(static other => other.Name));
        Log.Info($"Spawn story prefab {template.Name} .. already spawned {spawned}  "
            + $"_storyPrefabsInstantiated {_storyPrefabsInstantiated.Count}");
        if (!prefab.canRepeat && _storyPrefabsInstantiated.Contains(template)) return;

        var floor = FindFloor(prefab.spawnType);
        var copy = floor == null ? Instantiate(template) : Instantiate(template, floor.Transform.Position, Quaternion.Identity);
        _storyObjectsInstantiated.Add(copy);
        _storyPrefabsInstantiated.Add(template);
    }

    private static FloorHolder? FindFloor(EPrefabSpawnLocation location)
    {
        if (location == EPrefabSpawnLocation.defaultLocation) return null;
        var isCurrent = location == EPrefabSpawnLocation.currentFloorPivot;
        var hero = HighestHero?.Movement;
        var floor = isCurrent ? hero?.CurrentFloorHolder : hero?.HighestReachedFloor;
        if (floor == null) Log.Info($"{LogPrefix}Failed to spawn storyMoment at {(isCurrent ? "current" : "highest reached")} floor");
        return floor;
    }

    private void DestroyStoryObjects()
    {
        foreach (var copy in _storyObjectsInstantiated)
            if (copy != null) Destroy(copy);
    }
}
