namespace CornerOffice.Tower;

/// <summary>A prop that breaks into pieces when it is hit, or when it bumps into something hard enough.</summary>
public class BreakableProp : Behaviour, IDamageableProp
{
    /// <summary>A prop that must break on the ground also breaks on any body that is heavier than this.</summary>
    private const float HeavyMass = 0.55f;

    private const float MaxMassCounted = 1.2f;
    private const int GroundAndFighters = 1 << LayerNumbers.Ground | 1 << LayerNumbers.Player | 1 << LayerNumbers.Enemy;

    /// <summary>
    /// The impact that breaks the prop. If the prop hits something fixed, this is the speed. If it hits a body, this is the speed times the
    /// body's mass, and a mass above <see cref="MaxMassCounted"/> counts as that. A collision with another prop must be twice as hard.
    /// </summary>
    [Authored] private float _breakForce = 8;
    [Authored] private EffectSoundBank? _breakSound;

    /// <summary>Whether the prop breaks at any speed when it touches something fixed or heavy.</summary>
    [Authored] private bool _mustBreakOnGround;

    /// <summary>Whether the prop breaks when it hits something fixed hard enough.</summary>
    [Authored] private bool _mayBreakOnGround = true;

    [Authored] private bool _breakIntoWoodChips;
    [Authored] private bool _breakIntoWhiteChips;
    [Authored] private bool _breakIntoGlassChips;
    [Authored] private bool _breakIntoBeerBottleChips;

    [Authored] private bool _breakIntoPieces = true;

    /// <summary>The parent of the pieces. Each piece has its own body.</summary>
    [Authored] private GameObject? _piecesHolder;

    /// <summary>Pieces up to this far from the impact are blasted away, in units.</summary>
    [Authored] private float _pieceShatterRadius = 0.4f;

    /// <summary>How much of the speed of the impact and of the prop is passed on to the pieces, as a factor.</summary>
    [Authored] private float _pieceShatterVelocityM = 0.5f;

    /// <summary>Extra strength with which the pieces are thrown. It is multiplied by a random number between 0.3 and 1.3.</summary>
    [Authored] private float _pieceShatterExtraRandomExplosionForce;
    [Authored] private bool _disablePiecesAtStart = true;

    /// <summary>Whether the prop leaves an area with an effect behind when it breaks, such as a cloud.</summary>
    [Authored] private bool _createTrigger;
    [Authored, Template] private EnemyMovementTrigger? _triggerPrefab;

    /// <summary>
    /// Whether the prop hurts the character that it breaks on, if the prop is faster than <c>_canCauseDamageThreshold</c>.
    /// </summary>
    [Authored] private bool _canCauseDamage;
    [Authored] private DamageData? _damageData;

    /// <summary>The speed above which the prop hurts a character, in units per second.</summary>
    [Authored] private float _canCauseDamageThreshold = 11;

    /// <summary>
    /// The chance that a present appears when an impact breaks the prop, from 0 to 1. There are presents only in the tower and in custom
    /// games.
    /// </summary>
    [Authored] private float _chanceToSpawnPresent = 0.2f;
    [Authored, Template] private GameObject? _presentPrefab;

    private Rigidbody _rigidbody = null!;
    private ShovedThing _shove = null!;
    private CharacterMovement? _character;
    private Vector3 _lastVelocity;
    private bool _broken;

    private static bool ArePresentsAllowed =>
        (LevelManager.Level == LevelInfo.NormalTower || LevelManager.Level == LevelInfo.NormalTowerStartup)
        && ExperienceUI.HasInstance && ExperienceUI.Instance.CanActivatePromotionDoor;

