namespace CornerOffice.Playtest;

/// <summary>What one move or passive did in one run. The mutations of a move count as that move.</summary>
internal sealed class Use
{
    public bool IsPassive { get; init; }

    /// <summary>How often a promotion offered it.</summary>
    public int Offers { get; set; }

    public bool IsHeld { get; set; }

    /// <summary>The health that it took from the staff.</summary>
    public float Damage { get; set; }

    /// <summary>The damage that it would have done if all moves in its player's list had always done the same.</summary>
    public float EvenShare { get; set; }

    public int LastBlows { get; set; }
}
