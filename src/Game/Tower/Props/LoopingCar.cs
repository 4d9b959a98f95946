namespace CornerOffice.Tower;

/// <summary>
/// Moves an object along x or z, and back by the length of the loop when it reaches the end. Used for traffic, and for things on a belt.
/// An object that moves toward the viewer waits at the start of its loop until all heroes have reached its storey. Seen from a lower one,
/// a car would cover half the screen.
/// </summary>
public sealed class LoopingCar : Behaviour
{
    private const float LoudestEngine = 0.11f;
    private const float ScreenMargin = 2;

    /// <summary>Where the loop ends: a z coordinate, or an x coordinate for an object that moves along x.</summary>
    [Authored] private float _loopEndZ = -2;

    /// <summary>Units per second.</summary>
    [Authored] private float _zSpeed = -10;

    /// <summary>Units per second.</summary>
    [Authored] private float _xSpeed = -4;

    /// <summary>The distance by which the object moves back at the end of the loop, along z or x.</summary>
    [Authored] private float _zLoopLength = 7;

    /// <summary>The distance within which a hero hears the engine. Off the screen, the engine falls silent.</summary>
    [Authored] private float _audioRange = 6;

    private AudioSource? _audio;
    private Rigidbody? _rigidbody;
    private bool _isWaiting = true;

    private Vector3 Velocity => _isWaiting ? Vector3.Zero : new(_xSpeed, 0, _zSpeed);

    private bool MustWait => _zSpeed < 0 && UnitManager.HasInstance
        && (UnitManager.Instance.GetLowestHero() is not { } hero || hero.Floor < FloorHolder.StoreyOfGroundAt(Transform.Position.Y));

    protected override void OnBegin()
    {
        _audio = GetComponent<AudioSource>();
        _rigidbody = GetComponent<Rigidbody>();
        if (_audio != null) _audio.Volume = 0;
        if (_rigidbody == null) return;
        _rigidbody.Constraints = RigidbodyConstraints.FreezeRotationY | (_zSpeed != 0
            ? RigidbodyConstraints.FreezePositionX | RigidbodyConstraints.FreezeRotationX
            : RigidbodyConstraints.FreezePositionZ | RigidbodyConstraints.FreezeRotationZ);
    }

    protected override void OnPhysicsStep()
    {
        if (_rigidbody != null) _rigidbody.AddForce((Velocity - _rigidbody.Velocity) * (20 * Time.Delta), ForceMode.VelocityChange);
    }

    protected override void OnFrame()
    {
        if (_rigidbody == null) Transform.Position += Velocity * Time.Delta;
        var wayBack = new Vector3(WayBack(Transform.Position.X, _xSpeed), 0, WayBack(Transform.Position.Z, _zSpeed));
        if (wayBack != Vector3.Zero) Transform.Position += wayBack;
        _isWaiting = (_isWaiting || wayBack != Vector3.Zero) && MustWait;
        if (_audio != null) SoundEngine(_audio);
    }

    private float WayBack(float place, float speed) => (place - _loopEndZ) * speed > 0 ? -MathF.Sign(speed) * _zLoopLength : 0;

    private void SoundEngine(AudioSource engine)
    {
        var place = Transform.Position;
        var isSeen = CameraManager.HasInstance && CameraManager.Instance.IsOnScreen(place, ScreenMargin, ScreenMargin);
        var nearness = isSeen && UnitManager.HasInstance ? 1 - UnitManager.Instance.GetNearestHeroDistance(place) / _audioRange : 0;
        engine.Volume = Mathf.MoveTowards(engine.Volume, LoudestEngine * Mathf.Clamp01(nearness), (isSeen ? 0.12f : 0.03f) * Time.Delta);
    }
}
