namespace CornerOffice.Weapons;

/// <summary>
/// A bomb. Its fuse burns once it is triggered or dropped, and from the start if it is no weapon. It hisses, swells and shakes,
/// and leaves its spawn prefab behind.
/// </summary>
public sealed class ExplodeDetachedWeapon : Behaviour
{
    private const float FastestSpin = 120;
    private const float CutFuseSeconds = 0.3f;
    private const float SecondsBetweenSparks = 0.1f;

    [Authored] private float _explodeDelay = 3;

    /// <summary>Its size along the fuse, from 0 to 1.</summary>
    [Authored] private AnimationCurve _bulgeCurve = AnimationCurve.Linear(0, 1, 1, 1.3f);

    /// <summary>How far the swelling look is blown out of shape, along the fuse.</summary>
    [Authored] private AnimationCurve _blendShapeCurve = AnimationCurve.EaseInOut(0, 0, 1, 1);

    [Authored] private EffectSoundBank? _warningSound;
    [Authored] private Explosion? _explosionPrefab;
    [Authored] private GameObject? _spawnPrefab;
    [Authored] private float _shakeForce = 20;
    [Authored] private float _shakeSpeed = 15;

    /// <summary>Where sparks come from.</summary>
    [Authored] private Transform? _centerTransform;

    // The look before the fuse burns, and the swelling one.
    [Authored] private Renderer? _regularMesh;
    [Authored] private Renderer? _skinnedMesh;

    /// <summary>Hitting an enemy cuts the fuse short.</summary>
    [Authored] private bool _reduceTimeWithCollision;

    private Rigidbody? _rigidbody;
    private Weapon? _weapon;
    private CharacterMovement? _responsibleCharacter;
    private SoundInstance? _effectSoundInstance;
    private Vector3 _originalLocalScale;
    private float _counter;
    private float _shakeCounter;
    private float _fireCounter;
    private bool _playedSound;
    private bool _triggered;

    private bool IsLive => _triggered || _weapon == null || _weapon.HasBeenDropped;

    protected override void OnCreate() => _weapon = GetComponent<Weapon>();

    protected override void OnBegin()
    {
        // In a hand it may have no body of its own, and shakes the arm.
        _rigidbody = GetComponentInParent<Rigidbody>();
        if (TryGetComponent<Rigidbody>(out var own)) own.MaxAngularVelocity = FastestSpin;
        _originalLocalScale = Transform.LocalScale;
    }

    protected override void OnFrame()
    {
        if (!IsLive) return;
        ShowSwellingLook();
        // The fuse outlasts the warning, whose voice may soon be another sound's.
        if (!_playedSound) _effectSoundInstance = _warningSound.Play(Transform.Position)?.OnFinish(() => _effectSoundInstance = null);
        _playedSound = true;
        MakeSparks();

        _counter += Time.Delta;
        var burnt = _counter / _explodeDelay;
        if (burnt > 0.5f) Shake(burnt);
        if (burnt > 1) Explode();
        else Swell(burnt);
    }

    protected override void OnContactBegin(Contact contact) => TriggerExplosion(contact.Other.GameObject.Layer);
    protected override void OnDestroy() => StopHissing();

    public void Setup(Unit? responsibleUnit)
    {
        if (responsibleUnit != null) _responsibleCharacter = responsibleUnit.Movement;
    }

    /// <summary>Lights the fuse of a bomb in a hand.</summary>
    public void Trigger()
    {
        _triggered = true;
        ShowSwellingLook();
    }

    /// <summary>It has touched something on that layer.</summary>
    public void TriggerExplosion(int collisionLayer)
    {
        var isVictim = collisionLayer == LayerNumbers.Enemy || (collisionLayer == LayerNumbers.Player && LevelManager.FriendlyFire);
        if (!isVictim || !_reduceTimeWithCollision || _counter >= _explodeDelay - CutFuseSeconds) return;
        _reduceTimeWithCollision = false;
        if (_effectSoundInstance.OrNull() is { IsPlaying: true } hiss) hiss.PitchMultiplier = 2;
        _counter = _explodeDelay - CutFuseSeconds;
    }

    private void ShowSwellingLook()
    {
        if (_skinnedMesh == null || _skinnedMesh.GameObject.ActiveSelf) return;
        _skinnedMesh.GameObject.SetActive(true);
        if (_regularMesh != null) _regularMesh.GameObject.SetActive(false);
    }

    private void MakeSparks()
    {
        _fireCounter += Time.Delta;
        if (_fireCounter <= SecondsBetweenSparks) return;
        _fireCounter -= SecondsBetweenSparks * Random.Range(0.75f, 1.25f);
        var place = (_centerTransform ?? Transform).Position + Random.InsideUnitSphere * 0.3f;
        EffectsController.MakeFireSparkParticles(count: 4, place, Vector3.Up, explosionForce: 1);
    }

    private void Shake(float burnt)
    {
        _shakeCounter += Time.Delta * _shakeSpeed;
        var force = Mathf.Clamp01(1.5f * burnt * burnt - 0.5f) * _shakeForce * MathF.Sin(_shakeCounter);

        // It is meant for one of sixty frames a second.
        force *= Time.Delta * 60;
        if (_rigidbody != null) _rigidbody.AddCouple(Vector3.Up * (force * _rigidbody.Mass), Vector3.Forward);
    }

    /// <summary>Models have no blend shapes: the swelling look grows fat, and a little shorter.</summary>
    private void Swell(float burnt)
    {
        Transform.LocalScale = _originalLocalScale * _bulgeCurve.Evaluate(burnt);
        var swelling = new Vector3(0.4f, 0.4f, -0.2f) * _blendShapeCurve.Evaluate(burnt);
        if (_skinnedMesh != null) _skinnedMesh.Transform.LocalScale = Vector3.One + swelling;
    }

    private void Explode()
    {
        StopHissing();
        Enabled = false;
        var owner = _responsibleCharacter.OrNull() ?? _weapon?.Character;
        if (_explosionPrefab != null && owner != null) EffectsController.SpawnExplosion(_explosionPrefab, Transform.Position, owner);

        // With an owner, a blast spares the owner's side and counts as its hit.
        if (_spawnPrefab != null)
            Instantiate(_spawnPrefab, Transform.Position, Transform.Rotation).GetComponentInChildren<DamageZone>()?.Setup(owner?.Unit);
        Destroy(GameObject);
    }

    private void StopHissing()
    {
        if (_effectSoundInstance.OrNull() is { IsPlaying: true } hiss) hiss.StopAndDestroy();
        _effectSoundInstance = null;
    }
}
