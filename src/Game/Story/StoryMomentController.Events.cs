namespace CornerOffice.Story;

/// <content>Starts and runs the events of a sequence. Their routines are advanced by hand, one step in each frame.</content>
public sealed partial class StoryMomentController
{
    /// <summary>
    /// The events of the current sequence. Each sequence gets a new list: when an action ends its own sequence or starts another one, the
    /// methods that run the events notice that the list has changed, and stop.
    /// </summary>
    private List<StoryMomentEventTracker>? _eventTrackers;

    private void StartSequence(StoryMomentSequence sequence)
    {
        Log.Info($"{LogPrefix}Starting sequence \"{sequence.Name}\"");
        if (sequence.disablesPlayerControls) SetInputPaused(isPaused: true);
        var trackers = _eventTrackers = sequence.events.ConvertAll(static storyEvent => new StoryMomentEventTracker(storyEvent));
        List<StoryMomentEventTracker> beingPlayed = [];
        StartRoutine(ContinuouslyEvaluateUnstartedEvents(trackers, beingPlayed));
        StartRoutine(ContinuouslyEvaluateRunningEvents(trackers, beingPlayed));
    }

    private IEnumerator ContinuouslyEvaluateUnstartedEvents(List<StoryMomentEventTracker> all, List<StoryMomentEventTracker> beingPlayed)
    {
        List<StoryMomentEventTracker> toProcess = [.. all];
        while (_eventTrackers == all)
        {
            // All events are checked before any of them starts.
            var firstNew = beingPlayed.Count;
            foreach (var tracker in toProcess)
                if (CanStartEvent(tracker, all)) beingPlayed.Add(tracker);
            for (var i = firstNew; i < beingPlayed.Count; i++)
            {
                toProcess.Remove(beingPlayed[i]);
                beingPlayed[i].StartEvent(CreateEventRoutine(beingPlayed[i].storyEvent));
            }
            if (toProcess.Count + beingPlayed.Count == 0) EndSequence(saveSequenceAsCompleted: true);
            yield return null;
        }
    }

    private IEnumerator ContinuouslyEvaluateRunningEvents(List<StoryMomentEventTracker> all, List<StoryMomentEventTracker> beingPlayed)
    {
        while (_eventTrackers == all)
        {
            foreach (var tracker in beingPlayed)
                if (!tracker.processingRoutine!.MoveNext()) tracker.EndEvent();
            beingPlayed.RemoveAll(static tracker => tracker.processingRoutine is null);
            yield return null;
        }
    }

    private static bool CanStartEvent(StoryMomentEventTracker tracker, List<StoryMomentEventTracker> all)
    {
        foreach (var trigger in tracker.storyEvent.triggers)
        {
            var since = trigger.referenceEvent ? FindReferenceTime(trigger, all) : tracker.sequenceStartTime;
            if (since is null || Time.Now - since <= trigger.delay) return false;
        }
        return true;
    }

    /// <summary>
    /// Returns the start time or the end time of the event that a trigger refers to, whichever the trigger waits for. Null if that time
    /// hasn't come yet.
    /// </summary>
    private static float? FindReferenceTime(StoryMomentEventTrigger trigger, List<StoryMomentEventTracker> all)
    {
        foreach (var other in all)
        {
            if (other.storyEvent.eventGuid != trigger.referencedEventGuid) continue;
            return trigger.triggerType == ETriggerType.eventComplete ? other.eventEndTime : other.eventStartTime;
        }
        return null;
    }

    private IEnumerator CreateEventRoutine(StoryMomentEvent storyEvent)
    {
        var routines = storyEvent.actions.ConvertAll(CreateActionRoutine);
        for (var isRunning = true; isRunning;)
        {
            isRunning = false;
            foreach (var routine in routines) isRunning |= Step(routine);
            yield return null;
        }
    }

    /// <summary>
    /// Advances an action. Returns false when it has finished. An action that throws counts as finished, or players would wait for the
    /// end of the story for ever.
    /// </summary>
    private bool Step(IEnumerator actionRoutine)
    {
        try
        {
            return actionRoutine.MoveNext();
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            return false;
        }
    }

    /// <summary>The progress of an event in a sequence. All times are values of <see cref="Time.Now"/>.</summary>
    public sealed class StoryMomentEventTracker(StoryMomentEvent storyEvent)
    {
        public readonly StoryMomentEvent storyEvent = storyEvent;
        public readonly float sequenceStartTime = Time.Now;
        public float? eventStartTime;
        public float? eventEndTime;

        /// <summary>The routine of the event while it runs, otherwise null.</summary>
        public IEnumerator? processingRoutine;

        public void StartEvent(IEnumerator eventRoutine)
        {
            eventStartTime = Time.Now;
            processingRoutine = eventRoutine;
            var kinds = string.Join(", ", storyEvent.actions.Select(static action => action.actionType));
            Log.Info($"{LogPrefix}Starting event with id {storyEvent.eventId}. "
                + $"It has {storyEvent.actions.Count} actions. They are: {kinds}");
        }

        public void EndEvent()
        {
            processingRoutine = null;
            eventEndTime = Time.Now;
        }
    }
}
