using System.Reflection;

namespace CornerOffice.Tests;

internal static class Authoring
{
    /// <summary>Fills a field that only content fills otherwise.</summary>
    public static void Author(this object thing, string field, object value) =>
        FindField(thing, field).SetValue(thing, value);

    /// <summary>Returns what content has filled a field with.</summary>
    public static object GetAuthored(this object thing, string field) => FindField(thing, field).GetValue(thing)!;

    private static FieldInfo FindField(object thing, string field) =>
        thing.GetType().GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!;
}
