namespace CornerOffice.Playtest;

/// <summary>The topmost screen. Most kinds have a mind that knows what to do there.</summary>
internal enum ScreenKind
{
    /// <summary>Nothing to do, for example between two scenes.</summary>
    Other,

    Title,
    Town,
    JobHunt,
    FirstDay,
    Career,

    /// <summary>The screens on which a player sets up a custom game.</summary>
    Garage,

    /// <summary>The nightmare. It has no mind, because it ends by itself.</summary>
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

    /// <summary>The timetable at the bus stop: a menu of small extra scenes.</summary>
    Outings,

    /// <summary>A room of the facility, or the yard.</summary>
    Room,
    Gym,
    DrawingBoard,

    /// <summary>The screen that follows the laboratory.</summary>
    LabFindings,
    Pause,
    Question,
}

internal static class ScreenKindExtensions
{
    public static bool IsPause(this ScreenKind screen) => screen is ScreenKind.Pause or ScreenKind.Question;
}
