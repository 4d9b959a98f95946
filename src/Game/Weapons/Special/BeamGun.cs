namespace CornerOffice.Weapons;

/// <summary>A gun that picks its target along its line of fire, and works on it for as long as it is held.</summary>
public abstract class BeamGun : WeaponAttackFunction
{
    private const float Reach = 100;
    private const float Radius = 0.1f;

    /// <summary>A wall so close before an enemy does not shield it.</summary>
    private const float WallMargin = 0.3f;

    /// <summary>Known from the first shot on.</summary>
    protected CharacterMovement? Wielder { get => field.OrNull(); private set; }

    protected Weapon Weapon { get; private set; } = null!;

    public override void Attack(CharacterMovement character, Weapon weapon) => (Wielder, Weapon) = (character, weapon);

    /// <summary>The first enemy on the line, unless a wall comes first. What the line met is given even then.</summary>
    protected Unit? PickUnit(out Collider? met)
    {
        met = Cast(Reach, LayerMasks.Enemy, out var enemy) ? enemy.Collider : null;
        if (met == null || (enemy.Distance > WallMargin && Cast(enemy.Distance - WallMargin, LayerMasks.Ground, out _))) return null;
        return met.GetComponentInParent<Unit>();
    }

    /// <summary>The first part of the building on the line, if it belongs to a thing of the laboratory.</summary>
    protected ScienceObject? PickObject(out Collider? met)
    {
        met = Cast(Reach, LayerMasks.Ground, out var ground) ? ground.Collider : null;
        return met?.GetComponentInParent<ScienceObject>();
    }

    /// <summary>It leaves the muzzle along the barrel, and bends onto the target.</summary>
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

    /// <summary>Along the barrel, from as far back as the wielder's chest: the muzzle may be past somebody who stands close.</summary>
    private bool Cast(float distance, int layerMask, out RaycastHit hit)
    {
        var (origin, direction) = (Weapon.firePoint.Position, Transform.Forward);

        // Seen from the side the line runs in the lane, although the hand is beside it.
        if (!LevelManager.MovingOnXZ) (origin, direction) = (origin.WithZ(0), direction.WithZ(0).Normalized);
        if (Wielder is { } wielder) origin -= direction * Vector3.Dot(origin - wielder.Spine2.Position, direction);
        return Physics.SphereCast(origin, Radius, direction, out hit, distance, layerMask);
    }
}
