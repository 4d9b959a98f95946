namespace CornerOffice.Flow;

/// <summary>
/// Decides whether hits on staff fill the meter of the special ability. If the special has a movement state, the meter fills over the
/// cooldown of that state instead, in every mode.
/// </summary>
public enum EarnSpecialAbilityThrough
{
    EnemyHits,

    /// <summary>Hits don't fill the meter. Despite the name, experience doesn't fill it either.</summary>
    Experience,
}
