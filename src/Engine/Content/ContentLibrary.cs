using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>
/// All content of some folders. At first it only reads the texts for players, and lists what else exists. Any other file is read when it
/// is needed, and its objects and assets are created when they are first asked for. From then on the same instance is returned.
/// </summary>
internal sealed class ContentLibrary
{
    private readonly Dictionary<string, string> _folderOfFile = [];
    private readonly List<ContentFile> _files = [];
    private readonly AssetIndex _assets;
    private readonly ObjectFiles _objects;
    private readonly ObjectMaker _maker;
    private readonly ContentReader _reader;

    private readonly Dictionary<string, GameObject> _templates = [];
    private readonly Dictionary<string, GameObject> _scenes = [];
    private readonly List<(DataAsset asset, ContentNode source)> _made = [];

    private LayerTable? _layers;

    /// <summary>Steps that fill in the values of new objects and assets.</summary>
    private readonly Queue<Action> _unfilled = new();

    /// <summary>New assets whose <c>OnLoad</c> and <c>OnEnable</c> must be called once their values are filled in.</summary>
    private readonly Queue<DataAsset> _awaitingLoad = new();

    public ContentLibrary(params string[] folders)
    {
        Texts = new(Mistakes);
        _assets = new(Mistakes);
        _objects = new(Mistakes);
        _maker = new(Mistakes);
        _reader = new(this);
        foreach (var folder in folders)
        {
            if (Directory.Exists(folder)) ReadFiles(folder);
            else Mistakes.Add(folder, 0, "there is no such folder, and so no content");
        }
        Mistakes.AreLogged = true;
    }

    public Mistakes Mistakes { get; } = new();
    public TextTable Texts { get; }
    public LayerTable Layers => _layers ??= new(All(typeof(Layer)).Cast<Layer>());
    public IReadOnlyCollection<string> Templates => _objects.Templates;
    public IReadOnlyCollection<string> Scenes => _objects.Scenes;

    /// <summary>Returns a data asset, a template or a template's component by its name, with all its values.</summary>
    public EngineObject? Find(Type type, string name) => Complete(() =>
    {
        if (typeof(DataAsset).IsAssignableFrom(type)) return _assets.Find(type, name) is { } entry ? AssetOf(entry) : null;
        return FindTemplate(name) is { } template ? FindPart(template, type) : null;
    });

    /// <summary>
    /// Returns all data assets of a type, in the order of their files. If the type is a component, returns the first one in each template
    /// that has any. If it is <see cref="GameObject"/>, returns all templates.
    /// </summary>
    public EngineObject[] All(Type type) => Complete(() =>
    {
        IEnumerable<EngineObject?> found = typeof(DataAsset).IsAssignableFrom(type)
            ? _assets.All(type).Select(AssetOf)
            : Templates.Where(name => _objects.Has(name, type)).Select(name => FindPart(FindTemplate(name)!, type));
        return found.OfType<EngineObject>().ToArray();
    });

    /// <summary>
    /// Returns an object that stands for a scene, with the scene's objects as its children. Null if there is no such scene.
    /// </summary>
    public GameObject? FindScene(string name) => Complete(() => FindObject(_scenes, name, _objects.ReadScene));

    /// <summary>Returns a template that may not have its values yet, for use while content is being read.</summary>
    public GameObject? FindTemplate(string name) =>
        FindObject(_templates, name, _objects.ReadTemplate) ?? FindObject(_templates, AsFileName(name), _objects.ReadTemplate);

    /// <summary>Returns a data asset that may not have its values yet, for use while content is being read.</summary>
    public DataAsset? FindAsset(Type type, ContentNode name) => _assets.Find(type, name) is { } entry ? AssetOf(entry) : null;

    /// <summary>Returns the template itself, or the first component of a type in it.</summary>
    public static EngineObject? FindPart(GameObject template, Type type)
    {
        if (type == typeof(GameObject)) return template;
        return template.GetComponentsInChildren<Component>(true).FirstOrDefault(type.IsInstanceOfType);
    }

    /// <summary>Returns a new asset without a name, from values that are written where it is used.</summary>
    public DataAsset MakeAsset(Type type, ContentNode node) => MakeAsset(_assets.ClassFor(type, node), "", node);

    /// <summary>Returns the lines of <see cref="ContentListing"/> for all content with the given name.</summary>
    public IEnumerable<string> List(string name)
    {
        var objects = new[] { _objects.ReadTemplate(name), _objects.ReadScene(name) }.OfType<ObjectOutline>();
        return objects.SelectMany(static thing => ContentListing.Of(thing))
            .Concat(_assets.Named(name).SelectMany(List));
    }

    /// <summary>Whether any object that was read so far inherits from a template. Such a template need not be complete by itself.</summary>
    public bool IsInherited(string template) => _objects.IsInherited(template);

    /// <summary>Reads the remaining files, so that no frame has to wait for one. May run on another thread.</summary>
    public void ReadAllFiles()
    {
        foreach (var file in _files) _ = file.Root;
    }

