namespace CornerOffice.Playtest;

/// <summary>What one move or passive did in one run. The mutations of a move count as that move.</summary>
internal sealed class Use
{
    public bool IsPassive { get; init; }

    /// <summary>How often a promotion offered this move or passive.</summary>
    public int Offers { get; set; }

    public bool IsHeld { get; set; }

    /// <summary>The health that this move took from the staff.</summary>
    public float Damage { get; set; }

    /// <summary>
    /// The damage that this move would have done if each hit had been shared evenly among all moves that the player had at the time.
    /// </summary>
    public float EvenShare { get; set; }

    /// <summary>The number of staff who lost their last health to this move.</summary>
    public int LastBlows { get; set; }
}
