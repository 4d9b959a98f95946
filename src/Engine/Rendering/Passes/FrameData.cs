namespace CornerOffice.Engine;

/// <summary>What one camera sees in one frame, gathered from the renderers. Made once and filled anew each time.</summary>
internal sealed class FrameData
{
    private const int FramesUntilForgotten = 600;

    private readonly Dictionary<BatchKey, Batch> _byKey = [];
    private readonly List<Batch> _batches = [];
    private Batch? _last;
    private Camera _camera = null!;
    private Frustum _frustum;
    private ShadowBox _shadow;

    /// <summary>The values that all shaders read.</summary>
    public FrameBlock Block;

    public List<Batch> Batches => _batches;
    public SeeThroughSolids SeeThrough { get; } = new();
    public Effects Effects { get; } = new();
    public bool CastsShadows => Block.SunDirection.W > 0;

    public void Begin(Camera camera)
    {
        foreach (var batch in _batches) batch.Clear();
        ForgetOldBatches();
        SeeThrough.Clear();
        Effects.Clear(camera.Transform);
        _camera = camera;

        Block.ViewProjection = camera.ViewProjection;
        Block.Eye = Row(camera.Transform.Position, Time.Now);
        _frustum = new(Block.ViewProjection);
        AtmosphereUniforms.Fill(ref Block);
        Lighting.Fill(ref Block, _frustum, camera);
        _shadow = new(camera, (Vector3)Block.SunDirection);
        Block.ShadowProjection = _shadow.Projection;
    }

    /// <summary>Whether something in this box can be seen, or the shadow that it casts.</summary>
    public bool Sees(Bounds bounds)
    {
        var radius = bounds.Extents.Magnitude;
        return _frustum.Sees(bounds.Center, radius) || (CastsShadows && _shadow.Reaches(bounds.Center, radius));
    }

    /// <summary>How large a unit appears that stands here.</summary>
    public float PixelsPerUnitAt(Vector3 point) => _camera.PixelHeight / _camera.HeightSeenAt(point);

    /// <summary>Adds a solid; the caller writes the rest of what it looks like.</summary>
    public ref Instance Add(Mesh mesh, in Matrix4x4 matrix, Material material, bool castsShadows, bool isSeeThrough)
    {
        var key = new BatchKey(mesh, material.shader, material.NeedsOwnCall ? material : null, castsShadows && !isSeeThrough);
        ref var instance = ref isSeeThrough
            ? ref SeeThrough.Add(key, Vector3.Dot((Vector3)matrix.Column3 - _camera.Transform.Position, _camera.Transform.Forward))
            : ref BatchFor(key).Add();
        instance.StandAt(matrix);
        return ref instance;
    }

    public static Vector4 Row(Vector3 v, float w) => new(v.X, v.Y, v.Z, w);

    private Batch BatchFor(in BatchKey key)
    {
        if (_last is not null && _last.Key == key) return _last;
        if (!_byKey.TryGetValue(key, out _last))
        {
            _last = new(key);
            _byKey.Add(key, _last);
            _batches.Add(_last);
        }
        return _last;
    }

    private void ForgetOldBatches()
    {
        for (var i = _batches.Count - 1; i >= 0; i--)
        {
            if (_batches[i].EmptyFrames < FramesUntilForgotten) continue;
            if (_batches[i] == _last) _last = null;
            _byKey.Remove(_batches[i].Key);
            _batches.RemoveAt(i);
        }
    }
}
