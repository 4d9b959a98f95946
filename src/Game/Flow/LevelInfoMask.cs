namespace CornerOffice.Flow;

/// <summary>Some game modes. Nothing in the game uses it.</summary>
public sealed class LevelInfoMask : ScriptableEnumMask<LevelInfo>;
