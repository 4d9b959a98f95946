using YamlDotNet.Core;
using YamlDotNet.Core.Events;

namespace CornerOffice.Engine;

/// <summary>One file of content, read but not yet understood.</summary>
internal sealed class ContentFile
{
    private readonly List<(int line, string problem)> _problems = [];

    private ContentFile(string path)
    {
        Path = path;
        Root = ContentNode.OfText(path, 1, "");
    }

    /// <summary>From the assets' folder, with slashes.</summary>
    public string Path { get; }

    /// <summary>Without folder and ending.</summary>
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public ContentNode Root { get; private set; }
    public IReadOnlyList<(int line, string problem)> Problems => _problems;

    /// <summary>Reads a file. What is wrong with it is noted, and the rest of it is left out.</summary>
    public static ContentFile Read(string folder, string path)
    {
        var file = new ContentFile(path);
        try
        {
            using var text = File.OpenText(System.IO.Path.Combine(folder, path));
            file.Parse(new Parser(text));
        }
        catch (YamlException error)
        {
            file._problems.Add(((int)error.Start.Line, error.InnerException?.Message ?? error.Message));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            file._problems.Add((1, error.Message));
        }
        return file;
    }

    private void Parse(IParser parser)
    {
        parser.Consume<StreamStart>();
        if (!parser.TryConsume<DocumentStart>(out _)) return;
        Root = ReadNode(parser, 1);
        parser.Consume<DocumentEnd>();
        if (parser.TryConsume<DocumentStart>(out var second)) Complain(second, "a file holds one document only");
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
