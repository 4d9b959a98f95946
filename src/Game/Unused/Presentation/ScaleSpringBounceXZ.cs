namespace CornerOffice.Presentation;

/// <summary>A spring scale for what lies on the ground: the second spring drives its depth.</summary>
public sealed class ScaleSpringBounceXZ : ScaleSpringBounce
{
    private const float Squish = 0.8f;

    /// <summary>It flattens while it widens, and swells while it narrows.</summary>
    [Authored] private bool _squishYScale;

    private float _originalYScale = 1;

    protected override void OnCreate()
    {
        _originalYScale = Transform.LocalScale.Y;
        base.OnCreate();
    }

    protected override void AssignValues()
    {
        var x = scaleXSpring.CurrentValue;
        var y = _squishYScale ? _originalYScale * (1 + Squish * (1 - x)) : _originalYScale;
        Transform.LocalScale = new(x, y, scaleYSpring.CurrentValue);
    }
}
