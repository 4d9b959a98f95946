namespace CornerOffice.Framework;

/// <summary>How the colours of one picture are combined with those of the picture below, as in picture editors.</summary>
public enum BlendMode
{
    Darken,
    Multiply,
    ColourBurn,
    LinearBurn,
    DarkerColour,
    Lighten,
    Screen,
    ColourDodge,
    LinearDodge,
    LighterColour,
    Overlay,
    SoftLight,
    HardLight,
    VividLight,
    LinearLight,
    PinLight,
    HardMix,
    Difference,
    Exclusion,
    Subtract,
    Divide,
    Hue,
    Colour,
    Saturation,
    Luminosity,
}
