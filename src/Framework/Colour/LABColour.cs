/*
 * Converts colours between RGB and LAB by way of XYZColour. The constructor scales X and Z by the
 * white point, passes all three through Fxyz and takes differences of the results, and ToRGB
 * undoes these steps in reverse. XYZColour rounds and clamps, so a round trip is only approximate.
 */
namespace CornerOffice.Framework;

/// <summary>
/// A colour by its lightness from 0 to 100, its position between green and red, and its position between blue and yellow. Equal
/// differences look equally large.
/// </summary>
public struct LABColour
{
    public const float CIEXYZ_D65_X = 0.9505f;
    public const float CIEXYZ_D65_Y = 1;
    public const float CIEXYZ_D65_Z = 1.089f;
    public const float EPSILON = 0.008856f;
    public const float KAPPA = 903.3f;

    /// <summary>
    /// Equals 16 / 116. Fxyz(0) returns it, so black gets a lightness of 116 * 0.13793103 - 16 = 0.
    /// </summary>
    private const float Offset = 0.13793103f;

    [Authored] private float _l;
    [Authored] private float _a;
    [Authored] private float _b;
    [Authored] private float _alpha;

    public LABColour(float l, float a, float b, float alpha) => (_l, _a, _b, Alpha) = (l, a, b, alpha);

    public LABColour(Color colour)
    {
        var xyz = new XYZColour(colour);
        var (fx, fy, fz) = (Fxyz(xyz.X / CIEXYZ_D65_X), Fxyz(xyz.Y), Fxyz(xyz.Z / CIEXYZ_D65_Z));
        _l = 116 * fy - 16;
        _a = 500 * (fx - fy);
        _b = 200 * (fy - fz);
        _alpha = colour.A;
    }

    public float L { readonly get => _l; set => _l = Mathf.Clamp(value, 0, 100); }
    public float A { readonly get => _a; set => _a = value; }
    public float B { readonly get => _b; set => _b = value; }
    public float Alpha { readonly get => _alpha; set => _alpha = Mathf.Clamp01(value); }

    public readonly Color ToRGB()
    {
        var fy = (_l + 16) / 116;
        var x = FromFxyz(_a / 500 + fy);
        // The product is about 8, the lightness at which Fxyz changes from its straight line to
        // the cube root.
        var y = _l > KAPPA * EPSILON ? fy * fy * fy : _l / KAPPA;
        var z = FromFxyz(fy - _b / 200);
        return new XYZColour(x * CIEXYZ_D65_X, y, z * CIEXYZ_D65_Z, _alpha).ToRGB();
    }

    public static float Fxyz(float t) => t > EPSILON ? MathF.Pow(t, 0.33333334f) : 7.787f * t + Offset;

    private static float FromFxyz(float f)
    {
        // The size of the cube tells which branch of Fxyz produced f.
        var cube = f * f * f;
        return cube > EPSILON ? cube : (f - Offset) / 7.787f;
    }
}
