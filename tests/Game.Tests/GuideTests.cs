using System.Text.RegularExpressions;

namespace CornerOffice.Tests;

public sealed class GuideTests
{
    /// <summary>Each example begins with a comment that names its file. Whoever tries one has it in the game already.</summary>
    [Fact]
    public void TheExamplesOfWhatToAddAreContentWithoutAMistake()
    {
        var page = ReadPage("adding");
        var examples = Regex.Matches(page, @"(?s)```yaml\s+# assets/(\S+)(.*?)```")
            .Select(match => (path: match.Groups[1].Value, text: match.Groups[2].Value.Trim())).ToArray();
        Assert.NotEmpty(examples);

        using var stage = new Stage();
        using var content = TestContent.OfTheGameAlone([.. examples.Where(example => !IsTried(example.path, example.text))]);
        var mistakes = Assets.Check();
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }

    [Fact]
    public void TheExamplesOfHabitsStandInTheCode()
    {
        var code = Directory.GetFiles(AssetFolder.PathOf("../src/Game"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(File.ReadLines).Select(line => line.Trim()).ToHashSet();
        var examples = Regex.Matches(ReadPage("habits"), "(?s)```csharp\n(.*?)\n```")
            .SelectMany(match => match.Groups[1].Value.Split('\n'));

        Assert.Empty(examples.Where(line => !code.Any(written => written.EndsWith(line))));
    }

    private static bool IsTried(string path, string text) =>
        AssetFolder.PathOf(path) is var file && File.Exists(file) && text.Split('\n').All(File.ReadAllText(file).Contains);

    private static string ReadPage(string name) => File.ReadAllText(AssetFolder.PathOf($"../docs/{name}.md"));
}
