namespace CornerOffice.Story;

/// <summary>An event of a sequence. When all its triggers are true, all its actions start.</summary>
public sealed class StoryMomentEvent : StoryMomentPart
{
    [NotAuthored] public string eventGuid = "";

    /// <summary>
    /// A description that identifies the event in messages of the content check. If it is empty, they only give the event's index.
    /// </summary>
    public string overrideDesc = "";

    /// <summary>The index in the sequence.</summary>
    [NotAuthored] public int eventId;

    /// <summary>The triggers. Without any, the event starts with the sequence.</summary>
    public List<StoryMomentEventTrigger> triggers = [];
    public List<StoryMomentEventAction> actions = [];

    public string ShortDesc => overrideDesc.Length == 0 ? $"Event {eventId}" : $"Event {eventId}: \"{overrideDesc}\"";

    /// <summary>Tells the triggers and actions which sequence they belong to, and finds the events that the triggers refer to.</summary>
    public void UpdateAutoVars()
    {
        EnsureUniqueGuid();
        foreach (var trigger in triggers)
        {
            trigger.parentSequence = parentSequence;
            trigger.parentEventGuid = eventGuid;
            if (!trigger.referencePrevious) trigger.CalculateIdFromGUID();
            trigger.UpdateReferencedGUID();
        }
        foreach (var action in actions) action.parentSequence = parentSequence;
    }

    /// <summary>Gives the event a new identifier if it has none, or if an earlier event has the same one.</summary>
    internal void EnsureUniqueGuid()
    {
        if (parentSequence?.FindEvent(eventGuid) != this) eventGuid = Guid.NewGuid().ToString();
    }
}
