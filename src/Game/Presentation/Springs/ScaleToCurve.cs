namespace CornerOffice.Presentation;

/// <summary>Changes the size of its object along a curve.</summary>
public sealed class ScaleToCurve : Behaviour
{
    /// <summary>The size of the object over time. On the curve, time 0 is the start of the change, and time 1 is its end.</summary>
    [Authored] private AnimationCurve _curve = AnimationCurve.Linear(0, 1, 1, 0);

    /// <summary>The duration in seconds.</summary>
    [Authored] private float _time = 2;

    /// <summary>Whether the duration is the life time of the projectile on this object.</summary>
    [Authored] private bool _useProjectileLife;

    /// <summary>The seconds that have passed. A negative start value delays the curve.</summary>
    [Authored] private float _counter;
    [Authored] private bool _destoryAfterTime = true;

    protected override void OnBegin()
    {
        if (_useProjectileLife && TryGetComponent<Projectile>(out var projectile)) _time = projectile.Life;
    }

    protected override void OnFrame()
    {
        _counter += Time.Delta;
        var progress = _counter / _time;
        if (!_destoryAfterTime) Transform.SetScale(_curve.Evaluate(progress));
        else if (progress >= 1) Destroy(GameObject);
        else Transform.SetScale(_curve.Evaluate(Mathf.Max(progress, 0)));
    }
}
