using System.Reflection;

namespace CornerOffice.Tests;

internal static class Authoring
{
    /// <summary>Fills a field that only content fills otherwise.</summary>
    public static void Author(this object thing, string field, object value) =>
        thing.GetType().GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(thing, value);
}
