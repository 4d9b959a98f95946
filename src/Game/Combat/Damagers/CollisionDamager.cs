namespace CornerOffice.Combat;

/// <summary>
/// A limb that hurts whom it meets, once each, while it is armed. It looks around itself while it is fast, and feels what
/// it touches. Switched on means armed.
/// </summary>
public sealed partial class CollisionDamager : Behaviour
{
    private const float SearchSpeed = 4;
    private const float SwingSpeed = 2;

    /// <summary>What touches it more slowly is not hit.</summary>
    [Authored] private float _minVelocity = 1;

    /// <summary>The middle of the search, on the limb.</summary>
    [Authored] private Vector3 _localOffset = new(0, 0.33f, 0);

    /// <summary>The striking end.</summary>
    [Authored] private Transform? _damagerEndTransform;

    [Authored] private Collider? _endCollider;
    [Authored] private PhysicsMaterial? _lowFrictionMaterial;
    [Authored] private PhysicsMaterial? _normalFrictionMaterial;

    private readonly List<Health> _alreadyHitHealths = [];
    private readonly LimbTrail _trail = new();
    private Material? _normalMaterial;
    private Material? _highlightMaterial;
    private Unit _unit = null!;
    private CharacterMovement _movement = null!;
    private DamageData? _damageData;
    private Vector3 _lastVelocity;
    private float _enableTime;
    private bool _isMovingFastAndTrue;

    public Rigidbody Rigidbody { get; private set; } = null!;

    /// <summary>What else each hit does while the hero is high.</summary>
    public List<DamageData>? ExtraDamageDatas { get; private set; }

    protected override void OnCreate()
    {
        Rigidbody = RequireComponent<Rigidbody>();
        _unit = RequireComponentInParent<Unit>();
        _movement = RequireComponentInParent<CharacterMovement>();
    }

    protected override void OnPhysicsStep()
    {
        _lastVelocity = Rigidbody.Velocity;
        _enableTime -= Time.Delta;
        if (_enableTime <= 0)
        {
            Disable();
            return;
        }
        if (_damageData is null) return;

        if (_lastVelocity.Magnitude > SearchSpeed) Search(_damageData);
        if (_isMovingFastAndTrue && _damageData.endDamagerWhenTravellingWrongDirection && !IsLastVelocityFastAndTrue()) Disable();
        _trail.Follow(Transform, _lastVelocity, _damagerEndTransform);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (Enabled && _damageData is { } data && contact.RelativeVelocity.Magnitude > _minVelocity) Touch(data, contact);
    }

    /// <summary>Arms the limb with the damage of the running move.</summary>
    public void Enable(float time)
    {
        _enableTime = time;
        _isMovingFastAndTrue = false;
        _alreadyHitHealths.Clear();
        _damageData = _movement.GetDamageData();
        if (_damageData is { reduceFriction: true }) SetFriction(_lowFrictionMaterial);

        ExtraDamageDatas = PassiveManager.Current.GetExtraDamageDataWhenHigh(_unit.Hero);
        _trail.Begin(Transform, _damageData, ExtraDamageDatas);
        ShowArmed(true);
        Enabled = true;
    }

    public void Disable()
    {
        Enabled = false;
        ExtraDamageDatas = null;
        SetFriction(_normalFrictionMaterial);
        ShowArmed(false);
    }

    public bool HasAlreadyHit(Health health) => _alreadyHitHealths.Contains(health);
    public void ClearAlreadyHits() => _alreadyHitHealths.Clear();

    /// <summary>Whether the limb swings the way in which it throws its victims.</summary>
    public bool IsLastVelocityFastAndTrue() => _damageData is { } data && _lastVelocity.Magnitude > SwingSpeed
        && Vector3.Dot(_lastVelocity, data.extraForce.MultiplyX(_movement.FacingDirection)) > 0;

    private void SetFriction(PhysicsMaterial? material)
    {
        if (_endCollider != null && material != null) _endCollider.Material = material;
    }

    /// <summary>An armed limb glows in its side's material, where the effects supply one.</summary>
    private void ShowArmed(bool isArmed)
    {
        if (isArmed && _highlightMaterial == null)
            EffectsController.GetDamageMaterials(_unit.Faction, _unit.ControllingPlayerIndex, out _normalMaterial, out _highlightMaterial);
        var material = isArmed ? _highlightMaterial : _normalMaterial;
        if (material != null && TryGetComponent<Renderer>(out var limb)) limb.SharedMaterial = material;
    }
}
