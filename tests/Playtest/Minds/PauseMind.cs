namespace CornerOffice.Playtest;

/// <summary>
/// Uses the pause menu to change the number of players in town, to leave the arena after the last round, or to quit. Otherwise, it resumes
/// the game. It answers questions with yes if the testers want to quit or to send players home, if a level is ending, and in the scene
/// <c>board</c>. It answers all other questions with no.
/// </summary>
internal sealed class PauseMind(Seat seat) : MenuMind(seat, readingSeconds: 0.5f)
{
    private static readonly string[] _partySizes = ["One Player", "Two Players", "Three Players", "Four Players"];

    /// <summary>Whether a player is reading a file in the menu. The button to resume then doesn't work for the others.</summary>
    private static bool IsAnybodyReading => Scenes.FindFirst<PersonnelFile>() != null;

    protected override EControl? Choose(Sight sight)
    {
        if (!Seat.Leads) return null;
        if (Seat.Errand == Errand.Quit) return Click(sight, Find(sight, sight.Screen == ScreenKind.Question ? "Yes" : "Quit"));
        var hasLost = LevelManager.HasInstance && LevelManager.Instance.IsEnding;
        var goesOn = hasLost || Scenes.Active.Name == "board" || TownMind.SendsPlayersHome(Seat);
        if (sight.Screen == ScreenKind.Question) return Click(sight, Find(sight, goesOn ? "Yes" : "No"));
        if (ArenaMind.IsOver) return ClickOrBackOut(sight, "Town");
        if (!TownMind.NeedsPauseMenu(Seat)) return IsAnybodyReading ? EControl.Pause : ClickOrBackOut(sight, "Resume");
        return ClickOrBackOut(sight, _partySizes[Seat.PartySize - 1]);
    }
}
