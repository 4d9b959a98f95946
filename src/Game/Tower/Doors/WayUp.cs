namespace CornerOffice.Tower;

/// <summary>What a <see cref="WayUpSign"/> tells heroes about the way up from a floor.</summary>
public enum WayUp
{
    /// <summary>
    /// The sign is hidden because there is nothing to tell. For example, the heroes can see the enemies who are left, or are already on
    /// their way up.
    /// </summary>
    Unsaid,

    /// <summary>There are still enemies to beat on the floor.</summary>
    Staffed,

    /// <summary>The way up is closed until the heroes have taken their promotion.</summary>
    AfterPromotion,

    /// <summary>
    /// The way up is closed until the heroes have taken their promotion, and they should hurry, because staff are about to come.
    /// </summary>
    AfterPromotionAndStaff,

    /// <summary>More staff are still to come. The way up is closed until they are beaten.</summary>
    Awaited,

    Free,
}
