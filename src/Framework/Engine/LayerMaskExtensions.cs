namespace CornerOffice.Framework;

/// <summary>Lists the layers of a mask, and returns changed copies of masks.</summary>
public static class LayerMaskExtensions
{
    public static int[] GetLayers(this LayerMask mask) => Enumerable.Range(0, Layers.Count).Where(layer => mask.Contains(layer)).ToArray();
    public static string[] GetLayerNames(this LayerMask mask) => mask.GetLayers().SelectArray(Layers.NameOf);
    public static string LayersToString(this LayerMask mask) => string.Join(", ", mask.GetLayerNames());

    public static LayerMask With(this LayerMask mask, params int[] layers) => mask | LayerMask.Of(layers);

    /// <summary>Returns the mask with further layers, which are given as numbers or as members of an enumeration.</summary>
    public static LayerMask With(this LayerMask mask, params object[] layers) => mask.With(layers.SelectArray(layer => (int)layer));

    public static LayerMask WithOut(this LayerMask mask, params int[] layers) => mask & ~LayerMask.Of(layers);

    /// <summary>Returns the mask without some layers, which are given as numbers or as members of an enumeration.</summary>
    public static LayerMask WithOut(this LayerMask mask, params object[] layers) => mask.WithOut(layers.SelectArray(layer => (int)layer));

    /// <summary>Returns a mask of all layers, whatever the given mask contains.</summary>
    public static LayerMask WithAll(this LayerMask mask) => LayerMask.Everything;

    /// <summary>Returns an empty mask, whatever the given mask contains.</summary>
    public static LayerMask WithNone(this LayerMask mask) => LayerMask.Nothing;
    public static LayerMask Inverse(this LayerMask mask) => ~mask;
}
