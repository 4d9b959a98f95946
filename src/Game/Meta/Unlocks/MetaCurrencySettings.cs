namespace CornerOffice.Meta;

/// <summary>The rules by which cash becomes expansion points, and the companies on the stock exchange.</summary>
public sealed class MetaCurrencySettings : DataAsset
{
    private const int PointsBeyondTable = 5;

    public List<StockExchangeCompany> companies = [];

    /// <summary>The levels in ascending order. If the list is empty, they are generated.</summary>
    public List<MetaCurrencyLevel> levels = [];

    [Authored] private int _numberOfLevels;
    [Authored] private int _defaultStartLevelCashSpan;
    [Authored] private int _amountToIncreasePerLevel;

    protected override void OnLoad()
    {
        if (levels.Count == 0) GenerateLevels();
    }

    protected override IEnumerable<string> FindFaults()
    {
        if (levels.Count == 0) yield return "there must be at least one level";
    }

    public MetaCurrencyLevel GetLevelForCashAmount(int cashAmount)
    {
        foreach (var level in levels)
            if (level.cashMinValue <= cashAmount && cashAmount < level.cashMaxValue) return level;

        // Cash of exactly the last level's cashMaxValue still counts as that level. But the level that is returned then has a cashMinValue
        // of 0.
        var span = levels[^1].cashMaxValue;
        return LevelBeyondTable(Mathf.CeilToInt((float)(cashAmount - span) / span));
    }

    public MetaCurrencyLevel GetLevelForLevelNumber(int levelNumber)
    {
        foreach (var level in levels)
            if (level.level == levelNumber) return level;
        return LevelBeyondTable(levelNumber - levels[^1].level);
    }

    public int GetExpansionPointsEarnedLeveling(int fromLevel, int toLevel)
    {
        var points = 0;
        for (var level = fromLevel + 1; level <= toLevel; level++) points += GetLevelForLevelNumber(level).expansionPointsEarned;
        return points;
    }

    /// <summary>
    /// Returns the level that is this many steps after the last one of the table. Each of these levels spans as much cash as the whole
    /// table.
    /// </summary>
    private MetaCurrencyLevel LevelBeyondTable(int steps)
    {
        var last = levels[^1];
        return NewLevel(last.level + steps, PointsBeyondTable, steps * last.cashMaxValue, last.cashMaxValue);
    }

    private void GenerateLevels()
    {
        for (var index = 0; index < _numberOfLevels; index++)
        {
            var minimum = index == 0 ? 0 : levels[^1].cashMaxValue;
            levels.Add(NewLevel(index + 1, points: 1, minimum, _defaultStartLevelCashSpan + index * _amountToIncreasePerLevel));
        }
    }

    private static MetaCurrencyLevel NewLevel(int number, int points, int minimum, int span) => new()
    {
        level = number,
        expansionPointsEarned = points,
        levelCashSpan = span,
        cashMinValue = minimum,
        cashMaxValue = minimum + span,
    };
}
