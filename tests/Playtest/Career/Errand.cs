namespace CornerOffice.Playtest;

/// <summary>What a tester wants to do next.</summary>
internal enum Errand
{
    /// <summary>Play the mode that the command line names.</summary>
    Play,

    SeeCredits,
    Quit,
}
