namespace CornerOffice.Abilities;

/// <summary>The passives of an enemy.</summary>
public sealed class EnemyAbilities : CharacterAbilities;
