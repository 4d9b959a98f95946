using System.Security.Cryptography;
using System.Text;

namespace CornerOffice.Framework;

/// <summary>
/// An enumeration whose values are assets: writing an asset adds a value, and code finds it by its name. The list of a type holds its own
/// values first, then those of its subtypes.
/// </summary>
public abstract class ScriptableEnum : DataAsset
{
    [Authored] private string _guid = "";

    private int _assetIndex = -1;

    // Only types that code has asked for have a table, because loading a value also loads all assets that it names.
    [PerRun] private static readonly Dictionary<Type, Table> _tables = [];
    [PerRun] private static readonly Dictionary<string, ScriptableEnum> _assetsByGUID = [];

    /// <summary>The value's position in the list of its own type.</summary>
    public int Index => _assetIndex >= 0 ? _assetIndex : _assetIndex = GetIndex(this);

    /// <summary>
    /// 32 characters by which saved data refers to the value. They are made from its type and name. Content can set them instead, so that
    /// the value can be renamed.
    /// </summary>
    public string GUID => _guid != "" ? _guid : _guid = MakeGUID();

    public static T GetValue<T>(string name) where T : ScriptableEnum => (T)GetValue(typeof(T), name);
    public static T GetValue<T>(int index) where T : ScriptableEnum => (T)GetValue(typeof(T), index);

    public static ScriptableEnum GetValue(Type type, string name)
    {
        var values = RequireTable(type, "No ScriptableEnum values of type: ").ByName;
        return values.TryGetValue(name, out var value)
            ? value
            : throw new KeyNotFoundException($"No ScriptableEnum value with name: {name}");
    }

    public static ScriptableEnum GetValue(Type type, int index) => RequireTable(type, "No ScriptableEnum values of type: ").Values[index];

    /// <summary>Returns all values of a type, in a new array.</summary>
    public static T[] GetValues<T>() where T : ScriptableEnum => FindTable(typeof(T))?.Values.Cast<T>().ToArray() ?? [];

    public static ScriptableEnum[] GetValues(Type type) => FindTable(type)?.Values.ToArray() ?? [];
    public static int GetCount<T>() where T : ScriptableEnum => GetCount(typeof(T));
    public static int GetCount(Type type) => FindTable(type)?.Values.Count ?? 0;

    public static T GetRandomValue<T>() where T : ScriptableEnum => (T)GetRandomValue(typeof(T));
    public static ScriptableEnum GetRandomValue(Type type) => RequireTable(type, "No ScriptableEnums of Type: ").Values.ChooseRandom();

    public static int GetIndex(ScriptableEnum value)
    {
        var index = FindTable(value.GetType())?.Values.IndexOf(value) ?? -1;
        if (index >= 0) return index;
        throw new KeyNotFoundException($"No ScriptableEnum value in asset list for type: {value.GetType().Name}, with value: {value.Name}");
    }

    public static ScriptableEnum GetValueFromGUID(string guid)
    {
        if (_assetsByGUID.Count == 0) ReadIdentifiers();
        return _assetsByGUID[guid];
    }

    /// <summary>Returns all types that have values, then their base types, except <see cref="ScriptableEnum"/> itself.</summary>
    public static Type[] GetAllTypes()
    {
        var types = Assets.All<ScriptableEnum>().Select(static value => value.GetType()).Distinct().ToList();
        for (var i = 0; i < types.Count; i++)
            if (types[i].BaseType is { } above && above != typeof(ScriptableEnum)) types.AddIfNotContained(above);
        return [.. types];
    }

    /// <summary>Adds a value that is in no file, at the end of the list. It is lost when the assets are read again.</summary>
    public static T CreateRuntimeValue<T>(string name) where T : ScriptableEnum
    {
        var value = Create<T>(name);
        TableOf(typeof(T)).AddName(value);
        for (var type = typeof(T); type != typeof(ScriptableEnum); type = type.BaseType!) TableOf(type).Values.Add(value);
        return value;
    }

    /// <summary>Forgets the lists of values. They are made again from the assets when code next asks for a value.</summary>
    public static void MarkAssetsForReload()
    {
        _tables.Clear();
        _assetsByGUID.Clear();
    }

    protected override void OnDestroy() => MarkAssetsForReload();

    /// <summary>
    /// Returns a message for each other value with the same identifier, or with the same type and name. The other value reports the pair,
    /// too, so the files of both are shown.
    /// </summary>
    protected override IEnumerable<string> FindFaults()
    {
        foreach (var other in Assets.All<ScriptableEnum>())
        {
            if (other == this) continue;
            if (other.GUID == GUID) yield return $"{Name} has the same identifier as {other.Name}: {GUID}";
            if (other.Name == Name && other.GetType() == GetType()) yield return $"There are two values called {Name}";
        }
    }

    private string MakeGUID() => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes($"{GetType().Name}/{Name}")));

    private static void ReadIdentifiers()
    {
        foreach (var value in Assets.All<ScriptableEnum>())
            if (!_assetsByGUID.TryAdd(value.GUID, value))
                Log.Error($"{value} and {_assetsByGUID[value.GUID]} have the same identifier {value.GUID}", value);
    }

    private static Table TableOf(Type type)
    {
        if (!_tables.TryGetValue(type, out var table)) _tables[type] = table = new Table(type);
        return table;
    }

    private static Table? FindTable(Type type) => TableOf(type) is { Values.Count: > 0 } table ? table : null;

    private static Table RequireTable(Type type, string complaint) =>
        FindTable(type) ?? throw new ArgumentException(complaint + type.Name, nameof(type));

    /// <summary>The values of one type.</summary>
    private sealed class Table
    {
        public readonly List<ScriptableEnum> Values = [];
        public readonly Dictionary<string, ScriptableEnum> ByName = [];

        public Table(Type type)
        {
            if (type == typeof(ScriptableEnum)) return;
            Values.AddRange(Assets.All(type).Cast<ScriptableEnum>().OrderBy(value => value.GetType() != type));
            foreach (var value in Values)
            {
                if (value.GetType() == type) value._assetIndex = -1;
                AddName(value);
            }
        }

        /// <summary>Adds a value under its name. If two values have the same name, the first one keeps it.</summary>
        public void AddName(ScriptableEnum value)
        {
            if (!ByName.TryAdd(value.Name, value)) Log.Error($"Duplicate ScriptableEnum name: {value}", value);
        }
    }
}
