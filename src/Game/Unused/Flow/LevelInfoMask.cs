namespace CornerOffice.Flow;

/// <summary>Some game modes.</summary>
public sealed class LevelInfoMask : ScriptableEnumMask<LevelInfo>;
