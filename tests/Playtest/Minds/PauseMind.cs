namespace CornerOffice.Playtest;

/// <summary>
/// Brings in the third and the fourth player, or quits. It does not play again what it has lost, and takes everybody on from the
/// board. Otherwise it declines every question and gets back to work.
/// </summary>
internal sealed class PauseMind(Seat seat) : MenuMind(seat, readingSeconds: 0.5f)
{
    protected override EControl? Choose(Sight sight)
    {
        if (!Seat.Leads) return null;
        if (Seat.Errand == Errand.Quit) return Click(sight, Find(sight, sight.Screen == ScreenKind.Question ? "Yes" : "Quit"));
        var hasLost = LevelManager.HasInstance && LevelManager.Instance.IsEnding;
        var goesOn = hasLost || Scenes.Active.Name == "board";
        if (sight.Screen == ScreenKind.Question) return Click(sight, Find(sight, goesOn ? "Yes" : "No"));
        if (ArenaMind.IsOver) return ClickOrBackOut(sight, "Town");
        if (!TownMind.NeedsPauseMenu(Seat)) return ClickOrBackOut(sight, "Resume");
        return ClickOrBackOut(sight, Seat.Options.Players == 3 ? "Three Players" : "Four Players");
    }
}
