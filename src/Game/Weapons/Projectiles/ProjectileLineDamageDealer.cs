namespace CornerOffice.Weapons;

/// <summary>
/// Hits everybody between the muzzle and the first wall, friends included, when the projectile is fired. The shooter isn't hit. Heroes'
/// projectiles stop the line, too.
/// </summary>
public sealed class ProjectileLineDamageDealer : Behaviour
{
    private const float LongestLine = 100;
    private const float StutterSeconds = 0.06f;

    /// <summary>The distance from the line within which units are hit.</summary>
    [Authored] private float _width = 1;

    [Authored] private DamageData _damage = null!;

    /// <summary>The hit throws its victims as far as a projectile with this speed would.</summary>
    [Authored] private float _speed = 40;

    [Authored] private bool _causeStutter;

    private LineRenderer? _line;

    protected override void OnBegin()
    {
        var owner = RequireComponent<Projectile>().Unit;
        var start = Transform.Position;
        var forward = Transform.Forward;
        var isStopped = Physics.Raycast(start, forward, out var wall, LongestLine, LayerMasks.Ground | LayerMasks.PlayerProjectile);
        var length = isStopped ? wall.Distance : LongestLine;
        _line = EffectsController.DrawLazerLine(start, start + forward * length, _width * 2);

        List<Unit?> handled = [owner];
        var center = start + forward * (length / 2);
        var halfExtents = new Vector3(_width, _width, length / 2);
        foreach (var collider in Surroundings.InBox(center, halfExtents, Transform.Rotation, LayerMasks.Characters))
        {
            if (collider.GetComponentInParent<Unit>() is not { } unit || handled.Contains(unit)) continue;
            handled.Add(unit);
            Hit(unit.Health, collider.AttachedBody, owner);
        }
    }

    protected override void OnDestroy()
    {
        if (_line != null) Destroy(_line.GameObject);
    }

    private void Hit(Health victim, Rigidbody? struckBody, Unit? owner)
    {
        var hero = owner?.Hero;
        var forward = Transform.Forward;
        var velocity = forward * (_speed * _damage.velocitySpeedM) + _damage.GetExtraForce(forward, hero);
        victim.TakeDamage(new(owner, _damage.GetDamage(hero, victim), _damage.damageType, Transform.Position, velocity, _damage)
        {
            damagedRigidbody = struckBody,
            explosionForce = _damage.explosionForce,
        });
        if (_causeStutter) TimeManager.TryStutter(StutterSeconds);
    }
}
