/*
 * Checks how mistakes in a story sequence are reported and how its triggers keep pointing at the
 * right events. The first test writes one sequence as YAML, lets `Assets.Check` read it and
 * searches the messages. The second builds a sequence in memory, reverses its events and lets
 * `UpdateAutoVars` bring the triggers up to date. Each test opens a stage of its own before it
 * touches any content.
 */
namespace CornerOffice.Tests.Story;

public sealed class SequenceCheckTests
{
    private const string Off = "{ actions: [setInputEnabled: false] }";

    /// <summary>
    /// A number as a trigger is a delay after the end of the previous event. The first event has no previous one, so it would wait
    /// forever.
    /// </summary>
    [Theory]
    [InlineData("events: [{ triggers: 1 }]", "cannot end: Event 0")]
    [InlineData("events: [{}, { triggers: { referencePrevious: false, idRequired: 7 } }]", "cannot end: Event 1")]
    [InlineData("events: [{ triggers: { referencePrevious: false, idRequired: 1 } }, { triggers: 0 }]", "cannot end: Event 0")]
    [InlineData("events: [{ triggers: { referencePrevious: false, idRequired: 1 } }, { triggers: { timeElapsed: 1 } }]", null)]
    [InlineData($"events: [{Off}]", "input off and never on")]
    [InlineData($"events: [{Off}, {{ actions: [loadStorySequence: {{ storySequence: Trial }}] }}]", "input off and never on")]
    [InlineData($"events: [{Off}, {{ actions: [setInputEnabled: true] }}]", null)]
    [InlineData($"events: [{Off}, {{ actions: [endLevelInDefeat] }}]", null)]
    [InlineData("events: [{ actions: [speechBubble] }]", "needs `textKey`")]
    [InlineData("events: [{ actions: [startNarrativeScreen: { startingNarrativeObject: { choices: [{}] } }] }]", "leads nowhere")]
    public void TheContentCheckFindsMistakesInAStorySequence(string fields, string? fault)
    {
        using var stage = new Stage();
        // The doubled braces come out as single ones, so the content reads `StoryMomentSequence: {
        // Trial: { events: [...] } }`.
        using var content = new TestContent(("data/trial.yaml", $"StoryMomentSequence: {{ Trial: {{ {fields} }} }}"));
        var mistakes = Assets.Check();

        // Without an expected fault, any message at all fails the test. With one, further messages
        // are tolerated.
        if (fault is null) Assert.Empty(mistakes);
        else Assert.Contains(mistakes, mistake => mistake.Contains(fault));
    }

    [Fact]
    public void ATriggerByIndexFollowsItsEventWhenTheEventsAreReordered()
    {
        using var stage = new Stage();
        var sequence = DataAsset.Create<StoryMomentSequence>("Trial");
        sequence.AddBlankEvent();
        sequence.AddSpeechEvent();
        sequence.AddSpeechEvent();
        var first = sequence.events[0];
        var trigger = sequence.events[2].triggers[0];
        trigger.referencePrevious = false;
        // This must precede the reversal, so that the trigger holds the first event's guid while
        // the old order still stands.
        trigger.UpdateReferencedGUID();

        sequence.events.Reverse();
        sequence.UpdateAutoVars();

        // Reversing three events moves the first from index 0 to 2, so the index changes while the
        // guid stays.
        Assert.Equal((2, first.eventGuid), (trigger.idRequired, trigger.referencedEventGuid));
        // The middle event's trigger still means "previous", so it must now name its new
        // predecessor.
        Assert.Equal(sequence.events[0].eventGuid, sequence.events[1].triggers[0].referencedEventGuid);
    }
}
