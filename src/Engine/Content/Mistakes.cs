namespace CornerOffice.Engine;

/// <summary>The mistakes in the content files. Each is reported once, and the game continues without the wrong piece.</summary>
internal sealed class Mistakes
{
    private readonly SortedSet<(string file, int line, string problem)> _all = [];

    /// <summary>Whether each mistake is logged as soon as it is found.</summary>
    public bool AreLogged { get; set; }

    public IEnumerable<string> All => _all.Select(Line);

    public void Add(ContentNode at, string problem) => Add(at.File, at.Line, problem);

    /// <summary>Adds a mistake about an unknown name, and says which known one was probably meant.</summary>
    public void Add(ContentNode at, string problem, string wrong, IEnumerable<string> known) =>
        Add(at, problem + Nearest.Hint(wrong, known));

    public void Add(string file, int line, string problem)
    {
        if (_all.Add((file, line, problem)) && AreLogged) Log.Error(Line((file, line, problem)));
    }

    private static string Line((string file, int line, string problem) mistake) => $"{mistake.file}:{mistake.line}: {mistake.problem}";
}
