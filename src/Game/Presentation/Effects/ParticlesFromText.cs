namespace CornerOffice.Presentation;

/// <summary>Matches the width of a particle system to the width of a text, so that particles appear all along the text.</summary>
public sealed class ParticlesFromText : Behaviour
{
    [Authored] private Text _text = null!;
    [Authored] private float _textScale = 1;

    private ParticleSystem _particles = null!;

    protected override void OnBegin() => _particles = RequireComponent<ParticleSystem>();
    protected override void OnFrame() => _particles.ShapeScale = _particles.ShapeScale.WithX(_text.MeasuredSize.X * _textScale);
}
