namespace CornerOffice.Tower;

/// <summary>The recipe for a floor of the tower.</summary>
public sealed class FloorInfo : DataAsset
{
    public ColorsProfile? ColorProfile => null;
}
