namespace CornerOffice.Playtest;

/// <summary>Goes back to town from anywhere, as a player would: by the pause menu, or by backing out.</summary>
internal sealed class LeavingMind(Seat seat) : MenuMind(seat, readingSeconds: 0.5f)
{
    private readonly GarageMind _garage = new(seat, backsOut: true);

    /// <summary>On the drawing board, among the careers, where a level has been lost, and where leaving costs the run.</summary>
    private static bool YesLeadsOut => Scenes.Active.Name is "builder" or "career"
        || (LevelManager.HasInstance && LevelManager.Instance.IsEnding)
        || Asks("UI_Label_Pause_GiveUpQuestion") || Asks("UI_Label_Pause_GiveUpUnpaidQuestion")
        || Asks("UI_Label_Pause_LeaveQuestion") || Asks("UI_Label_Pause_LeaveCompanyQuestion");

    /// <summary>Some questions name a sum.</summary>
    private static bool Asks(string key) =>
        AreYouSurePanel.Instance.questionTextElement.Value.StartsWith(LocalisationManager.LocaliseKey(key).Split('{')[0]);

    /// <summary>The first player who has a cursor. A pause in a promotion is left to those who are alive.</summary>
    private bool Leads(Sight sight)
    {
        var first = Array.FindIndex(sight.Cursors, static cursor => cursor != null);
        return first < 0 ? Seat.Leads : first == Seat.Index;
    }

    public override void Act(Sight sight)
    {
        if (sight.Screen == ScreenKind.Garage) _garage.Act(sight);
        else base.Act(sight);
    }

    protected override EControl? Choose(Sight sight)
    {
        // A player who has chosen a career is not taken along.
        var hasChosen = sight.Screen == ScreenKind.Career && Seat.Player!.Abilities.HasArchetypeAssigned;
        if (!hasChosen && !Leads(sight)) return null;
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

    /// <summary>Of the plots, or of a company's last report. In a level the eyes look for no buttons.</summary>
    private static EControl? StepToTownButton()
    {
        if (MenuHands.Selection is not { } cursor || MenuHands.Find("Town") is not { } button) return null;
        return cursor == button ? EControl.Submit : MenuHands.FindFirstStep(cursor, button);
    }
}
