namespace CornerOffice.Engine;

/// <summary>Authored data with a name: read once, then shared by all who ask for it.</summary>
public abstract class DataAsset : EngineObject
{
    /// <summary>When it was read from its file, or made in memory.</summary>
    protected virtual void OnEnable() { }

    /// <summary>Once, after reading: fills what nobody should have to write. Copies get it with the other authored values.</summary>
    protected virtual void OnLoad() { }

    protected virtual void OnDestroy() { }

    /// <summary>What is wrong with its values, for the check of all content; each sentence is shown with the file and the line.</summary>
    protected internal virtual IEnumerable<string> FindFaults() => [];

    /// <summary>A new asset in memory, with the class's defaults.</summary>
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
