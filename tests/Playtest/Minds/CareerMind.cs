namespace CornerOffice.Playtest;

/// <summary>Takes the lowest salary, and the career of its seat.</summary>
internal sealed class CareerMind(Seat seat) : MenuMind(seat, readingSeconds: 1.5f)
{
    protected override EControl? Choose(Sight sight) =>
        Click(sight, Find(sight, "Exposure") ?? Find(sight, $"Archetype Card: {Seat.Career}"));
}
