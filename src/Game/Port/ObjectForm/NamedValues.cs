namespace CornerOffice.Port;

/// <summary>
/// The stored form of a record: named values, in the order in which they were written. For a missing name, getters return zero, false,
/// null or an empty sequence. For a value of another type, they throw <see cref="InvalidDataException"/>.
/// </summary>
public sealed class NamedValues(string? className = null)
{
    /// <summary>
    /// The highest count that a save can hold. It is so far below the highest int that the game can add to the count without an overflow.
    /// </summary>
    private const int HighestCount = 1_000_000_000;

    private readonly OrderedDictionary<string, object?> _values = [];
    private ISaveRecord? _record;

    public IEnumerable<KeyValuePair<string, object?>> All => _values;

    /// <summary>
    /// Adds a value. Records may add ints, bools, texts, records, lists of ints, texts or records, and dictionaries from text to int.
    /// </summary>
    public void Add(string name, object? value) => _values[name] = value;

    public int GetInt(string name) => Get<int>(name);
    public bool GetBool(string name) => Get<bool>(name);
    public string? GetText(string name) => Get<string>(name);
    public T? GetRecord<T>(string name) where T : class, ISaveRecord => Get<NamedValues>(name)?.ToRecord<T>();

    /// <summary>Returns a number that must never be negative. A damaged value is brought into the allowed range.</summary>
    public int GetCount(string name) => Math.Clamp(GetInt(name), 0, HighestCount);

    /// <summary>Returns a list without its empty entries.</summary>
    public List<T>? GetList<T>(string name) => Get<List<object?>>(name)?.OfType<object>().Select(item => As<T>(item, name)).ToList();

    /// <summary>
    /// Returns the items of a stored list: the first <paramref name="count"/> values of its array. The rest of the array is spare
    /// capacity.
    /// </summary>
    public List<object?> GetItems(string name, int count)
    {
        var items = Get<List<object?>>(name) ?? [];
        return count >= 0 && count <= items.Count ? items[..count] : throw new InvalidDataException("The length of a list is wrong.");
    }

    public List<T>? GetRecords<T>(string name) where T : class, ISaveRecord =>
        GetList<NamedValues>(name)?.ConvertAll(values => values.ToRecord<T>());

    public IEnumerable<(string Key, int Value)> GetMap(string name) =>
        Get<NamedValues>(name)?.All.Select(entry => (entry.Key, As<int>(entry.Value, name))) ?? [];

    /// <summary>Returns the record with these values. It is the same object each time.</summary>
    public T ToRecord<T>() where T : class, ISaveRecord
    {
        var wanted = typeof(T).Name;
        if (className is not null && className != wanted) throw new InvalidDataException($"A {className} stands where a {wanted} should.");
        return As<T>(_record ??= SaveClasses.Construct(wanted, this), wanted);
    }

    private T? Get<T>(string name) => _values.GetValueOrDefault(name) is { } value ? As<T>(value, name) : default;

    private static T As<T>(object? value, string name) =>
        value is T wanted ? wanted : throw new InvalidDataException($"\"{name}\" holds a value of the wrong kind.");
}
