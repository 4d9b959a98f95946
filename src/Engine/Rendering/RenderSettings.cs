namespace CornerOffice.Engine;

/// <summary>The air and the light that is everywhere.</summary>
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

    /// <summary>How far from the camera the fog begins.</summary>
    public static float FogStart { get => _fogStart; set => _fogStart = value; }

    /// <summary>How far from the camera the fog hides everything.</summary>
    public static float FogEnd { get => _fogEnd; set => _fogEnd = value; }

    /// <summary>How far a camera has stepped back from its scene. The fog begins and ends so much farther away.</summary>
    public static float ClearDistance { get => _clearDistance; set => _clearDistance = value; }
}
