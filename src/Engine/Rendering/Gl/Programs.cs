using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>The shaders in use, by their files.</summary>
internal sealed class Programs(GL gl) : IDisposable
{
    private readonly Dictionary<(string vertex, string fragment), GlProgram> _programs = [];

    public GlProgram Find(string vertex, string fragment)
    {
        if (!_programs.TryGetValue((vertex, fragment), out var program))
            _programs.Add((vertex, fragment), program = new(gl, $"{vertex}.vert", $"{fragment}.frag"));
        program.Use();
        return program;
    }

    public void Dispose()
    {
        foreach (var program in _programs.Values) program.Dispose();
    }
}
