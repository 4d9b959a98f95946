namespace CornerOffice.Engine;

/// <summary>The 32 layers: their names, and which of them collide. Both are content.</summary>
public static class Layers
{
    public const int Count = 32;

    private static LayerTable Table => Assets.Library.Layers;

    /// <summary>The names in use.</summary>
    public static IEnumerable<string> Names => Table.Names.Where(name => name != "");

    /// <summary>Empty for a layer that is not in use.</summary>
    public static string NameOf(int layer) => Table.Names[layer];

    /// <summary>The number of a named layer; -1 for an unknown name.</summary>
    public static int Find(string name) => name == "" ? -1 : Array.IndexOf(Table.Names, name);

    /// <summary>Whether things of two layers bump into each other.</summary>
    public static bool Collide(int a, int b) => Table.Collisions[a].Contains(b);

    /// <summary>Whether things of the first layer hold up those of the second that come from above.</summary>
    public static bool Carries(int below, int above) => Table.Carried[below].Contains(above);

    /// <summary>All layers that bump into one.</summary>
    public static LayerMask CollidingWith(int layer) => Table.Collisions[layer];
}
