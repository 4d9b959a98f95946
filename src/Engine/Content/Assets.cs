using System.Threading.Tasks;

namespace CornerOffice.Engine;

/// <summary>Finds templates and data assets by their names. The same name always returns the same instance.</summary>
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

            // Every object has a layer. Without this line, the layers would be created in the middle of creating the first object.
            _ = value.Layers;
        }
    }

    /// <summary>
    /// Returns the asset with the given name, or null if there is none. Its class is the given one or derives from it. A template is
    /// found as a <see cref="GameObject"/> or as any component that it has. A folder and a file extension in the name are ignored.
    /// </summary>
    public static T? Find<T>(string name) where T : EngineObject
    {
        if (_found.TryGetValue((typeof(T), name), out var known) && known != null) return (T)known;
        var found = Library.Find(typeof(T), name) ?? Library.Find(typeof(T), WithoutPath(name));
        if (found is not null) _found[(typeof(T), name)] = found;
        return (T?)found;
    }

    /// <summary>Returns all assets of a class and of those that derive from it. Their order is always the same.</summary>
    public static IReadOnlyList<T> All<T>() where T : EngineObject
    {
        if (!_all.TryGetValue(typeof(T), out var all)) _all[typeof(T)] = all = Library.All(typeof(T)).Cast<T>().ToArray();
        return (T[])all;
    }

    public static IReadOnlyList<EngineObject> All(Type type) => Library.All(type);

    /// <summary>Starts to read the game's own files on another thread, while the window opens.</summary>
    internal static void ReadAhead() => _reading = Task.Run(() => new ContentLibrary(AssetFolder.Path));

    /// <summary>
    /// Logs the mistakes that were found while the content files were listed. Later mistakes are logged as soon as they are found.
    /// </summary>
    internal static void Open()
    {
        foreach (var mistake in Library.Mistakes.All) Log.Error(mistake);
    }

    /// <summary>Reads all content and returns its mistakes: each with the file, the line, and what was probably meant.</summary>
    public static IReadOnlyList<string> Check() => ContentCheck.Run(Library);

    /// <summary>
    /// Returns a listing of the templates, scenes and data assets with this name, including what they inherit. Each value is followed by
    /// the file and the line that it comes from. Values that no file sets are not listed. They have the default of their class.
    /// </summary>
    public static IEnumerable<string> List(string name) => Library.List(name);

    /// <summary>Enables all assets again that were loaded for earlier tests, as if they had just been read.</summary>
    internal static void BeginRun() => _library?.Wake();

    private static ContentLibrary ReadWithTestContent() =>
        Directory.Exists(AssetFolder.TestPath) ? new(AssetFolder.Path, AssetFolder.TestPath) : new(AssetFolder.Path);

    private static string WithoutPath(string name)
    {
        var file = name[(name.LastIndexOf('/') + 1)..];
        return Path.HasExtension(file) ? Path.GetFileNameWithoutExtension(file) : file;
    }
}
