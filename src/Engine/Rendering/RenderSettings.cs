namespace CornerOffice.Engine;

/// <summary>The ambient light and the fog.</summary>
public static class RenderSettings
{
    [PerRun] private static Color _ambientLight = new(0.3f, 0.28f, 0.4f);
    [PerRun] private static Color _fogColor = new(0.42f, 0.3f, 0.45f);
    [PerRun] private static float _fogStart;
    [PerRun] private static float _fogEnd = 18;
    [PerRun] private static float _clearDistance;
    [PerRun] private static bool _fog;

    public static Color AmbientLight { get => _ambientLight; set => _ambientLight = value; }
    public static bool Fog { get => _fog; set => _fog = value; }
    public static Color FogColor { get => _fogColor; set => _fogColor = value; }

    /// <summary>The distance from the camera at which the fog begins, in units.</summary>
    public static float FogStart { get => _fogStart; set => _fogStart = value; }

    /// <summary>The distance from the camera at which the fog hides everything, in units.</summary>
    public static float FogEnd { get => _fogEnd; set => _fogEnd = value; }

    /// <summary>How many units a camera has moved back from its scene. The fog begins and ends farther away by this distance.</summary>
    public static float ClearDistance { get => _clearDistance; set => _clearDistance = value; }
}
