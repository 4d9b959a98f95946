namespace CornerOffice.Engine;

/// <summary>A space with a post-processing of its own, or all space. Several blend by their weights.</summary>
public sealed class PostProcessVolume : Behaviour
{
    [PerRun] private static readonly List<PostProcessVolume> _active = [];

    [Authored] private PostProcessProfile? _profile;
    [Authored] private bool _global = true;
    [Authored] private float _weight = 1;
    [Authored] private Vector3 _size = Vector3.One;

    internal static List<PostProcessVolume> Active => _active;

    public PostProcessProfile? Profile { get => _profile; set => _profile = value; }

    /// <summary>Acts wherever the camera is; otherwise only while it is inside.</summary>
    public bool IsGlobal { get => _global; set => _global = value; }

    /// <summary>From 0, without effect, to 1.</summary>
    public float Weight { get => _weight; set => _weight = value; }

    /// <summary>The box around the object, unless it acts everywhere.</summary>
    public Vector3 Size { get => _size; set => _size = value; }

    /// <summary>How much of it reaches the main camera.</summary>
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
