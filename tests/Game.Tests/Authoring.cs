using System.Reflection;

namespace CornerOffice.Tests;

internal static class Authoring
{
    /// <summary>Sets a field that normally only content can set.</summary>
    public static void Author(this object thing, string field, object value) =>
        FindField(thing, field).SetValue(thing, value);

    /// <summary>Returns the value of a field that content has set.</summary>
    public static object GetAuthored(this object thing, string field) => FindField(thing, field).GetValue(thing)!;

    private static FieldInfo FindField(object thing, string field) =>
        thing.GetType().GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!;
}
