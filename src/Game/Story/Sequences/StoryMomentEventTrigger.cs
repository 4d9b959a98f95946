namespace CornerOffice.Story;

public enum ETriggerType
{
    eventComplete,
    eventStarted,
    timeElapsed,
}

/// <summary>
/// A condition for the start of an event. In content, a plain number is a delay after the end of the previous event, <c>eventStarted:
/// 0.5</c> a delay after the start of the previous event, and <c>timeElapsed: 2</c> a delay after the start of the sequence.
/// </summary>
public sealed class StoryMomentEventTrigger : StoryMomentPart
{
    [NotAuthored] public string parentEventGuid = "";
    [Kind] public ETriggerType triggerType;

    /// <summary>
    /// Whether the trigger refers to the previous event. If not, it refers to the event with the index <see cref="idRequired"/>.
    /// </summary>
    public bool referencePrevious = true;
    public int idRequired;

    /// <summary>The identifier of the event that the trigger refers to, or an empty text.</summary>
    [NotAuthored] public string referencedEventGuid = "";

    [ShortForm] public float delay;

    public bool referenceEvent => triggerType is ETriggerType.eventComplete or ETriggerType.eventStarted;
    public StoryMomentEvent? parentEvent => parentSequence?.FindEvent(parentEventGuid);

    public string idRequiredTextToShow => referenceEvent && parentSequence?.FindEvent(referencedEventGuid) is { } referenced
        ? $"References: <b>\"{referenced.ShortDesc}\"</b>"
        : "NO EVENT REFERENCED (Sequence needs to be in SequenceSettings list)";

    /// <summary>Updates the index after the event that the trigger refers to has moved.</summary>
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
