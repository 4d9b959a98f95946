namespace CornerOffice.Port;

/// <summary>
/// What a record is stored as: values by name, in the order written. A getter answers zero, false or null for a missing
/// name, and throws <see cref="InvalidDataException"/> for a value of another kind.
/// </summary>
public sealed class NamedValues(string? className = null)
{
    /// <summary>Leaves room to add to a count.</summary>
    private const int HighestCount = 1_000_000_000;

    private readonly OrderedDictionary<string, object?> _values = [];
    private ISaveRecord? _record;

    public IEnumerable<KeyValuePair<string, object?>> All => _values;

    /// <summary>A record adds ints, bools, texts, records, lists of ints, texts or records, and maps from text to int.</summary>
    public void Add(string name, object? value) => _values[name] = value;

    public int GetInt(string name) => Get<int>(name);
    public bool GetBool(string name) => Get<bool>(name);
    public string? GetText(string name) => Get<string>(name);
    public T? GetRecord<T>(string name) where T : class, ISaveRecord => Get<NamedValues>(name)?.ToRecord<T>();

    /// <summary>For a number that the game relies on never to be negative, whatever has happened to the save.</summary>
    public int GetCount(string name) => Math.Clamp(GetInt(name), 0, HighestCount);

    /// <summary>Empty entries are left out.</summary>
    public List<T>? GetList<T>(string name) => Get<List<object?>>(name)?.OfType<object>().Select(item => As<T>(item, name)).ToList();

    /// <summary>The first items of an array, which may have room for more.</summary>
    public List<object?> GetItems(string name, int count)
    {
        var items = Get<List<object?>>(name) ?? [];
        return count >= 0 && count <= items.Count ? items[..count] : throw new InvalidDataException("A list is longer than its items.");
    }

    public List<T>? GetRecords<T>(string name) where T : class, ISaveRecord =>
        GetList<NamedValues>(name)?.ConvertAll(values => values.ToRecord<T>());

    public IEnumerable<(string Key, int Value)> GetMap(string name) =>
        Get<NamedValues>(name)?.All.Select(entry => (entry.Key, As<int>(entry.Value, name))) ?? [];

    /// <summary>The record of these values: the same one however often it is referred to.</summary>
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
