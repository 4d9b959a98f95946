using System.Globalization;

namespace CornerOffice.Engine;

/// <summary>Reads the positions of a row of equal objects.</summary>
internal static class Rows
{
    /// <summary>
    /// Returns the positions in a list, or those of <c>{ from: …, step: …, count: … }</c>. Returns null for a single position, or if the
    /// row has a mistake.
    /// </summary>
    public static IReadOnlyList<ContentNode>? PlacesIn(ContentNode at, Mistakes mistakes)
    {
        if (at.Items is [{ Items: not null }, ..]) return at.Items;
        if (at.Map is null || at.Map.Keys.All(Inheritance.IsAxis)) return null;

        var count = at["count"] is { } number ? SimpleValues.Read(typeof(int), number) : null;
        var from = at["from"] is { } first ? SimpleValues.Read(typeof(Vector3), first) : null;
        var step = at["step"] is { } further ? SimpleValues.Read(typeof(Vector3), further) : null;
        if (count is int places && from is Vector3 start && step is Vector3 way)
            return [.. Enumerable.Range(0, places).Select(i => PlaceAt(at, start + way * i))];

        mistakes.Add(at, "a row has `from` and `step`, each [x, y] or [x, y, z], and a `count`");
        return null;
    }

    private static ContentNode PlaceAt(ContentNode at, Vector3 place) =>
        at.With([Number(at, place.X), Number(at, place.Y), Number(at, place.Z)]);

    private static ContentNode Number(ContentNode at, float value) => at.With(value.ToString(CultureInfo.InvariantCulture));
}
