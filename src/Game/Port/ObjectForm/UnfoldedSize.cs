namespace CornerOffice.Port;

/// <summary>
/// The values and letters of a stored tree, with what is shared counted each time it is referred to. A few bytes can refer to
/// one long list or text any number of times, and each record that is read makes its own copy.
/// </summary>
internal sealed class UnfoldedSize
{
    /// <summary>A mode in which everything is unlocked comes to a few thousand.</summary>
    private const int Limit = 500_000;

    public int Total { get; private set; }

    /// <exception cref="InvalidDataException">No save is so large.</exception>
    public void Add(int size)
    {
        if (size > Limit - Total) throw new InvalidDataException("The save holds too much.");
        Total += size;
    }
}
