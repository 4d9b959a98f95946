/*
 * Writing and reading both search one list, built for the requested comparer interface from its
 * default comparer and the shared ones that fit it, and throw if nothing matches.
 */
namespace CornerOffice.Framework;

/// <summary>Translates between .NET's comparers, such as that of a dictionary, and the names that JSON stores for them.</summary>
internal static class JSONComparers
{
    /// <summary>
    /// The names are stored in the text, so renaming one makes text written earlier unreadable.
    /// </summary>
    private static readonly (string name, object comparer)[] _others =
    [
        ("Reference", ReferenceEqualityComparer.Instance),
        ("Ordinal", StringComparer.Ordinal),
        ("OrdinalIgnoreCase", StringComparer.OrdinalIgnoreCase),
        ("InvariantCulture", StringComparer.InvariantCulture),
        ("InvariantCultureIgnoreCase", StringComparer.InvariantCultureIgnoreCase),
    ];

    public static bool IsComparer(Type type) =>
        type.IsGenericType && (type.GetGenericTypeDefinition() == typeof(IComparer<>)
            || type.GetGenericTypeDefinition() == typeof(IEqualityComparer<>));

    /// <summary>
    /// Without a match, FirstOrDefault returns an empty tuple, whose null name leads to the
    /// exception.
    /// </summary>
    public static string NameOf(Type type, object comparer) => All(type).FirstOrDefault(known => known.comparer.Equals(comparer)).name
        ?? throw new JSONSerializationException($"The comparer {comparer.GetType()} has no name in JSON, so it cannot be written");

    public static object Find(Type type, string name) => All(type).FirstOrDefault(known => known.name == name).comparer
        ?? throw new JSONSerializationException($"There is no comparer named {name}");

    public static object DefaultOf(Type type)
    {
        // Any generic type but IComparer counts as an equality comparer here, so callers pass only
        // types that IsComparer accepts.
        var kind = type.GetGenericTypeDefinition() == typeof(IComparer<>) ? typeof(Comparer<>) : typeof(EqualityComparer<>);
        return kind.MakeGenericType(type.GetGenericArguments()).GetProperty(nameof(Comparer<>.Default))!.GetValue(null)!;
    }

    /// <summary>
    /// By contravariance, Reference fits an IEqualityComparer of string but not of int, for which
    /// only Default remains.
    /// </summary>
    private static IEnumerable<(string name, object comparer)> All(Type type) =>
        _others.Where(known => type.IsInstanceOfType(known.comparer)).Prepend(("Default", DefaultOf(type)));
}
