namespace CornerOffice.Engine;

/// <summary>
/// Everything that one camera shows in one frame, collected from the renderers. The same instance is used again for each frame.
/// </summary>
internal sealed class FrameData
{
    private const int FramesUntilForgotten = 600;

    /// <summary>
    /// How far an object's shadow is followed, in units, to find out whether it can be seen. Farther away, a floor or a wall has already
    /// caught it.
    /// </summary>
    private const float LongestShadow = 12;

    /// <summary>Things that are this many units behind the plane in which the game is played are background.</summary>
    private const float BackgroundDepth = 8;

    private const float WallLength = 3;

    /// <summary>The factor by which solids count as smaller at the plain quality, so that they get coarser meshes.</summary>
    private const float PlainDetail = 0.4f;

    private readonly Dictionary<BatchKey, Batch> _byKey = [];
    private readonly List<Batch> _batches = [];
    private Batch? _last;
    private Camera _camera = null!;
    private ViewFrustum _frustum;
    private ShadowBox _shadow;
    private Vector3 _eye;
    private Vector3 _forward;
    private float _backgroundDistance;

    /// <summary>The values that all shaders can read.</summary>
    public FrameBlock Block;

    public List<Batch> Batches => _batches;
    public SeeThroughSolids SeeThrough { get; } = new();
    public Effects Effects { get; } = new();
    public bool CastsShadows => Block.SunDirection.W > 0;
    public bool IsPlain { get; private set; }

    public void Begin(Camera camera)
    {
        foreach (var batch in _batches) batch.Clear();
        ForgetOldBatches();
        SeeThrough.Clear();
        Effects.Clear(camera.Transform);
        _camera = camera;
        IsPlain = Quality.Current.IsPlain;
        (_eye, _forward) = (camera.Transform.Position, camera.Transform.Forward);
        _backgroundDistance = camera.PlayDistance + BackgroundDepth;

        Block.ViewProjection = camera.ViewProjection;
        Block.Eye = Row(camera.Transform.Position, Time.Now);
        _frustum = new(Block.ViewProjection);
        AtmosphereUniforms.Fill(ref Block);
        Lighting.Fill(ref Block, _frustum, camera);
        _shadow = new(camera, (Vector3)Block.SunDirection);
        Block.ShadowProjection = _shadow.Projection;
    }

    /// <summary>Whether something within these bounds can be seen.</summary>
    public bool Sees(in Bounds bounds) => _frustum.Sees(bounds);

    /// <summary>Whether the shadow of something within these bounds can be seen.</summary>
    public bool SeesShadowOf(in Bounds bounds) =>
        CastsShadows && _frustum.Sees(bounds, (Vector3)Block.SunDirection * LongestShadow) &&
        _shadow.Reaches(bounds.Center, bounds.Extents.Magnitude);

    /// <summary>Returns the pixels per unit that decide how fine the meshes within these bounds must be.</summary>
    public float DetailAt(in Bounds bounds) =>
        PixelsPerUnitAt(bounds.ClosestPoint(_eye)) * (IsPlain ? PlainDetail : 1);

    /// <summary>Returns when to draw a solid of this length in this position.</summary>
    public DrawOrder OrderFor(Vector3 position, float length)
    {
        if (DistanceTo(position) > _backgroundDistance) return DrawOrder.Background;
        return length >= WallLength ? DrawOrder.Walls : DrawOrder.Things;
    }

    /// <summary>Whether a solid reaches in front of the background.</summary>
    public bool ReachesPlay(Vector3 position, float length) => DistanceTo(position) - length / 2 <= _backgroundDistance;

    /// <summary>Returns the number of pixels that a height of one unit takes up on the screen at this position.</summary>
    public float PixelsPerUnitAt(Vector3 point) => _camera.PixelHeight / _camera.HeightSeenAt(point);

    /// <summary>Adds a solid and returns its instance, in which the caller sets the colours and the form.</summary>
    public ref Instance Add(
        Mesh mesh, in Matrix4x4 matrix, Material material, bool castsShadows, bool isSeeThrough, DrawOrder order, Pattern pattern = default)
    {
        var own = material.NeedsOwnCall ? material : null;
        var key = new BatchKey(mesh, material.shader, own, castsShadows && CastsShadows, order, IsPlain ? pattern : default);
        ref var instance = ref isSeeThrough
            ? ref SeeThrough.Add(key with { CastsShadows = false, Order = default }, DistanceTo((Vector3)matrix.Column3))
            : ref BatchFor(key).Add();
        instance.StandAt(matrix);
        return ref instance;
    }

    public static Vector4 Row(Vector3 v, float w) => new(v.X, v.Y, v.Z, w);

    private float DistanceTo(Vector3 position) => Vector3.Dot(position - _eye, _forward);

    private Batch BatchFor(in BatchKey key)
    {
        if (_last is not null && _last.Key == key) return _last;
        if (!_byKey.TryGetValue(key, out _last))
        {
            _last = new(key);
            _byKey.Add(key, _last);
            var place = _batches.Count;
            while (place > 0 && _batches[place - 1].Key.Order > key.Order) place--;
            _batches.Insert(place, _last);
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
