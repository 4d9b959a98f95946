namespace CornerOffice.Engine;

/// <summary>A data asset that exists in the files, and its instance as soon as somebody wanted it.</summary>
internal sealed class AssetEntry(Type type, string name, Func<ContentNode> findSource)
{
    public AssetEntry(Type type, string name, ContentNode source) : this(type, name, () => source) { }

    public Type Type => type;
    public string Name => name;

    /// <summary>Where it is written; for an asset that is a file of its own, nothing in that file.</summary>
    public ContentNode Source => field ??= findSource();

    public DataAsset? Asset { get; set; }
}
