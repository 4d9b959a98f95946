namespace CornerOffice.Meta;

/// <summary>An expansion of the company. It is bought between two runs, for one mode.</summary>
public sealed class ExpansionData : ScriptableEnum
{
    public LocalisedString nameKey = new();
    public Sprite? icon;
    public LocalisedString descKey = new();

    /// <summary>An extra text that is shown once the expansion is bought. It may be empty.</summary>
    public LocalisedString secretDescKey = new();

    public int expansionPointsCost;
    public ExpansionData? requiredExpansion;

    /// <summary>The number of victories in the mode that are needed to buy the expansion.</summary>
    public int requiredNumberOfCompletions;

    /// <summary>
    /// Whether this is only a notice on the board of expansions, about a game mode that is entered from the town. It can't be bought.
    /// </summary>
    public bool isGameModeExpansion;

    /// <summary>Cash that is added to the pay for every floor, before the multiplier.</summary>
    public int perFloorCashBonus;

    public float perFloorCashMultiplier = 1;
    public OfficeArchitype[] archetypesToUnlock = [];

    [PerRun] private static ExpansionData[]? _allExpansionDatas;

    public static ExpansionData AccountsDepartment => Find("Accounts Department");
    public static ExpansionData BasementStorage => Find("Basement Storage");
    public static ExpansionData Cafeteria => Find("Cafeteria");
    public static ExpansionData CoffeeStation => Find("Coffee Station");
    public static ExpansionData CompanyRetreat => Find("Company Retreat");
    public static ExpansionData CreativeAccounting => Find("Creative Accounting");

    /// <summary>Players see this expansion as "Executive Floors".</summary>
    public static ExpansionData ExecutiveFloors => Find("Vizeridud Izivuz");
    public static ExpansionData Exhibition => Find("Exhibition");
    public static ExpansionData ForeignManufacturingPlant => Find("Foreign Manufacturing Plant");
    public static ExpansionData FulfillmentCenter => Find("Fulfillment Center");
    public static ExpansionData Gym => Find("Gym");
    public static ExpansionData HumanIncinatorPit => Find("Human Incinator Pit");
    public static ExpansionData InternPit => Find("Intern Pit");
    public static ExpansionData LobbyingFirm => Find("Lobbying Firm");
    public static ExpansionData MaximumProfitPrison => Find("Maximum Profit Prison");
    public static ExpansionData Morgue => Find("Morgue");
    public static ExpansionData Overtime => Find("Overtime");
    public static ExpansionData Parking => Find("Parking");
    public static ExpansionData PersonalSecurity => Find("Personal Security");
    public static ExpansionData RoroduzadFacility => Find("Roroduzad Facility");
    public static ExpansionData Sanitation => Find("Sanitation");
    public static ExpansionData ScienceLab => Find("Science Lab");
    public static ExpansionData SecureReception => Find("Secure Reception");
    public static ExpansionData TimeManagement => Find("Time Management");
    public static ExpansionData Toilets => Find("Toilets");
    public static ExpansionData WaterCoolers => Find("Water Coolers");

    public static ExpansionData[] AllExpansionDatas => _allExpansionDatas ??= GetValues<ExpansionData>();

    /// <summary>Whether the expansion is owned in the current mode.</summary>
    public bool IsOwned => GameSaveDataController.GetLevelData(LevelManager.Level)?.HasExpansion(this) == true;

    private static ExpansionData Find(string name) => GetValue<ExpansionData>(name);
}
