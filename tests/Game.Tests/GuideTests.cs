using System.Text.RegularExpressions;

namespace CornerOffice.Tests;

public sealed class GuideTests
{
    /// <summary>
    /// The examples in docs/adding.md, each with the file to which it is added. Examples that a developer has already copied into the
    /// game, and may have changed there, are left out.
    /// </summary>
    internal static (string path, string text)[] Examples =>
    [
        .. from example in Regex.Matches(ReadPage("adding"), @"(?s)```yaml\s+# assets/(\S+)(.*?)```")
           let path = example.Groups[1].Value
           let text = example.Groups[2].Value.Trim()
           where !IsTried(path, text)
           select (path, text),
    ];

    [Fact]
    public void TheExamplesInTheGuideToAddingAreValidContent()
    {
        using var stage = new Stage();
        using var content = TestContent.OfTheGameAlone(Examples);
        var mistakes = Assets.Check();
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }

    /// <summary>
    /// Code in the guide begins with the name of its file. If that file isn't part of the game, <c>LadderInspectorTests</c> contains the
    /// code and runs it.
    /// </summary>
    [Fact]
    public void TheCodeInTheGuideToAddingMatchesTheFilesItNames()
    {
        var examples = Regex.Matches(ReadPage("adding"), @"(?s)// (\S+\.cs)\n(.*?)(?=\n// \S+\.cs\n|\n```)");
        Assert.NotEmpty(examples);
        foreach (var (path, lines) in examples.Select(match => (match.Groups[1].Value, match.Groups[2].Value.Split('\n'))))
        {
            var file = AssetFolder.PathOf($"../{path}");
            if (!File.Exists(file)) file = AssetFolder.PathOf("../tests/Game.Tests/Enemies/LadderInspectorTests.cs");
            var code = File.ReadLines(file).Select(line => line.Trim()).ToHashSet();
            Assert.All(lines, line => Assert.Contains(line.Trim(), code));
        }
    }

    [Fact]
    public void TheExamplesOfHabitsAreRealCode()
    {
        var code = Directory.GetFiles(AssetFolder.PathOf("../src/Game"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(File.ReadLines).Select(line => line.Trim()).ToHashSet();
        var examples = Regex.Matches(ReadPage("habits"), "(?s)```csharp\n(.*?)\n```")
            .SelectMany(match => match.Groups[1].Value.Split('\n'));

        Assert.All(examples, line => Assert.Contains(code, written => written.EndsWith(line)));
    }

    /// <summary>Returns whether the game has the example's template, or everything that the example adds to a file of data.</summary>
    private static bool IsTried(string path, string text)
    {
        var file = AssetFolder.PathOf(path);
        if (!File.Exists(file) || path.StartsWith("templates/")) return File.Exists(file);
        var content = File.ReadAllText(file);
        return Regex.Matches(text, "(?m)^  [^ ][^:]*:").All(name => content.Contains(name.Value));
    }

    private static string ReadPage(string name) => File.ReadAllText(AssetFolder.PathOf($"../docs/{name}.md"));
}
