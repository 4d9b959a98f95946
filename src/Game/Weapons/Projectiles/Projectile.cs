namespace CornerOffice.Weapons;

/// <summary>
/// Something that is fired or thrown. It can keep its speed and follow a target, and is removed at the end of its life. Code that creates
/// one must at once call <see cref="Setup"/>, or <see cref="SetEnemyFaction"/> if a trap fires it. <see cref="ProjectileDamageDealer"/>
/// decides what happens when it hits.
/// </summary>
public sealed class Projectile : Behaviour
{
    private const float HomingRange = 28;

    /// <summary>The distance in front of the centre at which the force toward the target acts. This turns the tip into the curve.</summary>
    private const float HomingLever = 0.1f;

    /// <summary>
    /// The material of a projectile that belongs to heroes. Parts with the tags Decoration, Weapon or Ignore keep their own.
    /// </summary>
    public Material? heroMaterial;

    public Material? enemyMaterial;
    public Material? neutralMaterial;

    [Authored] private float _speed = 200;

    /// <summary>The greatest random addition to the speed. It has no effect until <see cref="ReduceSpeed"/> is called.</summary>
    [Authored] private float _extraRandomSpeed;

    /// <summary>Whether the projectile always flies along its forward axis, whatever pushes it.</summary>
    [Authored] private bool _maintainSpeed = true;

    [Authored] private bool _setSpeedInitially = true;

    /// <summary>
    /// Whether the projectile starts along its own forward axis. If not, it starts in the direction that its owner faces.
    /// </summary>
    [Authored] private bool _useRotationToCalculateVelocity = true;

    /// <summary>Whether the projectile is turned into the plane of the fight, in levels that are seen from the side.</summary>
    [Authored] private bool _setRotationInitially = true;

    [Authored] private bool _lockRotationInitially;
    [Authored] private float _additionYStartingVelocity;

    /// <summary>The speed of turning at the start, in radians per second. The turn is reversed if the owner faces left.</summary>
    [Authored] private float _additionZStartingAngularVelocity;

    [Authored] private float _life = 2.5f;
    [Authored] private bool _homingProjectile;

    /// <summary>
    /// The full angle of the cone in which the projectile finds targets, in degrees. Only used in levels that are seen from above.
    /// </summary>
    [Authored] private float _homingAngleThreshold = 80;

    [Authored] private float _homingLerpM = 1;
    [Authored] private EffectSoundBank? _homingLaunchAtUnitSound;

    private float _originalSpeed;
    private Unit? _targetUnit;

    public Rigidbody Rigidbody { get; private set; } = null!;

    /// <summary>The unit that gets the credit for the projectile's hits.</summary>
    public Unit? Unit { get => field.OrNull(); private set; }

    /// <summary>The faction to which the projectile belongs. It can differ from the faction of its owner.</summary>
    public FactionType Faction { get; private set; }

    public float Life => _life;
    public float Speed => _speed;
    public bool IsHoming => _homingProjectile;

    protected override void OnCreate()
    {
        Rigidbody = RequireComponent<Rigidbody>();
        _originalSpeed = _speed + Random.Value * _extraRandomSpeed;
    }

    protected override void OnBegin()
    {
        if (_setRotationInitially && !LevelManager.MovingOnXZ) TurnIntoPlane();
        if (_lockRotationInitially) Rigidbody.Constraints |= RigidbodyConstraints.FreezeRotation;
        if (GetComponentInChildren<Collider>(includeInactive: true) is { } collider) collider.Enabled = true;
    }

    protected override void OnPhysicsStep()
    {
        // A projectile that is attached to a character has lost its body, but it is still removed at the end of its life.
        if (Rigidbody != null) Fly();
        _life -= Time.Delta;
        if (_life <= 0) Destroy(GameObject);
    }

    /// <summary>Starts the flight for the character that has fired it.</summary>
    public void Setup(CharacterMovement character)
    {
        if (!character.IsWalkingOnXZPlane)
        {
            Transform.SetZ(0);
            if (_setRotationInitially) TurnIntoPlane();
        }
        if (_setSpeedInitially) Launch(character);
        Rigidbody.AngularVelocity += Vector3.Forward * (_additionZStartingAngularVelocity * character.FacingDirection);

        var owner = character.Unit;
        ChangeOwner(owner);
        if (heroMaterial != null || enemyMaterial != null) Wear(MaterialOf(Faction));
        JoinLayerOfSide(character);
        GetComponent<ProjectileDamageDealer>()?.Setup(owner);
        GetComponent<ExplodeDetachedWeapon>()?.Setup(owner);
        GetComponent<ProjectileProximityActivation>()?.Setup(owner);
    }

