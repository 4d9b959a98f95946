/*
 * Holds two colours and blends them by a fraction t, either directly with Color.Lerp or by
 * converting both to HSV or HCL, blending there and turning the result back into RGB.
 */
namespace CornerOffice.Framework;

/// <summary>Two colours, and the colours between them.</summary>
public struct ColourPair(Color firstColour, Color secondColour)
{
    [Authored] private Color _first = firstColour;
    [Authored] private Color _second = secondColour;

    public Color First { readonly get => _first; set => _first = value; }
    public Color Second { readonly get => _second; set => _second = value; }

    public readonly Color Lerp(float t) => Color.Lerp(_first, _second, t);
    public readonly Color LerpHSV(float t) => HSVColour.Lerp(_first, _second, t).ToRGB();
    public readonly Color LerpHCL(float t) => HCLColour.Lerp(_first, _second, t).ToRGB();
}
