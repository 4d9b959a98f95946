namespace CornerOffice.Tower;

/// <summary>A loudspeaker that hops in a steady rhythm while its cone pulses.</summary>
public sealed class Speaker : Behaviour
{
    /// <summary>The cone of the loudspeaker.</summary>
    [Authored] private Transform _speaker = null!;

    /// <summary>How much the cone grows and shrinks, as a fraction of its size.</summary>
    [Authored] private float _amplitude = 0.075f;

    /// <summary>Hops per second. The cone pulses at this many radians per second.</summary>
    [Authored] private float _speed = 8;
    [Authored] private float _bounceForce = 5;

    private Rigidbody _rigidbody = null!;
    private float _nextBounce;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnFrame()
    {
        _speaker.SetScale(1 + _amplitude * MathF.Sin(Time.Now * _speed));
        if (Time.Now <= _nextBounce) return;
        _nextBounce = Time.Now + 1 / _speed;
        _rigidbody.AddForce(Vector3.Up * _bounceForce, ForceMode.Impulse);
    }
}