    /// <summary>Enables all loaded assets again. Called when another test's <see cref="Stage"/> begins.</summary>
    public void Wake()
    {
        foreach (var (asset, _) in _made) Guard(asset, asset.CallEnable);
    }

    /// <summary>Adds the faults that assets find in themselves to the mistakes.</summary>
    public void FindFaults()
    {
        // No foreach: to find its faults, an asset may read others, which are then added to the list.
        for (var i = 0; i < _made.Count; i++)
            foreach (var fault in _made[i].asset.FindFaults()) Mistakes.Add(_made[i].source, fault);
    }

    private IEnumerable<string> List(AssetEntry data) =>
        ContentListing.Of($"{data.Type.Name} {data.Name}", _assets.Inherit(data.Type, data.Source));

    private void ReadFiles(string folder)
    {
        var paths = Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .Select(path => Path.GetRelativePath(folder, path).Replace('\\', '/'))
            .Order(StringComparer.Ordinal).ToArray();
        var files = paths.Where(path => path.EndsWith(".yaml")).Select(path => new ContentFile(folder, path)).ToArray();
        _files.AddRange(files);
        foreach (var file in files) Add(file);
        foreach (var path in paths) AddFileAsset(folder, path);
    }

    private void Add(ContentFile file)
    {
        switch (file.Path.Split('/')[0])
        {
            case "templates": _objects.AddTemplate(file); break;
            case "scenes": _objects.AddScene(file); break;
            case "texts": AddTexts(file); break;
            default: _assets.Add(file); break;
        }
    }

    private void AddTexts(ContentFile file)
    {
        file.ReportProblems(Mistakes);
        Texts.Add(file);
    }

    private void AddFileAsset(string folder, string path)
    {
        if (!ContentTypes.ByEnding.TryGetValue(Path.GetExtension(path), out var type)) return;
        _folderOfFile[path] = folder;
        _assets.Add(new AssetEntry(type, Path.GetFileNameWithoutExtension(path), ContentNode.OfText(path, 1, "")));
    }

    /// <summary>Returns what the function finds, after filling in its values and those of everything that it refers to.</summary>
    public T Complete<T>(Func<T> find)
    {
        var found = MakeContent(find);
        while (_awaitingLoad.TryDequeue(out var asset))
        {
            Guard(asset, asset.CallLoad);
            Guard(asset, asset.CallEnable);
            PerRunState.Watch(asset);
        }
        return found;
    }

    private T MakeContent<T>(Func<T> find)
    {
        var before = EngineObject.NumberAsContent(true);
        try
        {
            var found = find();
            while (_unfilled.TryDequeue(out var fill)) Guard(null, fill);
            return found;
        }
        finally
        {
            EngineObject.NumberAsContent(before);
        }
    }

    private DataAsset? AssetOf(AssetEntry entry)
    {
        if (entry.Asset != null) return entry.Asset;
        var isFile = entry.Type.IsDefined(typeof(FileAssetAttribute));
        return entry.Asset = isFile ? Open(entry) : MakeAsset(entry.Type, entry.Name, entry.Source);
    }

    private DataAsset MakeAsset(Type type, string name, ContentNode node)
    {
        var asset = (DataAsset)Activator.CreateInstance(type)!;
        asset.Name = name;
        _made.Add((asset, node));
        _unfilled.Enqueue(() => _reader.Fill(asset, _assets.Inherit(type, node), null));
        _awaitingLoad.Enqueue(asset);
        return asset;
    }

    private DataAsset? Open(AssetEntry entry)
    {
        var open = entry.Type.GetMethod("Open", [typeof(string)])!.CreateDelegate<Func<string, DataAsset>>();
        try
        {
            var asset = open(Path.Combine(_folderOfFile[entry.Source.File], entry.Source.File));
            asset.Name = entry.Name;
            _made.Add((asset, entry.Source));
            _awaitingLoad.Enqueue(asset);
            return asset;
        }
        catch (Exception error)
        {
            Mistakes.Add(entry.Source, error.Message);
            return null;
        }
    }

    private GameObject? FindObject(Dictionary<string, GameObject> made, string name, Func<string, ObjectOutline?> read)
    {
        if (made.TryGetValue(name, out var known) && known != null) return known;
        if (read(name) is not { } outline) return null;

        var parts = new List<(Component component, ContentNode node, ObjectOutline on)>();
        var template = made[name] = _maker.Make(outline, parts);
        foreach (var (component, node, on) in parts) _unfilled.Enqueue(() => _reader.Fill(component, node, on));
        _unfilled.Enqueue(() => parts.ForEach(static part => part.component.CallLoad()));
        CopyPlan.Prepare([.. parts.Select(part => part.component.GetType()).Distinct()]);
        return template;
    }

    /// <summary>Returns a name in the style of file names: <c>sound-pool</c> for Sound Pool.</summary>
    private static string AsFileName(string name) => name.Replace(' ', '-').ToLowerInvariant();

    private static void Guard(DataAsset? asset, Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception error)
        {
            Log.Exception(error, asset);
        }
    }
}
