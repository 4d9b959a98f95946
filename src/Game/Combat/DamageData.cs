namespace CornerOffice.Combat;

/// <summary>What a kind of hit does.</summary>
public class DamageData : DataAsset;
