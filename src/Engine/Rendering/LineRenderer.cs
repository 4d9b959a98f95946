/*
 * Keeps the points, widths and colours of a ribbon as plain values that callers can change at any
 * time. The point list is the only state with rules: its length is set through PositionCount, and
 * the indexed methods reach only points that already exist.
 */
namespace CornerOffice.Engine;

/// <summary>Shows a ribbon through points that always faces the camera.</summary>
public sealed class LineRenderer : Renderer
{
    [Authored] private List<Vector3> _points = [];
    [Authored] private float _startWidth = 0.1f;
    [Authored] private float _endWidth = 0.1f;
    [Authored] private Color _startColor = Color.White;
    [Authored] private Color _endColor = Color.White;
    [Authored] private bool _loop;
    [Authored] private bool _useWorldSpace = true;

    /// <summary>New points stand at the origin until they are set.</summary>
    public int PositionCount
    {
        get => _points.Count;
        set
        {
            // Shrinking cuts points off the end and growing keeps the old ones. With 3 points, a
            // value of 1 removes those at 1 and 2, and 5 appends two. A negative value throws in
            // RemoveRange.
            if (value < _points.Count) _points.RemoveRange(value, _points.Count - value);
            while (_points.Count < value) _points.Add(Vector3.Zero);
        }
    }

    public float StartWidth { get => _startWidth; set => _startWidth = value; }
    public float EndWidth { get => _endWidth; set => _endWidth = value; }
    public Color StartColor { get => _startColor; set => _startColor = value; }
    public Color EndColor { get => _endColor; set => _endColor = value; }

    /// <summary>Colours along the whole line, instead of only its two ends.</summary>
    public Gradient? ColorGradient { get; set; }

    public bool Loop { get => _loop; set => _loop = value; }
    public bool UseWorldSpace { get => _useWorldSpace; set => _useWorldSpace = value; }

    public override Bounds Bounds => throw new NotImplementedException();

    public Vector3 GetPosition(int index) => _points[index];
    public void SetPosition(int index, Vector3 position) => _points[index] = position;

    public void SetPositions(ReadOnlySpan<Vector3> positions)
    {
        // The length must be set first, since the loop writes by index. It also drops surplus
        // points from a longer earlier line.
        PositionCount = positions.Length;
        for (var i = 0; i < positions.Length; i++) _points[i] = positions[i];
    }

    internal override void Draw(FrameData frame) => throw new NotImplementedException();
}
