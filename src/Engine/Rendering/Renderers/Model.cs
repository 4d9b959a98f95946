using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>Shows a thing made of simple solids.</summary>
public sealed class Model : Renderer
{
    [Authored] private List<ModelPart> _parts = [];

    private List<Solid>? _solids;
    private Bounds _localBounds;

    public IReadOnlyList<ModelPart> Parts
    {
        get => _parts;
        set
        {
            _parts = [.. value];
            _solids = null;
        }
    }

    /// <summary>The box in the object's own space that holds all parts.</summary>
    public Bounds LocalBounds
    {
        get
        {
            if (_solids is null) Prepare();
            return _localBounds;
        }
    }

    public override Bounds Bounds => LocalBounds.Transformed(Transform.LocalToWorldMatrix);

    internal override void Draw(FrameData frame) => Draw(frame, Transform.LocalToWorldMatrix, SharedMaterial);

    /// <summary>As if the object stood elsewhere and had another material.</summary>
    internal void Draw(FrameData frame, in Matrix4x4 matrix, Material material)
    {
        if (!frame.Sees(LocalBounds.Transformed(matrix))) return;

        foreach (ref readonly var solid in CollectionsMarshal.AsSpan(_solids))
        {
            var isSeeThrough = solid.IsSeeThrough || material.color.A < 1;
            ref var instance = ref frame.Add(solid.Mesh, matrix * solid.Place, material, CastsShadows, isSeeThrough);
            instance.Color = material.Tint(solid.Color);
            instance.Emission = FrameData.Row((Vector3)(Vector4)material.emission, solid.Glow);
            instance.Form = solid.Form;
        }
    }

    private void Prepare()
    {
        _solids = [];
        foreach (var part in _parts) Solid.AddTo(_solids, part);
        _solids.Sort(static (a, b) => a.Mesh.InstanceId.CompareTo(b.Mesh.InstanceId));

        _localBounds = default;
        for (var i = 0; i < _solids.Count; i++)
        {
            var bounds = new Bounds(Vector3.Zero, Vector3.One).Transformed(_solids[i].Place);
            if (i == 0) _localBounds = bounds;
            else _localBounds.Encapsulate(bounds);
        }
    }
}
