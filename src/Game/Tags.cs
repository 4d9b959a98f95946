namespace CornerOffice;

/// <summary>The tags that the code refers to.</summary>
public static class Tags
{
    public const string None = "Untagged";

    /// <summary>An object with this tag keeps its own colours and layer, and nothing sticks to it.</summary>
    public const string Ignore = "Ignore";

    /// <summary>An object with this tag is coloured like its character's tie.</summary>
    public const string Decoration = "Decoration";
    public const string Weapon = "Weapon";

    /// <summary>A control on which no player's cursor may rest.</summary>
    public const string NoCursor = "NoCursor";

    public const string Dirt = "Dirt";
}
