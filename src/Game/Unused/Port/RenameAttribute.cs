namespace CornerOffice.Port;

/// <summary>What an editor would call a field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class RenameAttribute(string name) : Attribute
{
    public readonly string name = name;
}

/// <summary>What an editor would call a member of an enum.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumAttirbute(string name) : RenameAttribute(name);

/// <summary>Marks an object whose enums an editor would show by those names.</summary>
public sealed class ChineseEnumTool : Behaviour;
