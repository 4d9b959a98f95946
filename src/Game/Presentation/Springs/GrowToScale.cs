namespace CornerOffice.Presentation;

/// <summary>Grows or shrinks its object at a steady speed, after a delay.</summary>
public sealed class GrowToScale : Behaviour
{
    [Authored] private Vector3 _growTarget = Vector3.One;

    /// <summary>How far the scale moves per second, as the length of a vector over all three axes.</summary>
    [Authored] private float _growSpeed = 2;

    /// <summary>Seconds before the scale begins to change.</summary>
    [Authored] private float _delay;
    [Authored] private bool _destroyScriptAfterReachedTarget;

    protected override void OnFrame()
    {
        var step = Time.CappedDelta;
        if (_delay > 0) _delay -= step;
        else Transform.LocalScale = Vector3.MoveTowards(Transform.LocalScale, _growTarget, _growSpeed * step);
        if (_destroyScriptAfterReachedTarget && Transform.LocalScale == _growTarget) Destroy(this);
    }

    public void SetUp(float growSpeed, float delay, bool destroyScript)
    {
        _growSpeed = growSpeed;
        _delay = delay;
        _destroyScriptAfterReachedTarget = destroyScript;
    }
}
