namespace CornerOffice.Presentation;

/// <summary>After its life time its object shrinks away. No two are quite alike, and a steady share may go at once.</summary>
public sealed class ShrinkAfterTime : Behaviour
{
    [PerRun] private static float _accumulatedChance;

    [Authored] private float _lifeTime = 1;
    [Authored] private float _shrinkTime = 0.4f;

    /// <summary>How widely both times vary, as a part of themselves.</summary>
    [Authored] private float _shrinkTimeRandomM = 0.334f;

    /// <summary>How much smaller it may be from the start.</summary>
    [Authored] private float _scaleRandomVar;
    [Authored] private float _chanceToDisappearSooner;

    /// <summary>Without curves it shrinks smoothly and evenly.</summary>
    [Authored] private AnimationCurve? _shrinkXCurve;
    [Authored] private AnimationCurve? _shrinkYCurve;
    [Authored] private AnimationCurve? _shrinkZCurve;

    private float _shrinkCounter;
    private Vector3 _originalScale;

    protected override void OnBegin()
    {
        Transform.LocalScale = _originalScale = Transform.LocalScale * (1 - _scaleRandomVar * Random.Value * Random.Value);
        _accumulatedChance += _chanceToDisappearSooner;
        if (_accumulatedChance >= 1)
        {
            _accumulatedChance--;
            _lifeTime = 0.15f * Random.Value;
            _shrinkTime *= Random.Range(0.2f, 1);
            return;
        }
        _lifeTime *= 1 + _shrinkTimeRandomM * (Random.Value - 0.5f);
        _shrinkTime *= 1 + _shrinkTimeRandomM * (Random.Value - 0.5f);
    }

    protected override void OnFrame()
    {
        if (_lifeTime > 0)
        {
            _lifeTime -= Time.Delta;
            return;
        }
        _shrinkCounter += Time.Delta;
        if (_shrinkCounter >= _shrinkTime) Destroy(GameObject);
        else Transform.LocalScale = Vector3.Scale(_originalScale, new(SizeBy(_shrinkXCurve), SizeBy(_shrinkYCurve), SizeBy(_shrinkZCurve)));
    }

    public void StartShrinking() => _lifeTime = 0;

    /// <summary>Any object, from now on.</summary>
    public static void ShrinkAway(GameObject thing)
    {
        var shrink = thing.GetOrAddComponent<ShrinkAfterTime>();
        shrink.Enabled = true;
        shrink.StartShrinking();
    }

    private float SizeBy(AnimationCurve? curve)
    {
        var progress = _shrinkCounter / _shrinkTime;
        return curve?.Evaluate(progress) ?? 1 - progress * progress * (3 - 2 * progress);
    }
}
