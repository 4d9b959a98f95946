namespace CornerOffice.Engine;

/// <summary>The 32 layers, with their names and the pairs that collide. Content defines both.</summary>
public static class Layers
{
    public const int Count = 32;

    private static LayerTable Table => Assets.Library.Layers;

    /// <summary>The names of the layers that are in use.</summary>
    public static IEnumerable<string> Names => Table.Names.Where(name => name != "");

    /// <summary>Returns the name of a layer, or an empty text when the layer is not in use.</summary>
    public static string NameOf(int layer) => Table.Names[layer];

    /// <summary>Returns the number of a layer, or -1 when there is no such name.</summary>
    public static int Find(string name) => name == "" ? -1 : Array.IndexOf(Table.Names, name);

    public static bool Collide(int a, int b) => Table.Collisions[a].Contains(b);

    /// <summary>Returns whether things of the second layer can land on those of the first from above.</summary>
    public static bool Carries(int below, int above) => Table.Carried[below].Contains(above);

    public static LayerMask CollidingWith(int layer) => Table.Collisions[layer];
}
