using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>The indices of up to 16 lights that reach one cell of the light grid. Each takes one byte; 255 stands for none.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct LightCell
{
    public static readonly LightCell Empty = new() { _first = ulong.MaxValue, _second = ulong.MaxValue };

    private ulong _first;
    private ulong _second;

    /// <summary>Adds a light. If the cell is full, the light that was added first is dropped.</summary>
    public void Add(int light)
    {
        _second = _second << 8 | _first >> 56;
        _first = _first << 8 | (uint)light;
    }
}
