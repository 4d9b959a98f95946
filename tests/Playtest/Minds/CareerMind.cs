namespace CornerOffice.Playtest;

/// <summary>Takes the lowest salary, and the career of its seat. With another errand it goes back to town.</summary>
internal sealed class CareerMind(Seat seat) : MenuMind(seat, readingSeconds: 1.5f)
{
    protected override EControl? Choose(Sight sight)
    {
        if (Seat.Errand == Errand.Play) return Click(sight, Find(sight, "Exposure") ?? Find(sight, $"Archetype Card: {Seat.Career}"));
        return BackToTownMind.WayBack(Seat);
    }
}
