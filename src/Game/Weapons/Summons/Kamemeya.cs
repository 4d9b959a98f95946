namespace CornerOffice.Weapons;

/// <summary>
/// A beam that is connected to its caster's hands and torso. It hurts the first character in its way, and pushes the caster back.
/// </summary>
public sealed class Kamemeya : Behaviour
{
    private const float ShrinkSeconds = 0.3f;
    private const float SecondsBetweenHits = 0.12f;
    private const float SecondsBetweenSparks = 0.03f;
    private const float LengthIntoNothing = 30;
    private const float HardHits = 5;

    private static readonly Vector3 _grip = new(0, 0.3f, 0);

    [Authored] private Transform _beamBeginningTransform = null!;
    [Authored] private Transform _beamShaftTransform = null!;
    [Authored] private DamageData _damageData = null!;
    [Authored] private float _beamSize = 1;
    [Authored] private float _life = 2;
    [Authored] private float _recoilSpeed = 3;

    private readonly List<ConfigurableJoint> _joints = [];
    private CharacterMovement? _character;
    private Rigidbody _rigidbody = null!;
    private Vector3 _direction;
    private float _currentBeamSize;
    private float _damageCounter;
    private float _particlesCounter;
    private int _hitCount;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnFrame()
    {
        _life -= Time.Delta;
        if (_life > ShrinkSeconds) _currentBeamSize = Mathf.MoveTowards(_currentBeamSize, _beamSize, 4 * Time.Delta);
        else _currentBeamSize = Mathf.MoveTowards(_currentBeamSize, 0, 8 * Time.Delta);
        if (_currentBeamSize <= 0)
        {
            Destroy(GameObject);
            return;
        }
        RunBeam();
        if (_recoilSpeed > 0) _rigidbody.Ease(-_direction * _recoilSpeed, rate: 12);
    }

    public void Setup(CharacterMovement character, Vector3 direction)
    {
        (_character, _direction, _currentBeamSize) = (character, direction, 0.05f);
        Tie(character.LeftHand, Vector3.Zero, motionDrive: 600, angularDrive: 45);
        Tie(character.RightHand, Vector3.Zero, motionDrive: 600, angularDrive: 45);
        Tie(character.Torso, -0.28f * direction, motionDrive: 3100, angularDrive: 2);
        _beamShaftTransform.Rotation = Quaternion.LookRotation(direction);
        RunBeam();
    }

    /// <summary>Disconnects the beam, which then burns out by itself.</summary>
    public void ReleaseJoints()
    {
        foreach (var joint in _joints) Destroy(joint);
        _joints.Clear();
    }

    public void RunBeam()
    {
        var from = Transform.Position + 0.2f * _direction;
        var radius = MathF.Min(_currentBeamSize, 0.2f);
        var hasHit = Physics.SphereCast(from, radius, _direction, out var hit, 1000, LayerMasks.Ground | LayerMasks.Characters);
        var length = hasHit ? hit.Distance + Vector3.Dot(hit.SeenPoint - hit.Point, _direction) : LengthIntoNothing;
        ScaleBeam(length, _currentBeamSize, _direction);
        if (!hasHit) return;
        MakeSparks(hit.Point);

        _damageCounter += Time.Delta;
        if (_damageCounter <= 0) return;
        _damageCounter -= SecondsBetweenHits;
        if (hit.Collider.GetComponentInParent<CharacterMovement>() is { } victim && victim != _character) Hurt(victim.Health, hit.Point);
        else CameraShake.TryRumble(duration: 0.3f, strengthM: 0.8f);
    }

    public void ScaleBeam(float length, float width, Vector3 direction)
    {
        _beamBeginningTransform.LocalScale = Vector3.One * width;
        _beamBeginningTransform.Position = Transform.Position + direction * (0.5f * width);
        _beamShaftTransform.LocalScale = new(width, width, length - 0.5f * width);
        _beamShaftTransform.Position = Transform.Position + direction * (0.5f * length + 0.25f * width);
    }

    private void Tie(Rigidbody body, Vector3 anchor, float motionDrive, float angularDrive) =>
        _joints.Add(JointUtils.CreateJoint(
            GameObject, body, anchor, _grip, freezeMotion: false, freezeAngle: false, motionDrive, angularDrive));

    private void MakeSparks(Vector3 point)
    {
        _particlesCounter += Time.Delta;
        if (_particlesCounter <= SecondsBetweenSparks) return;
        _particlesCounter -= SecondsBetweenSparks;
        EffectsController.CreateHitStrikeEffect(count: 4, point, -_direction, explosiveForce: 1);
        EffectsController.MakeFireSparkParticles(count: 4, point, -_direction, explosionForce: 1);
    }

    /// <summary>Hurts a character. The beam's first hit pushes the hardest. From the sixth on, hits hardly push at all.</summary>
    private void Hurt(Health health, Vector3 point)
    {
        var strength = Mathf.Clamp01(1 - _hitCount++ / HardHits) + 0.05f;
        var hero = _character == null ? null : _character.Unit.Hero;
        health.TakeDamage(_damageData.GetDamageObject(hero, point, _direction * (17 * strength * strength), health));
        CameraShake.TryRumble(duration: 0.3f, strengthM: 2);
        TimeManager.TryStutter();
    }
}
