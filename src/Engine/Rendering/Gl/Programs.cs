using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>What only some uses of a shader need. Its files find each part defined, in capitals.</summary>
[Flags]
internal enum ShaderParts
{
    None,
    Image = 1,
    Masks = 2,

    /// <summary>It draws onto the enlarged plain scene, and looks up how far that is.</summary>
    Sharp = 4,
}

/// <summary>The shaders in use, by their files.</summary>
internal sealed class Programs(GL gl) : IDisposable
{
    private readonly Dictionary<Key, GlProgram> _programs = [];

    private readonly record struct Key(string Vertex, string Fragment, ShaderParts Parts, Pattern Pattern, bool IsPlain);

    /// <summary>
    /// At the plain quality the files find <c>PLAIN</c> defined, and one <c>PATTERN</c>: a processor that draws works through
    /// every branch of a shader, taken or not.
    /// </summary>
    public GlProgram Find(string vertex, string fragment, ShaderParts parts = default, Pattern pattern = default)
    {
        var key = new Key(vertex, fragment, parts, pattern, Quality.Current.IsPlain);
        if (!_programs.TryGetValue(key, out var program))
        {
            // A processor that draws needs longest for the first file. It keeps what it has made of the same text for another pattern.
            var defines = key.IsPlain ? "#define PLAIN\n" : "";
            var fragmentDefines = key.IsPlain ? $"#define PATTERN {(int)pattern}\n" : "";
            foreach (var part in Enum.GetValues<ShaderParts>())
                if ((parts & part) != 0) fragmentDefines += $"#define {part.ToString().ToUpperInvariant()}\n";
            _programs.Add(key, program = new(gl, $"{vertex}.vert", $"{fragment}.frag", defines, fragmentDefines));
        }
        program.Use();
        return program;
    }

    public void Dispose()
    {
        foreach (var program in _programs.Values) program.Dispose();
    }
}
