namespace CornerOffice.Presentation;

/// <summary>Changes the width and height of its object with two springs. They run in real time, unless content changes that.</summary>
public class ScaleSpringBounce : Behaviour
{
    [Authored] private float _targetScale = 1;

    /// <summary>Whether the object has no size at first, and then grows.</summary>
    [Authored] private bool _setZeroAtStart;
    [Authored] private bool _cannotDropBelowZero = true;

    public Spring scaleXSpring = new(frequency: 26, damping: 0.55f, useUnscaledTime: true);
    public Spring scaleYSpring = new(frequency: 22, damping: 0.5f, useUnscaledTime: true);

    [Authored] private float _zScale = 1;

    protected override void OnCreate()
    {
        SetCurrentScale(_setZeroAtStart ? 0 : _targetScale);
        SetTargetScale(_targetScale);
        AssignValues();
    }

    protected override void OnFrame()
    {
        Advance(scaleXSpring);
        Advance(scaleYSpring);
        AssignValues();
    }

    public void SetTargetScale(float targetScale) => scaleXSpring.Target = scaleYSpring.Target = _targetScale = targetScale;

    public void SetCurrentScale(float currentScale) => scaleXSpring.CurrentValue = scaleYSpring.CurrentValue = currentScale;

    public void SetTargets(float xTarget, float yTarget, float zTarget = 1)
    {
        scaleXSpring.Target = xTarget;
        scaleYSpring.Target = yTarget;
        _zScale = zTarget;
    }

    /// <summary>Multiplies the current width and height, and gives both springs a push.</summary>
    public void Bounce(float xM, float xSpeed, float yM, float ySpeed)
    {
        scaleXSpring.CurrentValue *= xM;
        scaleYSpring.CurrentValue *= yM;
        BounceX(xSpeed);
        BounceY(ySpeed);
    }

    /// <summary>Makes both springs bounce with random values. Each is between the x and the y of its range.</summary>
    public void Bounce(Vector2 xMinMax, Vector2 xSpeedMinMax, Vector2 yMinMax, Vector2 ySpeedMinMax) =>
        Bounce(Draw(xMinMax), Draw(xSpeedMinMax), Draw(yMinMax), Draw(ySpeedMinMax));

    public void BounceX(float xSpeed) => scaleXSpring.Nudge(xSpeed);
    public void BounceY(float ySpeed) => scaleYSpring.Nudge(ySpeed);
    public void BounceX(Vector2 xSpeedMinMax) => BounceX(Draw(xSpeedMinMax));
    public void BounceY(Vector2 ySpeedMinMax) => BounceY(Draw(ySpeedMinMax));

    protected virtual void AssignValues() => Transform.LocalScale = new(scaleXSpring.CurrentValue, scaleYSpring.CurrentValue, _zScale);

    private void Advance(Spring spring)
    {
        // Letters are only drawn sharply while their size doesn't change, so a spring that hardly moves any more is stopped.
        const float AtRest = 0.001f;

        spring.Update();
        if (_cannotDropBelowZero && spring.CurrentValue < 0) spring.CurrentValue = 0;
        if (Mathf.Abs(spring.CurrentValue - spring.Target) > AtRest || Mathf.Abs(spring.Velocity) > AtRest * 10) return;
        spring.CurrentValue = spring.Target;
        spring.Velocity = 0;
    }

    private static float Draw(Vector2 minMax) => Random.Range(minMax.X, minMax.Y);
}
