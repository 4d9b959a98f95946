namespace CornerOffice.Engine;

/// <summary>
/// Marks a class of data assets that are files of their own, such as sounds. Each asset has its file's name. When it is first needed, the
/// static method <c>Open(string path)</c> of the class opens it.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FileAssetAttribute(params string[] endings) : Attribute
{
    /// <summary>The file extensions, with the dot.</summary>
    public IReadOnlyList<string> Endings => endings;
}
