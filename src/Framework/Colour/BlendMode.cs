namespace CornerOffice.Framework;

/// <summary>The ways in which picture editors lay one colour over another.</summary>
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
