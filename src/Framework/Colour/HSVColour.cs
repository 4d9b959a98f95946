/*
 * Converts colours between RGB and hue, saturation and value, and blends them in that form. The
 * RGB constructor takes the value from the largest component, and the saturation and hue from its
 * distance to the others; ToRGB reverses this. The property setters keep the ranges: the hue wraps
 * while the rest is clamped, so a shift can simply be added. Lerp gets hue and saturation from
 * LerpHue, then blends value and alpha separately.
 */
using System.Globalization;

namespace CornerOffice.Framework;

/// <summary>A colour by its hue, saturation and value. The hue is a fraction of a turn: red is 0, green 1/3, blue 2/3.</summary>
public struct HSVColour
{
    [Authored] private float _h;
    [Authored] private float _s;
    [Authored] private float _v;
    [Authored] private float _a;

    public HSVColour(float hue, float saturation, float value, float alpha = 1) => (H, S, V, A) = (hue, saturation, value, alpha);

    public HSVColour(HSVColour colour) : this(colour._h, colour._s, colour._v, colour._a) { }

    public HSVColour(Color colour)
    {
        var max = MathF.Max(colour.R, MathF.Max(colour.G, colour.B));
        var delta = max - MathF.Min(colour.R, MathF.Min(colour.G, colour.B));

        // The factor, 1 / 360, turns degrees into a fraction of a turn.
        H = max > 0 && delta > 0 ? GetHue(colour, max, delta) * 0.0027777778f : 0;
        S = max > 0 ? delta / max : 0;
        // The setter cuts this to 1 after hue and saturation were worked out from the full
        // maximum, so (2, 1, 0) keeps its 30 degrees and comes back as (1, 0.5, 0).
        V = max;
        _a = colour.A;
    }

    /// <summary>Reads a colour written as RRGGBB, with or without a # before it.</summary>
    public HSVColour(string hex) : this(ReadHex(hex.Replace("#", ""))) { }

    public float H { readonly get => _h; set => _h = MathUtils.Wrap01(value); }
    public float S { readonly get => _s; set => _s = Mathf.Clamp01(value); }
    public float V { readonly get => _v; set => _v = Mathf.Clamp01(value); }
    public float A { readonly get => _a; set => _a = Mathf.Clamp01(value); }

    public void HueShift(float amount) => H += amount;

    public readonly Color ToRGB()
    {
        if (_s == 0) return new(_v, _v, _v, _a);
        var degrees = _h * 360;
        var chroma = _v * _s;
        var low = _v - chroma;
        // In each sixth of the circle one component equals the value, one equals low, and the
        // third runs between them. At 30 degrees, with S and V at 1, chroma is 1 and low is 0,
        // which gives (1, 0.5, 0).
        var (r, g, b) = degrees switch
        {
            < 60 => (_v, low + chroma * degrees / 60, low),
            < 120 => (low + chroma * (120 - degrees) / 60, _v, low),
            < 180 => (low, _v, low + chroma * (degrees - 120) / 60),
            < 240 => (low, low + chroma * (240 - degrees) / 60, _v),
            < 300 => (low + chroma * (degrees - 240) / 60, low, _v),
            <= 360 => (_v, low, low + chroma * (360 - degrees) / 60),
            _ => (0, 0, 0),
        };
        return new(Mathf.Clamp01(r), Mathf.Clamp01(g), Mathf.Clamp01(b), _a);
    }

    /// <summary>
    /// Returns a colour between two others. The hue takes the shorter way around the circle, and black and greys take the hue of the
    /// other colour.
    /// </summary>
    public static HSVColour Lerp(HSVColour a, HSVColour b, float t)
    {
        t = Mathf.Clamp01(t);
        var (hue, saturation) = LerpHue(a, b, t);
        return new(hue, saturation, Mathf.Lerp(a._v, b._v, t), Mathf.Lerp(a._a, b._a, t));
    }

    public static HSVColour Lerp(Color a, Color b, float t) => Lerp(new HSVColour(a), new HSVColour(b), t);

    public readonly string GetHex() => ToRGB().ToHex();
    public override readonly string ToString() => FormattableString.Invariant($"H:{_h} S:{_s} V:{_v}");

    private static float GetHue(Color colour, float max, float delta)
    {
        if (colour.G == max) return (colour.B - colour.R) / delta * 60 + 120;
        if (colour.B == max) return (colour.R - colour.G) / delta * 60 + 240;
        // Hues between magenta and red come out negative here: (1, 0, 0.5) gives -30, which
        // becomes 330.
        var hue = (colour.G - colour.B) / delta * 60;
        return hue < 0 ? hue + 360 : hue;
    }

    private static (float hue, float saturation) LerpHue(HSVColour a, HSVColour b, float t)
    {
        // Black is tested before grey because black made from RGB has a saturation of 0 too.
        // Halfway from black to red, the saturation thus stays 1 and the result is (0.5, 0, 0); a
        // blended saturation would give (0.5, 0.25, 0.25).
        if (a._v == 0) return (b._h, b._s);
        if (b._v == 0) return (a._h, a._s);
        var saturation = Mathf.Lerp(a._s, b._s, t);
        if (a._s == 0) return (b._h, saturation);
        if (b._s == 0) return (a._h, saturation);
        return (MathUtils.Wrap(Mathf.LerpAngle(a._h * 360, b._h * 360, t), 0, 360) / 360, saturation);
    }

    /// <summary>
    /// Needs at least six digits, or the slicing throws. Further digits are ignored.
    /// </summary>
    private static Color ReadHex(string digits) => new(ReadByte(digits[..2]), ReadByte(digits[2..4]), ReadByte(digits[4..6]));
    private static float ReadByte(string digits) => byte.Parse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture) / 255f;
}
