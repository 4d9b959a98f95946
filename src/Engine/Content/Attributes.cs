namespace CornerOffice.Engine;

/// <summary>Marks a private field as written in content files and copied with its object. Public fields are without it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>Marks a public field as no part of the content: neither read from files nor copied.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;

/// <summary>On a reference that means a template as such: a copy of an object that names its own template keeps naming it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TemplateAttribute : Attribute;

/// <summary>
/// On a text, or several, for players. It holds a key for <see cref="Texts"/>; files write the key of a shared text, or
/// <c>["English", "中文"]</c> on the spot.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextKeyAttribute : Attribute;

/// <summary>On the enum field of a record that is written by its kind: <c>speechBubble: { … }</c>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KindAttribute : Attribute;

/// <summary>The word for a class in content files, where its name in the code is taken or too long.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class WrittenAsAttribute(string word) : Attribute
{
    public string Word => word;
}
