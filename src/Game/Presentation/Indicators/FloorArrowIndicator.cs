namespace CornerOffice.Presentation;

/// <summary>
/// A warning line that grows along the floor until it reaches a wall. It begins to fade after a fixed time. The line is on a child object
/// that is rotated to lie flat. Nothing in the game creates one.
/// </summary>
public sealed class FloorArrowIndicator : Behaviour
{
    private const float GrowSpeed = 20;
    private const float AboveFloor = 0.01f;

    /// <summary>
    /// The width of the line while it grows. Times are fractions of <see cref="_growTime"/>, and widths are fractions of the full width.
    /// </summary>
    [Authored] private AnimationCurve _growCurve = null!;

    /// <summary>Seconds until the line has its full width, and begins to fade.</summary>
    [Authored] private float _growTime = 0.4f;

    /// <summary>The opacity of the line before it fades, from 0 to 1.</summary>
    [Authored] private float _alphaM = 0.4f;

    private LineRenderer _lineRenderer = null!;
    private Vector3 _startPosition;
    private Vector3 _direction;
    private float _targetWidth = 1;
    private float _length = 1;
    private float _counter;

    protected override void OnCreate() => _lineRenderer = RequireComponentInChildren<LineRenderer>();

    protected override void OnFrame()
    {
        if (!Physics.Raycast(_startPosition + Vector3.Up, _direction, out _, _length, LayerMasks.Ground))
        {
            _length += GrowSpeed * Time.Delta;
            SetLinePositions();
        }
        if (_counter < _growTime)
        {
            _counter += Time.Delta;
            SetWidth();
            return;
        }
        _alphaM -= Time.Delta;
        if (_alphaM > 0) SetAlpha();
        else Destroy(GameObject);
    }

    public void Setup(Vector3 position, Vector3 direction, float width)
    {
        Transform.Position = Vector3.Zero;
        _startPosition = position;
        _direction = direction;
        _targetWidth = width;
        _length = 1;
        _lineRenderer.PositionCount = 2;
        SetLinePositions();
        SetAlpha();
        SetWidth();
    }

    private void SetLinePositions()
    {
        var end = _startPosition + _direction * _length;
        _lineRenderer.SetPosition(0, new(_startPosition.X, _startPosition.Z, -AboveFloor));
        _lineRenderer.SetPosition(1, new(end.X, end.Z, -AboveFloor));
    }

    private void SetWidth() => _lineRenderer.StartWidth = _lineRenderer.EndWidth = _growCurve.Evaluate(_counter / _growTime) * _targetWidth;

    private void SetAlpha()
    {
        _lineRenderer.StartColor = _lineRenderer.StartColor.WithAlpha(_alphaM);
        _lineRenderer.EndColor = _lineRenderer.EndColor.WithAlpha(_alphaM);
    }
}
