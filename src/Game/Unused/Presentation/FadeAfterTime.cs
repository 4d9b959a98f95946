/*
 * Counts _lifeTime down first, then raises _fadeCounter and lowers the alpha from the value that
 * OnBegin read.
 */
namespace CornerOffice.Presentation;

/// <summary>Fades its object's sprite out after some seconds.</summary>
public sealed class FadeAfterTime : Behaviour
{
    [Authored] private float _lifeTime = 1;
    [Authored] private float _fadeTime = 0.4f;

    private float _fadeCounter;
    private float _originalAlpha;
    private SpriteRenderer _renderer = null!;

    protected override void OnBegin()
    {
        _renderer = RequireComponent<SpriteRenderer>();
        _originalAlpha = _renderer.Color.A;
    }

    protected override void OnFrame()
    {
        if (_lifeTime > 0) _lifeTime -= Time.Delta;
        else if (_fadeCounter <= _fadeTime) Fade();
    }

    /// <summary>
    /// Scales the time that is left: 0.6 seconds times 2 gives 1.2. Once the fade has begun, a
    /// positive factor doesn't halt it.
    /// </summary>
    public void MultiplyLife(float m) => _lifeTime *= m;

    private void Fade()
    {
        _fadeCounter += Time.Delta;
        // The reversed bounds make the result fall: 0.1 of 0.4 seconds gives 0.75 of the original
        // alpha.
        _renderer.Color = _renderer.Color.WithAlpha(Mathf.InverseLerp(_fadeTime, 0, _fadeCounter) * _originalAlpha);
    }
}
