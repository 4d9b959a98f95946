namespace CornerOffice.Character;

/// <summary>
/// An eye with a loose pupil, which swings as the head moves. At rest the pupil slowly returns to the middle, so that the eye looks
/// straight ahead.
/// </summary>
public sealed class GooglyEyeFakeJoint : Behaviour
{
    private const float GravityLerp = 25;
    private const float MaxRotationSpeed = 3000;

    [Authored] private Transform _pupil = null!;

    /// <summary>An object that turns the pupil around the middle of the eye.</summary>
    [Authored] private Transform _pupilRotate = null!;

    [Authored] private Transform _iris = null!;
    [Authored] private GameObject _closedEye = null!;

    /// <summary>How strongly a sideways pull makes the pupil swing.</summary>
    [Authored] private float _velocityFromForceM = 40;

    /// <summary>How strongly the eye's own movement counts, compared with gravity.</summary>
    [Authored] private float _movementDifferenceM = 1.3f;

    [Authored] private float _damping = 0.5f;

    /// <summary>Below this sideways pull, the pupil swings less and less. Below half of it, the pupil returns to the middle.</summary>
    [Authored] private float _lowForceThreshold = 0.5f;

    [Authored] private float _extraLowVelocityDamping = 0.2f;

    private float _pupilLowerAmount;
    private float _pupilLowerM = 1;
    private float _rotationSpeed;
    private Vector3 _currentGravity;
    private Vector3 _lastPosition;
    private Vector3 _lastVelocity;
    private int _delayFrames = 3;
    private float _blinkTime;
    private bool _staysClosed;

    /// <summary>The open eye without its pupil.</summary>
    public Transform Iris => _iris;

    protected override void OnCreate()
    {
        _pupilLowerAmount = _pupil.LocalPosition.Y;
        SetOpen(true);
    }

    protected override void OnFrame()
    {
        if (_delayFrames > 0)
        {
            _delayFrames--;
            _lastPosition = Transform.Position;
        }
        else if (_blinkTime > 0) StayClosed();
        else if (Time.Delta > 0) Swing(Time.Delta);
    }

    public void Blink()
    {
        _blinkTime = Random.Range(0.5f, 1f);
        SetOpen(false);
    }

    /// <summary>Closes the eye until <see cref="Open"/> is called.</summary>
    public void Close()
    {
        _staysClosed = true;
        SetOpen(false);
    }

    /// <summary>Opens the eye. If it is blinking, it opens at the end of that.</summary>
    public void Open()
    {
        _staysClosed = false;
        if (_blinkTime <= 0) SetOpen(true);
    }

    private void StayClosed()
    {
        _blinkTime -= Time.Delta;
        if (_blinkTime <= 0) SetOpen(!_staysClosed);
    }

    private void Swing(float delta)
    {
        var position = Transform.Position;
        var velocity = (position - _lastPosition) / delta;
        var felt = Physics.Gravity - (velocity - _lastVelocity) * _movementDifferenceM;
        (_lastPosition, _lastVelocity) = (position, velocity);
        _currentGravity = Vector3.Lerp(_currentGravity, felt, delta * GravityLerp);

        var pull = Vector3.Dot(_pupil.Right, _currentGravity);
        var rest = 1 - MathF.Min(MathF.Abs(pull) / _lowForceThreshold, 1);
        LowerPupil(rest < 0.5f, delta);

        _rotationSpeed *= 1 - delta * (_damping + rest * _extraLowVelocityDamping);
        _rotationSpeed += pull * _currentGravity.Magnitude * _velocityFromForceM * delta;
        _rotationSpeed = Mathf.Clamp(_rotationSpeed, -MaxRotationSpeed, MaxRotationSpeed);
        _pupilRotate.Rotate(new(0, 0, _rotationSpeed * delta));
    }

    private void LowerPupil(bool isPulled, float delta)
    {
        _pupilLowerM = Mathf.Lerp(_pupilLowerM, isPulled ? 1 : 0, delta * (isPulled ? 12 : 2));
        _pupil.LocalPosition = _pupil.LocalPosition.WithY(_pupilLowerM * _pupilLowerAmount);
    }

    private void SetOpen(bool open)
    {
        _pupilRotate.GameObject.SetActive(open);
        _iris.GameObject.SetActive(open);
        _closedEye.SetActive(!open);
    }
}
