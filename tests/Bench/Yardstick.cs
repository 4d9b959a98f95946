using Silk.NET.OpenGL;

namespace CornerOffice.Bench;

/// <summary>
/// Draws a picture that always costs the same, to compare machines: about 10 ms on the machine of 2026 for which the limits are given.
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
