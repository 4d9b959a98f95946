namespace CornerOffice.Engine;

public enum CanvasMode
{
    /// <summary>Drawn over the finished picture. World units are pixels of the window.</summary>
    Overlay,

    /// <summary>In front of a camera, filling its view.</summary>
    Camera,

    /// <summary>An object in the scene like any other.</summary>
    World,
}

/// <summary>
/// The root of UI elements, which are drawn in the order of the hierarchy. Overlay and camera canvases are laid out for 1920 × 1080 and
/// scaled until that fits the window. In a window with another aspect ratio, there is more room at the edges.
/// </summary>
public sealed class Canvas : UIComponent
{
    private static readonly Vector2 _designSize = new(1920, 1080);

    [PerRun] private static readonly List<Canvas> _active = [];

    [Authored] private CanvasMode _mode;
    [Authored] private int _order;
    [Authored] private float _planeDistance = 10;
    [Authored] private Camera? _camera;

    /// <summary>The enabled canvases, sorted by their <see cref="Order"/>.</summary>
    internal static List<Canvas> Active => _active;

    public CanvasMode Mode { get => _mode; set => _mode = value; }

    /// <summary>The distance in units between a camera canvas and its camera.</summary>
    public float PlaneDistance { get => _planeDistance; set => _planeDistance = value; }

    /// <summary>The camera that shows the canvas, which is the main camera if no other is set. Null for an overlay.</summary>
    public Camera? Camera
    {
        get
        {
            if (_mode == CanvasMode.Overlay) return null;
            return _camera != null ? _camera : Camera.Main;
        }
        set => _camera = value;
    }

    /// <summary>
    /// The order of drawing. Canvases with higher numbers are drawn over others, but overlays are always drawn over canvases of the other
    /// modes.
    /// </summary>
    public int Order
    {
        get => _order;
        set
        {
            _order = value;
            if (_active.Remove(this)) Enlist();
        }
    }

    /// <summary>Updates the layout of all canvases now, so that changed elements have their final positions and sizes.</summary>
    public static void UpdateAll()
    {
        // No foreach: when elements are told their new size, canvases may be enabled or disabled.
        for (var i = 0; i < _active.Count; i++)
            if (_active[i].IsRoot) _active[i].Update();
    }

    protected override void OnEnable()
    {
        Enlist();
        if (IsRoot) FitToScreen();
    }

    protected override void OnDisable() => _active.Remove(this);

    /// <summary>Returns the ray from the viewer through a pixel of the window.</summary>
    internal Ray RayThrough(Vector2 pixel) =>
        Camera is { } camera ? camera.ScreenPointToRay(pixel) : new(new(pixel.X, pixel.Y, -1), Vector3.Forward);

    /// <summary>The matrix from world space to clip space.</summary>
    internal Matrix4x4 ToClip => Camera is { } camera ? camera.ViewProjection : new(
        new(2f / Screen.Width, 0, 0, 0), new(0, 2f / Screen.Height, 0, 0), new(0, 0, 0, 0), new(-1, -1, 0, 1));

    /// <summary>Whether no other canvas contains this one. A canvas inside another one is drawn as a part of it.</summary>
    internal bool IsRoot => Root == this;

    internal Canvas Root
    {
        get
        {
            var above = Transform.Parent is null ? null : Transform.Parent.GameObject.GetComponentInParent<Canvas>();
            return above == null ? this : above.Root;
        }
    }

    private void Update()
    {
        FitToScreen();
        LayoutPass.Run(RectTransform);
    }

    private void FitToScreen()
    {
        if (_mode == CanvasMode.World) return;
        var screen = new Vector2(Screen.Width, Screen.Height);
        var pixelsPerUnit = MathF.Min(screen.X / _designSize.X, screen.Y / _designSize.Y);
        if (RectTransform.Rect.Size != screen / pixelsPerUnit)
        {
            RectTransform.Pivot = new(0.5f, 0.5f);
            RectTransform.SizeDelta = screen / pixelsPerUnit;
        }
        if (Camera is { } camera) PlaceBefore(camera, pixelsPerUnit);
        else if ((Vector2)Transform.Position != screen / 2 || Transform.LocalScale.X != pixelsPerUnit)
            Place(screen / 2, Quaternion.Identity, pixelsPerUnit);
    }

    private void PlaceBefore(Camera camera, float pixelsPerUnit)
    {
        var middle = camera.ViewportToWorldPoint(new(0.5f, 0.5f, _planeDistance));
        var top = camera.ViewportToWorldPoint(new(0.5f, 1, _planeDistance));
        Place(middle, camera.Transform.Rotation, (top - middle).Magnitude * 2 / Screen.Height * pixelsPerUnit);
    }

    private void Place(Vector3 position, Quaternion rotation, float scale)
    {
        Transform.SetPositionAndRotation(position, rotation);
        Transform.LocalScale = new(scale, scale, scale);
    }

    private void Enlist()
    {
        var index = 0;
        while (index < _active.Count && _active[index]._order <= _order) index++;
        _active.Insert(index, this);
    }
}
