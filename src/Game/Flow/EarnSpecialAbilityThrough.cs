namespace CornerOffice.Flow;

/// <summary>What fills the meter of the special ability.</summary>
public enum EarnSpecialAbilityThrough
{
    EnemyHits,
    Experience,
}
