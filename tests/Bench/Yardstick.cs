using Silk.NET.OpenGL;

namespace CornerOffice.Bench;

/// <summary>
/// Draws a picture that always costs the same. Some benchmarks divide their time by that of this picture, so that their results don't
/// depend on the machine. It takes about 10 ms on a machine of 2026.
/// </summary>
internal sealed class Yardstick(GL gl) : IDisposable
{
    private readonly GlProgram _program = new(gl, "picture.vert", "../../tests/assets/shaders/yardstick.frag");
    private readonly GlTarget _picture = new(gl, Screen.Width, Screen.Height, InternalFormat.Rgba8);
    private readonly uint _noArrays = gl.GenVertexArray();

    public void Draw()
    {
        _picture.Bind();
        _program.Use();
        gl.BindVertexArray(_noArrays);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    public void Dispose()
    {
        _program.Dispose();
        _picture.Dispose();
        gl.DeleteVertexArray(_noArrays);
    }
}
