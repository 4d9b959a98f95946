namespace CornerOffice.Enemies;

/// <summary>Marks the point of an enemy's body at which its pickups appear, in modes with experience pickups.</summary>
public sealed class BrainChip : Behaviour;
