namespace CornerOffice.Abilities;

/// <summary>
/// An ability that spawns projectiles around the hero. The projectiles can also be guns that orbit the hero. Guns stay, and later actions
/// only reload them.
/// </summary>
public sealed class ActivePassiveSpawnProjectile : ActivePassiveActOnCooldown
{
    private const float TargetRange = 20;

    [Template] public Projectile projectile = null!;

    /// <summary>The number of projectiles that each action spawns. It is also the highest number of guns.</summary>
    public int count = 2;

    public Vector3 spawnOffset;
    public bool spawnOnFloor;
    public bool spawnAwayFromPlayer;
    public float spawnRangeFromPlayer = 3;

    /// <summary>Whether the orbits of the projectiles are spread sideways.</summary>
    public bool spawnWithXOffset;

    /// <summary>Whether each projectile is aimed at a different enemy, as long as there are enough.</summary>
    public bool targetEnemies;

    /// <summary>
    /// Whether the passives for homing projectiles affect the projectiles of this ability. Projectiles with a
    /// <see cref="ProjectileAimAtEnemy"/> are affected in any case, once they fly at an enemy.
    /// </summary>
    public bool projectileCanHome;

    public bool overrideProjectileSpeed;

    /// <summary>
    /// The speed of the shots that a projectile with a <see cref="SpawnProjectile"/> fires, in units per second. With
    /// <see cref="overrideProjectileSpeed"/>, it is also the speed of the projectiles themselves.
    /// </summary>
    public float projectileSpeedOverride;

    /// <summary>
    /// The range in units within which an orbiting gun or projectile finds enemies. The hero's
    /// <see cref="CharacterMovement.ExtraCollectRange"/> is added to it.
    /// </summary>
    public float minRange = 1.8f;

    /// <summary>
    /// Whether projectiles with a <see cref="ProjectileAimAtEnemy"/> fly down at an angle, instead of orbiting the hero and aiming at an
    /// enemy.
    /// </summary>
    public bool disableAimingScript;

    /// <summary>For recording videos in an editor: the ability waits until Enter is pressed. Outside an editor it never acts.</summary>
    public bool videoTestWaitUntilPressEnter;

    private readonly List<ProjectileAimAtEnemy> _projectileWeapons = [];
    private bool _videoTestHasPressedEnter;

    public override void RunUpdate(Unit unit, float t)
    {
        base.RunUpdate(unit, t);
        if (Runtime.IsEditor && Input.WasPressed(Key.Return)) _videoTestHasPressedEnter = true;
    }

    public override bool PerformPassiveAction(Unit unit)
    {
        if (videoTestWaitUntilPressEnter && !_videoTestHasPressedEnter) return true;
        if (_projectileWeapons.Exists(static gun => gun == null)) DestroyAllWeapons();
        var targets = targetEnemies ? FindVisibleEnemies(unit, TargetRange) : [];
        for (var i = 0; i < count; i++)
        {
            var target = targets.ElementAtOrDefault(i);
            if (target != null) activateSound.Play(unit.Position);
            if (_projectileWeapons.Count < count) Arm(Spawn(unit, target), unit, target, number: i + 1);
        }
        foreach (var gun in _projectileWeapons) gun.ReloadWeapon();
        return true;
    }

    public override void ExitPassiveAction()
    {
        Log.Info($"Exit active passive, count of weapons {_projectileWeapons.Count}");
        DestroyAllWeapons();
    }

    public override void ClearCurrentEffect() => DestroyAllWeapons();

    private static void DropAiming(Projectile spawned, ProjectileAimAtEnemy gun)
    {
        spawned.Enabled = true;
        var body = spawned.RequireComponent<Rigidbody>();
        body.Velocity = Vector3.Zero;
        body.UseGravity = false;
        Destroy(gun);
        Destroy(spawned.GetComponent<RotateAroundUnit>());
        spawned.Transform.Rotation = Quaternion.LookRotation(spawned.Transform.Forward + Vector3.Down);
    }

    private Projectile Spawn(Unit hero, Unit? target)
    {
        var aside = spawnAwayFromPlayer ? Random.OnUnitSphere.WithY(0) : Vector3.Zero;
        var aim = target != null ? (target.Position - hero.Position).Normalized : aside;
        var place = (spawnOnFloor ? hero.Position.WithY(0) : hero.Position) + spawnOffset + aside * spawnRangeFromPlayer;
        var spawned = Instantiate(projectile, place, Quaternion.LookRotation(aim == Vector3.Zero ? Vector3.Forward : aim));
        if (overrideProjectileSpeed) spawned.OverrideSpeed(projectileSpeedOverride);
        spawned.Setup(hero.Movement);
        return spawned;
    }

    private void Arm(Projectile spawned, Unit hero, Unit? target, int number)
    {
        if (spawned.GetComponent<ProjectileAimAtEnemy>() is { } gun)
        {
            if (disableAimingScript) DropAiming(spawned, gun);
            else SetUpGun(gun, hero);
        }
        if (projectileCanHome) SpawnedProjectiles.ApplyHomingPassives(spawned, target);
        spawned.GetComponent<DamageZone>()?.Setup(hero);
        spawned.GetComponent<DrainHealthZone>()?.Setup(hero);
        spawned.GetComponentInChildren<BlackHoleSuction>()?.Setup(hero.Movement);
        spawned.GetComponent<SpawnProjectile>()?.SetUp(hero, projectileSpeedOverride);
        if (spawnWithXOffset && count > 1) spawned.GetComponent<RotateAroundUnit>()?.SetXOffset(2f * number / count - 1);
    }

    private void SetUpGun(ProjectileAimAtEnemy gun, Unit hero)
    {
        gun.SetUp(hero, minRange);
        if (gun.AimingProjectileType != AimingProjectileTypes.Weapon) return;
        _projectileWeapons.Add(gun);
        Log.Info($"Added weapon {_projectileWeapons.Count}");
    }

    private void DestroyAllWeapons()
    {
        foreach (var gun in _projectileWeapons)
            if (gun != null) Destroy(gun.GameObject);
        _projectileWeapons.Clear();
    }
}
