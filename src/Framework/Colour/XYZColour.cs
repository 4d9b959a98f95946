namespace CornerOffice.Framework;

/// <summary>A colour in the CIE XYZ space, for daylight (D65). Y is the brightness.</summary>
public struct XYZColour
{
    [Authored] private float _x;
    [Authored] private float _y;
    [Authored] private float _z;
    [Authored] private float _a;

    public XYZColour(float x, float y, float z, float a) => (X, Y, Z, A) = (x, y, z, a);

    public XYZColour(Color colour)
    {
        _x = Round(0.4124f * colour.R + 0.3576f * colour.G + 0.1805f * colour.B);
        _y = Round(0.2126f * colour.R + 0.7152f * colour.G + 0.0722f * colour.B);
        _z = Round(0.0193f * colour.R + 0.1192f * colour.G + 0.95f * colour.B);
        _a = colour.A;
    }

    public float X { readonly get => _x; set => _x = Mathf.Clamp(value, 0, LABColour.CIEXYZ_D65_X); }
    public float Y { readonly get => _y; set => _y = Mathf.Clamp(value, 0, LABColour.CIEXYZ_D65_Y); }
    public float Z { readonly get => _z; set => _z = Mathf.Clamp(value, 0, LABColour.CIEXYZ_D65_Z); }
    public float A { readonly get => _a; set => _a = Mathf.Clamp01(value); }

    public readonly Color ToRGB() => new(
        Mathf.Clamp01(Round(3.2406f * _x - 1.5372f * _y - 0.4986f * _z)),
        Mathf.Clamp01(Round(-0.9689f * _x + 1.8758f * _y + 0.0415f * _z)),
        Mathf.Clamp01(Round(0.0557f * _x - 0.204f * _y + 1.057f * _z)),
        _a);

    /// <summary>Rounds to three decimals. A value halfway between two goes to the even one.</summary>
    public static float Round(float value) => MathF.Round(value * 1000) / 1000;
}
