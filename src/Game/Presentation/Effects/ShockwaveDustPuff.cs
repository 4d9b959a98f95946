/*
 * Plays a sprite once along three curves and destroys its object at the end. OnBegin stores the
 * initial colour and scale, from which Show computes each frame's look, so the changes don't add
 * up. OnFrame first uses up the delay, then advances the counter.
 */
namespace CornerOffice.Presentation;

/// <summary>A sprite that shoots up, fades and is destroyed.</summary>
public sealed class ShockwaveDustPuff : Behaviour
{
    public float speedM = 1;

    /// <summary>Seconds before the animation starts.</summary>
    public float delay;

    [Authored] private float _lifeTime = 0.4f;

    // Curves over the life time, from 0 to 1.
    [Authored] private AnimationCurve _scaleCurve = null!;
    [Authored] private AnimationCurve _alphaCurve = null!;
    [Authored] private AnimationCurve _brightnessCurve = null!;

    [Authored] private Sprite[] _randomSprites = [];

    private SpriteRenderer _spriteRenderer = null!;
    private Color _color;
    private Vector3 _startingScale;
    private float _counter;

    protected override void OnBegin()
    {
        _spriteRenderer = RequireComponent<SpriteRenderer>();
        _color = _spriteRenderer.Color;
        _startingScale = Transform.LocalScale;
        // The first look must be set here, after the colour and scale are stored, because Show
        // reads both.
        Show(progress: 0);
        if (_randomSprites.Length > 0) _spriteRenderer.Sprite = RandomUtils.Choose(_randomSprites);
    }

    protected override void OnFrame()
    {
        // speedM shortens the life but not the delay: at 2, a life time of 0.4 lasts 0.2 seconds.
        if (delay > 0) delay -= Time.Delta;
        else _counter += Time.Delta * speedM;

        if (_counter < _lifeTime) Show(_counter / _lifeTime);
        else Destroy(GameObject);
    }

    private void Show(float progress)
    {
        Transform.LocalScale = _startingScale.MultiplyY(_scaleCurve.Evaluate(progress));
        _spriteRenderer.Color = _color.WithValue(_brightnessCurve.Evaluate(progress)).WithAlpha(_alphaCurve.Evaluate(progress));
    }
}
