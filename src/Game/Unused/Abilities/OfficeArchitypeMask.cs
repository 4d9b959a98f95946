namespace CornerOffice.Abilities;

/// <summary>Some of the archetypes.</summary>
public sealed class OfficeArchitypeMask : ScriptableEnumMask<OfficeArchitype>;
