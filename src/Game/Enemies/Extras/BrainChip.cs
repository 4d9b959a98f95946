namespace CornerOffice.Enemies;

/// <summary>Marks the point of a character's body at which the things that the character drops appear.</summary>
public sealed class BrainChip : Behaviour;
