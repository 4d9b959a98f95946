namespace CornerOffice.Playtest;

/// <summary>
/// Chooses the salary from the command line, then the career of its seat. A tester who has something else to do goes back to town.
/// </summary>
internal sealed class CareerMind(Seat seat) : MenuMind(seat, readingSeconds: 1.5f)
{
    private static readonly string[] _salaries = ["Exposure", "Competitive", "Living Wage"];

    private string Salary => _salaries[Math.Min(Seat.Options.Salary - 1, HighestEarned)];
    private static int HighestEarned => GameSaveDataController.GetLevelData(LevelManager.Level)?.MinimumWage ?? 0;

    protected override EControl? Choose(Sight sight)
    {
        if (Seat.Errand == Errand.Play) return Click(sight, Find(sight, Salary) ?? Find(sight, $"Archetype Card: {Seat.Career}"));
        return BackToTownMind.WayBack(Seat);
    }
}
