namespace CornerOffice.Framework;

/// <summary>A colour by its hue in degrees, its chroma, and its lightness from 0 to 100. Equal differences look equally large.</summary>
public struct HCLColour
{
    [Authored] private float _h;
    [Authored] private float _c;
    [Authored] private float _l;
    [Authored] private float _a;

    public HCLColour(float h, float c, float l, float a) => (_h, _c, _l, A) = (h, c, l, a);

    public HCLColour(Color colour)
    {
        var lab = new LABColour(colour);
        var degrees = MathF.Atan2(lab.B, lab.A) * Mathf.RadToDeg;
        _h = degrees < 0 ? degrees + 360 : degrees;
        _c = MathF.Sqrt(lab.A * lab.A + lab.B * lab.B);
        _l = lab.L;
        _a = colour.A;
    }

    public float H { readonly get => _h; set => _h = value; }
    public float C { readonly get => _c; set => _c = value; }
    public float L { readonly get => _l; set => _l = value; }
    public float A { readonly get => _a; set => _a = Mathf.Clamp01(value); }

    public readonly Color ToRGB()
    {
        var (sin, cos) = MathF.SinCos(_h * Mathf.DegToRad);
        return new LABColour(_l, _c * cos, _c * sin, _a).ToRGB();
    }

    /// <summary>Returns a colour between two others. The hue takes the shorter way around the circle.</summary>
    public static HCLColour Lerp(HCLColour fromColour, HCLColour toColour, float t)
    {
        var (from, to) = (fromColour._h, toColour._h);
        if (to - from > 180) from += 360;
        else if (from - to > 180) to += 360;
        return new(Mathf.Lerp(from, to, t), Mathf.Lerp(fromColour._c, toColour._c, t), Mathf.Lerp(fromColour._l, toColour._l, t),
            Mathf.Lerp(fromColour._a, toColour._a, t));
    }

    public static HCLColour Lerp(Color fromColour, Color toColour, float t) => Lerp(new HCLColour(fromColour), new HCLColour(toColour), t);
}

public static partial class MathUtils
{
    /// <summary>Returns a colour a little nearer to the second one, blended as <see cref="HCLColour"/>. Call this in each frame.</summary>
    public static Color HCLApproach(Color from, Color to, float speed) => HCLColour.Lerp(from, to, Fraction(speed, Time.Delta)).ToRGB();
}
