using System.Text.RegularExpressions;

namespace CornerOffice.Engine;

/// <summary>Exchanges left and right in names, unquoted texts, positions and rotations.</summary>
internal static partial class Mirror
{
    public static ContentNode Of(ContentNode node, string key = "")
    {
        if (node.Text is not null) return node.IsQuoted ? node : node.With(Of(node.Text));
        if (node.Items is not null)
            return node.With([.. node.Items.Select((item, axis) => IsFlipped(key, axis, item) ? Negated(item) : Of(item, key))]);

        var mirrored = new OrderedDictionary<string, ContentNode>();
        // The start and the step of a row of objects are mirrored like a position.
        foreach (var (inner, value) in node.Map!) mirrored[Of(inner)] = Of(value, key == "at" ? key : inner);
        return node.With(mirrored);
    }

    public static string Of(string name) => Side().Replace(name, match => match.Value switch
    {
        "Left" => "Right",
        "Right" => "Left",
        "left" => "right",
        _ => "left",
    });

    /// <summary>
    /// Whether a number changes its sign. Positions change their x; rotations and the bones of the trunk change their y and z. Bones of a
    /// left or right limb keep their numbers, since they are measured away from the body on both sides.
    /// </summary>
    private static bool IsFlipped(string key, int axis, ContentNode item)
    {
        if (item.Text is null) return false;
        if (key is "at" or "center") return axis == 0;
        return axis is 1 or 2 && (key == "rotation" || IsBoneOfTheTrunk(key));
    }

    private static bool IsBoneOfTheTrunk(string key) => key.Length > 0 && char.IsUpper(key[0]) && !Side().IsMatch(key);

    private static ContentNode Negated(ContentNode number)
    {
        var text = number.Text!;
        if (text.StartsWith('-')) return number.With(text[1..]);
        return text == "0" ? number : number.With("-" + text);
    }

    [GeneratedRegex("(Left|Right|(?<![A-Za-z])(left|right))(?![a-z])")]
    private static partial Regex Side();
}
