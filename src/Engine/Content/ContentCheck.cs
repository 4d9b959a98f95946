namespace CornerOffice.Engine;

/// <summary>
/// A check of texts for players, for instance whether the fonts have their letters. <see cref="Assets.Check"/> runs every class that
/// implements it.
/// </summary>
public interface ITextCheck
{
    /// <summary>Returns what is wrong with the words, or null if nothing is.</summary>
    string? FaultIn(string words);
}

/// <summary>Reads and creates everything authored, so that mistakes are found before anybody plays.</summary>
internal static class ContentCheck
{
    public static IReadOnlyList<string> Run(ContentLibrary library)
    {
        library.All(typeof(DataAsset));
        foreach (var scene in library.Scenes) library.FindScene(scene);
        // A template from which others inherit need not be complete by itself.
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
