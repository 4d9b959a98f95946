using static CornerOffice.Story.StoryMomentEventAction;

namespace CornerOffice.Story;

/// <summary>
/// Finds mistakes in a sequence, especially those that keep it from ending, or leave the players without control after it.
/// </summary>
public static class SequenceCheck
{
    public static IEnumerable<string> FindFaults(StoryMomentSequence sequence)
    {
        foreach (var stuck in sequence.events.Except(FindEventsThatStart(sequence)))
            yield return $"{sequence.Name} cannot end: {stuck.ShortDesc} waits for an event that is missing or never starts";
        if (LeavesInputOff(sequence, isOff: false, visited: []))
            yield return $"{sequence.Name} switches the input off and never on";
        foreach (var action in ActionsOf(sequence))
            if (action.MissingField is { } field) yield return $"{sequence.Name}: {action.actionType} needs `{field}`";
    }

    private static IEnumerable<StoryMomentEventAction> ActionsOf(StoryMomentSequence sequence) =>
        sequence.events.SelectMany(storyEvent => storyEvent.actions);

    private static List<StoryMomentEvent> FindEventsThatStart(StoryMomentSequence sequence)
    {
        List<StoryMomentEvent> started = [];
        while (sequence.events.Except(started).FirstOrDefault(waiting => waiting.triggers.TrueForAll(WillHold)) is { } next)
            started.Add(next);
        return started;

        bool WillHold(StoryMomentEventTrigger trigger) =>
            !trigger.referenceEvent || started.Exists(storyEvent => storyEvent.eventGuid == trigger.referencedEventGuid);
    }

    /// <summary>
    /// Returns whether the players' input is still off after a sequence. A sequence with <c>disablesPlayerControls</c> switches it on
    /// when it ends. For any other, this method reads the actions in the order in which they are written, and continues in a sequence
    /// that one of them loads.
    /// </summary>
    private static bool LeavesInputOff(StoryMomentSequence sequence, bool isOff, HashSet<StoryMomentSequence> visited)
    {
        if (sequence.disablesPlayerControls) return false;
        if (!visited.Add(sequence)) return isOff;
        foreach (var action in ActionsOf(sequence))
        {
            switch (action.actionType)
            {
                case EActionType.setInputEnabled: isOff = !action.yesOrNo; break;
                case EActionType.endLevelInVictory or EActionType.endLevelInDefeat: return false;
                case EActionType.loadStorySequence when action.storySequence is { } next: return LeavesInputOff(next, isOff, visited);
            }
        }
        return isOff;
    }
}
