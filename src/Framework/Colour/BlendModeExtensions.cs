/*
 * Blends two colours by mapping each BlendMode to one static method. The Color overload converts
 * to vectors, calls the Vector3 overload and converts the result back. The modes mostly mix each
 * channel by itself, but a few treat the colour as a whole: they choose one input, exchange HSV
 * components or shift the lightness. The vector formulas do not clamp, so a result can lie below 0
 * or above 1.
 */
namespace CornerOffice.Framework;

/// <summary>
/// Blends a source colour with a destination colour. In a vector, x, y and z are red, green and blue, and may leave the range from 0 to
/// 1.
/// </summary>
public static class BlendModeExtensions
{
    /// <summary>Returns the blended colour, which is always opaque.</summary>
    public static Color Blend(this BlendMode blendMode, Color source, Color destination)
    {
        // ToVector copies just the three colour channels, so the alpha of either input has no
        // influence.
        var blended = blendMode.Blend(ToVector(source), ToVector(destination));
        return new(blended.X, blended.Y, blended.Z);
    }

    /// <summary>
    /// A new enum member needs its own case here, or blending with it throws at run time.
    /// </summary>
    public static Vector3 Blend(this BlendMode blendMode, Vector3 s, Vector3 d) => blendMode switch
    {
        BlendMode.Darken => Darken(s, d),
        BlendMode.Multiply => Multiply(s, d),
        BlendMode.ColourBurn => ColourBurn(s, d),
        BlendMode.LinearBurn => LinearBurn(s, d),
        BlendMode.DarkerColour => DarkerColour(s, d),
        BlendMode.Lighten => Lighten(s, d),
        BlendMode.Screen => Screen(s, d),
        BlendMode.ColourDodge => ColourDodge(s, d),
        BlendMode.LinearDodge => LinearDodge(s, d),
        BlendMode.LighterColour => LighterColour(s, d),
        BlendMode.Overlay => Overlay(s, d),
        BlendMode.SoftLight => SoftLight(s, d),
        BlendMode.HardLight => HardLight(s, d),
        BlendMode.VividLight => VividLight(s, d),
        BlendMode.LinearLight => LinearLight(s, d),
        BlendMode.PinLight => PinLight(s, d),
        BlendMode.HardMix => HardMix(s, d),
        BlendMode.Difference => Difference(s, d),
        BlendMode.Exclusion => Exclusion(s, d),
        BlendMode.Subtract => Subtract(s, d),
        BlendMode.Divide => Divide(s, d),
        BlendMode.Hue => Hue(s, d),
        BlendMode.Colour => Colour(s, d),
        BlendMode.Saturation => Saturation(s, d),
        BlendMode.Luminosity => Luminosity(s, d),
        _ => throw new ArgumentOutOfRangeException(nameof(blendMode), blendMode, null),
    };

    public static Vector3 Darken(Vector3 s, Vector3 d) => Each(s, d, (s, d) => s < d ? s : d);
    public static Vector3 Multiply(Vector3 s, Vector3 d) => Each(s, d, (s, d) => s * d);
    /// <summary>
    /// Example: s = 0.5 and d = 0.75 give 1 - 0.25 / 0.5 = 0.5, but s = 0.25 and d = 0.5 give -1.
    /// </summary>
    public static Vector3 ColourBurn(Vector3 s, Vector3 d) => Each(s, d, (s, d) => 1 - (1 - d) / s);
    public static Vector3 LinearBurn(Vector3 s, Vector3 d) => Each(s, d, (s, d) => s + d - 1);
    public static Vector3 Lighten(Vector3 s, Vector3 d) => Each(s, d, (s, d) => s > d ? s : d);
    public static Vector3 Screen(Vector3 s, Vector3 d) => Each(s, d, (s, d) => s + d - s * d);
    public static Vector3 ColourDodge(Vector3 s, Vector3 d) => Each(s, d, (s, d) => d / (1 - s));
    public static Vector3 LinearDodge(Vector3 s, Vector3 d) => s + d;
    /// <summary>
    /// This is HardLight with the roles swapped: here the destination chooses between multiplying
    /// and screening. Both formulas give s at d = 0.5, so there is no jump.
    /// </summary>
    public static Vector3 Overlay(Vector3 s, Vector3 d) => Each(s, d, (s, d) => d < 0.5f ? 2 * s * d : 1 - 2 * (1 - s) * (1 - d));
    public static Vector3 HardLight(Vector3 s, Vector3 d) => Each(s, d, (s, d) => s < 0.5f ? 2 * s * d : 1 - 2 * (1 - s) * (1 - d));
    /// <summary>
    /// A dark source burns with 2 * s, a light one dodges with 2 * s - 1, which turns the divisor 1
    /// - s into 2 * (1 - s).
    /// </summary>
    public static Vector3 VividLight(Vector3 s, Vector3 d) => Each(s, d, (s, d) => s < 0.5f ? (1 - d) / (-2 * s) + 1 : d / (2 * (1 - s)));
    public static Vector3 LinearLight(Vector3 s, Vector3 d) => Each(s, d, (s, d) => 2 * s + (d - 1));
    /// <summary>
    /// The sum decides each channel: 0.4 + 0.5 gives 0, and 0.4 + 0.7 gives 1.
    /// </summary>
    public static Vector3 HardMix(Vector3 s, Vector3 d) => Each(s, d, (s, d) => MathF.Floor(s + d));
    public static Vector3 Difference(Vector3 s, Vector3 d) => Each(s, d, (s, d) => MathF.Abs(d - s));
    public static Vector3 Exclusion(Vector3 s, Vector3 d) => Each(s, d, (s, d) => s + d - 2 * (s * d));
    public static Vector3 Subtract(Vector3 s, Vector3 d) => s - d;
    public static Vector3 Divide(Vector3 s, Vector3 d) => s.DivideComponentWise(d);

