using static CornerOffice.Story.NarrationObject.NarrativeChoice.NarrativeChoiceAction;

namespace CornerOffice.Playtest;

/// <summary>
/// Takes the first choice in a narration. With <c>Options.RefusesContract</c>, it takes the last one instead, until the shareholders'
/// contract has been refused once. Choices that quit the game are left out.
/// </summary>
internal sealed class StoryMind(Seat seat) : MenuMind(seat, readingSeconds: 1)
{
    private bool IsToRefuse =>
        Seat.Options.RefusesContract && GameSaveDataController.GetLevelData(Seat.Options.Level) is { EndOfLevelRequestsRejected: [] };

    protected override EControl? Choose(Sight sight)
    {
        if (!NarrationScreen.HasInstance || !NarrationScreen.Instance.IsShowing) return null;
        var choices = ControlsIn(sight).Where(StaysInGame).ToList();
        return Click(sight, IsToRefuse ? choices.LastOrDefault() : choices.FirstOrDefault());
    }

    private static bool StaysInGame(Selectable control) => control.GetComponent<NarrationScreenButton>() is { } button
        && !button.Choice.choiceActions.Exists(static action => action.actionType == EActionType.quitGame);
}
