namespace CornerOffice.Engine;

/// <summary>Many small short-lived dots: sparks, dust, smoke, rain.</summary>
public sealed class ParticleSystem : Renderer
{
    [Authored] private Vector3 _shapeScale = Vector3.One;
    [Authored] private Color _startColor = Color.White;

    public bool IsPlaying => throw new NotImplementedException();
    public int ParticleCount => throw new NotImplementedException();

    /// <summary>Whether new particles come by themselves while it plays.</summary>
    public bool Emission { get; set; } = true;

    public Color StartColor { get => _startColor; set => _startColor = value; }

    /// <summary>The size of the box or ball in which particles appear.</summary>
    public Vector3 ShapeScale { get => _shapeScale; set => _shapeScale = value; }

    public override Bounds Bounds => throw new NotImplementedException();

    public void Play() => throw new NotImplementedException();

    /// <summary>No new particles; those in the air live on.</summary>
    public void Stop() => throw new NotImplementedException();

    public void Clear() => throw new NotImplementedException();

    /// <summary>Lets particles appear at once, as the shape would.</summary>
    public void Emit(int count) => throw new NotImplementedException();

    /// <summary>Lets particles appear as if the object stood elsewhere.</summary>
    public void Emit(Vector3 position, Quaternion rotation, int count) => throw new NotImplementedException();

    internal override void Draw(FrameData frame) => throw new NotImplementedException();
}
