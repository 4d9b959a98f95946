using System.Text.RegularExpressions;

namespace CornerOffice.Tests;

public sealed class UseTests
{
    private const string ClassInContent = @"\b([A-Z]\w+):";
    private const string Comment = @"(?m)(^|\s)(#|//+) .*$";

    /// <summary>
    /// Unused classes without a test. They hold a few values or do nothing, except for <see cref="ExplosionTest"/>, which acts only in a
    /// development build. Tests run in a release build.
    /// </summary>
    private static readonly Type[] _withNothingToTest =
    [
        typeof(Add30AD), typeof(Ammo), typeof(ArchetypeUnlockCheck), typeof(AssignAudioProfile), typeof(ChineseEnumTool),
        typeof(ExplosionTest), typeof(PlayerAmmoManager), typeof(SteamRemotePlayZone), typeof(TPRCashParticleUI),
    ];

    /// <summary>A class that nothing creates still compiles, but never runs.</summary>
    [Fact]
    public void EveryComponentAndDataClassIsUsedOrTested()
    {
        var named = Find("assets", "*.yaml", ClassInContent)
            .Concat(Find("tests/assets", "*.yaml", ClassInContent))
            .Concat(Find("src/Game", "*.cs", @"(?:Add|Create|Fetch|Transition)\w*<(\w+)>"))
            .Concat(Find("tests", "*.cs", @"\b([A-Z]\w+)"))
            .ToHashSet();
        var classes = typeof(Unit).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(EngineObject)) && !type.IsAbstract).ToArray();
        var used = classes.Where(type => named.Contains(type.Name)).Concat(_withNothingToTest).ToArray();

        var unused = classes.Where(type => !used.Any(type.IsAssignableFrom)).Select(type => type.Name).ToArray();
        Assert.True(unused.Length == 0, $"In no content, no code and no test: {string.Join(", ", unused)}");
    }

    private static IEnumerable<string> Find(string folder, string files, string pattern) =>
        Directory.EnumerateFiles(AssetFolder.PathOf($"../{folder}"), files, SearchOption.AllDirectories)
            .Where(path => Path.GetFileName(path) != $"{nameof(UseTests)}.cs" && !IsBuildOutput(path))
            .SelectMany(path => Regex.Matches(Regex.Replace(File.ReadAllText(path), Comment, ""), pattern))
            .Select(match => match.Groups[1].Value);

    private static bool IsBuildOutput(string path) => Regex.IsMatch(path, @"[/\\]obj[/\\]");
}
