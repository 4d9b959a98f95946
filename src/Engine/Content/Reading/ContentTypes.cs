/*
 * Builds word-to-class tables by scanning `GameCode.Types`, each on first use and then kept.
 * Components and assets share one filter and naming rule, while file extensions come from an
 * attribute alone.
 */
using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>Finds classes by the words that content files use for them.</summary>
internal static class ContentTypes
{
    private static readonly Lazy<Dictionary<string, Type>> _components = new(() => Collect(typeof(Component)));
    private static readonly Lazy<Dictionary<string, Type>> _assets = new(() => Collect(typeof(DataAsset)));
    private static readonly Lazy<Dictionary<string, Type>> _byEnding = new(CollectEndings);

    public static IReadOnlyDictionary<string, Type> Components => _components.Value;
    public static IReadOnlyDictionary<string, Type> Assets => _assets.Value;

    /// <summary>The classes of assets that are files of their own, by file extension.</summary>
    public static IReadOnlyDictionary<string, Type> ByEnding => _byEnding.Value;

    private static Dictionary<string, Type> Collect(Type family)
    {
        var found = new Dictionary<string, Type>();
        var types = GameCode.Types.Where(type => family.IsAssignableFrom(type) && IsWritable(type));
        // False sorts before true, so top-level classes come first and `TryAdd` keeps them: a
        // nested class with an already used word is dropped silently.
        foreach (var type in types.OrderBy(type => type.IsNested)) found.TryAdd(WordOf(type), type);
        return found;
    }

    private static Dictionary<string, Type> CollectEndings()
    {
        var found = new Dictionary<string, Type>();
        // Unlike `TryAdd` above, `Add` throws if two classes claim one ending, and the `Lazy`
        // rethrows that exception at each later access.
        foreach (var type in GameCode.Types)
            foreach (var ending in type.GetCustomAttribute<FileAssetAttribute>()?.Endings ?? []) found.Add(ending, type);
        return found;
    }

    /// <summary>
    /// `GetConstructor` finds only public constructors, so a class whose parameterless one is
    /// private gets no word.
    /// </summary>
    private static bool IsWritable(Type type) =>
        !type.IsAbstract && !type.ContainsGenericParameters && type.GetConstructor(Type.EmptyTypes) is not null;

    /// <summary>
    /// A word from the attribute replaces the class name, which then no longer finds the class.
    /// </summary>
    private static string WordOf(Type type) => type.GetCustomAttribute<WrittenAsAttribute>()?.Word ?? type.Name;
}
