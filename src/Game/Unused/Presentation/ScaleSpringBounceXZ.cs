namespace CornerOffice.Presentation;

/// <summary>A bouncing scale for objects that lie on the ground. <c>scaleYSpring</c> changes the depth instead of the height.</summary>
public sealed class ScaleSpringBounceXZ : ScaleSpringBounce
{
    private const float Squish = 0.8f;

    /// <summary>Whether the object gets flatter while it gets wider, and higher while it gets narrower.</summary>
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
