namespace CornerOffice.Weapons;

/// <summary>A beam that hurts the enemy that it points at, at a steady rate. It spares heroes.</summary>
public sealed class LaserWeapon : WeaponAttackFunction
{
    private const float BeamRadius = 0.1f;
    private const float BeamLength = 50;

    public DamageData? damage;

    [Authored] private LineRenderer _laserLine = null!;

    /// <summary>Seconds between two hits.</summary>
    [Authored] private float _damageRate;

    [Authored] private EffectSoundBank? _laserSound;

    private Weapon? _weapon;
    private CharacterMovement? _character;
    private float _currentDamageRate;
    private float _lastCollisionTime;

    protected override void OnFrame()
    {
        if (_weapon == null || _character == null) return;
        var muzzle = _weapon.firePoint;
        var direction = LevelManager.MovingOnXZ ? muzzle.Forward : muzzle.Forward.WithZ(0).Normalized;

        // In levels that are seen from the side, the beam is in the plane of the fight, although the hand is beside it.
        var start = LevelManager.MovingOnXZ ? muzzle.Position : muzzle.Position.WithZ(_character.Position.Z);
        var hasHit = MeetsSomebodyBeforeTheMuzzle(_character, start, direction, out var hit)
            || Physics.SphereCast(start, BeamRadius, direction, out hit, BeamLength, ~LayerMasks.Player);
        _laserLine.SetPositions([muzzle.Position, hasHit ? hit.SeenPoint : start + direction * BeamLength]);
        if (!hasHit || Time.Now - _lastCollisionTime <= _currentDamageRate) return;
        if (hit.Collider.GetComponentInParent<Health>() is { Unit.Hero: null } health) TryDealDamage(hit.Collider, health);
    }

    public override void Attack(CharacterMovement character, Weapon weapon)
    {
        _weapon = weapon;
        _character = character;
        _currentDamageRate = 0;
        _lastCollisionTime = Time.Now;
        _laserSound.Play(Transform.Position);
    }

    /// <summary>
    /// Returns whether an enemy stands between the wielder's chest and the muzzle. A beam that began at the muzzle would miss such an
    /// enemy.
    /// </summary>
    private static bool MeetsSomebodyBeforeTheMuzzle(CharacterMovement character, Vector3 muzzle, Vector3 direction, out RaycastHit hit)
    {
        var arm = MathF.Max(0, Vector3.Dot(muzzle - character.Spine2.Position, direction));
        return Physics.SphereCast(muzzle - direction * arm, BeamRadius, direction, out hit, arm, LayerMasks.Enemy);
    }

    public void TryDealDamage(Collider collider, Health h)
    {
        if (_character == null) return;
        if (damage != null) h.TakeDamage(new(_character.Unit, damage.GetDamage(_character.Unit.Hero, h), damage.damageType, damage));
        _character.HasDealtDamageTo(h);
        _currentDamageRate = _damageRate;
        _lastCollisionTime = Time.Now;
    }
}
