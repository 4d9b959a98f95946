namespace CornerOffice.Engine;

/// <summary>Shows a ribbon where the object has just been.</summary>
public sealed class TrailRenderer : Renderer
{
    [Authored] private float _time = 0.3f;
    [Authored] private float _startWidth = 0.1f;
    [Authored] private float _endWidth;
    [Authored] private Color _startColor = Color.White;
    [Authored] private Color _endColor = Color.White.WithAlpha(0);
    [Authored] private bool _emitting = true;

    /// <summary>How many seconds a place is remembered.</summary>
    public float Time { get => _time; set => _time = value; }

    /// <summary>At the object.</summary>
    public float StartWidth { get => _startWidth; set => _startWidth = value; }

    public float EndWidth { get => _endWidth; set => _endWidth = value; }
    public Color StartColor { get => _startColor; set => _startColor = value; }
    public Color EndColor { get => _endColor; set => _endColor = value; }

    /// <summary>Whether it still grows; what is there fades on in any case.</summary>
    public bool Emitting { get => _emitting; set => _emitting = value; }

    public int PositionCount => throw new NotImplementedException();

    public override Bounds Bounds => throw new NotImplementedException();

    /// <summary>Adds a point that the object has not visited.</summary>
    public void AddPosition(Vector3 position) => throw new NotImplementedException();

    public void Clear() => throw new NotImplementedException();

    internal override void Draw(FrameData frame) => throw new NotImplementedException();
}
