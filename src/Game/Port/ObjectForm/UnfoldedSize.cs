namespace CornerOffice.Port;

/// <summary>
/// Counts the values and letters of a stored record. A list counts each time that it is referred to, because the game makes a copy of it
/// for each reference. This keeps a few bytes from filling the memory by referring to one long list any number of times.
/// </summary>
internal sealed class UnfoldedSize
{
    /// <summary>
    /// The greatest size that a save may have. A real save is far smaller: it grows by a few thousand for each game mode in which
    /// everything is unlocked.
    /// </summary>
    private const int Limit = 500_000;

    public int Total { get; private set; }

    /// <exception cref="InvalidDataException">The size is greater than that of any save.</exception>
    public void Add(int size)
    {
        if (size > Limit - Total) throw new InvalidDataException("The save holds too much.");
        Total += size;
    }
}
