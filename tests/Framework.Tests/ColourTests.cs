/*
 * Compares colour conversions, component changes and blend modes with known values. Conversions
 * are checked in both directions, so an error in either one shows. Blending is tested with greys
 * first, where all three channels agree and one number is enough, and then with colours for the
 * modes that treat channels differently or work on hue.
 */
namespace CornerOffice.Framework.Tests;

public sealed class ColourTests
{
    /// <summary>
    /// For 336699 the channels are 0.2, 0.4 and 0.6. The value is the largest, 0.6; the saturation
    /// is 0.4 / 0.6; the hue is 240 - 60 * 0.2 / 0.4 = 210 degrees.
    /// </summary>
    [Theory]
    [InlineData("FF0000", 0, 1, 1)]
    [InlineData("#FFFF00", 60, 1, 1)]
    [InlineData("FF00FF", 300, 1, 1)]
    [InlineData("000000", 0, 0, 0)]
    [InlineData("336699", 210, 0.6667f, 0.6f)]
    public void ColoursConvertToHSVAndHCLAndBack(string hex, float degrees, float saturation, float value)
    {
        var colour = new HSVColour(hex);
        Assert.Equal([degrees, saturation, value], new[] { colour.H * 360, colour.S, colour.V }, (a, b) => MathF.Abs(a - b) < 0.001f);
        Assert.Equal(hex.TrimStart('#') + "FF", colour.GetHex());
        Assert.True(Near(new HCLColour(colour.ToRGB()).ToRGB(), colour.ToRGB()));
    }

    [Fact]
    public void HueLerpTakesTheShortWayAndBlackHasNoHue()
    {
        // Red lies at 0 and blue at 240 degrees. The short way goes backward through 360, and its
        // middle is 300.
        Assert.Equal(300, HSVColour.Lerp(Color.Red, Color.Blue, 0.5f).H * 360, 0.01f);
        var dark = HSVColour.Lerp(Color.Black, Color.Red, 0.5f);
        // Black takes its hue and saturation from the other colour, so only the value is halved
        // and the mixture does not turn grey.
        Assert.Equal((0, 1, 0.5f), (dark.H, dark.S, dark.V));
        // A position beyond 1 is held at the second colour.
        Assert.True(new ColourPair(Color.Red, Color.Blue).Lerp(2) == Color.Blue);
    }

    [Fact]
    public void ColourComponentsAreReplacedShiftedAndRead()
    {
        // A value halfway between two thousandths goes to the even one.
        Assert.Equal([0.012f, 0.014f], new[] { 0.0125f, 0.0135f }.Select(XYZColour.Round));
        var white = Color.White.ToXYZ();
        Assert.Equal((0.95f, 1, 1.088f, 100), (white.X, white.Y, white.Z, Color.White.ToLAB().L));
        var lab = new LABColour(50, 0, 0, 1) { A = -20 };
        Assert.Equal(-20, lab.A);

        Assert.True(Near(Color.Red.WithHueShift(1 / 3f), Color.Green) && Near(Color.Black.WithValueShift(0.5f), Color.Grey));
        // The saturation stops at 0 while value and alpha stay, so each channel rises to the
        // largest, 0.6.
        Assert.True(Near(new Color(0.2f, 0.4f, 0.6f, 0.8f).WithSaturationShift(-1), new(0.6f, 0.6f, 0.6f, 0.8f)));

        // Red is the lowest byte. Alpha is the highest, so a colour with an alpha of half or more is negative.
        Assert.Equal([-1, 255, int.MinValue], new[] { Color.White, new(1, 0, 0, 0), new(0, 0, 0, 0.5f) }.Select(c => c.ToInt()));
        Assert.Equal(1, Color.White.GetLuminance(), 0.0001f);
        Assert.Equal(0.417f, Color.White.GetHDRIntensity(), 0.001f);
    }

    /// <summary>
    /// Overlay lets the destination choose the formula and HardLight the source: 2 * 0.8 * 0.2 =
    /// 0.32 against 1 - 2 * 0.2 * 0.8 = 0.68. Results are not clamped, so ColourDodge with a source
    /// of 1 divides by zero and gives infinity.
    /// </summary>
    [Theory]
    [InlineData(BlendMode.Overlay, 0.8f, 0.2f, 0.32f)]
    [InlineData(BlendMode.HardLight, 0.8f, 0.2f, 0.68f)]
    [InlineData(BlendMode.SoftLight, 1, 0.25f, 0.5f)]
    [InlineData(BlendMode.SoftLight, 0.5f, 0.7f, 0.7f)]
    [InlineData(BlendMode.HardMix, 0.6f, 0.4f, 1)]
    [InlineData(BlendMode.PinLight, 0.2f, 0.9f, 0.4f)]
    [InlineData(BlendMode.PinLight, 0.2f, 0.3f, 0.3f)]
    [InlineData(BlendMode.ColourDodge, 1, 0.5f, float.PositiveInfinity)]
    [InlineData(BlendMode.Luminosity, 0.5f, 0.2f, 0.5f)]
    public void BlendModesOfGreys(BlendMode mode, float source, float destination, float expected)
    {
        var blended = mode.Blend(new Color(source, source, source, 0), new Color(destination, destination, destination, 0));
        Assert.Equal(expected, blended.G, 0.0001f);
        // The result is opaque although both inputs have an alpha of 0.
        Assert.Equal(1, blended.A);
    }

    [Fact]
    public void BlendModesOfColours()
    {
        Assert.True(BlendMode.Darken.Blend(new Vector3(0.5f, 0.2f, 0.9f), new(0.5f, 0.4f, 0.1f)) == new Vector3(0.5f, 0.2f, 0.1f));
        // The hue comes from the source, and the brightness of 0.5 from the destination.
        Assert.True(Near(BlendMode.Hue.Blend(Color.Red, new Color(0, 0, 0.5f)), new(0.5f, 0, 0)));
        Assert.Throws<ArgumentOutOfRangeException>("blendMode", () => ((BlendMode)25).Blend(Color.Red, Color.Red));
    }

    /// <summary>
    /// The distance includes alpha, so a lost alpha fails the comparison too.
    /// </summary>
    private static bool Near(Color a, Color b) => Vector4.Distance(a, b) < 0.02f;
}
