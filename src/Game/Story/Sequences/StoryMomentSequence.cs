namespace CornerOffice.Story;

/// <summary>A sequence of the story. Saves remember it by its name if <see cref="StorySequenceSettings"/> lists it.</summary>
public sealed class StoryMomentSequence : DataAsset
{
    private const float PauseBetweenLinesSeconds = 0.1f;

    public bool deletePrefabsAtEnd;
    public bool disablesPlayerControls;

    /// <summary>The conditions that must all be true for the sequence to be chosen. Without any, it can only be started directly.</summary>
    public List<StoryMomentCondition> conditions = [];

    public List<StoryMomentPrefab> prefabsToSpawn = [];

    /// <summary>A floor that the sequence adds to the tower.</summary>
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

    /// <summary>
    /// Sets <see cref="StoryMomentPart.parentSequence"/> in all parts, numbers the events, and connects the triggers with them.
    /// </summary>
    public void UpdateAutoVars()
    {
        // All events get an identifier first, so that a trigger can refer to a later event.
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
