using System.Reflection;

namespace CornerOffice.Framework;

/// <summary>Tells an authoring tool how to show a field. There is no such tool here, so the attribute has no effect.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class PropertyAttribute : Attribute;

/// <summary>For an authoring tool: the ends of the range must lie between min and max. The game doesn't check this.</summary>
public sealed class MinMaxRangeAttribute(float min, float max) : PropertyAttribute
{
    public readonly float min = min;
    public readonly float max = max;
}

/// <summary>For an authoring tool: the field holds the name of a type, either the given one or a subtype.</summary>
public sealed class SubtypeAttribute(Type type) : PropertyAttribute
{
    public readonly Type Type = type;
}

/// <summary>For an authoring tool: the number must stay between min and max. The game doesn't check this.</summary>
public class ClampAttribute(float min = 0, float max = 1) : PropertyAttribute
{
    private readonly float _min = min;
    private readonly float _max = max;

    public float MinFloat => _min;
    public float MaxFloat => _max;
    public int MinInt => GetInt(_min);
    public int MaxInt => GetInt(_max);

    public static int GetInt(float value) => Mathf.RoundToInt(value);
}

/// <summary>For an authoring tool: the number must not be lower than a value. The game doesn't check this.</summary>
public sealed class MinValueAttribute(float value) : ClampAttribute(value, float.PositiveInfinity);

/// <summary>For an authoring tool: the heading above a group of its preferences.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EditorPreferencesHeaderAttribute(string header) : Attribute
{
    public readonly string Header = header;
}

/// <summary>For an authoring tool: the array has one element for each member of an enumeration.</summary>
public sealed class EnumIndexedAttribute(Type type) : PropertyAttribute
{
    private readonly Type _type = type;

    public Type Type => _type;
}

/// <summary>For an authoring tool: the number holds a set of members of an enumeration, one bit for each.</summary>
public sealed class EnumMaskAttribute(Type type) : PropertyAttribute
{
    private readonly Type _type = type;

    public Type Type => _type;
}

/// <summary>For an authoring tool: the field is shown only while another member of its object has a given value.</summary>
public sealed class ExposeIfAttribute(string fieldName, object value) : PropertyAttribute
{
    private const BindingFlags AnyInstance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly string _fieldName = fieldName;
    private readonly object _value = value;

    public ExposeIfAttribute(string fieldName) : this(fieldName, true) { }

    public bool EvaluateCondition(object obj)
    {
        if (obj.GetType().GetField(_fieldName, AnyInstance) is { } field) return Equals(field.GetValue(obj), _value);
        return obj.GetType().GetProperty(_fieldName, AnyInstance) is not { } property || Equals(property.GetValue(obj), _value);
    }
}

public sealed class HideFieldAttribute : PropertyAttribute;

/// <summary>For an authoring tool: the field is shown on one line with others.</summary>
public sealed class InlineDataFieldAttribute(string? label, float width) : PropertyAttribute
{
    public readonly string? Label = label;

    /// <summary>The width of the field, or -1 for any.</summary>
    public readonly float Width = width;

    public InlineDataFieldAttribute(float width) : this(null, width) { }

    public InlineDataFieldAttribute(string label) : this(label, -1) { }
}

/// <summary>Base class of data whose fields share one line.</summary>
public class InlineDataType;

/// <summary>For an authoring tool: the field can be read but not changed.</summary>
public sealed class NotEditableAttribute(bool onlyShowInPlayMode = false) : PropertyAttribute
{
    public readonly bool OnlyShowInPlayMode = onlyShowInPlayMode;
}

/// <summary>
/// For an authoring tool: the value is chosen from the templates of some folders, or only from those that have a given component.
/// </summary>
public sealed class PrefabDropdownAttribute : PropertyAttribute
{
    private readonly string[]? _paths;
    private readonly Type? _type;
    private readonly bool _allowNull;

    public PrefabDropdownAttribute(string path, bool allowNull = true) => (_paths, _allowNull) = (ListOf(path), allowNull);

    public PrefabDropdownAttribute(bool allowNull, params string[] paths) => (_paths, _allowNull) = (paths, allowNull);

    public PrefabDropdownAttribute(Type type, string path, bool allowNull = true) =>
        (_type, _paths, _allowNull) = (Checked(type), ListOf(path), allowNull);

    public PrefabDropdownAttribute(Type type, bool allowNull, params string[] paths) =>
        (_type, _paths, _allowNull) = (Checked(type), paths, allowNull);

    public PrefabDropdownAttribute(Type type, bool allowNull = true) => (_type, _allowNull) = (Checked(type), allowNull);

    public PrefabDropdownAttribute(bool allowNull = true) : this("Assets/Prefabs", allowNull) { }

    public string[]? Paths => _paths;
    public Type? Type => _type;
    public bool AllowNull => _allowNull;

    private static string[]? ListOf(string path) => path.IsNullOrEmpty() ? null : [path];

    private static Type Checked(Type? type) =>
        type?.IsTypeOf<Component>() == true ? type : throw new ArgumentException($"Type is not a component type: {type?.Name}");
}
