namespace CornerOffice.Engine;

/// <summary>Shows a mesh that was built in code.</summary>
public sealed class MeshRenderer : Renderer
{
    private Mesh? _mesh;

    public Mesh? Mesh { get => _mesh; set => _mesh = value; }

    public override Bounds Bounds => throw new NotImplementedException();

    internal override void Draw(FrameData frame) => throw new NotImplementedException();
}
