namespace CornerOffice.Meta;

/// <summary>Where the stock exchange stands.</summary>
public sealed class StockExchangeSaveData : ISaveRecord
{
    public StockExchangeSaveData(MetaCurrencySettings baseSettings) =>
        Companies = baseSettings.companies.ConvertAll(company => new StockExchangeCompanySaveData(company));

    public StockExchangeSaveData(NamedValues values)
    {
        TimesIterated = values.GetInt("TimesIterated");
        CashEarnedToAnimate = values.GetInt("CashEarnedToAnimate");
        Companies = values.GetRecords<StockExchangeCompanySaveData>("Companies") ?? [];
    }

    /// <summary>How often the market has moved.</summary>
    public int TimesIterated { get; set; }

    /// <summary>Cash of runs that has not yet been shown moving the player's company.</summary>
    public int CashEarnedToAnimate { get; set; }

    public List<StockExchangeCompanySaveData> Companies { get; }

    public void GetObjectData(NamedValues values)
    {
        values.Add("TimesIterated", TimesIterated);
        values.Add("CashEarnedToAnimate", CashEarnedToAnimate);
        values.Add("Companies", Companies);
    }

    /// <summary>A company that has no record gets one.</summary>
    public StockExchangeCompanySaveData GetCompanyState(StockExchangeCompany company)
    {
        if (Companies.Find(record => record.Company == company) is { } known) return known;
        Companies.Add(new(company));
        return Companies[^1];
    }
}
