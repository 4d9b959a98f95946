namespace CornerOffice.Enemies;

/// <summary>A wave of enemies.</summary>
public class EnemyWaveInfo : DataAsset;
