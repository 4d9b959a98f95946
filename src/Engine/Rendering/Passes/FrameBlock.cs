using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>
/// The values that all shaders can read. <c>frame.glsl</c> declares them in the same order, and explains their components.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
internal struct FrameBlock
{
    public const uint Binding = 0;
    public const int MaxLights = 64;
    public const int MaxSkyLights = 4;

    /// <summary>The number of <see cref="LightCell"/>s in a row of the light grid.</summary>
    public const int CellsAcross = 16;
    public const int CellsUp = 12;
    public const int Cells = CellsAcross * CellsUp;

    public Matrix4x4 ViewProjection;
    public Matrix4x4 ShadowProjection;
    public Vector4 Eye;
    public Vector4 SunDirection;
    public Vector4 SunColor;
    public Vector4 Ambient;
    public Vector4 FogColor;
    public Vector4 FogRange;
    public Vector4 LevelColor;
    public Vector4 DepthColor;
    public Vector4 DepthRange;
    public Vector4 UpwardColor;
    public Vector4 PosterColor;
    public Vector4 LightCount;
    public Vector4 LightGrid;
    public SkyLights SkyDirections;
    public SkyLights SkyColors;
    public Lights LightPlaces;
    public Lights LightColors;
    public Lights LightCones;
    public Grid LightCells;

    [InlineArray(MaxSkyLights)]
    public struct SkyLights
    {
        private Vector4 _first;
    }

    [InlineArray(MaxLights)]
    public struct Lights
    {
        private Vector4 _first;
    }

    [InlineArray(Cells)]
    public struct Grid
    {
        private LightCell _first;
    }
}
