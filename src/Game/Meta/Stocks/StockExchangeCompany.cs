namespace CornerOffice.Meta;

/// <summary>A company of the stock exchange, as it starts.</summary>
public sealed class StockExchangeCompany
{
    /// <summary>By which saves refer to it.</summary>
    public string companyName = "";

    /// <summary>The name that players read; empty for their own company.</summary>
    [TextKey] public string shownName = "";

    public string companyAbreviation = "";
    public int startingWorth;
    public int startingLastChange;
}
