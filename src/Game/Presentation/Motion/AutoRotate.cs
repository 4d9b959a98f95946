/*
 * Turns the object in every frame, at a constant speed or, after SlowDown, at a fading one until
 * SetSpeed is called.
 */
namespace CornerOffice.Presentation;

/// <summary>Rotates its object around one of the object's own axes.</summary>
public sealed class AutoRotate : Behaviour
{
    /// <summary>Degrees per second.</summary>
    [Authored] private float _rotationSpeed;

    [Authored] private Axis _axis = Axis.X;
    [Authored] private bool _clockWise;

    private bool _slowingDown;

    protected override void OnFrame()
    {
        Transform.Rotate(_axis.ToVector() * (Time.Delta * (_clockWise ? _rotationSpeed : -_rotationSpeed)));
        // At 60 frames per second the factor is about 0.967, which leaves some 13% after a second.
        if (_slowingDown) _rotationSpeed *= 1 - 2 * Time.Delta;
    }

    public void SetSpeed(float speed) => (_rotationSpeed, _slowingDown) = (speed, false);
    public void SlowDown() => _slowingDown = true;
}
