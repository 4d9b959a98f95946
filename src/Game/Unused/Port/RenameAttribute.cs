namespace CornerOffice.Port;

/// <summary>The name of a field in an editor.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class RenameAttribute(string name) : Attribute
{
    public readonly string name = name;
}

/// <summary>The name of an enum's member in an editor.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumAttirbute(string name) : RenameAttribute(name);

/// <summary>Marks an object for which an editor shows enums with the names from <see cref="EnumAttirbute"/>.</summary>
public sealed class ChineseEnumTool : Behaviour;
