namespace CornerOffice.Engine;

/// <summary>
/// Looks at texts for players, for instance whether the fonts have their letters. <see cref="Assets.Check"/> asks every
/// class that does so.
/// </summary>
public interface ITextCheck
{
    /// <summary>What is wrong with the words; null when nothing is.</summary>
    string? FaultIn(string words);
}

/// <summary>Reads and makes everything authored, so that mistakes are found before anybody plays.</summary>
internal static class ContentCheck
{
    public static IReadOnlyList<string> Run(ContentLibrary library)
    {
        library.All(typeof(DataAsset));
        foreach (var scene in library.Scenes) library.FindScene(scene);
        foreach (var template in library.Templates)
            if (!library.IsInherited(template)) library.Find(typeof(GameObject), template);

        library.FindFaults();
        CheckTexts(library);
        return [.. library.Mistakes.All];
    }

    private static void CheckTexts(ContentLibrary library)
    {
        var checks = GameCode.Types.Where(type => typeof(ITextCheck).IsAssignableFrom(type) && !type.IsAbstract)
            .Select(type => (ITextCheck)Activator.CreateInstance(type)!).ToList();
        foreach (var (source, english, chinese) in library.Texts.All.Values)
            foreach (var check in checks)
                if ((check.FaultIn(english) ?? check.FaultIn(chinese)) is { } fault) library.Mistakes.Add(source, fault);
    }
}
