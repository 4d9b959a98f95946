namespace CornerOffice.Combat;

/// <summary>A selection of damage definitions.</summary>
public sealed class DamageDataMask : ScriptableEnumMask<DamageData>;
