namespace CornerOffice.Meta;

/// <summary>The value of a company on the stock exchange.</summary>
public sealed class StockExchangeCompanySaveData : ISaveRecord
{
    private const string PlayerCompanyName = "Player Company";
    private const int LargestMove = 1500;

    /// <summary>The company's name in the save. If the settings no longer list the company, this name is saved again.</summary>
    private readonly string? _storedName;

    public StockExchangeCompanySaveData(StockExchangeCompany company)
    {
        Company = company;
        CompanyWealth = company.startingWorth;
        LastChange = company.startingLastChange;
    }

    /// <summary>Creates the record of the player's company.</summary>
    public StockExchangeCompanySaveData(string companyAbbreviation, int startingWealth)
    {
        IsPlayerCompany = true;
        PlayerCompanyAbbreviation = companyAbbreviation;
        CompanyWealth = startingWealth;
        Company = CreateCompanyForPlayer();
    }

    public StockExchangeCompanySaveData(NamedValues values)
    {
        IsPlayerCompany = values.GetBool("IsPlayerCompany");
        PlayerCompanyAbbreviation = values.GetText("PlayerCompanyAbbreviation");
        _storedName = values.GetText("Company");
        Company = GameSettings.MetaCurrencySettings.companies.Find(company => company.companyName == _storedName);
        CompanyWealth = values.GetInt("CompanyWealth");
        LastChange = values.GetInt("LastChange");
    }

    public bool IsPlayerCompany { get; }
    public string? PlayerCompanyAbbreviation { get; set; }
    public StockExchangeCompany? Company { get; set; }
    public int CompanyWealth { get; set; }
    public int LastChange { get; set; }

    public void GetObjectData(NamedValues values)
    {
        values.Add("IsPlayerCompany", IsPlayerCompany);
        values.Add("PlayerCompanyAbbreviation", PlayerCompanyAbbreviation);
        values.Add("Company", Company?.companyName ?? _storedName);
        values.Add("CompanyWealth", CompanyWealth);
        values.Add("LastChange", LastChange);
    }

    public void OnDeserialize()
    {
        if (IsPlayerCompany) Company ??= CreateCompanyForPlayer();
    }

    public StockExchangeCompany CreateCompanyForPlayer() => new()
    {
        companyName = PlayerCompanyName,
        companyAbreviation = PlayerCompanyAbbreviation ?? "",
        startingWorth = CompanyWealth,
        startingLastChange = LastChange,
    };

    /// <summary>
    /// Changes the value at random, by up to 1500. It never falls below 0. <paramref name="iterationNumber"/> is ignored.
    /// </summary>
    public void Iterate(int iterationNumber)
    {
        LastChange = Math.Max(Random.Range(-LargestMove, LargestMove), -CompanyWealth);
        CompanyWealth += LastChange;
    }
}
