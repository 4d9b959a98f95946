/*
 * Turns content files into trees of outlines, which hold names, properties, component nodes and
 * children but create no objects yet. Files are first added under their names, and a read then
 * looks one up and walks its nodes. Each node starts from what it inherits or mirrors, or from an
 * empty outline, and its own entries are applied on top, which reads the children in turn. Files
 * that are being read are tracked on the way to stop circles. Wrong entries are reported as
 * mistakes and skipped, so a read still returns an outline.
 */
namespace CornerOffice.Engine;

/// <summary>Reads the files that describe objects: templates and scenes.</summary>
internal sealed class ObjectFiles(Mistakes mistakes)
{
    private static readonly string[] _properties = ["at", "rotation", "scale", "layer", "tag", "active"];

    private readonly Dictionary<string, ContentFile> _templates = [];
    private readonly Dictionary<string, ContentFile> _scenes = [];

    // The files that are being read now, to find a file that contains itself.
    private readonly HashSet<ContentFile> _open = [];

    /// <summary>
    /// Grows only while files are read, so it covers just the outlines read so far. It can hold
    /// scenes too, because a name that is no template is looked up among them.
    /// </summary>
    private readonly HashSet<ContentFile> _inherited = [];

    public IReadOnlyCollection<string> Templates => _templates.Keys;
    public IReadOnlyCollection<string> Scenes => _scenes.Keys;

    public void AddTemplate(ContentFile file) => Add(_templates, file);
    public void AddScene(ContentFile file) => Add(_scenes, file);

    /// <summary>
    /// Builds a new outline from the file's nodes on each call, or returns null if the name is
    /// unknown.
    /// </summary>
    public ObjectOutline? ReadTemplate(string name) => Read(_templates, name);
    public ObjectOutline? ReadScene(string name) => Read(_scenes, name);

    /// <summary>
    /// Whether a template has a component of a type on any of its objects. True for every template if the type is
    /// <see cref="GameObject"/>.
    /// </summary>
    public bool Has(string template, Type type)
    {
        if (type == typeof(GameObject)) return true;
        // Reading the template first merges in what it inherits, so inherited components count and
        // removed ones don't. The name must be that of an added template.
        return ReadTemplate(template)!.Tree.SelectMany(outline => outline.Components.Keys)
            .Any(word => ContentTypes.Components.TryGetValue(word, out var component) && type.IsAssignableFrom(component));
    }

    /// <summary>Whether any object that was read so far inherits or mirrors the given template.</summary>
    public bool IsInherited(string template) => _inherited.Contains(_templates[template]);

    private void Add(Dictionary<string, ContentFile> files, ContentFile file)
    {
        // The first file keeps the name. The mistake is placed in the later file, which is left
        // out.
        if (!files.TryAdd(file.Name, file)) mistakes.Add(file.Root, $"{files[file.Name].Path} has the same name");
    }

    private ObjectOutline? Read(Dictionary<string, ContentFile> files, string name) =>
        files.TryGetValue(name, out var file) ? Read(file, file.Name, null) : null;

    private ObjectOutline Read(ContentFile file, string name, ObjectOutline? parent)
    {
        file.ReportProblems(mistakes);
        // The file stays open while its whole tree is read, nested files included. It is taken out
        // afterwards, so that two siblings can inherit the same template.
        _open.Add(file);
        var outline = Read(file.Root, name, parent);
        _open.Remove(file);
        return outline;
    }

    private ObjectOutline Read(ContentNode node, string name, ObjectOutline? parent)
    {
        var outline = Begin(node, name, parent);
        Apply(outline, node);
        return outline;
    }

    /// <summary>Returns a copy of what the object inherits or mirrors, or an empty outline.</summary>
    private ObjectOutline Begin(ContentNode node, string name, ObjectOutline? parent)
    {
        if (node["inherits"] is { } from && FindFile(from) is { } file)
        {
            var inherited = Read(file, name, parent);
            // A nested outline without a layer of its own gets layer 0 instead of its parent's
            // layer when the object is made.
            inherited.IsNested = parent is not null;
            return inherited;
        }
        // Reached also when `inherits` names no usable file, so `mirrors` then serves as the
        // second choice.
        if (node["mirrors"] is { } twin && FindTwin(twin, parent) is { } original) return original.Mirrored(name, parent);
        return new(name, parent);
    }

    private ContentFile? FindFile(ContentNode name)
    {
        if (!_templates.TryGetValue(name.ToString(), out var file) && !_scenes.TryGetValue(name.ToString(), out file))
        {
            mistakes.Add(name, $"no template is called {name}", name.ToString(), _templates.Keys);
            return null;
        }
        _inherited.Add(file);
        // If A has a child that inherits B, and B has a child that inherits A, reading A opens A,
        // then B, and finds A still open. The innermost child then inherits nothing, which ends
        // the recursion.
        if (!_open.Contains(file)) return file;
        mistakes.Add(name, $"{name} would hold itself");
        return null;
    }

    /// <summary>Returns the object to be mirrored: a nearby one or a template.</summary>
    private ObjectOutline? FindTwin(ContentNode name, ObjectOutline? parent)
    {
        if (parent?.FindNearest(name.ToString()) is [var beside, ..])
        {
            // The mistake doesn't stop the mirroring: the first object found is still used.
            if (beside.Row == name.ToString()) mistakes.Add(name, $"{name} is a row: only one object can be mirrored");
            return beside;
        }
        if (FindFile(name) is not { } file) return null;
        var template = Read(file, file.Name, null);
        template.IsNested = parent is not null;
        return template;
    }

