namespace CornerOffice.Meta;

/// <summary>What the cash of a run is worth afterwards.</summary>
public sealed class MetaCurrencySettings : DataAsset;
