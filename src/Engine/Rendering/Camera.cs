namespace CornerOffice.Engine;

/// <summary>What a camera clears before it draws.</summary>
public enum CameraClear
{
    /// <summary>Everything. The whole view gets the background colour.</summary>
    Color,

    /// <summary>Only the depths, so that the camera draws over what earlier cameras have drawn.</summary>
    Depth,
}

/// <summary>
/// A camera that shows the scene in its object's forward direction. Points on the screen are in pixels from the lower left corner, points
/// in the viewport are from 0 to 1. Their z is the distance in front of the camera.
/// </summary>
public sealed class Camera : Behaviour
{
    public const string MainTag = "MainCamera";

    [PerRun] private static readonly List<Camera> _active = [];

    [Authored] private float _fieldOfView = 40;
    [Authored] private bool _orthographic;
    [Authored] private float _orthographicSize = 5;
    [Authored] private float _near = 0.1f;
    [Authored] private float _far = 200;
    [Authored] private float _depth;
    [Authored] private LayerMask _cullingMask = LayerMask.Everything;
    [Authored] private CameraClear _clear;
    [Authored] private Color _background = new(0.1f, 0.08f, 0.14f);

    /// <summary>The first enabled camera that is tagged MainCamera, or null if there is none.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in _active)
                if (camera.Tag == MainTag) return camera;
            return null;
        }
    }

    /// <summary>The enabled cameras, in the order in which they draw.</summary>
    public static IReadOnlyList<Camera> Active => _active;

    /// <summary>The angle between the lower and the upper edge of the view, in degrees.</summary>
    public float FieldOfView { get => _fieldOfView; set => _fieldOfView = value; }

    public bool Orthographic { get => _orthographic; set => _orthographic = value; }

    /// <summary>Half the height of what an orthographic camera shows, in units.</summary>
    public float OrthographicSize { get => _orthographicSize; set => _orthographicSize = value; }

    public float Near { get => _near; set => _near = value; }
    public float Far { get => _far; set => _far = value; }
    public LayerMask CullingMask { get => _cullingMask; set => _cullingMask = value; }
    public CameraClear Clear { get => _clear; set => _clear = value; }
    public Color Background { get => _background; set => _background = value; }

    /// <summary>The camera's place in the drawing order. Cameras with lower values draw first.</summary>
    public float Depth
    {
        get => _depth;
        set
        {
            _depth = value;
            if (_active.Remove(this)) Enlist();
        }
    }

    public int PixelWidth => Screen.Width;
    public int PixelHeight => Screen.Height;
    public float Aspect => (float)PixelWidth / PixelHeight;

    /// <summary>The matrix from world space to the camera's own space, in which z is the distance in front of the camera.</summary>
    public Matrix4x4 View => Matrix4x4.TRS(Transform.Position, Transform.Rotation, Vector3.One).Inverse;

    /// <summary>The matrix from the camera's own space to clip space.</summary>
    public Matrix4x4 Projection => _orthographic
        ? Projections.Orthographic(_orthographicSize * Aspect, _orthographicSize, _near, _far)
        : Projections.Perspective(_fieldOfView, Aspect, _near, _far);

    public Matrix4x4 ViewProjection => Projection * View;

    internal AmbientOcclusion? Occlusion =>
        !_orthographic && AmbientOcclusion.IsSupported && GetComponent<AmbientOcclusion>() is { IsActiveAndEnabled: true } found
            ? found
            : null;

    /// <summary>Whether the camera looks at the ground from above rather than along it.</summary>
    internal bool LooksDown => MathF.Abs(Transform.Forward.Y) > MathF.Abs(Transform.Forward.Z);

    /// <summary>The distance in front of the camera at which the game is played: at z 0, or on the ground when seen from above.</summary>
    internal float PlayDistance
    {
        get
        {
            var position = Transform.Position;
            var forward = Transform.Forward;
            return Mathf.Clamp(LooksDown ? -position.Y / forward.Y : -position.Z / forward.Z, 5, 60);
        }
    }

    protected override void OnEnable() => Enlist();
    protected override void OnDisable() => _active.Remove(this);

    public Vector3 WorldToViewportPoint(Vector3 world)
    {
        var local = Quaternion.Inverse(Transform.Rotation) * (world - Transform.Position);
        var half = HalfSizeAt(local.Z);
        return new(local.X / half.X / 2 + 0.5f, local.Y / half.Y / 2 + 0.5f, local.Z);
    }

    public Vector3 ViewportToWorldPoint(Vector3 viewport)
    {
        var half = HalfSizeAt(viewport.Z);
        var local = new Vector3((viewport.X * 2 - 1) * half.X, (viewport.Y * 2 - 1) * half.Y, viewport.Z);
        return Transform.Position + Transform.Rotation * local;
    }

    /// <summary>Returns the area of the viewport that the front of a box covers, from 0 to 1 on both axes.</summary>
    public Rect FindAreaOf(Bounds box)
    {
        var (low, high) = (WorldToViewportPoint(box.Min), WorldToViewportPoint(new(box.Max.X, box.Max.Y, box.Min.Z)));
        return Rect.MinMaxRect(low.X, low.Y, high.X, high.Y);
    }

    public Vector3 WorldToScreenPoint(Vector3 world) => ViewportToScreenPoint(WorldToViewportPoint(world));
    public Vector3 ScreenToWorldPoint(Vector3 screen) => ViewportToWorldPoint(ScreenToViewportPoint(screen));
    public Vector3 ScreenToViewportPoint(Vector3 screen) => new(screen.X / PixelWidth, screen.Y / PixelHeight, screen.Z);
    public Vector3 ViewportToScreenPoint(Vector3 viewport) => new(viewport.X * PixelWidth, viewport.Y * PixelHeight, viewport.Z);

    /// <summary>Returns a ray that starts on the near plane and goes through a point of the screen into the scene.</summary>
    public Ray ScreenPointToRay(Vector3 screen) => ViewportPointToRay(ScreenToViewportPoint(screen));

    public Ray ViewportPointToRay(Vector3 viewport)
    {
        var from = ViewportToWorldPoint(new(viewport.X, viewport.Y, _near));
        var to = ViewportToWorldPoint(new(viewport.X, viewport.Y, _near + 1));
        return new(from, to - from);
    }

    /// <summary>Returns the height in units of what the camera shows at a point's distance.</summary>
    internal float HeightSeenAt(Vector3 point) =>
        HalfSizeAt(MathF.Max(Vector3.Dot(point - Transform.Position, Transform.Forward), _near)).Y * 2;

    /// <summary>Returns half the width and height in units of what the camera shows at a distance.</summary>
    private Vector2 HalfSizeAt(float distance)
    {
        var half = _orthographic ? _orthographicSize : distance * MathF.Tan(_fieldOfView * Mathf.DegToRad / 2);
        return new(half * Aspect, half);
    }

    private void Enlist()
    {
        var index = 0;
        while (index < _active.Count && _active[index]._depth <= _depth) index++;
        _active.Insert(index, this);
    }
}
