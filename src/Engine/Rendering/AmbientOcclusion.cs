namespace CornerOffice.Engine;

/// <summary>Darkens corners and the places where things touch. It works for the camera on the same object.</summary>
public sealed class AmbientOcclusion : Behaviour
{
    /// <summary>Whether the machine is fast enough for ambient occlusion.</summary>
    [PerRun] private static bool _isSupported = true;

    [Authored] private float _intensity = 0.2f;
    [Authored] private float _exponent = 5;
    [Authored] private float _bias = 0.15f;
    [Authored] private float _offset = 0.19f;
    [Authored] private float _bleed = 4;

    public static bool IsSupported { get => _isSupported; set => _isSupported = value; }

    public float Intensity { get => _intensity; set => _intensity = value; }

    /// <summary>The contrast of the darkening. Higher values make dark places darker.</summary>
    public float Exponent { get => _exponent; set => _exponent = value; }

    /// <summary>How far the surroundings must rise above a surface before they darken it, as the sine of the angle.</summary>
    public float Bias { get => _bias; set => _bias = value; }

    /// <summary>How far around a point the surroundings count. 1 is a distance of 3 units.</summary>
    public float Offset { get => _offset; set => _offset = value; }

    /// <summary>
    /// How much light is left in the darkest places. Their light is multiplied by the ambient colour and by a tenth of this value.
    /// </summary>
    public float BleedingIntensity { get => _bleed; set => _bleed = value; }
}
