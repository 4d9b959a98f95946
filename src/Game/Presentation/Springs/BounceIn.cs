namespace CornerOffice.Presentation;

/// <summary>Makes its object grow, or move vertically into place, each time it is enabled.</summary>
public sealed class BounceIn : Behaviour
{
    [Authored] private AnimationCurve _bounceCurve = AnimationCurve.Through((0, 0), (0.6f, 1.15f), (1, 1));

    /// <summary>The y position of the object where the curve has the value 1.</summary>
    [Authored] private float _bounceOffset = 800;
    [Authored] private float _duration = 0.6f;

    /// <summary>Whether the object moves vertically into place. Ignored if the object grows.</summary>
    [Authored] private bool _yMovement = true;

    /// <summary>Whether the object grows.</summary>
    [Authored] private bool _scale;
    [Authored] private bool _useStartingScale;

    private Vector3 _startingScale = Vector3.One;
    private float _counter;

    protected override void OnCreate()
    {
        if (_useStartingScale) _startingScale = Transform.LocalScale;
    }

    protected override void OnEnable()
    {
        _counter = 0;
        Pose();
    }

    protected override void OnFrame()
    {
        _counter += Time.Delta;
        Pose();
    }

    private void Pose()
    {
        var progress = _counter / _duration;
        if (_scale) Transform.LocalScale = _startingScale * _bounceCurve.Evaluate(Mathf.Clamp01(progress));
        else if (_yMovement) Transform.SetY(_bounceCurve.Evaluate(progress) * _bounceOffset);
    }
}
