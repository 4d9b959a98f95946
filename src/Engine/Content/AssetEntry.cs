namespace CornerOffice.Engine;

/// <summary>A data asset that the content files describe. Its instance is made when it is first needed.</summary>
internal sealed class AssetEntry(Type type, string name, Func<ContentNode> findSource)
{
    public AssetEntry(Type type, string name, ContentNode source) : this(type, name, () => source) { }

    public Type Type => type;
    public string Name => name;

    /// <summary>The asset's values as they are written. Empty for an asset that is a file of its own, such as a sound.</summary>
    public ContentNode Source => field ??= findSource();

    public DataAsset? Asset { get; set; }
}
