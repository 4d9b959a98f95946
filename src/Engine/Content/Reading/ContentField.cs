using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>A field that content files can set.</summary>
internal sealed class ContentField(FieldInfo info)
{
    private static readonly NullabilityInfoContext _nullability = new();

    public FieldInfo Info => info;
    public Type Type => info.FieldType;
    public string Key { get; } = info.Name.TrimStart('_');

    /// <summary>Whether the field holds keys of texts for players.</summary>
    public bool IsForPlayers { get; } = info.IsDefined(typeof(TextKeyAttribute));

    /// <summary>
    /// Whether a name in this field always means a template. In other fields, it means the nearest object of that name in the same tree,
    /// if there is one.
    /// </summary>
    public bool IsTemplate { get; } = info.IsDefined(typeof(TemplateAttribute));
    public bool CanBeNull => !Type.IsValueType || Nullable.GetUnderlyingType(Type) is not null;

    /// <summary>Whether the field needs a value, because its type does not allow null.</summary>
    public bool IsRequired => _nullability.Create(info).ReadState == NullabilityState.NotNull;
}
