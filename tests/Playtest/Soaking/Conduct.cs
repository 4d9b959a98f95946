namespace CornerOffice.Playtest;

/// <summary>How the guests of a soak behave at the moment. Each <see cref="Guest"/> is one of its players.</summary>
internal enum Conduct
{
    /// <summary>The guests press nothing, unless a story, a promotion or a menu waits for them.</summary>
    Resting,

    /// <summary>
    /// The guests play without random input: on the way into a building, which only all players together can enter, and when they have made
    /// no progress for a while.
    /// </summary>
    Arriving,

    /// <summary>The guests have fits of random input, but avoid the ways out.</summary>
    Staying,

    /// <summary>The guests have fits of random input, in which everything is allowed.</summary>
    Restless,

    /// <summary>The guests go back to town by the shortest way, without random input.</summary>
    Leaving,
}
