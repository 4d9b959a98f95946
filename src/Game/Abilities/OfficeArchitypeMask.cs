namespace CornerOffice.Abilities;

/// <summary>Some of the archetypes. Nothing in the game uses it.</summary>
public sealed class OfficeArchitypeMask : ScriptableEnumMask<OfficeArchitype>;
