namespace CornerOffice.Presentation;

/// <summary>Keeps the area in which its particles appear as wide as a text.</summary>
public sealed class ParticlesFromText : Behaviour
{
    [Authored] private Text _text = null!;
    [Authored] private float _textScale = 1;

    private ParticleSystem _particles = null!;

    protected override void OnBegin() => _particles = RequireComponent<ParticleSystem>();
    protected override void OnFrame() => _particles.ShapeScale = _particles.ShapeScale.WithX(_text.MeasuredSize.X * _textScale);
}
