namespace CornerOffice.Tests.Presentation;

/// <summary>
/// Tests of the players' colours. Players must recognise their hero, bar and cursor, even if they can't tell red from green.
/// </summary>
public sealed class PlayerColorTests : IDisposable
{
    /// <summary>
    /// The smallest distance that two players' colours may have in the CIELAB colour space. Most people see a distance of 10 at a glance.
    /// </summary>
    private const float MinDifference = 25;

    /// <summary>
    /// The luminance of a dark floor in lamplight. A figure is easy to see if its contrast with the floor is at least 3:1.
    /// </summary>
    private const float DarkFloorLuminance = 0.06f;

    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    /// <summary>
    /// Each row is a 3x3 matrix that turns a colour into what a colour-blind person sees. The first row is for people without the cones
    /// for red, and the second for people without those for green.
    /// </summary>
    [Theory]
    [InlineData(0.152f, 1.053f, -0.205f, 0.115f, 0.786f, 0.099f, -0.004f, -0.048f, 1.052f)]
    [InlineData(0.367f, 0.861f, -0.228f, 0.280f, 0.673f, 0.047f, -0.012f, 0.043f, 0.969f)]
    public void ColourBlindPeopleCanTellAllPlayersApart(params float[] seen)
    {
        var colors = Assets.Find<ColorSettings>("ColorSettings")!.playerVontelColors.ConvertAll(colors => colors.playerUIColor);
        for (var one = 0; one < colors.Count; one++)
            for (var other = 0; other < one; other++)
            {
                var difference = Vector3.Distance(Perceive(colors[one], seen), Perceive(colors[other], seen));
                Assert.True(difference > MinDifference, $"Players {other + 1} and {one + 1} differ by {difference:0}");
            }
    }

    [Fact]
    public void EveryPlayerStandsOutFromADarkFloor()
    {
        foreach (var colors in Assets.Find<ColorSettings>("ColorSettings")!.playerVontelColors)
            Assert.All([colors.playerUIColor, colors.bodyMaterial.color], color =>
            {
                var luminance = 0.213f * Linear(color.R) + 0.715f * Linear(color.G) + 0.072f * Linear(color.B);
                Assert.InRange((luminance + 0.05f) / (DarkFloorLuminance + 0.05f), 3, 21);
            });
    }

    private static Vector3 Perceive(Color color, float[] seen)
    {
        var light = new Vector3(Linear(color.R), Linear(color.G), Linear(color.B));
        var (red, green, blue) = (Part(0), Part(3), Part(6));
        var x = MathF.Cbrt((0.412f * red + 0.358f * green + 0.181f * blue) / 0.95f);
        var y = MathF.Cbrt(0.213f * red + 0.715f * green + 0.072f * blue);
        var z = MathF.Cbrt((0.019f * red + 0.119f * green + 0.95f * blue) / 1.089f);
        return new(116 * y, 500 * (x - y), 200 * (y - z));

        float Part(int row) => Mathf.Clamp01(Vector3.Dot(light, new(seen[row], seen[row + 1], seen[row + 2])));
    }

    private static float Linear(float part) => MathF.Pow(part, 2.2f);
}
