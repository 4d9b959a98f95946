namespace CornerOffice.Meta;

/// <summary>The part of the save that is about the stock exchange.</summary>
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

    /// <summary>How many times the market has moved.</summary>
    public int TimesIterated { get; set; }

    /// <summary>The cash of the last runs, which the player's company gains at the next visit to the stock exchange.</summary>
    public int CashEarnedToAnimate { get; set; }

    public List<StockExchangeCompanySaveData> Companies { get; }

    public void GetObjectData(NamedValues values)
    {
        values.Add("TimesIterated", TimesIterated);
        values.Add("CashEarnedToAnimate", CashEarnedToAnimate);
        values.Add("Companies", Companies);
    }

    /// <summary>Returns the record of a company. If there is none, it is created.</summary>
    public StockExchangeCompanySaveData GetCompanyState(StockExchangeCompany company)
    {
        if (Companies.Find(record => record.Company == company) is { } known) return known;
        Companies.Add(new(company));
        return Companies[^1];
    }
}
