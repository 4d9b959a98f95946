namespace CornerOffice.Enemies;

/// <summary>An enemy's brain.</summary>
public class EnemyAI : Behaviour;
