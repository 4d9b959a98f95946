using YamlDotNet.Core;
using YamlDotNet.Core.Events;

namespace CornerOffice.Engine;

/// <summary>A content file as a tree of texts, lists and maps.</summary>
internal sealed class ContentFile
{
    private readonly List<(int line, string problem)> _problems = [];
    private readonly string _folder;
    private readonly Lazy<ContentNode> _root;

    /// <summary>Creates a file that is read when its content is first needed, on any thread.</summary>
    public ContentFile(string folder, string path)
    {
        _folder = folder;
        Path = path;
        _root = new(Read);
    }

    /// <summary>The path within the assets' folder, with forward slashes.</summary>
    public string Path { get; }

    /// <summary>The file's name without its folder and extension.</summary>
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public ContentNode Root => _root.Value;

    /// <summary>
    /// Returns the class and the name of each object in a data file. This reads only the beginnings of the lines, which is far quicker
    /// than parsing the file. Returns null unless each class stands alone on an unindented line, with the names of its objects below,
    /// indented by two spaces.
    /// </summary>
    public List<(string word, string name)>? Skim()
    {
        var names = new List<(string word, string name)>();
        var word = "";
        foreach (var line in ReadLines())
        {
            var words = line.AsSpan().TrimStart(' ');
            var indent = line.Length - words.Length;
            if (words.IsEmpty || words[0] == '#' || (indent > 2 && names.Count > 0 && names[^1].word == word)) continue;
            var colon = words.IndexOf(':');
            if (colon < 1 || !char.IsLetterOrDigit(words[0])) return null;

            var key = words[..colon].TrimEnd().ToString();
            if (indent == 0 && colon == words.TrimEnd().Length - 1) word = key;
            else if (indent == 2 && word != "" && !names.Contains((word, key))) names.Add((word, key));
            else return null;
        }
        return names.Count > 0 ? names : null;
    }

    /// <summary>Adds the mistakes in the file to a list. The file is read first if nothing has read it yet.</summary>
    public void ReportProblems(Mistakes mistakes)
    {
        _ = Root;
        foreach (var (line, problem) in _problems) mistakes.Add(Path, line, problem);
    }

    /// <summary>
    /// Returns the content, or an empty text if the file can't be read or its syntax is wrong. <see cref="ReportProblems"/> tells the
    /// reasons.
    /// </summary>
    private ContentNode Read()
    {
        Scanner? scanner = null;
        try
        {
            using var text = File.OpenText(System.IO.Path.Combine(_folder, Path));
            scanner = new(text);
            return Parse(new Parser(scanner));
        }
        catch (YamlException error)
        {
            _problems.Add(((int)error.Start.Line, error.InnerException?.Message ?? error.Message));
        }
        catch (InvalidOperationException) when (scanner is not null)
        {
            // When a bracket is still open before the next line's key, the scanner reports only an error without a reason.
            _problems.Add(((int)scanner.CurrentPosition.Line, "a bracket is still open, from this line or one above"));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _problems.Add((1, error.Message));
        }
        return ContentNode.OfText(Path, 1, "");
    }

    private string[] ReadLines()
    {
        try
        {
            return File.ReadAllLines(System.IO.Path.Combine(_folder, Path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    private ContentNode Parse(IParser parser)
    {
        parser.Consume<StreamStart>();
        if (!parser.TryConsume<DocumentStart>(out _)) return ContentNode.OfText(Path, 1, "");
        var root = ReadNode(parser, 1);
        parser.Consume<DocumentEnd>();
        if (parser.TryConsume<DocumentStart>(out var second)) Complain(second, "a file holds one document only");
        return root;
    }

    private ContentNode ReadNode(IParser parser, int line)
    {
        if (parser.TryConsume<Scalar>(out var text))
        {
            RefuseAnchor(text);
            return ContentNode.OfText(Path, line, text.Value, text.Style != ScalarStyle.Plain);
        }
        if (parser.TryConsume<SequenceStart>(out var list))
        {
            RefuseAnchor(list);
            return ReadList(parser, line);
        }
        if (parser.TryConsume<MappingStart>(out var map))
        {
            RefuseAnchor(map);
            return ReadMap(parser, line);
        }
        var alias = parser.Consume<AnchorAlias>();
        Complain(alias, "write it out, or use `inherits`: there are no aliases");
        return ContentNode.OfText(Path, line, "");
    }

    private ContentNode ReadList(IParser parser, int line)
    {
        var items = new List<ContentNode>();
        while (!parser.TryConsume<SequenceEnd>(out _)) items.Add(ReadNode(parser, LineOf(parser.Current!)));
        return ContentNode.OfList(Path, line, items);
    }

    private ContentNode ReadMap(IParser parser, int line)
    {
        var map = new OrderedDictionary<string, ContentNode>();
        while (!parser.TryConsume<MappingEnd>(out _))
        {
            var key = parser.Consume<Scalar>();
            var value = ReadNode(parser, LineOf(key));
            if (!map.TryAdd(key.Value, value)) Complain(key, $"`{key.Value}` stands twice");
        }
        return ContentNode.OfMap(Path, line, map);
    }

    private void RefuseAnchor(NodeEvent node)
    {
        if (!node.Anchor.IsEmpty) Complain(node, "write it out, or use `inherits`: there are no anchors");
    }

    private void Complain(ParsingEvent at, string problem) => _problems.Add((LineOf(at), problem));

    private static int LineOf(ParsingEvent at) => (int)at.Start.Line;
}
