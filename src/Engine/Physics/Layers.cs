namespace CornerOffice.Engine;

/// <summary>The 32 layers: their names, and which of them collide. Both are content.</summary>
public static class Layers
{
    public static string NameOf(int layer) => throw new NotImplementedException();

    /// <summary>The number of a named layer; -1 for an unknown name.</summary>
    public static int Find(string name) => throw new NotImplementedException();
}
