using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>
/// Marks a static field, or a field of a shared asset, that changes while the program runs. When the program or a test's
/// <see cref="Stage"/> ends, the field gets back its initial value, and collections are emptied. This has nothing to do with a run
/// through the tower.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class PerRunAttribute : Attribute;

/// <summary>Restores static fields, so that one test can't disturb the next.</summary>
public static class PerRunState
{
    private static readonly List<Action> _resets = [];
    private static readonly HashSet<Assembly> _known = [];
    private static readonly Dictionary<Type, FieldInfo[]> _fieldsOfAssets = [];

    /// <summary>Stores the initial values. Call this before the program or a stage creates its first object.</summary>
    internal static void Capture()
    {
        foreach (var assembly in GameCode.Assemblies)
        {
            if (!_known.Add(assembly)) continue;
            foreach (var type in assembly.GetTypes())
                if (!type.ContainsGenericParameters) Add(FindFields(type, BindingFlags.Static | BindingFlags.DeclaredOnly), null);
        }
    }

    /// <summary>Stores the initial values of a shared asset.</summary>
    internal static void Watch(DataAsset asset)
    {
        var type = asset.GetType();
        if (!_fieldsOfAssets.TryGetValue(type, out var fields))
            _fieldsOfAssets[type] = fields = [.. FindFields(type, BindingFlags.Instance)];
        Add(fields, asset);
    }

    /// <summary>Adds a method that restores the static fields of a generic type, which can't be found automatically.</summary>
    public static void Register(Action reset) => _resets.Add(reset);

    internal static void Reset()
    {
        foreach (var reset in _resets) reset();
    }

    private static void Add(IEnumerable<FieldInfo> fields, object? owner)
    {
        foreach (var field in fields) _resets.Add(ResetOf(field, owner));
    }

    /// <summary>Returns the marked fields of a type, and the fields behind its marked properties.</summary>
    private static IEnumerable<FieldInfo> FindFields(Type type, BindingFlags flags)
    {
        flags |= BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var field in type.GetFields(flags))
            if (field.IsDefined(typeof(PerRunAttribute))) yield return field;
        foreach (var property in type.GetProperties(flags))
            if (property.IsDefined(typeof(PerRunAttribute)) && type.GetField($"<{property.Name}>k__BackingField", flags) is { } field)
                yield return field;
    }

    private static Action ResetOf(FieldInfo field, object? owner)
    {
        var initial = field.GetValue(owner);
        if (initial is null or ValueType or string) return () => field.SetValue(owner, initial);
        var clear = initial.GetType().GetMethod("Clear", Type.EmptyTypes);
        if (clear is not null) return () => { clear.Invoke(initial, null); if (!field.IsInitOnly) field.SetValue(owner, initial); };
        if (initial is Array array) return () => Empty(array);
        return () => field.SetValue(owner, initial);
    }

    private static void Empty(Array array)
    {
        for (var i = 0; i < array.Length; i++)
        {
            var clear = array.GetValue(i)?.GetType().GetMethod("Clear", Type.EmptyTypes);
            if (clear is not null) clear.Invoke(array.GetValue(i), null);
            else array.SetValue(null, i);
        }
    }
}
