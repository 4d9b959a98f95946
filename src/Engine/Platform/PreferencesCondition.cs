namespace CornerOffice.Engine;

/// <summary>The state in which the preferences were found when the game started.</summary>
public enum PreferencesCondition
{
    Whole,

    /// <summary>Something was damaged or missing, and was restored from the copy.</summary>
    Restored,

    /// <summary>Neither the file nor its copy was whole, so some values may be lost.</summary>
    Damaged,

    /// <summary>Nothing could be read, so the player starts from the beginning.</summary>
    Unreadable,
}
