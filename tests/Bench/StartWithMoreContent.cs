using System.Text.RegularExpressions;

namespace CornerOffice.Bench;

/// <summary>How much longer the start takes with more floors, moves, careers and weapons.</summary>
internal sealed class StartWithMoreContent : Benchmark
{
    public override string Name => "Start with ten times the content / today";
    public override double Limit => 1.35;

    public override double Measure()
    {
        var larger = Directory.CreateTempSubdirectory("bench").FullName;
        try
        {
            CopyFolder(Start.GameFolder, larger);
            var assets = Path.Combine(larger, "assets");
            CopyFolder(AssetFolder.Path, assets);
            foreach (var file in Directory.GetFiles(assets, "*.yaml", SearchOption.AllDirectories)) Multiply(file);
            return Median(() => Start.StartOnce(larger) / Start.StartOnce(Start.GameFolder));
        }
        finally
        {
            Directory.Delete(larger, recursive: true);
        }
    }

    /// <summary>
    /// Writes nine copies of a file, and gives everything in them new names. Templates and scenes get theirs from the name of the file.
    /// Settings, layers and the mixer are left out, because they can exist only once.
    /// </summary>
    private static void Multiply(string file)
    {
        var text = File.ReadAllText(file);
        if (Regex.IsMatch(file, "settings|layers|mixer")) return;
        var describesObjects = Regex.IsMatch(file, "templates|scenes");
        for (var twin = 1; twin < 10; twin++)
        {
            var renamed = describesObjects ? text : Regex.Replace(text, @"(?m)^  (\w[^:\n]*):", $"  $1 twin {twin}:");
            File.WriteAllText(Path.ChangeExtension(file, $"{twin}.yaml"), renamed);
        }
    }

    private static void CopyFolder(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
    }
}
