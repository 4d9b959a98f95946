namespace CornerOffice.Engine;

/// <summary>How the preferences were found when the game started.</summary>
public enum PreferencesCondition
{
    Whole,

    /// <summary>Something was damaged or missing, and came from the copy.</summary>
    Restored,

    /// <summary>Neither the file nor its copy was whole: some values may be lost.</summary>
    Damaged,

    /// <summary>Nothing could be read, and everything begins anew.</summary>
    Unreadable,
}