    public static Vector3 SoftLight(Vector3 s, Vector3 d) => Each(s, d, (s, d) =>
    {
        if (s < 0.5f) return d - (1 - d) * ((1 - 2 * s) * d);
        var strength = 2 * s - 1;
        // The polynomial replaces the square root for dark destinations, where the root is too
        // steep. Both reach 0.5 at d = 0.25, so the curve stays continuous. At s = 0.5 the
        // strength is 0 and d is unchanged.
        return d < 0.25f ? strength * d * ((16 * d - 12) * d + 3) + d : strength * (MathF.Sqrt(d) - d) + d;
    });

    public static Vector3 PinLight(Vector3 s, Vector3 d) => Each(s, d, (s, d) =>
    {
        // The result is d limited to the range from 2 * s - 1 to 2 * s. For s = 0.75, a d of 0.25
        // is raised to 0.5.
        var lightest = 2 * s - 1;
        if (lightest > d) return lightest;
        return d * 0.5 > s ? 2 * s : d;
    });

    /// <summary>Returns the colour whose components have the smaller sum.</summary>
    public static Vector3 DarkerColour(Vector3 s, Vector3 d) => s.X + s.Y + s.Z < d.X + d.Y + d.Z ? s : d;

    /// <summary>Returns the colour whose components have the greater sum.</summary>
    public static Vector3 LighterColour(Vector3 s, Vector3 d) => s.X + s.Y + s.Z > d.X + d.Y + d.Z ? s : d;

    public static Vector3 Hue(Vector3 s, Vector3 d) => ToRGB(ToHSV(d).WithX(ToHSV(s).X));
    /// <summary>
    /// Hue and saturation come from the source, and just the value comes from the destination.
    /// </summary>
    public static Vector3 Colour(Vector3 s, Vector3 d) => ToRGB(ToHSV(s).WithZ(ToHSV(d).Z));
    public static Vector3 Saturation(Vector3 s, Vector3 d) => ToRGB(ToHSV(d).WithY(ToHSV(s).Y));

    /// <summary>Returns the destination's colour with the brightness of the source.</summary>
    public static Vector3 Luminosity(Vector3 s, Vector3 d)
    {
        var light = LightOf(s);
        // The weights in LightOf add up to 1, so adding the difference to each channel gives the
        // colour exactly the lightness of the source.
        var colour = d.AddConstant(light - LightOf(d));
        var darkest = MathF.Min(colour.X, MathF.Min(colour.Y, colour.Z));
        var brightest = colour.Largest;
        // Scaling around the lightness moves the darkest channel to 0 and keeps the lightness.
        // Grey 0.2 over pure red gives (0.9, -0.1, -0.1), which becomes about (0.67, 0, 0).
        if (darkest < 0) return (colour.SubtractConstant(light) * light / (light - darkest)).AddConstant(light);
        if (brightest > 1) return (colour.SubtractConstant(light) * (1 - light) / (brightest - light)).AddConstant(light);
        return colour;
    }

    public static Vector3 ToHSV(Vector3 c)
    {
        var hsv = new Color(c.X, c.Y, c.Z).ToHSV();
        return new(hsv.H, hsv.S, hsv.V);
    }

    public static Vector3 ToRGB(Vector3 c) => ToVector(new HSVColour(c.X, c.Y, c.Z).ToRGB());

    /// <summary>
    /// Luminosity relies on these weights adding up to 1.
    /// </summary>
    private static float LightOf(Vector3 c) => 0.3f * c.X + 0.59f * c.Y + 0.11f * c.Z;
    private static Vector3 ToVector(Color colour) => new(colour.R, colour.G, colour.B);
    private static Vector3 Each(Vector3 s, Vector3 d, Func<float, float, float> blend) =>
        new(blend(s.X, d.X), blend(s.Y, d.Y), blend(s.Z, d.Z));
}
