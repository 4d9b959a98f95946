namespace CornerOffice.Story;

public enum ETriggerType
{
    eventComplete,
    eventStarted,
    timeElapsed,
}

/// <summary>
/// What an event waits for. A bare number is a delay after the end of the event before; <c>eventStarted: 0.5</c> counts from
/// that event's start, <c>timeElapsed: 2</c> from the sequence's.
/// </summary>
public sealed class StoryMomentEventTrigger : StoryMomentPart
{
    [NotAuthored] public string parentEventGuid = "";
    [Kind] public ETriggerType triggerType;

    /// <summary>Otherwise it refers to the event with the index <see cref="idRequired"/>.</summary>
    public bool referencePrevious = true;
    public int idRequired;

    /// <summary>Empty where it refers to no event.</summary>
    [NotAuthored] public string referencedEventGuid = "";

    [ShortForm] public float delay;

    public bool referenceEvent => triggerType is ETriggerType.eventComplete or ETriggerType.eventStarted;
    public StoryMomentEvent? parentEvent => parentSequence?.FindEvent(parentEventGuid);

    public string idRequiredTextToShow => referenceEvent && parentSequence?.FindEvent(referencedEventGuid) is { } referenced
        ? $"References: <b>\"{referenced.ShortDesc}\"</b>"
        : "NO EVENT REFERENCED (Sequence needs to be in SequenceSettings list)";

    /// <summary>Follows the referenced event to its new place.</summary>
    public void CalculateIdFromGUID()
    {
        if (parentSequence?.FindEvent(referencedEventGuid) is not { } referenced) return;
        var index = parentSequence.events.IndexOf(referenced);
        if (index == idRequired) return;
        Log.Info($"[STORY MOMENT EVENT TRIGGER] - Referenced id changed from {idRequired} to {index}");
        idRequired = index;
    }

    public void UpdateReferencedGUID()
    {
        if (parentEvent is not { } owner) return;
        var id = referencePrevious ? owner.eventId - 1 : idRequired;
        referencedEventGuid = parentSequence!.events.Find(other => other.eventId == id)?.eventGuid ?? "";
    }
}
