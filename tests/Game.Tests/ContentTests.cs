namespace CornerOffice.Tests;

public sealed class ContentTests
{
    /// <summary>
    /// Finds unknown fields, missing references, calls of methods that don't exist, and texts without a translation or a letter in the
    /// font.
    /// </summary>
    [Fact]
    public void EverythingAuthoredIsWithoutAMistake()
    {
        using var stage = new Stage();
        var mistakes = Assets.Check();
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }

    [Fact]
    public void TheGameNeedsNoContentOfTheTests()
    {
        using var stage = new Stage();
        using var content = TestContent.OfTheGameAlone();
        var mistakes = Assets.Check();
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }
}
