namespace CornerOffice.Weapons;

/// <summary>
/// A bomb that hisses, grows and shakes while its fuse burns. When it explodes, its spawn prefab, such as a blast, takes its place. If the
/// bomb is also a <see cref="Weapon"/>, its fuse starts to burn when the weapon is triggered or dropped. Otherwise, it starts at once.
/// </summary>
public sealed class ExplodeDetachedWeapon : Behaviour
{
    private const float FastestSpin = 120;
    private const float CutFuseSeconds = 0.3f;
    private const float SecondsBetweenSparks = 0.1f;

    [Authored] private float _explodeDelay = 3;

    /// <summary>The size of the bomb, as a multiple of its original size, over the fraction of the fuse that has burnt.</summary>
    [Authored] private AnimationCurve _bulgeCurve = AnimationCurve.Linear(0, 1, 1, 1.3f);

    /// <summary>How much the bomb is deformed, over the fraction of the fuse that has burnt.</summary>
    [Authored] private AnimationCurve _blendShapeCurve = AnimationCurve.EaseInOut(0, 0, 1, 1);

    [Authored] private EffectSoundBank? _warningSound;

    /// <summary>Has no effect: the explosion is requested, but never created.</summary>
    [Authored] private Explosion? _explosionPrefab;
    [Authored] private GameObject? _spawnPrefab;
    [Authored] private float _shakeForce = 20;
    [Authored] private float _shakeSpeed = 15;

    /// <summary>The position from which sparks come.</summary>
    [Authored] private Transform? _centerTransform;

    // What the bomb looks like before the fuse is lit. The next field is what it looks like while the fuse burns.
    [Authored] private Renderer? _regularMesh;
    [Authored] private Renderer? _skinnedMesh;

    /// <summary>Whether touching an enemy shortens the fuse.</summary>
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
        // In a hand, the bomb may have no body of its own. Then it shakes the arm.
        _rigidbody = GetComponentInParent<Rigidbody>();
        if (TryGetComponent<Rigidbody>(out var own)) own.MaxAngularVelocity = FastestSpin;
        _originalLocalScale = Transform.LocalScale;
    }

    protected override void OnFrame()
    {
        if (!IsLive) return;
        ShowSwellingLook();
        // The sound may end before the fuse does. Its SoundInstance may then play another sound, so the reference to it is cleared.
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

    /// <summary>Lights the fuse of a bomb that is held in a hand.</summary>
    public void Trigger()
    {
        _triggered = true;
        ShowSwellingLook();
    }

    /// <summary>Called when the bomb has touched something on the given layer. The first touch of an enemy may shorten the fuse.</summary>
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

        // The force is authored for a frame at 60 frames a second.
        force *= Time.Delta * 60;
        if (_rigidbody != null) _rigidbody.AddCouple(Vector3.Up * (force * _rigidbody.Mass), Vector3.Forward);
    }

    /// <summary>Changes the shape of the bomb. Models have no blend shapes, so it gets wider and a little shorter.</summary>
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

        // A DamageZone credits its hits to its owner. If the owner is a hero, the zone spares heroes, unless friendly fire is on.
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
