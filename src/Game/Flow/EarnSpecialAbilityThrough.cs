namespace CornerOffice.Flow;

/// <summary>
/// Decides whether hits on staff fill the meter of the special ability. For a special with a movement state, the meter fills over the
/// cooldown of the state instead. Hits can then only complete a meter that is nearly full.
/// </summary>
public enum EarnSpecialAbilityThrough
{
    EnemyHits,

    /// <summary>Hits don't fill the meter. Despite the name, experience doesn't fill it either.</summary>
    Experience,
}
