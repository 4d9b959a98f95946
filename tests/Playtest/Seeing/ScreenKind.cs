namespace CornerOffice.Playtest;

/// <summary>The topmost screen. For each kind there is a mind that knows what to do.</summary>
internal enum ScreenKind
{
    /// <summary>Nothing to do, for example between two scenes.</summary>
    Other,

    Title,
    Town,
    JobHunt,
    FirstDay,
    Career,
    Garage,

    /// <summary>The nightmare. It has no mind, since there is nothing to do but wake up.</summary>
    Nightmare,

    Tower,
    Promotion,
    Warehouse,

    /// <summary>A shop or the upgrade desk, with its buttons.</summary>
    Shop,

    /// <summary>A sequence that has taken the controls from the players, or a narration.</summary>
    Story,
    Review,
    Unlock,
    Stocks,
    Board,
    Arena,
    Credits,
    Outings,

    /// <summary>A room of the facility, or the yard.</summary>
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
