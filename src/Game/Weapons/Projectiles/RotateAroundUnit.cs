namespace CornerOffice.Weapons;

/// <summary>Moves its body in a circle around a unit. It shrinks and disappears when the unit is gone.</summary>
public sealed class RotateAroundUnit : Behaviour
{
    /// <summary>The speed on the circle, in degrees per second.</summary>
    [Authored] private float _rotationSpeed = 5;

    [Authored] private float _rotationDistance = 1.5f;

    /// <summary>The speed at which the body flies toward its place on the circle, in units per second.</summary>
    [Authored] private float _speed = 8;

    /// <summary>How quickly the body takes up the velocity that leads to its place on the circle.</summary>
    [Authored] private float _velocityLerpM = 1;
    [Authored] private Unit? _unit;

    /// <summary>The position of the circle's middle, relative to the unit.</summary>
    [Authored] private Vector3 _offset = new(0, 0.3f, 0);

    /// <summary>How far the middle of the circle is moved to the unit's left. A negative value moves it to the right.</summary>
    [Authored] private float _xOffset;

    /// <summary>The point of the body at which forces act.</summary>
    [Authored] private Vector3 _velocityOffset;

    private Rigidbody _rb = null!;
    private float _angle;
    private bool _isSetUp;

    protected override void OnCreate()
    {
        _rb = RequireComponent<Rigidbody>();
        if (_unit != null) Setup(_unit);
    }

    protected override void OnPhysicsStep()
    {
        if (_unit != null)
        {
            _angle += _rotationSpeed * Time.Delta;
            Steer(_unit, _angle, Time.Delta);
        }
        else if (_isSetUp)
        {
            ShrinkAfterTime.ShrinkAway(GameObject);
            Destroy(this);
        }
    }

    public void Setup(Unit unit)
    {
        (_unit, _isSetUp) = (unit, true);
        var away = _rb.Position - unit.Position;
        _angle = MathF.Atan2(away.X, away.Z) * Mathf.RadToDeg;
        Steer(unit, _angle + _rotationSpeed * 0.2f, seconds: 0.1f);
    }

    public void Setup(Unit unit, float rotationSpeed, float rotationDistance, float speed, float lerpM, Vector3 velocityOffset)
    {
        _rotationSpeed = rotationSpeed;
        _rotationDistance = rotationDistance;
        _speed = speed;
        _velocityLerpM = lerpM;
        _velocityOffset = velocityOffset;
        Setup(unit);
    }

    public void SetXOffset(float xOffset) => _xOffset = xOffset;

    private void Steer(Unit unit, float angle, float seconds)
    {
        var spoke = MathUtils.AngleToVector(angle) * _rotationDistance;
        var side = Vector3.Cross(unit.Movement.XZFacingDirection, Vector3.Up).Normalized;
        var place = unit.Position + _offset + side * _xOffset + new Vector3(spoke.X, 0, spoke.Y);
        var wanted = (place - _rb.Position).Normalized * _speed;
        _rb.PushAt(_velocityOffset, (wanted - _rb.Velocity) * Mathf.Clamp01(_velocityLerpM * seconds), ForceMode.VelocityChange);
    }
}
