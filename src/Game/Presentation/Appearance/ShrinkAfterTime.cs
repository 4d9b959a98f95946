namespace CornerOffice.Presentation;

/// <summary>Makes its object shrink away after some time. The times vary a little, and some objects can disappear almost at once.</summary>
public sealed class ShrinkAfterTime : Behaviour
{
    [PerRun] private static float _accumulatedChance;

    /// <summary>Seconds before the object begins to shrink.</summary>
    [Authored] private float _lifeTime = 1;

    /// <summary>Seconds in which the object shrinks away.</summary>
    [Authored] private float _shrinkTime = 0.4f;

    /// <summary>
    /// How much the life time and the shrink time vary, as a fraction of their length. 0.2 means up to 10% shorter or longer.
    /// </summary>
    [Authored] private float _shrinkTimeRandomM = 0.334f;

    /// <summary>The largest fraction of its size that an object can lose at the start, from 0 to 1.</summary>
    [Authored] private float _scaleRandomVar;

    /// <summary>The fraction of all objects that disappear almost at once, from 0 to 1.</summary>
    [Authored] private float _chanceToDisappearSooner;

    /// <summary>
    /// The scale along the x axis, as a curve over the shrink time, which lasts from 0 to 1 on the curve. Without a curve, the object
    /// shrinks smoothly along this axis.
    /// </summary>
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

    /// <summary>Makes any object shrink away now.</summary>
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
