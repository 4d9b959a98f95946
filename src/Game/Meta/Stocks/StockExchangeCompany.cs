namespace CornerOffice.Meta;

/// <summary>A company on the stock exchange, with its initial values in thousands.</summary>
public sealed class StockExchangeCompany
{
    /// <summary>The name by which saves refer to the company.</summary>
    public string companyName = "";

    /// <summary>The name that players see. It is empty for the player's own company.</summary>
    [TextKey] public string shownName = "";

    public string companyAbreviation = "";
    public int startingWorth;

    /// <summary>The last change of the company's worth, as shown before the stock exchange has moved for the first time.</summary>
    public int startingLastChange;
}
