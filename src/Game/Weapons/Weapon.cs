namespace CornerOffice.Weapons;

/// <summary>
/// Anything in a character's hand, such as a gun, a club or a mug. It aims by pushing the arm, fires when a state or a clip says so, hits
/// what it is swung against, and may break or be dropped. Its origin is the grip, and z runs along the barrel or the shaft.
/// </summary>
[AnswersClips]
public sealed partial class Weapon : Behaviour
{
    private const float SweepSpeed = 6;
    private const float WallCheckRadius = 0.04f;
    private const float SecondsBetweenWallChecks = 0.25f;

    /// <summary>The muzzle, or the tip of a weapon that is swung.</summary>
    public Transform firePoint = null!;

    public bool weaponCanBeBroken;

    // The positions of the hands on a weapon that is held by joints.
    public Transform? leftHandJointTransform;
    public Transform? rightHandJointTransform;

    [Authored] private bool _isMelee;

    /// <summary>Whether one swing can hit the same units several times.</summary>
    [Authored] private bool _multiMeleeHit;

    /// <summary>The approximate number of seconds after which a swing can hit the same units again.</summary>
    [Authored] private float _multiMeleeHitRate = 0.25f;

    /// <summary>Whether the weapon also hits while it moves slowly.</summary>
    [Authored] private bool _doesntNeedToBeFast;
    [Authored] private bool _dropWhenCharacterDies;

    /// <summary>Seconds until the weapon checks whether it is inside a wall, or 0 if it never does.</summary>
    [Authored] private float _wallCheckDelay = 0.2f;

    private CharacterMovement? _character;
    private Rigidbody? _armRigidbody;
    private CollisionDamager? _armCollisionDamager;
    private WeaponMaintainDirection? _directionMaintenance;
    private DamageData? _meleeDamageData;
    private Collider[] _disabledColliders = [];
    private List<Renderer>? _allGibRenderers;
    private float _multiMeleeHitCounter;
    private bool _isSetup;

    public CharacterMovement? Character => _character.OrNull();

    /// <summary>
    /// The type whose template the weapon was created from. Null for a weapon that was not created in a character's hand.
    /// </summary>
    public WeaponType? Type { get; set; }

    /// <summary>The weapon's own body. Most weapons have none, and are a part of the arm.</summary>
    public Rigidbody? WeaponBody { get; private set; }

    /// <summary>Whether the weapon is swung.</summary>
    public bool IsMelee => _isMelee;

    public bool HasBeenDropped { get; private set; }

    protected override void OnCreate()
    {
        WeaponBody = GetComponent<Rigidbody>();
        _directionMaintenance = GetComponent<WeaponMaintainDirection>();
        FindGunParts();
    }

    protected override void OnEnable()
    {
        if (!_isSetup) Setup();
        if (Character is not { } character) return;
        _targetUnit = character.AI is { } ai ? ai.TargetUnit : FindEnemyAhead(character, includeFriends: false);
        if (!character.IsStunned) _targettingOn = _automatticallyStartTargetting;
        if (_isMelee) _meleeDamageData = character.GetDamageData();
    }

    protected override void OnBegin()
    {
        if (Character is { } character) character.CharacterColors.SetupColors(GameObject);
    }

    protected override void OnFrame()
    {
        DrawLaserSight();
        if (_findNewTargetEveryFrame && Character is { } character) _targetUnit = FindEnemyAhead(character, includeFriends: false);
        if (_wallCheckDelay <= 0) return;
        _wallCheckDelay -= Time.Delta;
        if (_wallCheckDelay <= 0) CheckForWall();
    }

    protected override void OnPhysicsStep()
    {
        if (Character is not { } character) return;
        if (!character.Health.IsAlive)
        {
            character.WeaponVisibility.DetachWeapon();
            if (_directionMaintenance != null) _directionMaintenance.Enabled = false;
            ShowLaserSight(isShown: false, _originalLaserMaterial);
            Enabled = false;
            return;
        }
        if (_armRigidbody == null) return;
        Aim(character, _armRigidbody);
        if (!_isMelee || _armCollisionDamager is not { Enabled: true } damager) return;
        if (_doesntNeedToBeFast || _armRigidbody.Velocity.Magnitude > SweepSpeed) Sweep(character, damager);
        if (_multiMeleeHit) CountToNextHit(damager);
    }

    /// <summary>
    /// Gives the weapon to a character. Values that are left out stay as they are, or are searched for among the weapon's parents.
    /// </summary>
    public void Setup(CharacterMovement? movement = null, Rigidbody? armRigidbody = null, CollisionDamager? collisionDamager = null)
    {
        _character = movement ?? Character ?? GetComponentInParent<CharacterMovement>();
        _armRigidbody = armRigidbody ?? _armRigidbody.OrNull() ?? Transform.Parent?.GetComponentInParent<Rigidbody>();
        _armCollisionDamager = collisionDamager ?? _armCollisionDamager.OrNull() ?? GetComponentInParent<CollisionDamager>();
        if (WeaponBody != null && _character != null) Transform.SetParent(_character.Transform);
        _isSetup = true;
    }