    protected override void OnCreate()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        _shove = GameObject.GetOrAddComponent<ShovedThing>();
        if (_disablePiecesAtStart && _piecesHolder != null) _piecesHolder.SetActive(false);
    }

    protected override void OnPhysicsStep() => _lastVelocity = _rigidbody.Velocity;

    protected override void OnContactBegin(Contact contact)
    {
        if (_broken) return;
        if (!IsBrokenBy(contact))
        {
            _shove.ReceiveTouch(contact.Other.GetComponentInParent<Unit>());
            return;
        }
        _broken = true;
        var velocity = contact.RelativeVelocity;
        var point = contact.Points[0].Point;
        TrySpawnPresent();
        if (_canCauseDamage && _lastVelocity.Magnitude > _canCauseDamageThreshold) TryHurt(contact.OtherBody, point);
        BreakApart(velocity, point);
    }

    /// <summary>Sets the character that threw or fired the prop.</summary>
    public void SetUp(CharacterMovement? character) => _character = character;

    /// <summary>Breaks the prop, however weak the hit is.</summary>
    public virtual void TakeDamage(Damage damage)
    {
        if (_broken) return;
        _broken = true;
        BreakApart(damage.damageVelocity, damage.damagePoint);
    }

    private bool IsBrokenBy(Contact contact)
    {
        // A prop that an ability moves around its hero touches the floor all the time. It must break only on a unit that gets in its way.
        if (GetComponent<IsDebris>() is { IsFloating: true } && contact.Other.GetComponentInParent<Unit>() == null) return false;
        var layer = contact.GameObject.Layer;
        var speed = contact.RelativeVelocity.Magnitude;
        if (contact.OtherBody is not { } other) return _mustBreakOnGround || (_mayBreakOnGround && speed > _breakForce);
        if (_mustBreakOnGround && (layer == LayerNumbers.Ground || other.IsKinematic || other.Mass > HeavyMass)) return true;

        var threshold = (GroundAndFighters >> layer & 1) != 0 ? _breakForce : 2 * _breakForce;
        return speed * MathF.Min(other.Mass, MaxMassCounted) > threshold;
    }

    private void TrySpawnPresent()
    {
        if (_presentPrefab == null || !ArePresentsAllowed || !RandomUtils.Chance(_chanceToSpawnPresent)) return;
        var present = Instantiate(_presentPrefab, Transform.Position.WithZ(0), Quaternion.Identity, Transform.Parent);
        if (present.TryGetComponent<Rigidbody>(out var body)) body.Velocity = Vector3.Up * 2;
    }

    private void TryHurt(Rigidbody? victim, Vector3 point)
    {
        if (victim == null || victim.GetComponentInParent<Health>() is not { } health) return;
        if (_shove.IsTouchedBy(health.Unit) || _shove.SparesFriend(health.Unit)) return;
        var thrower = _damageData is not null && _character != null ? _character.Unit.Hero.OrNull() : null;
        if (ComboCounterManager.CounterOf(thrower) is { } counter) counter.HitWithMove();
        health.TakeDamage(PropImpact.CreateDamage(_rigidbody, _lastVelocity, momentumM: 1.2f, _damageData, thrower, health, victim, point));
    }

    private void BreakApart(Vector3 velocity, Vector3 point)
    {
        _breakSound.Play();
        RequestChips(velocity);
        if (_breakIntoPieces && _piecesHolder != null) ReleasePieces(_piecesHolder, velocity.Magnitude, point);
        if (_createTrigger && _triggerPrefab != null)
            Instantiate(_triggerPrefab, Transform.Position, Quaternion.Identity).Setup(owner: null);
        Destroy(GameObject);
    }

    private void RequestChips(Vector3 hitVelocity)
    {
        var center = _rigidbody.WorldCenterOfMass;
        var speed = hitVelocity.Magnitude;
        if (_breakIntoWoodChips) EffectsController.MakeWoodChips(20, center, 0.5f * hitVelocity + 0.4f * _lastVelocity, 0.9f * speed);

        var velocity = (hitVelocity + _lastVelocity) * (0.66f * _pieceShatterVelocityM);
        if (_breakIntoWhiteChips) EffectsController.MakeWhiteChips(Random.Range(4, 9), center, velocity, 0.7f * speed);
        if (_breakIntoGlassChips) EffectsController.MakeGlassChips(Random.Range(4, 9), center, velocity, 0.7f * speed);
        if (_breakIntoBeerBottleChips) EffectsController.MakeBeerBottleChips(Random.Range(4, 9), center, velocity, 0.7f * speed);
    }

    private void ReleasePieces(GameObject holder, float hitSpeed, Vector3 point)
    {
        holder.Transform.SetParent(Transform.Parent);
        holder.SetActive(true);
        foreach (var piece in holder.GetComponentsInChildren<Rigidbody>(includeInactive: true))
        {
            piece.GameObject.SetActive(true);
            var scatter = _pieceShatterVelocityM * hitSpeed + (Random.Value + 0.3f) * _pieceShatterExtraRandomExplosionForce;
            piece.AddForce(_lastVelocity * (0.5f * _pieceShatterVelocityM), ForceMode.VelocityChange);
            piece.AddExplosionForce(scatter, point, _pieceShatterRadius, upwards: 0.5f, ForceMode.VelocityChange);
            piece.AngularVelocity += Random.OnUnitSphere * 12;
        }
    }
}
