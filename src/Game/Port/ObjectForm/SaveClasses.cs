/*
 * Serves as the common list of permitted classes for writing and reading. The writer takes full
 * names from the constants and ListOf, while both sides shorten names with Bare before they ask
 * IsKnown. A new kind of record needs an entry in _constructors, and its type must also be added
 * to _lists if records hold lists of it.
 */
using System.Text.RegularExpressions;

namespace CornerOffice.Port;

/// <summary>
/// The classes whose objects a save can contain, and their names in the file. Objects of other classes are neither written nor read.
/// </summary>
internal static partial class SaveClasses
{
    public const string Library = "CornerOffice";
    public const string Map = $"{Generic}Dictionary`2{TextToInt}";
    public const string MapEntry = $"{Generic}KeyValuePair`2{TextToInt}";
    public const string MapComparer = $"{Generic}GenericEqualityComparer`1[[{TextClass}]]";

    private const string Generic = "System.Collections.Generic.";
    private const string TextClass = "System.String, mscorlib";
    private const string IntClass = "System.Int32, mscorlib";
    private const string TextToInt = $"[[{TextClass}],[{IntClass}]]";

    private static readonly Dictionary<string, Func<NamedValues, ISaveRecord>> _constructors = new()
    {
        [nameof(MainGameData)] = values => new MainGameData(values),
        [nameof(LevelSaveData)] = values => new LevelSaveData(values),
        [nameof(StockExchangeSaveData)] = values => new StockExchangeSaveData(values),
        [nameof(StockExchangeCompanySaveData)] = values => new StockExchangeCompanySaveData(values),
        [nameof(RunEarnings)] = values => new RunEarnings(values),
    };

    private static readonly string[] _lists =
        [.. new[] { typeof(int), typeof(string), typeof(LevelSaveData), typeof(StockExchangeCompanySaveData) }.Select(ListOf).Select(Bare)];

    /// <summary>
    /// The dictionary's own name must stay first, because IsMap compares with that entry.
    /// </summary>
    private static readonly string[] _mapParts = [Bare(Map), Bare(MapEntry), Bare(MapComparer)];

    public static string ListOf(Type item)
    {
        // A list of ints gets the argument "System.Int32, mscorlib", a list of levels
        // "LevelSaveData, CornerOffice".
        var itemClass = item == typeof(int) || item == typeof(string) ? $"{item.FullName}, mscorlib" : $"{item.Name}, {Library}";
        return $"{Generic}List`1[[{itemClass}]]";
    }

    /// <summary>Returns a class name without the libraries of its type arguments, which depend on the program that wrote it.</summary>
    public static string Bare(string className) => LibraryOfArgument().Replace(className, "");

    public static bool IsRecord(string bareName) => _constructors.ContainsKey(bareName);
    public static bool IsList(string bareName) => _lists.Contains(bareName);
    public static bool IsMap(string bareName) => bareName == _mapParts[0];
    public static bool IsKnown(string bareName) => IsRecord(bareName) || IsList(bareName) || _mapParts.Contains(bareName);

    /// <summary>
    /// The name must be a key of _constructors, or the lookup throws. OnDeserialize comes last,
    /// when the constructor has finished.
    /// </summary>
    public static ISaveRecord Construct(string recordName, NamedValues values)
    {
        var record = _constructors[recordName](values);
        record.OnDeserialize();
        return record;
    }

    /// <summary>
    /// Matches from a comma with a space up to the next closing bracket, so "[[System.Int32,
    /// mscorlib]]" becomes "[[System.Int32]]". The comma between a dictionary's two arguments has
    /// no space after it and stays.
    /// </summary>
    [GeneratedRegex(@", [^\]]*")]
    private static partial Regex LibraryOfArgument();
}
