namespace CornerOffice.LevelBuilder;

/// <summary>The camera of the drawing board. It looks at a point on the level's plane, from above or from the side.</summary>
public sealed class DrawingView : Behaviour
{
    private const float ZoomFactor = 1.18f;

    [Authored] private LevelBuilderController _builder = null!;
    [Authored] private Camera _camera = null!;
    [Authored] private float _topDownPitch = 58;

    /// <summary>The smallest and the greatest distance between the camera and the point at which it looks.</summary>
    [Authored] private FloatRange _distances = new(12, 110);

    /// <summary>When a level is opened, the view is never closer than for a level that is this many grid squares wide.</summary>
    [Authored] private float _leastSquaresAcross = 32;

    /// <summary>How far away the camera is when a level is opened, for each unit of the level's width.</summary>
    [Authored] private float _distancePerWidth = 1.65f;

    private float _distance;

    private bool IsSideView => _builder.CurrentLevel.LevelBuilderType == ELevelBuilderMode.XY;
    private Transform Plane => (IsSideView ? _builder.XYGridVisualObject : _builder.XZGridVisualObject).RaycastPlane;

    /// <summary>Moves the camera so that it shows the whole level.</summary>
    public void Frame(LevelBuilderLevelObject level)
    {
        var cells = _builder.ScaleCoordRect(level.XYGrid.CoordRect);
        var bounds = new Bounds(cells.Center, cells.Size);
        foreach (var area in level.BuildableAreaObjects) bounds.Encapsulate(area.AreaBounds);
        var width = MathF.Max(bounds.Size.X, MathF.Max(bounds.Size.Y, bounds.Size.Z) * _camera.Aspect * 0.8f);
        Transform.SetPositionAndRotation(bounds.Center, Quaternion.Euler(IsSideView ? 0 : _topDownPitch, 0, 0));
        SetDistance(MathF.Max(width, _leastSquaresAcross * _builder.GridUnit) * _distancePerWidth);
    }

    public Ray SightThrough(Vector2 pixel) => _camera.ScreenPointToRay(pixel);

    /// <summary>Returns the point of the grid under a pixel.</summary>
    public Vector3 PointAt(Vector2 pixel)
    {
        MathUtils.CheckRayPlaneIntersection(SightThrough(pixel), new(Plane.Up, Plane.Position), out var point);
        return KeepOnGrid(IsSideView ? point.WithZ(0) : point.WithY(0));
    }

    /// <summary>Moves the view, so that what was under one pixel is then under another.</summary>
    public void Pan(Vector2 from, Vector2 to) => Transform.Position = KeepOnGrid(Transform.Position + PointAt(from) - PointAt(to));

    public void ZoomIn() => Zoom(1);
    public void ZoomOut() => Zoom(-1);
    public void Zoom(float stepsCloser) => SetDistance(_distance / MathF.Pow(ZoomFactor, stepsCloser));

    /// <summary>
    /// Sets how far away the camera is. It looks past the panel on the left, so that the level is in the middle of the free area.
    /// </summary>
    private void SetDistance(float distance)
    {
        _distance = Mathf.Clamp(distance, _distances.Min, _distances.Max);
        _camera.Transform.LocalPosition = new Vector3(-0.125f, 0.02f, -1) * _distance;
    }

    private Vector3 KeepOnGrid(Vector3 point)
    {
        var reach = Vector3.One * (_builder.GridUnit * LevelBuilderGridPlane.Squares / 2);
        return Vector3.Max(-reach, Vector3.Min(point, reach));
    }
}
