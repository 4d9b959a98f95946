namespace CornerOffice.Playtest;

/// <summary>How the guests of a soak behave at the moment.</summary>
internal enum Conduct
{
    /// <summary>They press nothing, unless a story or a promotion waits for them.</summary>
    Resting,

    /// <summary>They play without random input, since a building is only entered by all players together.</summary>
    Arriving,

    /// <summary>They have fits of random input, but avoid the ways out.</summary>
    Staying,

    /// <summary>They have fits of random input, in which everything is allowed.</summary>
    Restless,

    /// <summary>They go back to town by the shortest way, without random input.</summary>
    Leaving,
}
