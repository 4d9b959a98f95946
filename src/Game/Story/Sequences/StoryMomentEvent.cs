namespace CornerOffice.Story;

/// <summary>One beat of a sequence: when all its triggers hold, its actions run together.</summary>
public sealed class StoryMomentEvent : StoryMomentPart
{
    [NotAuthored] public string eventGuid = "";

    /// <summary>Names it in the content check's messages.</summary>
    public string overrideDesc = "";

    /// <summary>Its place in the sequence.</summary>
    [NotAuthored] public int eventId;

    /// <summary>Without any it starts with the sequence.</summary>
    public List<StoryMomentEventTrigger> triggers = [];
    public List<StoryMomentEventAction> actions = [];

    public string ShortDesc => overrideDesc.Length == 0 ? $"Event {eventId}" : $"Event {eventId}: \"{overrideDesc}\"";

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

    /// <summary>Of two with one identifier, the earlier keeps it.</summary>
    internal void EnsureUniqueGuid()
    {
        if (parentSequence?.FindEvent(eventGuid) != this) eventGuid = Guid.NewGuid().ToString();
    }
}
