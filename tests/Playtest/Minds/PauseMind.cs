namespace CornerOffice.Playtest;

/// <summary>
/// Uses the pause menu to add the third and the fourth player, to leave the arena after the last round, or to quit. Otherwise, it resumes
/// the game. It answers questions with yes if the testers want to quit, if a level is ending, and in the scene <c>board</c>. It answers
/// all other questions with no.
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
