namespace CornerOffice.Engine;

/// <summary>
/// On a data asset that is a file of its own, such as a sound. It bears the file's name and is opened, by the static
/// method <c>Open(string path)</c> of the class, when somebody asks for it.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FileAssetAttribute(params string[] endings) : Attribute
{
    /// <summary>Of the files, with the dot.</summary>
    public IReadOnlyList<string> Endings => endings;
}