    private void Apply(ObjectOutline outline, ContentNode node)
    {
        if (node.IsEmpty) return;
        if (node.Map is null)
        {
            mistakes.Add(node, $"`{node}` should be an object: its properties, components and children");
            return;
        }
        // Entries take effect in the order of the map, so a short name must be inherited or
        // exposed before an entry uses it.
        foreach (var (key, value) in node.Map)
            if (key is not ("inherits" or "mirrors")) Apply(outline, key, value);
    }

    private void Apply(ObjectOutline outline, string key, ContentNode value)
    {
        // The test for two slashes must come before the one for a single slash, which would match
        // both. Short names come last, so one that equals a property or starts with a capital is
        // never reached.
        if (key == "exposes") Expose(outline, value);
        else if (key.StartsWith("//")) Change(outline, key[2..], value);
        else if (key.StartsWith('/')) AddChild(outline, key[1..], value);
        else if (_properties.Contains(key)) outline.Properties[key] = value;
        else if (char.IsUpper(key[0])) SetComponent(outline, key, value);
        else if (outline.Exposed.TryGetValue(key, out var paths)) paths.ForEach(path => SetExposed(outline, path, value));
        else mistakes.Add(value, $"an object has no `{key}`", key, [.. _properties, .. outline.Exposed.Keys]);
    }

    private void Expose(ObjectOutline outline, ContentNode names)
    {
        foreach (var (name, paths) in names.Map ?? [])
            outline.Exposed[name] = [.. (paths.Items ?? [paths]).Select(static path => path.ToString())];
        if (names.Map is null) mistakes.Add(names, "`exposes` should be short names with the paths that they stand for");
    }

    /// <summary>
    /// Sets the value at a path that has a short name. The path <c>Label/Text.text</c> leads to the field <c>text</c> of the component
    /// <c>Text</c> on the object <c>Label</c>.
    /// </summary>
    private void SetExposed(ObjectOutline outline, string path, ContentNode value)
    {
        var slash = path.LastIndexOf('/');
        var target = slash < 0 ? outline : outline.FindBelow(path[..slash]).FirstOrDefault();
        if (target is null)
        {
            mistakes.Add(value, $"{outline.Path} exposes {path}, which is not there");
            return;
        }
        var member = path[(slash + 1)..].Split('.');
        // Wraps the value from the inside out: for `Label/Text.font.size`, member is Text, font,
        // size, and the value becomes a map of font that holds a map of size. Merging it into the
        // component leaves the other fields alone.
        for (var i = member.Length - 1; i > 0; i--) value = value.With(new OrderedDictionary<string, ContentNode> { [member[i]] = value });
        // A path without a dot, such as `Label/active`, is treated like a key written on the
        // target itself, so it can also lead to another short name.
        if (member.Length == 1) Apply(target, member[0], value);
        else SetComponent(target, member[0], value);
    }

    private static void SetComponent(ObjectOutline outline, string type, ContentNode value)
    {
        if (value.IsNull) outline.Components.Remove(type);
        else outline.Components[type] = outline.Components.TryGetValue(type, out var old) ? Inheritance.Merge(old, value) : value;
    }

    /// <summary>Changes or removes an inherited object, or all objects of an inherited <see cref="ObjectOutline.Row"/>.</summary>
    private void Change(ObjectOutline outline, string path, ContentNode value)
    {
        var found = outline.FindBelow(path);
        // Several matches are accepted only if they form one row. Objects that merely share a name
        // are ambiguous, and none is changed.
        if (found.Count != 1 && !IsRow(found))
        {
            var problem = found.Count == 0 ? "no inherited object is" : $"{found.Count} inherited objects are";
            mistakes.Add(value, $"{problem} called {path}", path, outline.Tree.Skip(1).Select(other => other.Name));
            return;
        }
        foreach (var inherited in found)
        {
            if (value.IsNull) inherited.Parent!.Children.Remove(inherited);
            else Apply(inherited, value);
        }
    }

    private static bool IsRow(List<ObjectOutline> objects) =>
        objects.Count > 0 && objects[0].Row is { } row && objects.All(other => other.Row == row && other.Parent == objects[0].Parent);

    private void AddChild(ObjectOutline outline, string name, ContentNode value)
    {
        if (outline.Children.Any(child => child.Name == name || child.Row == name))
        {
            mistakes.Add(value, $"{name} is there already: write //{name} to change it");
            return;
        }
        // Without several places in `at`, this is a single child that keeps its plain name.
        if (value["at"] is not { } at || Rows.PlacesIn(at, mistakes) is not { } places)
        {
            outline.Children.Add(Read(value, name, outline));
            return;
        }
        for (var i = 0; i < places.Count; i++)
        {
            // Three places for `Chair` give `Chair 1`, `Chair 2` and `Chair 3`, each read anew so
            // that it has its own outline. Reading stores the whole list under `at`, so the
            // object's own place must be set afterwards.
            var one = Read(value, $"{name} {i + 1}", outline);
            one.Properties["at"] = places[i];
            one.Row = name;
            outline.Children.Add(one);
        }
    }
}
