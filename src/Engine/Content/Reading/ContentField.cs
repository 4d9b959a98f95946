using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>A field as content files see it.</summary>
internal sealed class ContentField(FieldInfo info)
{
    private static readonly NullabilityInfoContext _nullability = new();

    public FieldInfo Info => info;
    public Type Type => info.FieldType;
    public string Key { get; } = info.Name.TrimStart('_');

    /// <summary>Whether it names texts for players.</summary>
    public bool IsForPlayers { get; } = info.IsDefined(typeof(TextKeyAttribute));

    /// <summary>Whether it names a template as such, not an object nearby.</summary>
    public bool IsTemplate { get; } = info.IsDefined(typeof(TemplateAttribute));
    public bool CanBeNull => !Type.IsValueType || Nullable.GetUnderlyingType(Type) is not null;

    /// <summary>Declared as never null, so that something must stand there.</summary>
    public bool IsRequired => _nullability.Create(info).ReadState == NullabilityState.NotNull;
}
