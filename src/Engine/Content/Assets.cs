using System.Threading.Tasks;

namespace CornerOffice.Engine;

/// <summary>Everything authored, by name. What is asked for twice is the same instance.</summary>
public static class Assets
{
    private static ContentLibrary? _library;
    private static Task<ContentLibrary>? _reading;
    private static readonly Dictionary<Type, object> _all = [];
    private static readonly Dictionary<(Type, string), EngineObject> _found = [];

    internal static ContentLibrary Library
    {
        get
        {
            if (_library is null) Library = _reading?.Result ?? ReadWithTestContent();
            return _library!;
        }
        set
        {
            _library = value;
            _all.Clear();
            _found.Clear();

            // Every object has a layer. If the first to ask were one that is being made, all others would be made within it.
            _ = value.Layers;
        }
    }

    /// <summary>
    /// The asset of a type, subtypes included, with a name; null where there is none. A template is a <see cref="GameObject"/>,
    /// or any component that it has. A folder before the name and an ending after it are ignored.
    /// </summary>
    public static T? Find<T>(string name) where T : EngineObject
    {
        if (_found.TryGetValue((typeof(T), name), out var known) && known != null) return (T)known;
        var found = Library.Find(typeof(T), name) ?? Library.Find(typeof(T), WithoutPath(name));
        if (found is not null) _found[(typeof(T), name)] = found;
        return (T?)found;
    }

    /// <summary>All assets of a type, subtypes included, in a stable order.</summary>
    public static IReadOnlyList<T> All<T>() where T : EngineObject
    {
        if (!_all.TryGetValue(typeof(T), out var all)) _all[typeof(T)] = all = Library.All(typeof(T)).Cast<T>().ToArray();
        return (T[])all;
    }

    public static IReadOnlyList<EngineObject> All(Type type) => Library.All(type);

    /// <summary>Begins to read the game's own files on another thread, while the window opens.</summary>
    internal static void ReadAhead() => _reading = Task.Run(() => new ContentLibrary(AssetFolder.Path));

    /// <summary>
    /// Reads the files now, and logs what is wrong with them. Without this they are read when somebody asks, and a wrong
    /// file in which nobody is interested disturbs nobody.
    /// </summary>
    internal static void Open()
    {
        foreach (var mistake in Library.Mistakes.All) Log.Error(mistake);
    }

    /// <summary>Reads everything that there is, and answers what is wrong with it: file, line, and what was probably meant.</summary>
    public static IReadOnlyList<string> Check() => ContentCheck.Run(Library);

    /// <summary>
    /// Everything so named, a template, a scene or data, as it is after all inheritance: each value with the file and the line that
    /// it comes from. What is not written has the default of its class.
    /// </summary>
    public static IEnumerable<string> List(string name) => Library.List(name);

    /// <summary>What was read in an earlier run is told again, as if it had just been read.</summary>
    internal static void BeginRun() => _library?.Wake();

    private static ContentLibrary ReadWithTestContent() =>
        Directory.Exists(AssetFolder.TestPath) ? new(AssetFolder.Path, AssetFolder.TestPath) : new(AssetFolder.Path);

    private static string WithoutPath(string name)
    {
        var file = name[(name.LastIndexOf('/') + 1)..];
        return Path.HasExtension(file) ? Path.GetFileNameWithoutExtension(file) : file;
    }
}
