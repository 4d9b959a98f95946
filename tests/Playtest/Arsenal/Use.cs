namespace CornerOffice.Playtest;

/// <summary>What became of one move or passive in one run. A move's mutations count as that move.</summary>
internal sealed class Use
{
    public bool IsPassive { get; init; }

    /// <summary>How often it lay on a promotion's card.</summary>
    public int Offers { get; set; }

    public bool IsHeld { get; set; }

    /// <summary>The health that it took from the staff.</summary>
    public float Damage { get; set; }

    /// <summary>What it would have taken if all moves in its list had always done the same.</summary>
    public float EvenShare { get; set; }

    public int LastBlows { get; set; }
}