    /// <summary>
    /// Ends each movement state of the character that shows this type of weapon. It is called by weapons that decide by themselves when
    /// their move is over. If the character no longer holds the weapon, nothing happens.
    /// </summary>
    public void EndShowingState()
    {
        if (Character is not { } character || !character.WeaponVisibility.Holds(this)) return;
        if (character.CurrentAdditiveMovementState?.showWeaponType == Type) character.ClearAdditiveState();
        if (character.CurrentMovementState?.showWeaponType == Type) character.ExitState();
    }

    public bool MustDrop(CharacterMovement character) => _dropWhenCharacterDies && !character.Health.IsAlive;

    /// <summary>
    /// Drops the weapon in the direction of the last hit on its wielder. Its collider is enabled only now, because it would be in the way
    /// of a swing.
    /// </summary>
    public void DropWeapon(CharacterMovement character)
    {
        Transform.SetParent(character.Transform);
        WeaponBody ??= GameObject.AddComponent<Rigidbody>();
        foreach (var collider in GetComponentsInChildren<Collider>()) collider.Enabled = true;
        // Another check inside a wall would disable the colliders again, and for a dead wielder nothing would enable them.
        _wallCheckDelay = 0;
        WeaponBody.SetConstraint(RigidbodyConstraints.FreezePositionZ, enabled: true);
        WeaponBody.AddForce(3 * character.LastDamageDealtVelocity + Vector3.Up, ForceMode.VelocityChange);
        HasBeenDropped = true;
    }

    /// <summary>Returns the renderers of the pieces into which the weapon breaks.</summary>
    public List<Renderer> GetGibRenderers() => _allGibRenderers ??=
    [
        .. GetComponentsInChildren<Gib>(includeInactive: true)
            .SelectMany(static gib => gib.GetComponentsInChildren<Renderer>(includeInactive: true)),
    ];

    /// <summary>Breaks the weapon into its pieces. A pole breaks at the given point.</summary>
    public void DestroyWeapon(Vector3 force, float explosiveForce, Vector3 point)
    {
        if (Character is { } character && !HasBeenDropped) character.WeaponVisibility.SetWeaponDestroyed();
        if (TryGetComponent<PoleSliceGib>(out var pole)) pole.GibPole(force, explosiveForce, point);
        else WeaponPieces.BreakApart(GameObject, force, explosiveForce);
    }

    public void DebugDestroyWeapon() => DebugDestroyWeaponAt(height: 0);
    public void DebugDestroyWeaponBottom() => DebugDestroyWeaponAt(height: -1);
    public void DebugDestroyWeaponTop() => DebugDestroyWeaponAt(height: 1);

    private void DebugDestroyWeaponAt(float height) => DestroyWeapon(new(0, 0.2f), explosiveForce: 1, Transform.Position.PlusY(height));

    /// <summary>
    /// Hits what the weapon is swung against. In levels that are seen from the side, the tip counts as being at the depth of the wielder's
    /// torso. So it also hits a face that it only passes in front of, as a fist would.
    /// </summary>
    private void Sweep(CharacterMovement character, CollisionDamager damager)
    {
        if (_meleeDamageData is null) return;
        var tip = LevelManager.MovingOnXZ ? firePoint.Position : firePoint.Position.WithZ(character.Torso.Position.Z);
        foreach (var collider in Surroundings.InSphere(tip, _meleeDamageData.range, damager.TargetLayers))
            if (collider.GetComponentInParent<Health>() is { } health && damager.IsTarget(health))
                damager.TryDamageEnemy(tip, collider, health);
    }

    private void CountToNextHit(CollisionDamager damager)
    {
        _multiMeleeHitCounter += Time.Delta;
        if (_multiMeleeHitCounter < _multiMeleeHitRate) return;
        _multiMeleeHitCounter -= _multiMeleeHitRate * Random.Range(0.85f, 1.15f);
        damager.ClearAlreadyHits();
    }

    /// <summary>Lets a weapon that has appeared inside a wall pass through everything until it is outside.</summary>
    private void CheckForWall()
    {
        if (!Physics.CheckSphere(Transform.Position, WallCheckRadius, LayerMasks.Ground))
        {
            foreach (var collider in _disabledColliders) collider.Enabled = true;
            return;
        }
        _wallCheckDelay = SecondsBetweenWallChecks;
        if (_disabledColliders.Length > 0) return;
        _disabledColliders = [.. GetComponentsInChildren<Collider>().Where(static collider => collider.Enabled)];
        foreach (var collider in _disabledColliders) collider.Enabled = false;
    }
}
