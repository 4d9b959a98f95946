namespace CornerOffice.Weapons;

/// <summary>A gun that affects a target in its line of fire, without a projectile.</summary>
public abstract class BeamGun : WeaponAttackFunction
{
    private const float Reach = 100;
    private const float Radius = 0.1f;

    /// <summary>The distance in front of an enemy within which a wall does not protect it.</summary>
    private const float WallMargin = 0.3f;

    /// <summary>The character with the gun, or null before the first shot.</summary>
    protected CharacterMovement? Wielder { get => field.OrNull(); private set; }

    protected Weapon Weapon { get; private set; } = null!;

    public override void Attack(CharacterMovement character, Weapon weapon) => (Wielder, Weapon) = (character, weapon);

    /// <summary>
    /// Returns the first enemy on the line, or null if there is none, or if a wall protects it. <paramref name="met"/> is the collider of
    /// the first enemy, even if a wall protects it.
    /// </summary>
    protected Unit? PickUnit(out Collider? met)
    {
        met = Cast(Reach, LayerMasks.Enemy, out var enemy) ? enemy.Collider : null;
        if (met == null || (enemy.Distance > WallMargin && Cast(enemy.Distance - WallMargin, LayerMasks.Ground, out _))) return null;
        return met.GetComponentInParent<Unit>();
    }

    /// <summary>Returns the <see cref="ScienceObject"/> that the line meets, or null if something else is in front.</summary>
    protected ScienceObject? PickObject(out Collider? met)
    {
        met = Cast(Reach, LayerMasks.Ground, out var ground) ? ground.Collider : null;
        return met?.GetComponentInParent<ScienceObject>();
    }

    /// <summary>Draws the beam. It leaves the muzzle along the barrel, and then bends toward the target.</summary>
    protected void DrawBeam(LineRenderer beam, Vector3 target)
    {
        beam.GameObject.SetActive(true);
        var start = Weapon.firePoint.Position.WithZ(0);
        var way = target.WithZ(0) - start;
        var straight = Transform.Forward.WithZ(0).WithMagnitude(way.Magnitude);
        for (var i = 0; i < beam.PositionCount; i++)
        {
            var t = (float)i / beam.PositionCount;
            beam.SetPosition(i, start + straight * t + (way - straight) * (t * t));
        }
    }

    /// <summary>
    /// Casts a ray along the barrel. It begins at the wielder's chest, because the muzzle may already be past an enemy who stands close.
    /// </summary>
    private bool Cast(float distance, int layerMask, out RaycastHit hit)
    {
        var (origin, direction) = (Weapon.firePoint.Position, Transform.Forward);

        // In levels that are seen from the side, the line is in the plane of the fight, although the hand is beside it.
        if (!LevelManager.MovingOnXZ) (origin, direction) = (origin.WithZ(0), direction.WithZ(0).Normalized);
        if (Wielder is { } wielder) origin -= direction * Vector3.Dot(origin - wielder.Spine2.Position, direction);
        return Physics.SphereCast(origin, Radius, direction, out hit, distance, layerMask);
    }
}
