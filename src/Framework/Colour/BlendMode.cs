namespace CornerOffice.Framework;

/// <summary>How the colours of an image are combined with those of the image below, as in image editors.</summary>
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
