/*
 * Adds no members of its own to the behaviour inherited from CharacterAbilities.
 */
namespace CornerOffice.Abilities;

public sealed class EnemyAbilities : CharacterAbilities;
