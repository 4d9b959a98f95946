namespace CornerOffice.Playtest;

/// <summary>
/// Chooses the salary, which is the difficulty, and then the career of its seat. The salary is the highest that the save and the command
/// line allow. A tester whose errand isn't to play goes back to town.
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
