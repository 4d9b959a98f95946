/*
 * Wraps an int whose bit n stands for layer n, and converts implicitly both ways.
 */
namespace CornerOffice.Engine;

/// <summary>A set of layers, one bit each.</summary>
public struct LayerMask(int value)
{
    public static readonly LayerMask Everything = -1;
    public static readonly LayerMask Nothing = 0;

    public int Value = value;

    /// <summary>
    /// Layers run from 0 to 31, since a shift uses only the low five bits of its count.
    /// </summary>
    public readonly bool Contains(int layer) => (Value >> layer & 1) != 0;
    public static LayerMask Of(params ReadOnlySpan<int> layers)
    {
        // Layers 0 and 3 give 1 | 8 = 9; duplicates change nothing.
        var mask = 0;
        foreach (var layer in layers) mask |= 1 << layer;
        return mask;
    }

    public static implicit operator int(LayerMask mask) => mask.Value;
    public static implicit operator LayerMask(int value) => new(value);
}
