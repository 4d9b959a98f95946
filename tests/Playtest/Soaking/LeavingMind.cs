namespace CornerOffice.Playtest;

/// <summary>Goes back to town from anywhere, as a player would: by the pause menu, or with the back button.</summary>
internal sealed class LeavingMind(Seat seat) : MenuMind(seat, readingSeconds: 0.5f)
{
    /// <summary>
    /// Seconds on the career page after which the testers choose a career, and leave from the level. A player who has chosen and is gone
    /// keeps the others from going back.
    /// </summary>
    private const float SecondsUntilGoingOn = 12;

    private readonly GarageMind _garage = new(seat, backsOut: true);
    private readonly CareerMind _career = new(seat);
    private readonly float _goesOnAt = Time.RealNow + SecondsUntilGoingOn;

    /// <summary>
    /// Whether the answer Yes leads towards town. It does on the drawing board, on the career page, after a lost level, and where leaving
    /// ends the run.
    /// </summary>
    private static bool YesLeadsOut => Scenes.Active.Name is "builder" or "career"
        || (LevelManager.HasInstance && LevelManager.Instance.IsEnding)
        || Asks("UI_Label_Pause_GiveUpQuestion") || Asks("UI_Label_Pause_GiveUpUnpaidQuestion")
        || Asks("UI_Label_Pause_LeaveQuestion") || Asks("UI_Label_Pause_LeaveCompanyQuestion");

    /// <summary>
    /// Returns whether the panel asks this question. Only the text before the first placeholder is compared, as some questions name a
    /// sum.
    /// </summary>
    private static bool Asks(string key) =>
        AreYouSurePanel.Instance.questionTextElement.Value.StartsWith(LocalisationManager.LocaliseKey(key).Split('{')[0]);

    public override void Act(Sight sight)
    {
        if (sight.Screen == ScreenKind.Garage) _garage.Act(sight);
        else if (sight.Screen == ScreenKind.Career && Time.RealNow > _goesOnAt) _career.Act(sight);
        else base.Act(sight);
    }

    protected override EControl? Choose(Sight sight)
    {
        // Players who have chosen a career stay when the others leave, so they have to go back by themselves.
        var hasChosen = sight.Screen == ScreenKind.Career && Seat.Player!.Abilities.HasArchetypeAssigned;
        if (!hasChosen && !Seat.Leads) return null;
        return sight.Screen switch
        {
            ScreenKind.Town => null,
            ScreenKind.Question => Click(sight, Find(sight, YesLeadsOut ? "Yes" : "No")),
            ScreenKind.Pause => ClickOrBackOut(sight, "Town"),
            ScreenKind.Career or ScreenKind.Outings or ScreenKind.DrawingBoard or ScreenKind.LabFindings =>
                Seat.Player!.Input.GamePadInUse ? EControl.Secondary : EControl.Pause,
            _ => StepToTownButton() ?? (PauseMenu.HasInstance ? EControl.Pause : null),
        };
    }

    /// <summary>
    /// Returns the next press on the way to a button named Town, such as that of the review; null if there is none. The report on a won
    /// custom game has this button, too. It appears in the tower, where a <see cref="Sight"/> lists no controls, so the button is searched
    /// for here.
    /// </summary>
    private EControl? StepToTownButton()
    {
        if (Seat.Player!.UIController.CurrentSelection is not { } cursor || MenuHands.Find("Town") is not { } button) return null;
        return cursor == button ? EControl.Submit : MenuHands.FindFirstStep(cursor, button);
    }
}
