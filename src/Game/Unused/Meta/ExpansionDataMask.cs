namespace CornerOffice.Meta;

/// <summary>A selection of expansions.</summary>
public sealed class ExpansionDataMask : ScriptableEnumMask<ExpansionData>;
