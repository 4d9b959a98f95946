namespace CornerOffice.Flow;

/// <summary>
/// Decides whether hits on staff fill the meter of the special ability. The cooldown of a special move fills it in any case.
/// </summary>
public enum EarnSpecialAbilityThrough
{
    EnemyHits,

    /// <summary>Hits don't fill the meter. Despite the name, experience doesn't fill it either.</summary>
    Experience,
}
