namespace CornerOffice.Engine;

/// <summary>The base of lines and trails: a ribbon whose width and colour change from its start to its end.</summary>
public abstract class RibbonRenderer : Renderer
{
    [Authored] private float _startWidth = 0.1f;
    [Authored] private float _endWidth = 0.1f;
    [Authored] private Color _startColor = Color.White;
    [Authored] private Color _endColor = Color.White;
    [Authored] private bool _glows;

    public float StartWidth { get => _startWidth; set => _startWidth = value; }
    public float EndWidth { get => _endWidth; set => _endWidth = value; }
    public Color StartColor { get => _startColor; set => _startColor = value; }
    public Color EndColor { get => _endColor; set => _endColor = value; }

    /// <summary>Colours along the whole ribbon. Null uses the start and end colours.</summary>
    public Gradient? ColorGradient { get; set; }

    /// <summary>Whether the ribbon adds its light to what is behind it instead of covering it.</summary>
    public bool Glows { get => _glows; set => _glows = value; }

    private protected void DrawThrough(FrameData frame, ReadOnlySpan<Vector3> points)
    {
        if (!frame.Sees(BoundsOf(points))) return;
        var effects = frame.Effects;
        var material = SharedMaterial;
        effects.Begin(points[points.Length / 2], material.texture);
        var brush = new RibbonBrush(effects, material, _glows);
        for (var i = 0; i < points.Length; i++)
        {
            var share = (float)i / (points.Length - 1);
            var along = points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)];
            brush.MoveTo(points[i], along, Mathf.Lerp(_startWidth, _endWidth, share), share, ColorAt(share));
        }
    }

    private protected Bounds BoundsOf(ReadOnlySpan<Vector3> points)
    {
        if (points.Length == 0) return new(Transform.Position, Vector3.Zero);
        var bounds = new Bounds(points[0], Vector3.Zero);
        foreach (var point in points) bounds.Encapsulate(point);
        bounds.Expand(MathF.Max(_startWidth, _endWidth));
        return bounds;
    }

    private Color ColorAt(float share) => ColorGradient?.Evaluate(share) ?? Color.Lerp(_startColor, _endColor, share);
}
