namespace CornerOffice.Engine;

/// <summary>Darkens corners and the places where things touch. Stands beside a camera.</summary>
public sealed class AmbientOcclusion : Behaviour
{
    /// <summary>Whether the machine is strong enough for it.</summary>
    [PerRun] private static bool _isSupported = true;

    [Authored] private float _intensity = 0.2f;
    [Authored] private float _exponent = 5;
    [Authored] private float _bias = 0.15f;
    [Authored] private float _offset = 0.19f;
    [Authored] private float _bleed = 4;

    public static bool IsSupported { get => _isSupported; set => _isSupported = value; }

    public float Intensity { get => _intensity; set => _intensity = value; }

    /// <summary>How steeply the dark gathers.</summary>
    public float Exponent { get => _exponent; set => _exponent = value; }

    /// <summary>Slopes flatter than this cast none.</summary>
    public float Bias { get => _bias; set => _bias = value; }

    /// <summary>How far around a point is searched.</summary>
    public float Offset { get => _offset; set => _offset = value; }

    /// <summary>How much of the surface's colour stays in the dark.</summary>
    public float BleedingIntensity { get => _bleed; set => _bleed = value; }
}
