using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>The numbers of up to 16 lights that reach one cell of the grid, one byte each; 255 for none.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct LightCell
{
    public static readonly LightCell Empty = new() { _first = ulong.MaxValue, _second = ulong.MaxValue };

    private ulong _first;
    private ulong _second;

    /// <summary>Pushes the others on; the last one of a full cell is forgotten.</summary>
    public void Add(int light)
    {
        _second = _second << 8 | _first >> 56;
        _first = _first << 8 | (uint)light;
    }
}
