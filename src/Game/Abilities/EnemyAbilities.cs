namespace CornerOffice.Abilities;

/// <summary>The passives of an enemy. Nothing in the game uses it.</summary>
public sealed class EnemyAbilities : CharacterAbilities;
