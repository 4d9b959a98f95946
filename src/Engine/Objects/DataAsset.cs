namespace CornerOffice.Engine;

/// <summary>Authored data with a name. It is read once, and then shared by all code that asks for it.</summary>
public abstract class DataAsset : EngineObject
{
    /// <summary>
    /// Called when the asset has been read from its file, created in memory or copied. For an asset from a file, it is called again when
    /// another test's <see cref="Stage"/> begins, because the asset stays loaded.
    /// </summary>
    protected virtual void OnEnable() { }

    /// <summary>
    /// Called once after reading, to compute values that content need not write. Copies get these together with the authored values.
    /// </summary>
    protected virtual void OnLoad() { }

    protected virtual void OnDestroy() { }

    /// <summary>
    /// Returns what is wrong with the asset's values, for the check of all content. Each sentence is shown with the asset's file and
    /// line.
    /// </summary>
    protected internal virtual IEnumerable<string> FindFaults() => [];

    /// <summary>Creates an asset in memory, with the default values of its class.</summary>
    public static T Create<T>(string name = "") where T : DataAsset => (T)Create(typeof(T), name);

    public static DataAsset Create(Type type, string name = "")
    {
        var asset = (DataAsset)Activator.CreateInstance(type)!;
        asset.Name = name;
        asset.OnEnable();
        return asset;
    }

    internal void CallLoad() => OnLoad();
    internal void CallEnable() => OnEnable();

    internal override void DestroyNow()
    {
        if (IsDestroyed) return;
        OnDestroy();
        IsDestroyed = true;
    }
}
