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
}
