namespace CornerOffice.Playtest;

/// <summary>Buys expansions while its points last, and leaves.</summary>
internal sealed class BoardMind(Seat seat) : MenuMind(seat, readingSeconds: 2)
{
    private Selectable? _choice;

    protected override EControl? Choose(Sight sight)
    {
        if (!Seat.Leads || CursorIn(sight) == null || sight.Controls.Length == 0) return null;
        var affordable = ControlsIn(sight).Where(IsAffordable).ToList();
        if (_choice == null || !affordable.Contains(_choice)) _choice = Seat.AnyOf(affordable);
        return _choice == null ? EControl.Pause : Click(sight, _choice);
    }

    private static bool IsAffordable(Selectable control) =>
        control.GetComponentInParent<ExpansionUnlockButton>() is { CurrentState: EExpansionUnlockState.isUnlocked } button
        && button.expansionUnlock.expansionPointsCost <= GameSaveDataController.Current!.OwnedExpansionPoints;
}
