/*
 * OnFrame does nothing until SetUp has stored an owner. It then counts down the delay and calls
 * Fire once. Fire runs FireGun as a coroutine, which spawns the shots one by one.
 */
namespace CornerOffice.Abilities;

/// <summary>Fires one burst straight ahead after a delay. It is part of objects that an ability spawns.</summary>
public sealed class SpawnProjectile : Behaviour
{
    [Template] public Projectile? projectile;

    [Authored] private float _spawnDelay;
    [Authored] private int _ammoCount;

    /// <summary>Seconds between two shots.</summary>
    [Authored] private float _fireRate;
    [Authored] private EffectSoundBank? _fireSound;
    [Authored] private bool _projectilesCanHome;
    [Authored] private bool _destroyAfterFired;

    private Unit? _owner;
    private float _projectileSpeedOverride;
    private bool _hasFired;

    protected override void OnFrame()
    {
        if (_owner == null || _hasFired) return;
        _spawnDelay -= Time.Delta;
        if (_spawnDelay > 0) return;
        // Only OnFrame checks this flag, so a direct call of Fire starts a burst regardless of it.
        _hasFired = true;
        Fire(_owner.Movement);
    }

    public void SetUp(Unit unit, float overrideSpeed)
    {
        _owner = unit;
        _projectileSpeedOverride = overrideSpeed;
    }

    public void Fire(CharacterMovement character)
    {
        if (projectile != null) StartRoutine(FireGun(character, _ammoCount));
    }

    public IEnumerator FireGun(CharacterMovement character, int fireCount)
    {
        for (; fireCount > 0 && character != null; fireCount--)
        {
            // The position and rotation are read anew for each shot, so the burst follows the
            // object as it moves or turns.
            var shot = Instantiate(projectile!, Transform.Position, Transform.Rotation);
            shot.Setup(character);
            shot.OverrideSpeed(_projectileSpeedOverride);
            shot.GetComponentInChildren<BlackHoleSuction>()?.Setup(character);
            if (_projectilesCanHome) SpawnedProjectiles.ApplyHomingPassives(shot, target: null);
            _fireSound.Play(Transform.Position);
            yield return Wait.Seconds(_fireRate);
        }
        // This is also reached without ammo or once the character is gone. The last shot is
        // followed by a wait too: with 3 shots and 0.2 seconds between them, the object goes about
        // 0.6 seconds after the first.
        if (_destroyAfterFired) Destroy(GameObject);
    }
}
