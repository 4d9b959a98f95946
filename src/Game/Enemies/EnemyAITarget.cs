namespace CornerOffice.Enemies;

/// <summary>A unit that an AI has seen, with its position and the direction in which it was seen.</summary>
public readonly record struct EnemyAITarget(Unit TargetUnit, Vector3 LastSeenPosition, Vector3 LastSeenDirection);
