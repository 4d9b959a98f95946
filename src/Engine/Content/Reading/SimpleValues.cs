using System.Globalization;
using System.Numerics;

namespace CornerOffice.Engine;

/// <summary>Reads values that don't depend on the rest of the file: numbers, names, positions, colours and curves.</summary>
internal static class SimpleValues
{
    private sealed record Reading(string Expected, Func<ContentNode, object?> Read);

    private static readonly Dictionary<Type, Reading> _readings = new()
    {
        [typeof(string)] = new("a text", node => node.Text),
        [typeof(bool)] = new("true or false", ReadBool),
        [typeof(byte)] = new("a whole number from 0 to 255", Parse<byte>),
        [typeof(int)] = new("a whole number", Parse<int>),
        [typeof(long)] = new("a whole number", Parse<long>),
        [typeof(float)] = new("a number", Parse<float>),
        [typeof(double)] = new("a number", Parse<double>),
        [typeof(Vector2)] = new("[x, y]", ReadVector2),
        [typeof(Vector3)] = new("[x, y] or [x, y, z]", ReadVector3),
        [typeof(Vector4)] = new("[x, y, z, w]", ReadVector4),
        [typeof(Vector2Int)] = new("[x, y] in whole numbers", ReadVector2Int),
        [typeof(Vector3Int)] = new("[x, y, z] in whole numbers", ReadVector3Int),
        [typeof(Quaternion)] = new("degrees about [x, y, z]", ReadTurn),
        [typeof(Rect)] = new("[x, y, width, height]", ReadRect),
        [typeof(Color)] = new("a colour such as ffcc88, without #, or [red, green, blue]", ReadColor),
        [typeof(LayerMask)] = new("layers by name", ReadLayers),
        [typeof(AnimationCurve)] = new("a curve such as { 0: 0, 1: 1 }", ReadCurve),
        [typeof(Gradient)] = new("colours such as { 0: ffffff, 1: 000000 }", ReadGradient),
    };

    public static bool Knows(Type type) => type.IsEnum || _readings.ContainsKey(type);

    /// <summary>Returns the value, or null if the text is not of this type.</summary>
    public static object? Read(Type type, ContentNode node) => type.IsEnum ? ReadEnum(type, node) : _readings[type].Read(node);

    /// <summary>Returns the present vector with some of its numbers changed: <c>{ y: 3 }</c> changes only its y.</summary>
    public static object? ReadAxes(object present, ContentNode node)
    {
        foreach (var (axis, value) in node.Map ?? [])
        {
            var field = present.GetType().GetField(axis.ToUpperInvariant());
            if (field is null || Read(field.FieldType, value) is not { } number) return null;
            field.SetValue(present, number);
        }
        return node.Map is null ? null : present;
    }

    /// <summary>Returns what should have been written for a type, for the message about a mistake.</summary>
    public static string ExpectedFor(Type type) =>
        type.IsEnum ? "one of " + string.Join(", ", Enum.GetNames(type)) : _readings[type].Expected;

    private static object? Parse<T>(ContentNode node) where T : struct, INumber<T> =>
        T.TryParse(node.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : null;

    private static T[]? List<T>(ContentNode node) where T : struct, INumber<T>
    {
        if (node.Items is null) return null;
        var values = new T[node.Items.Count];
        for (var i = 0; i < values.Length; i++)
            if (!T.TryParse(node.Items[i].Text, NumberStyles.Float, CultureInfo.InvariantCulture, out values[i])) return null;
        return values;
    }

    private static object? ReadBool(ContentNode node) => node.Text switch { "true" => true, "false" => false, _ => null };
    private static object? ReadVector2(ContentNode node) => List<float>(node) is [var x, var y] ? new Vector2(x, y) : null;
    private static object? ReadVector2Int(ContentNode node) => List<int>(node) is [var x, var y] ? new Vector2Int(x, y) : null;
    private static object? ReadVector3Int(ContentNode node) => List<int>(node) is [var x, var y, var z] ? new Vector3Int(x, y, z) : null;
    private static object? ReadTurn(ContentNode node) => ReadVector3(node) is Vector3 turn ? Quaternion.Euler(turn) : null;

    private static object? ReadVector4(ContentNode node) =>
        List<float>(node) is [var x, var y, var z, var w] ? new Vector4(x, y, z, w) : null;

    private static object? ReadRect(ContentNode node) =>
        List<float>(node) is [var x, var y, var width, var height] ? new Rect(x, y, width, height) : null;

    private static object? ReadVector3(ContentNode node) => List<float>(node) switch
    {
        [var x, var y] => new Vector3(x, y),
        [var x, var y, var z] => new Vector3(x, y, z),
        _ => null,
    };

    /// <summary>Reads the name of a member, or a list of names for flags.</summary>
    private static object? ReadEnum(Type type, ContentNode node)
    {
        if (node.Text is { } name) return Enum.IsDefined(type, name) ? Enum.Parse(type, name) : null;
        if (node.Items is null || !type.IsDefined(typeof(FlagsAttribute), false)) return null;

        var flags = 0L;
        foreach (var item in node.Items)
        {
            if (item.Text is null || !Enum.IsDefined(type, item.Text)) return null;
            flags |= Convert.ToInt64(Enum.Parse(type, item.Text));
        }
        return Enum.ToObject(type, flags);
    }

    private static object? ReadColor(ContentNode node) => List<float>(node) switch
    {
        [var r, var g, var b] => new Color(r, g, b),
        [var r, var g, var b, var a] => new Color(r, g, b, a),
        null when node.Text is not null && Color.TryParse(node.Text, out var color) => color,
        _ => null,
    };

    private static object? ReadLayers(ContentNode node)
    {
        LayerMask mask = 0;
        foreach (var name in node.AsList)
        {
            var layer = Layers.Find(name.ToString());
            if (name.Text == nameof(LayerMask.Everything)) mask = LayerMask.Everything;
            else if (layer >= 0) mask |= 1 << layer;
            else return null;
        }
        return mask;
    }

    private static object? ReadCurve(ContentNode node)
    {
        if (Parse<float>(node) is float constant) return AnimationCurve.Through((0, constant));
        return ReadAlongLine(node, value => (float?)Parse<float>(value)) is { } points ? AnimationCurve.Through(points) : null;
    }

    private static object? ReadGradient(ContentNode node)
    {
        if (ReadColor(node) is Color constant) return new Gradient((0, constant));
        return ReadAlongLine(node, value => (Color?)ReadColor(value)) is { } keys ? new Gradient(keys) : null;
    }

    private static (float, T)[]? ReadAlongLine<T>(ContentNode node, Func<ContentNode, T?> read) where T : struct
    {
        if (node.Map is null) return null;
        var points = new List<(float, T)>();
        foreach (var (key, value) in node.Map)
        {
            if (Parse<float>(value.With(key)) is not float time || read(value) is not { } point) return null;
            points.Add((time, point));
        }
        return [.. points];
    }
}
