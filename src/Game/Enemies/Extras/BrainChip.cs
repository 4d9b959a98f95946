namespace CornerOffice.Enemies;

/// <summary>Marks the point of a body at which its drops appear.</summary>
public sealed class BrainChip : Behaviour;
