namespace CornerOffice.Engine;

/// <summary>
/// Applies a post-processing profile everywhere, or while the main camera is within a box. Several volumes are blended by their weights.
/// </summary>
public sealed class PostProcessVolume : Behaviour
{
    [PerRun] private static readonly List<PostProcessVolume> _active = [];

    [Authored] private PostProcessProfile? _profile;
    [Authored] private bool _global = true;
    [Authored] private float _weight = 1;
    [Authored] private Vector3 _size = Vector3.One;

    internal static List<PostProcessVolume> Active => _active;

    public PostProcessProfile? Profile { get => _profile; set => _profile = value; }

    /// <summary>Whether the profile applies wherever the camera is. Otherwise the camera must be within the box.</summary>
    public bool IsGlobal { get => _global; set => _global = value; }

    /// <summary>The strength of the profile: 0 has no effect, 1 has the full one.</summary>
    public float Weight { get => _weight; set => _weight = value; }

    /// <summary>The size of the box around the object. Ignored when the volume is global.</summary>
    public Vector3 Size { get => _size; set => _size = value; }

    /// <summary>Returns the weight that applies to the main camera now, 0 to 1.</summary>
    internal float WeightAtCamera()
    {
        if (_global) return Mathf.Clamp01(_weight);
        var camera = Camera.Main;
        if (camera == null) return 0;
        var inside = Transform.InverseTransformPoint(camera.Transform.Position);
        return new Bounds(Vector3.Zero, _size).Contains(inside) ? Mathf.Clamp01(_weight) : 0;
    }

    protected override void OnEnable() => _active.Add(this);
    protected override void OnDisable() => _active.Remove(this);
}
