using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>The fields of a class that content files can set.</summary>
internal sealed class ContentClass
{
    private static readonly Dictionary<Type, ContentClass> _known = [];

    private ContentClass(Type type)
    {
        foreach (var info in AuthoredFields.Of(type))
        {
            var field = new ContentField(info);
            Fields[field.Key] = field;
        }
        Kind = Fields.Values.FirstOrDefault(field => field.Info.IsDefined(typeof(KindAttribute)));
        ShortForm = Fields.Values.FirstOrDefault(field => field.Info.IsDefined(typeof(ShortFormAttribute)));
        References = [.. Fields.Values.Where(field => typeof(EngineObject).IsAssignableFrom(field.Type) && field.IsRequired)];
    }

    public OrderedDictionary<string, ContentField> Fields { get; } = [];

    /// <summary>
    /// The field with a <see cref="KindAttribute"/>, or null if there is none. Files write its value in front of the colon.
    /// </summary>
    public ContentField? Kind { get; }

    /// <summary>The field that is set by a value without field names, or null.</summary>
    public ContentField? ShortForm { get; }

    /// <summary>The fields that must refer to an object, a component or an asset.</summary>
    public IReadOnlyList<ContentField> References { get; }

    public static ContentClass Of(Type type)
    {
        if (!_known.TryGetValue(type, out var known)) _known[type] = known = new(type);
        return known;
    }
}
