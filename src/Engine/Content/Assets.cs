namespace CornerOffice.Engine;

/// <summary>Everything authored, by name. What is asked for twice is the same instance.</summary>
public static class Assets
{
    /// <summary>The asset of a type, subtypes included, with a name; null where there is none. A folder before the name and an ending after it are ignored.</summary>
    public static T? Find<T>(string name) where T : EngineObject => throw new NotImplementedException();

    /// <summary>All assets of a type, subtypes included, in a stable order.</summary>
    public static IReadOnlyList<T> All<T>() where T : EngineObject => throw new NotImplementedException();

    public static IReadOnlyList<EngineObject> All(Type type) => throw new NotImplementedException();
}
