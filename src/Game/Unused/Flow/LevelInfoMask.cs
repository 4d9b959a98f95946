namespace CornerOffice.Flow;

/// <summary>A selection of game modes.</summary>
public sealed class LevelInfoMask : ScriptableEnumMask<LevelInfo>;
