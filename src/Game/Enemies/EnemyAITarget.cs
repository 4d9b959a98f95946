namespace CornerOffice.Enemies;

/// <summary>The unit that a brain saw, where, and in which direction.</summary>
public readonly record struct EnemyAITarget(Unit TargetUnit, Vector3 LastSeenPosition, Vector3 LastSeenDirection);
