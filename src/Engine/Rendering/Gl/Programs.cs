using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>Optional parts of a fragment shader. For each part in use, the shader gets a <c>#define</c> of its name in capitals.</summary>
[Flags]
internal enum ShaderParts
{
    None,
    Image = 1,
    Masks = 2,

    /// <summary>
    /// Draws effects, and the UI that stands in the scene, onto the finished picture. Used only at the plain quality, where the scene
    /// itself is too coarse for them. There, the finished picture has no depth buffer, so the shader reads the depths of the scene.
    /// </summary>
    Sharp = 4,
}

/// <summary>The shader programs in use, by their files.</summary>
internal sealed class Programs(GL gl) : IDisposable
{
    private readonly Dictionary<Key, GlProgram> _programs = [];

    private readonly record struct Key(string Vertex, string Fragment, ShaderParts Parts, Pattern Pattern, bool IsPlain);

    /// <summary>
    /// Returns a program and makes it the current one. At the plain quality, <c>PLAIN</c> is defined in its files, and <c>PATTERN</c> is
    /// the number of the only pattern that it can draw. This saves time without a graphics card, where every branch of a shader costs
    /// time, even if it is not taken.
    /// </summary>
    public GlProgram Find(string vertex, string fragment, ShaderParts parts = default, Pattern pattern = default)
    {
        var key = new Key(vertex, fragment, parts, pattern, Quality.Current.IsPlain);
        if (!_programs.TryGetValue(key, out var program))
        {
            // The pattern is defined only in the fragment shader, so the text of the vertex shader stays the same for all patterns. The
            // driver can then reuse the compiled vertex shader, which takes longest to compile in software.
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
