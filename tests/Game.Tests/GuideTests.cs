using System.Text.RegularExpressions;

namespace CornerOffice.Tests;

public sealed class GuideTests
{
    /// <summary>Each example begins with a comment that names its file.</summary>
    [Fact]
    public void TheExamplesOfWhatToAddAreContentWithoutAMistake()
    {
        var page = File.ReadAllText(AssetFolder.PathOf("../docs/adding.md"));
        var examples = Regex.Matches(page, @"(?s)```yaml\s+# assets/(\S+)(.*?)```")
            .Select(match => (path: match.Groups[1].Value, text: match.Groups[2].Value)).ToArray();
        Assert.NotEmpty(examples);

        using var stage = new Stage();
        using var content = TestContent.OfTheGameAlone(examples);
        var mistakes = Assets.Check();
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }
}
