namespace CornerOffice.Engine;

/// <summary>A data asset that exists in the files, and its instance as soon as somebody wanted it.</summary>
internal sealed class AssetEntry(Type type, string name, ContentNode source)
{
    public Type Type => type;
    public string Name => name;

    /// <summary>Where it is written; for an asset that is a file of its own, nothing in that file.</summary>
    public ContentNode Source => source;

    public DataAsset? Asset { get; set; }
}
