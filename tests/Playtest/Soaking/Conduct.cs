namespace CornerOffice.Playtest;

/// <summary>How the guests of a soak behave just now.</summary>
internal enum Conduct
{
    /// <summary>Hands off, but for a story or a promotion that waits for them.</summary>
    Resting,

    /// <summary>No fits: a building takes everybody at once.</summary>
    Arriving,

    /// <summary>Fits, which keep clear of the ways out.</summary>
    Staying,

    /// <summary>Fits in which anything goes.</summary>
    Restless,

    /// <summary>No fits, and the shortest way to town.</summary>
    Leaving,
}
