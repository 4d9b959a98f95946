namespace CornerOffice.Presentation;

/// <summary>
/// A jittering arc between two objects. It grows from the first one and then disappears into the second one, unless it is locked to both.
/// Nothing in the game creates one.
/// </summary>
public sealed class ArcLine : Behaviour
{
    private const float NoiseDriftRate = 12;

    [Authored] private float _yArc = 1;
    [Authored] private float _noiseAmount = 0.25f;
    [Authored] private int _pointCount = 6;

    /// <summary>Seconds between two steps of the animation.</summary>
    [Authored] private float _frameRate = 0.016f;

    [Authored] private bool _lockBothSides;

    /// <summary>Whether an arc that is locked to both objects is destroyed after twice as many steps as it has points.</summary>
    [Authored] private bool _destroyAfterDoubleFrames = true;

    private LineRenderer _line = null!;
    private Transform? _startTransform;
    private Transform? _endTransform;
    private Vector3 _localOffset;
    private Vector3[] _arc = [];
    private Vector3[] _noise = [];
    private float _counter;
    private int _frameCount;

    protected override void OnCreate() => _line = RequireComponent<LineRenderer>();

    protected override void OnLateFrame()
    {
        if (_arc.Length == 0) return;
        for (_counter += Time.Delta; _counter > _frameRate; _counter -= _frameRate) Step();
    }

    public void Setup(Transform start, Transform end, Vector3 localOffset)
    {
        _startTransform = start;
        _endTransform = end;
        _frameCount = 1;
        _arc = new Vector3[_pointCount];
        _noise = new Vector3[_pointCount];
        AddNoise(_noiseAmount);
        ComputeArc();
        Draw(0, 1);
        _localOffset = localOffset;
    }

    private void Step()
    {
        _frameCount++;
        ComputeArc();
        var isOver = _frameCount >= 2 * _pointCount;
        if (_lockBothSides) Draw(0, _pointCount);
        else if (!isOver) Draw(Math.Max(0, _frameCount - _pointCount), Math.Min(_frameCount, _pointCount));
        if (isOver && (!_lockBothSides || _destroyAfterDoubleFrames)) Destroy(GameObject);
    }

    private void ComputeArc()
    {
        if (_startTransform == null || _endTransform == null) return;
        var start = _startTransform.TransformPoint(_localOffset);
        var end = _endTransform.TransformPoint(_localOffset);
        for (var i = 0; i < _pointCount; i++)
        {
            var along = i / (_pointCount - 1f);
            _arc[i] = Vector3.Lerp(start, end, along) + Vector3.Up * (_yArc * MathF.Sin(Mathf.Pi * along));
        }
        AddNoise(_noiseAmount * Time.Delta * NoiseDriftRate);
    }

    /// <summary>Moves all points at random, except for the two ends.</summary>
    private void AddNoise(float amount)
    {
        for (var i = 1; i < _pointCount - 1; i++) _noise[i] += Random.OnUnitSphere * amount;
    }

    private void Draw(int from, int to)
    {
        _line.PositionCount = to - from;
        for (var i = from; i < to; i++) _line.SetPosition(i - from, _arc[i] + _noise[i]);
    }
}
