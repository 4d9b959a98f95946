namespace CornerOffice.Playtest;

/// <summary>What lies on top. Each kind has a mind that knows what to do there.</summary>
internal enum ScreenKind
{
    /// <summary>Between two scenes.</summary>
    Other,

    Title,
    Town,
    JobHunt,
    FirstDay,
    Career,
    Garage,

    /// <summary>It has no mind: there is nothing to do but wake up.</summary>
    Nightmare,

    Tower,
    Promotion,
    Warehouse,

    /// <summary>The buttons of a shop or of the upgrade desk.</summary>
    Shop,

    /// <summary>A sequence that has taken the controls, or a narration.</summary>
    Story,
    Review,
    Unlock,
    Stocks,
    Board,
    Arena,
    Credits,
    Outings,

    /// <summary>Of the facility, or the yard.</summary>
    Room,
    Gym,
    DrawingBoard,
    LabFindings,
    Pause,
    Question,
}

internal static class ScreenKindExtensions
{
    public static bool IsPause(this ScreenKind screen) => screen is ScreenKind.Pause or ScreenKind.Question;
}
