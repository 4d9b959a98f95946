/*
 * Holds a colour as four floats without limiting them, so glowing values and negative differences
 * pass through the operators intact. Lerp depends on that, because it adds a scaled difference.
 * Only ToHex squeezes the parts into bytes, and TryParse reads such text back, along with shorter
 * forms.
 */
using System.Globalization;

namespace CornerOffice.Engine;

/// <summary>A colour with red, green, blue and opacity, from 0 to 1. Higher values glow.</summary>
public struct Color(float r, float g, float b, float a = 1) : IEquatable<Color>
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);
    public static readonly Color Grey = new(0.5f, 0.5f, 0.5f);
    public static readonly Color Red = new(1, 0, 0);
    public static readonly Color Green = new(0, 1, 0);
    public static readonly Color Blue = new(0, 0, 1);
    public static readonly Color Yellow = new(1, 0.92f, 0.016f);

    public float R = r;
    public float G = g;
    public float B = b;
    /// <summary>
    /// Opaque by default only through the constructor; a default Color has 0 in all four parts,
    /// like Clear.
    /// </summary>
    public float A = a;

    public readonly Color WithAlpha(float alpha) => new(R, G, B, alpha);

    public static Color Lerp(Color a, Color b, float t) => a + (b - a) * Mathf.Clamp01(t);

    /// <summary>Returns the colour as eight hexadecimal digits: RRGGBBAA.</summary>
    public readonly string ToHex() => $"{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

    /// <summary>Reads a colour written as RGB, RGBA, RRGGBB or RRGGBBAA, with or without a # before it.</summary>
    public static bool TryParse(string text, out Color color)
    {
        // A failed parse leaves the caller with white.
        color = White;
        var digits = text.StartsWith('#') ? text[1..] : text;
        // Short forms double each digit: F80 becomes FF8800, and the next step adds FF for full
        // opacity.
        if (digits.Length is 3 or 4) digits = string.Concat(digits.Select(d => $"{d}{d}"));
        if (digits.Length == 6) digits += "FF";
        // The length check comes first, so the number always fits 32 bits. The style admits
        // hexadecimal digits only, without signs or spaces.
        if (digits.Length != 8 || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
            return false;
        color = new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
        return true;
    }

    /// <summary>
    /// Rounds before clamping: 0.5 gives 127.5, which goes to the even 128 (80 in hexadecimal),
    /// while a glowing 2 gives 510 and ends as 255.
    /// </summary>
    private static int Byte(float part) => Mathf.Clamp(Mathf.RoundToInt(part * 255), 0, 255);

    public static Color operator +(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);
    public static Color operator -(Color a, Color b) => new(a.R - b.R, a.G - b.G, a.B - b.B, a.A - b.A);
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public static Color operator *(Color c, float factor) => new(c.R * factor, c.G * factor, c.B * factor, c.A * factor);
    /// <summary>
    /// Scales opacity too. A divisor of 0 doesn't throw, but gives infinite or NaN parts.
    /// </summary>
    public static Color operator /(Color c, float divisor) => c * (1 / divisor);
    public static bool operator ==(Color a, Color b) => (Vector4)a == (Vector4)b;
    public static bool operator !=(Color a, Color b) => !(a == b);
    public static implicit operator Vector4(Color c) => new(c.R, c.G, c.B, c.A);
    public static implicit operator Color(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    /// <summary>
    /// Compares part by part with float.Equals, so NaN equals NaN and such a colour can still be
    /// found in a hash table.
    /// </summary>
    public readonly bool Equals(Color other) => R.Equals(other.R) && G.Equals(other.G) && B.Equals(other.B) && A.Equals(other.A);
    public override readonly bool Equals(object? other) => other is Color c && Equals(c);
    public override readonly int GetHashCode() => HashCode.Combine(R, G, B, A);
    public override readonly string ToString() => FormattableString.Invariant($"({R:0.###}, {G:0.###}, {B:0.###}, {A:0.###})");
}
