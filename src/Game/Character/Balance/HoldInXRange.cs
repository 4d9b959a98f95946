namespace CornerOffice.Character;

/// <summary>
/// Pushes a body back when it moves too far to the left or right. Stops for good once the body gets past the outer limits or its
/// character dies.
/// </summary>
public sealed class HoldInXRange : Behaviour
{
    private const float FastEnough = 2;

    [Authored] private float _minX = -6.5f;
    [Authored] private float _maxX = 6.5f;
    [Authored] private float _force = 70;
    [Authored] private float _breakMinX = -10;
    [Authored] private float _breakMaxX = 10;

    [Authored] private Health? _health;

    private Rigidbody _rigidbody = null!;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnFrame()
    {
        var x = Transform.Position.X;
        if (x < _breakMinX || x > _breakMaxX || (_health != null && !_health.IsAlive)) Enabled = false;
        else if (x < _minX) PushBack(1);
        else if (x > _maxX) PushBack(-1);
    }

    private void PushBack(int way)
    {
        if (_rigidbody.Velocity.X * way < FastEnough) _rigidbody.AddForce(Vector3.Right * (way * _force * Time.Delta), ForceMode.Impulse);
    }
}
