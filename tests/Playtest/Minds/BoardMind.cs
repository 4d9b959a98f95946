namespace CornerOffice.Playtest;

/// <summary>Buys expansions while there are points left, and leaves.</summary>
internal sealed class BoardMind(Seat seat) : MenuMind(seat, readingSeconds: 2)
{
    /// <summary>
    /// Steps after which a tester gives up on an expansion. Other players' cursors scroll the board, so a tester may go round in circles.
    /// </summary>
    private const int MaxStepsToOne = 15;

    private Selectable? _choice;
    private int _steps;

    protected override EControl? Choose(Sight sight)
    {
        if (!Seat.Leads || CursorIn(sight) == null || sight.Controls.Length == 0) return null;
        var affordable = ControlsIn(sight).Where(IsAffordable).ToList();
        if (_choice == null || !affordable.Contains(_choice) || ++_steps > MaxStepsToOne) (_choice, _steps) = (Seat.AnyOf(affordable), 0);
        return _choice == null ? EControl.Pause : Click(sight, _choice);
    }

    private static bool IsAffordable(Selectable control) =>
        control.GetComponentInParent<ExpansionUnlockButton>() is { CurrentState: EExpansionUnlockState.isUnlocked } button
        && button.expansionUnlock.expansionPointsCost <= GameSaveDataController.Current!.OwnedExpansionPoints;
}
