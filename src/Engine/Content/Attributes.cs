namespace CornerOffice.Engine;

/// <summary>Marks a private field that content files may set, and that is copied with its object. Public fields don't need it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>Marks a public field that is not part of the content: files cannot set it, and it is not copied.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;

/// <summary>
/// Marks a field that refers to a template, rather than to an object in the same tree. If a template refers to itself, its copies refer
/// to the template, too.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TemplateAttribute : Attribute;

/// <summary>
/// Marks a text, or a list of texts, for players. The field holds a key for <see cref="Texts"/>. Files write the key of a shared text, or
/// the text itself as <c>["English", "中文"]</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextKeyAttribute : Attribute;

/// <summary>
/// Marks the enum field that says which kind a record is. Files write its value in front of the colon: <c>speechBubble: { … }</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KindAttribute : Attribute;

/// <summary>The word for a class in content files, for when its name in the code is taken or too long.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class WrittenAsAttribute(string word) : Attribute
{
    public string Word => word;
}
