namespace CornerOffice.Framework;

/// <summary>Methods that read, replace or shift a component of a colour.</summary>
public static partial class ColourExtensions
{
    public static Color WithRed(this Color c, float red) => new(red, c.G, c.B, c.A);
    public static Color WithGreen(this Color c, float green) => new(c.R, green, c.B, c.A);
    public static Color WithBlue(this Color c, float blue) => new(c.R, c.G, blue, c.A);
    public static Color Inverted(this Color c, bool invertAlpha) => new(1 - c.R, 1 - c.G, 1 - c.B, invertAlpha ? 1 - c.A : c.A);

    public static Color WithHue(this Color c, float hue) => (c.ToHSV() with { H = hue }).ToRGB();
    public static Color WithSaturation(this Color c, float saturation) => (c.ToHSV() with { S = saturation }).ToRGB();
    public static Color WithValue(this Color c, float value) => (c.ToHSV() with { V = value }).ToRGB();
    public static Color WithHueShift(this Color c, float hueShiftAmount) => c.WithHSVShift(hueShiftAmount, 0, 0);
    public static Color WithSaturationShift(this Color c, float saturationShiftAmount) => c.WithHSVShift(0, saturationShiftAmount, 0);
    public static Color WithValueShift(this Color c, float valueShiftAmount) => c.WithHSVShift(0, 0, valueShiftAmount);

    public static Color WithHSVShift(this Color c, float hueShiftAmount, float saturationShiftAmount, float valueShiftAmount)
    {
        var hsv = c.ToHSV();
        hsv.H += hueShiftAmount;
        hsv.S += saturationShiftAmount;
        hsv.V += valueShiftAmount;
        return hsv.ToRGB();
    }

    public static float GetHue(this Color c) => c.ToHSV().H;
    public static float GetSaturation(this Color c) => c.ToHSV().S;
    public static float GetValue(this Color c) => c.ToHSV().V;

    public static HSVColour ToHSV(this Color colour) => new(colour);
    public static HCLColour ToHCL(this Color colour) => new(colour);
    public static XYZColour ToXYZ(this Color colour) => new(colour);
    public static LABColour ToLAB(this Color colour) => new(colour);

    /// <summary>Returns the colour as one number, with a byte for each component. Red is the lowest byte.</summary>
    public static int ToInt(this Color colour) =>
        ToByte(colour.R) | ToByte(colour.G) << 8 | ToByte(colour.B) << 16 | ToByte(colour.A) << 24;

    /// <summary>
    /// Returns how many times a colour was doubled by <see cref="WithHDRIntensity"/>, if its brightest component was 0.75 before.
    /// </summary>
    public static float GetHDRIntensity(this Color c) => MathF.Log(255 / (191 / MathF.Max(c.R, MathF.Max(c.G, c.B)))) / 0.6931472f;

    /// <summary>Returns the colour doubled the given number of times, its opacity included.</summary>
    public static Color WithHDRIntensity(this Color c, float intensity) => c * MathF.Pow(2, intensity);

    /// <summary>Returns how bright the colour looks to the eye, from 0 to 1.</summary>
    public static float GetLuminance(this Color c) => MathF.Sqrt(0.241f * c.R * c.R + 0.691f * c.G * c.G + 0.068f * c.B * c.B);

    private static int ToByte(float part) => Mathf.RoundToInt(Mathf.Clamp01(part) * 255);
}
