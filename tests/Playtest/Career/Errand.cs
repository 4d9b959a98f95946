namespace CornerOffice.Playtest;

/// <summary>What a tester wants to do next.</summary>
internal enum Errand
{
    /// <summary>Play the mode in <see cref="Options.Mode"/>.</summary>
    Play,

    SeeCredits,
    Quit,
}
