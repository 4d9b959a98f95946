namespace CornerOffice.Enemies;

/// <summary>Marks the place at which drops leave a body.</summary>
public sealed class BrainChip : Behaviour;
