namespace CornerOffice.LevelBuilder;

/// <summary>A selection of enemy types.</summary>
public sealed class EnemyTypeMask : ScriptableEnumMask<EnemyType>;
