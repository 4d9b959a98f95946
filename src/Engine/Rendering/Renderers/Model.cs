using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>Draws an object that is made of simple solids.</summary>
public sealed class Model : Renderer
{
    /// <summary>
    /// The size above which a model is wide: half the diagonal of its bounds, in units. Each part of a wide model is culled on its own.
    /// </summary>
    private const float WideExtent = 4;

    /// <summary>
    /// The factor by which a disc's thickness is multiplied when its mesh is chosen at the plain quality. The disc thus gets a finer mesh
    /// than other solids, because a coarse disc shows all its corners.
    /// </summary>
    private const float PlainDiscDetail = 2;

    private static readonly Bounds _unitBox = new(Vector3.Zero, Vector3.One);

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

    /// <summary>The bounds of all parts in the object's own space.</summary>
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

    /// <summary>Draws the model with another matrix and another material than its own.</summary>
    internal void Draw(FrameData frame, in Matrix4x4 matrix, Material material)
    {
        var bounds = LocalBounds.Transformed(matrix);
        var isSeen = frame.Sees(bounds);
        if (!isSeen && !(CastsShadows && frame.SeesShadowOf(bounds))) return;

        var scale = MathF.Max(((Vector3)matrix.Column0).Magnitude, ((Vector3)matrix.Column2).Magnitude);
        var detail = isSeen ? frame.DetailAt(bounds) : 0;
        var isMirrored = Vector3.Dot(Vector3.Cross((Vector3)matrix.Column0, (Vector3)matrix.Column1), (Vector3)matrix.Column2) < 0;
        var isWide = bounds.Extents.SqrMagnitude > WideExtent * WideExtent;
        foreach (ref readonly var solid in CollectionsMarshal.AsSpan(_solids))
        {
            if (frame.IsPlain && solid.Pattern == Pattern.Beam) continue;
            var isSeeThrough = solid.IsSeeThrough || material.color.A < 1;
            var place = matrix * solid.Place;
            var order = frame.OrderFor((Vector3)place.Column3, solid.Length * scale);
            if (!isSeen || (isWide && !frame.Sees(_unitBox.Transformed(place))))
            {
                if (isSeeThrough || !CastsShadows || !frame.SeesShadowOf(_unitBox.Transformed(place))) continue;
                order = DrawOrder.Never;
            }
            var pixels = solid.Thickness * scale * detail * (frame.IsPlain && solid.IsDisc ? PlainDiscDetail : 1);
            var mesh = Solids.Simplify(solid.Mesh, pixels, solid.Form.X * detail);
            if (frame.IsPlain && frame.ReachesPlay((Vector3)place.Column3, solid.Length * scale)) mesh = Solids.Divide(mesh, place);
            ref var instance = ref frame.Add(mesh, place, material, CastsShadows, isSeeThrough, order, solid.Pattern);
            if (isMirrored) instance.MirrorX();
            instance.Color = material.Tint(solid.Color);
            instance.Emission = FrameData.Row((Vector3)(Vector4)material.emission, solid.Glow);
            instance.Form = Solids.IsSharp(mesh) ? solid.Form with { X = 0 } : solid.Form;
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
            var bounds = _unitBox.Transformed(_solids[i].Place);
            if (i == 0) _localBounds = bounds;
            else _localBounds.Encapsulate(bounds);
        }
    }
}
