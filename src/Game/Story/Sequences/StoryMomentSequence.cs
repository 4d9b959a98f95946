namespace CornerOffice.Story;

/// <summary>A scene of the story. Saves remember it by its name, if <see cref="StorySequenceSettings"/> lists it.</summary>
public sealed class StoryMomentSequence : DataAsset
{
    private const float PauseBetweenLinesSeconds = 0.1f;

    public bool deletePrefabsAtEnd;
    public bool disablesPlayerControls;

    /// <summary>All must hold for it to be chosen. One without any can only be started directly.</summary>
    public List<StoryMomentCondition> conditions = [];

    public List<StoryMomentPrefab> prefabsToSpawn = [];

    /// <summary>The floor that it adds to the tower.</summary>
    public FloorInfo? floorInfoToGenerate;

    public List<StoryMomentEvent> events = [];

    protected override void OnLoad() => UpdateAutoVars();

    protected override IEnumerable<string> FindFaults() => SequenceCheck.FindFaults(this);

    public bool HasCondition(StoryMomentConditionType conditionToCheck) =>
        conditions.Exists(condition => condition.conditionType == conditionToCheck);

    public bool AreAllConditionsMet(List<StoryMomentConditionType> conditionsOccured) =>
        conditions.TrueForAll(condition => condition.Evaluate(conditionsOccured));

    public StoryMomentEvent? FindEvent(string guid) => guid.Length == 0 ? null : events.Find(other => other.eventGuid == guid);

    public void AddBlankEvent() => Add(new());

    public void AddSpeechEvent() => Add(new()
    {
        triggers = [new() { delay = PauseBetweenLinesSeconds }],
        actions = [new() { actionType = StoryMomentEventAction.EActionType.speechBubble }],
    });

    /// <summary>Adopts its parts, numbers the events and ties the triggers to them.</summary>
    public void UpdateAutoVars()
    {
        // All are named first, so that a trigger can refer to an event that stands below its own.
        foreach (var (index, storyEvent) in events.Index())
        {
            storyEvent.eventId = index;
            storyEvent.parentSequence = this;
            storyEvent.EnsureUniqueGuid();
        }
        foreach (var storyEvent in events) storyEvent.UpdateAutoVars();
        foreach (var condition in conditions) condition.parentSequence = this;
    }

    private void Add(StoryMomentEvent storyEvent)
    {
        events.Add(storyEvent);
        UpdateAutoVars();
    }
}
