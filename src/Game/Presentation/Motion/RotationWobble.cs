namespace CornerOffice.Presentation;

/// <summary>
/// Swings its object around the z axis in real time. It can swing farther and faster for a moment when something enters its trigger.
/// </summary>
public sealed class RotationWobble : Behaviour
{
    private const float FastSeconds = 0.5f;

    /// <summary>
    /// The phase that is added to the swing, in radians. Objects with the same speed but different phases don't swing in step.
    /// </summary>
    [Authored] private float _wobbleOffset;

    /// <summary>Degrees to each side.</summary>
    [Authored] private float _wobbleAmount = 4;

    /// <summary>Radians per second.</summary>
    [Authored] private float _wobbleSpeed = 2;

    /// <summary>The rate at which the swing slows down, as a share of its speed per second. At 0 it keeps its speed.</summary>
    [Authored] private float _wobbleSpeedDecrease;

    [Authored] private bool _increaseRotationFromTrigger;

    private Vector3 _startingRotation;
    private float _originalWobbleAmount;
    private float _originalWobbleSpeed;
    private float _rotationTime;

    protected override void OnBegin()
    {
        _startingRotation = Transform.LocalEulerAngles;
        _originalWobbleAmount = _wobbleAmount;
        _originalWobbleSpeed = _wobbleSpeed;
    }

    protected override void OnFrame()
    {
        _wobbleSpeed = Mathf.Lerp(_wobbleSpeed, 0, _wobbleSpeedDecrease * Time.CappedDelta);
        Transform.LocalEulerAngles = _startingRotation.PlusZ(_wobbleAmount * MathF.Sin(Time.RealNow * _wobbleSpeed + _wobbleOffset));
        if (!_increaseRotationFromTrigger) return;
        if (_rotationTime >= 0) _rotationTime -= Time.Delta;
        else SetPace(amountFactor: 1, speedFactor: 1);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!_increaseRotationFromTrigger) return;
        _rotationTime = FastSeconds;
        SetPace(amountFactor: 2, speedFactor: 10);
    }

    private void SetPace(float amountFactor, float speedFactor)
    {
        _wobbleAmount = _originalWobbleAmount * amountFactor;
        _wobbleSpeed = _originalWobbleSpeed * speedFactor;
    }
}
