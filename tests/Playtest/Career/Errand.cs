namespace CornerOffice.Playtest;

/// <summary>What a tester is out to do.</summary>
internal enum Errand
{
    /// <summary>The mode that the command line names.</summary>
    Play,

    SeeCredits,
    Quit,
}
