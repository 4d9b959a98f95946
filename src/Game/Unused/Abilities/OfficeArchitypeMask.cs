namespace CornerOffice.Abilities;

/// <summary>A selection of archetypes.</summary>
public sealed class OfficeArchitypeMask : ScriptableEnumMask<OfficeArchitype>;
