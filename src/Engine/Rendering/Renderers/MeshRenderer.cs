namespace CornerOffice.Engine;

/// <summary>Draws a mesh that was made in code.</summary>
public sealed class MeshRenderer : Renderer
{
    /// <summary>The <c>Instance.Form</c> of a mesh that is drawn as it is, without rounded edges, a taper or a pattern.</summary>
    private static readonly Vector4 _unshaped = new(-1, 1, 1, 0);

    [Authored] private Mesh? _mesh;

    public Mesh? Mesh { get => _mesh; set => _mesh = value; }

    public override Bounds Bounds =>
        _mesh == null ? new(Transform.Position, Vector3.Zero) : _mesh.Bounds.Transformed(Transform.LocalToWorldMatrix);

    internal override void Draw(FrameData frame)
    {
        if (_mesh == null) return;
        var bounds = Bounds;
        if (frame.Sees(bounds) || (CastsShadows && frame.SeesShadowOf(bounds)))
            Draw(frame, _mesh, Transform.LocalToWorldMatrix, SharedMaterial, CastsShadows);
    }

    internal static void Draw(FrameData frame, Mesh mesh, in Matrix4x4 matrix, Material material, bool castsShadows)
    {
        ref var instance = ref frame.Add(mesh, matrix, material, castsShadows, isSeeThrough: material.color.A < 1, DrawOrder.Walls);
        instance.Color = material.Tint(Color.White);
        instance.Emission = material.emission;
        instance.Form = _unshaped;
    }
}
