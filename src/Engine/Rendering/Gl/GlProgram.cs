using System.Runtime.InteropServices;
using System.Text;
using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>
/// A shader program on the graphics card, made from two files in the shaders' folder. If one of them is broken, the game continues
/// without what the program should draw.
/// </summary>
internal sealed class GlProgram : IDisposable
{
    private readonly GL _gl;
    private readonly uint _id;
    private readonly Dictionary<string, int> _locations = [];

    /// <summary>
    /// Compiles the two files. The defines are inserted below the first line of both files, the fragment defines only in the second file.
    /// </summary>
    public GlProgram(GL gl, string vertexFile, string fragmentFile, string defines = "", string fragmentDefines = "")
    {
        _gl = gl;
        _id = gl.CreateProgram();
        try
        {
            Attach(ShaderType.VertexShader, vertexFile, defines);
            Attach(ShaderType.FragmentShader, fragmentFile, defines + fragmentDefines);
            Link($"{vertexFile} and {fragmentFile}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error(error.Message);
            gl.DeleteProgram(_id);
            _id = 0;
        }
    }

    public void Use() => _gl.UseProgram(_id);
    public void Set(string name, int value) => _gl.Uniform1(LocationOf(name), value);
    public void Set(string name, float value) => _gl.Uniform1(LocationOf(name), value);
    public void Set(string name, Vector2 value) => _gl.Uniform2(LocationOf(name), value.X, value.Y);
    public void Set(string name, Vector4 value) => _gl.Uniform4(LocationOf(name), value.X, value.Y, value.Z, value.W);

    public void Set(string name, ReadOnlySpan<Vector4> values) =>
        _gl.Uniform4(LocationOf(name), MemoryMarshal.Cast<Vector4, float>(values));

    public void Dispose() => _gl.DeleteProgram(_id);

    private void Link(string files)
    {
        _gl.LinkProgram(_id);
        if (_gl.GetProgram(_id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidDataException($"{files} do not fit: {_gl.GetProgramInfoLog(_id)}");
        var frame = _gl.GetUniformBlockIndex(_id, "Frame");
        if (frame != uint.MaxValue) _gl.UniformBlockBinding(_id, frame, FrameBlock.Binding);
    }

    private int LocationOf(string name) =>
        _locations.TryGetValue(name, out var location) ? location : _locations[name] = _gl.GetUniformLocation(_id, name);

    private void Attach(ShaderType type, string file, string defines)
    {
        var shader = _gl.CreateShader(type);
        var source = Read(file);
        _gl.ShaderSource(shader, source.Insert(source.IndexOf('\n') + 1, defines));
        _gl.CompileShader(shader);
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidDataException($"{file} does not compile: {_gl.GetShaderInfoLog(shader)}");
        _gl.AttachShader(_id, shader);
        _gl.DeleteShader(shader);
    }

    /// <summary>Returns the text of a file. Files that it includes are inserted.</summary>
    private static string Read(string file)
    {
        const string Include = "#include \"";
        var text = new StringBuilder();
        foreach (var line in File.ReadAllText(AssetFolder.PathOf($"shaders/{file}")).Split('\n'))
            text.Append(line.StartsWith(Include) ? Read(line[Include.Length..].TrimEnd('"', '\r')) : line).Append('\n');
        return text.ToString();
    }
}
