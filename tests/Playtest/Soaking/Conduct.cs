namespace CornerOffice.Playtest;

/// <summary>How the guests of a soak behave at the moment.</summary>
internal enum Conduct
{
    /// <summary>The guests press nothing, unless a story, a promotion or a menu waits for them.</summary>
    Resting,

    /// <summary>The guests play without random input, because a building is only entered by all players together.</summary>
    Arriving,

    /// <summary>The guests have fits of random input, but avoid the ways out.</summary>
    Staying,

    /// <summary>The guests have fits of random input, in which everything is allowed.</summary>
    Restless,

    /// <summary>The guests go back to town by the shortest way, without random input.</summary>
    Leaving,
}
