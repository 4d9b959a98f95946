namespace CornerOffice.Tests;

public sealed class ContentTests
{
    /// <summary>
    /// Finds unknown fields, missing references, calls of methods that don't exist, texts without a translation, and letters that the
    /// font lacks.
    /// </summary>
    [Fact]
    public void AllContentPassesTheContentCheck()
    {
        using var stage = new Stage();
        var mistakes = Assets.Check();
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }

    [Fact]
    public void TheGamesContentIsValidWithoutTheTestsContent()
    {
        using var stage = new Stage();
        using var content = TestContent.OfTheGameAlone();
        var mistakes = Assets.Check();
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }

    /// <summary>Most floors below the ground are left by ladder, through a gap in the ceiling.</summary>
    [Fact]
    public void ARoomBelowTheGroundThatCanNeverBeLeftIsReported()
    {
        using var stage = new Stage();
        using var content = TestContent.OfTheGameAlone(
            ("data/rooms.yaml", """
                FloorInfo:
                  Spare: { inherits: Archive, floorHolderPrefabOptions: [{ floorHolders: [no-ladder, no-gap, both] }] }
                """),
            ("templates/no-ladder.yaml", "inherits: archive-floor"),
            ("templates/no-gap.yaml", "inherits: floor\n/Ladder: { inherits: hatch-ladder, at: [6, 0] }"),
            ("templates/both.yaml", "inherits: archive-floor\n/Way Up: { inherits: way-up-right }"));

        Assert.Collection(Assets.Check().Where(static mistake => mistake.StartsWith("data/rooms.yaml")),
            static mistake => Assert.Contains("no-gap has no way up", mistake),
            static mistake => Assert.Contains("no-ladder has no way up", mistake));
    }
}
