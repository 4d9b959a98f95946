using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>The shaders in use, by their files.</summary>
internal sealed class Programs(GL gl) : IDisposable
{
    private readonly Dictionary<(string vertex, string fragment, bool isPlain, Pattern pattern), GlProgram> _programs = [];

    /// <summary>
    /// At the plain quality the files find <c>PLAIN</c> defined, and one <c>PATTERN</c>: a processor that draws works through
    /// every branch of a shader, taken or not.
    /// </summary>
    public GlProgram Find(string vertex, string fragment, Pattern pattern = default)
    {
        var key = (vertex, fragment, isPlain: Quality.Current.IsPlain, pattern);
        if (!_programs.TryGetValue(key, out var program))
        {
            var defines = key.isPlain ? $"#define PLAIN\n#define PATTERN {(int)pattern}\n" : "";
            _programs.Add(key, program = new(gl, $"{vertex}.vert", $"{fragment}.frag", defines));
        }
        program.Use();
        return program;
    }

    public void Dispose()
    {
        foreach (var program in _programs.Values) program.Dispose();
    }
}
