namespace CornerOffice.Enemies;

/// <summary>
/// A unit that an AI has seen, with the position of the part that was visible, such as the head, and the direction from the AI to that
/// part.
/// </summary>
public readonly record struct EnemyAITarget(Unit TargetUnit, Vector3 LastSeenPosition, Vector3 LastSeenDirection);
