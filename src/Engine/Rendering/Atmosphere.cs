namespace CornerOffice.Engine;

/// <summary>Sets the ambient light and the fog of a scene in <see cref="RenderSettings"/> when it is enabled.</summary>
public sealed class Atmosphere : Behaviour
{
    [Authored] private Color _ambientLight = new(0.3f, 0.28f, 0.4f);
    [Authored] private bool _fog = true;
    [Authored] private Color _fogColor = new(0.42f, 0.3f, 0.45f);
    [Authored] private float _fogStart = 10;
    [Authored] private float _fogEnd = 40;

    /// <summary>
    /// The colour of the haze between the fighters and the back wall. Unlike the fog, it doesn't depend on the distance from the camera.
    /// </summary>
    [Authored] private Color _hazeColor = Color.White;

    /// <summary>The z position at which the haze begins.</summary>
    [Authored] private float _hazeStart;

    /// <summary>The distance from <see cref="_hazeStart"/> to where the haze is thickest.</summary>
    [Authored] private float _hazeDepth = 1;

    /// <summary>How much the haze hides where it is thickest, from 0 to 1.</summary>
    [Authored] private float _haze;

    protected override void OnEnable()
    {
        RenderSettings.AmbientLight = _ambientLight;
        RenderSettings.Fog = _fog;
        RenderSettings.FogColor = _fogColor;
        RenderSettings.FogStart = _fogStart;
        RenderSettings.FogEnd = _fogEnd;
        Shader.SetGlobalColor("FogColor", _hazeColor);
        Shader.SetGlobalFloat("FogStart", _hazeStart);
        Shader.SetGlobalFloat("FogDistance", _hazeDepth);
        Shader.SetGlobalFloat("FogMultiplier", _haze);
    }
}