    /// <summary>Makes the projectile follow a target. If none is given, the projectile looks for one itself.</summary>
    public void SetUpHomingProjectile(Unit? target = null)
    {
        _homingProjectile = true;
        if (target != null) _targetUnit = target;
        else if (Unit is { } owner) LockOn(UnitManager.Instance.FindNearestEnemyUnit(owner, HomingRange, _homingAngleThreshold));
    }

    /// <summary>Makes the projectile turn more sharply toward its target. Each further call adds to the effect.</summary>
    public void IncreaseHoming()
    {
        _homingProjectile = true;
        _homingLerpM = 2 * _homingLerpM + (_homingLerpM >= 0.4f ? 2.6f : 0.4f);
        Rigidbody.Drag *= 0.13f;
    }

    /// <summary>Sets the speed to a fraction of the initial one.</summary>
    public void ReduceSpeed(float m) => _speed = _originalSpeed * m;

    public void OverrideSpeed(float speed) => _speed = speed;

    /// <summary>Gives the projectile a new owner, and the faction of that owner. The layer and the colour of the projectile stay.</summary>
    public void ChangeOwner(Unit unit) => (Unit, Faction) = (unit, unit.Faction);

    /// <summary>Changes the projectile's faction, so that it hurts the character who has fired it.</summary>
    public void ReverseFaction() => Faction = Faction == FactionType.Enemy ? FactionType.Hero : FactionType.Enemy;

    /// <summary>Makes the projectile belong to the enemies. For projectiles of traps.</summary>
    public void SetEnemyFaction()
    {
        Faction = FactionType.Enemy;
        Wear(enemyMaterial);
        MoveToLayer<Collider>(LayerNumbers.EnemyProjectile);
    }

    private void Launch(CharacterMovement character)
    {
        var direction = character.IsWalkingOnXZPlane ? Transform.Forward : Transform.Forward.WithZ(0).Normalized;
        if (!_useRotationToCalculateVelocity)
        {
            direction = character.Forward;
            if (character.IsWalkingOnXZPlane)
            {
                Rigidbody.Constraints |= RigidbodyConstraints.FreezeRotation;
                _setRotationInitially = false;
            }
        }
        Rigidbody.Velocity = (direction * _speed).PlusY(_additionYStartingVelocity);
    }

    private void Fly()
    {
        if (_maintainSpeed) Rigidbody.Velocity = Transform.Forward * _speed;
        if (!_homingProjectile) return;
        if (_targetUnit != null) SteerTo(_targetUnit.Position);
        else if (Unit is { } owner) LockOn(FindTarget(owner));
    }

    private void SteerTo(Vector3 target)
    {
        var velocity = Rigidbody.Velocity;
        var desired = Vector3.Lerp(velocity, (target - Transform.Position).Normalized * _speed, Time.Delta * _homingLerpM);
        var nose = Rigidbody.WorldCenterOfMass + Transform.Forward * HomingLever;
        Rigidbody.AddForceAtPosition(desired - velocity, nose, ForceMode.VelocityChange);
        if (_maintainSpeed) Transform.Forward = desired;
    }

    private Unit? FindTarget(Unit owner) => LevelManager.MovingOnXZ
        ? UnitManager.Instance.FindNearestEnemyUnit(owner, HomingRange, _homingAngleThreshold)
        : UnitManager.Instance.GetClosestEnemyOnFloor(owner, owner.Movement.FacingDirection);

    private void LockOn(Unit? target)
    {
        _targetUnit = target;
        if (target != null) _homingLaunchAtUnitSound.Play(Transform.Position);
    }

    private void TurnIntoPlane() => Transform.Forward = Transform.Forward.WithZ(0);

    private Material? MaterialOf(FactionType faction) => faction switch
    {
        FactionType.Hero => heroMaterial,
        FactionType.Enemy => enemyMaterial,
        FactionType.Neutral => neutralMaterial,
        _ => null,
    };

    private void Wear(Material? material)
    {
        if (material == null) return;
        foreach (var renderer in GetComponentsInChildren<Renderer>())
            if (renderer.Tag is not (Tags.Decoration or Tags.Weapon or Tags.Ignore)) renderer.SharedMaterial = material;
    }

    private void JoinLayerOfSide(CharacterMovement firer)
    {
        if (Faction == FactionType.None) return;
        var layer = Faction == FactionType.Enemy ? LayerNumbers.EnemyProjectile : LayerNumbers.PlayerProjectile;
        if (Faction != FactionType.Enemy && LevelManager.FriendlyFire)
        {
            layer = LayerNumbers.Player;
            IgnoreColliderGroups.IgnoreColliders(GameObject, firer.GameObject, ignore: true);
        }
        MoveToLayer<Collider>(layer);
        MoveToLayer<Renderer>(layer);
    }

    private void MoveToLayer<T>(int layer) where T : Component
    {
        foreach (var part in GetComponentsInChildren<T>()) part.GameObject.Layer = layer;
    }
}
