namespace CornerOffice.Tower;

/// <summary>What is known of the way up from a floor.</summary>
public enum WayUp
{
    /// <summary>Something else comes first.</summary>
    Unsaid,

    /// <summary>Somebody is still to be fought there.</summary>
    Staffed,

    /// <summary>It stays shut until the heroes have taken their promotion.</summary>
    AfterPromotion,

    /// <summary>The same, and they should hurry.</summary>
    AfterPromotionAndStaff,

    /// <summary>It stays shut until others have come.</summary>
    Awaited,

    Free,
}
