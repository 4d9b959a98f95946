namespace CornerOffice.Weapons;

/// <summary>An attack that is called down on the nearest living hero, and marks the floor where it will fall.</summary>
public class SummonedAttack : Behaviour
{
    [Authored] protected Transform _targetTransform = null!;

    protected Vector3 TargetPosition { get; private set; }

    /// <summary>The unit that called it.</summary>
    protected Unit? Unit { get => field.OrNull(); private set; }

    public virtual void Setup(Unit unit)
    {
        Unit = unit;
        AssignPosition();
    }

    /// <summary>With no hero left, the attack is called off.</summary>
    public virtual void AssignPosition()
    {
        if (UnitManager.Instance.GetNearestHero(Unit?.Position ?? Transform.Position) is not { } hero)
        {
            Destroy(GameObject);
            return;
        }
        Transform.Position = TargetPosition = hero.Position.WithY(LevelManager.MovingOnXZ ? 0 : FindGroundHeight(hero));

        // The mark stays where it is, however the attack moves, and as long as the attack does.
        _targetTransform.SetPositionAndRotation(TargetPosition.PlusY(0.1f), Quaternion.Euler(90, 0, 0));
        _targetTransform.SetParent(Transform.Parent);
    }

    protected override void OnDestroy()
    {
        if (_targetTransform != null) Destroy(_targetTransform.GameObject);
    }

    protected void RequestExplosion(Explosion? explosion, Vector3 position)
    {
        if (explosion != null && Unit is { } caster) EffectsController.SpawnExplosion(explosion, position, caster.Movement);
    }

    /// <summary>In a tower, height 0 is the lobby.</summary>
    private static float FindGroundHeight(Unit hero) =>
        Physics.Raycast(hero.Position, Vector3.Down, out var ground, layerMask: LayerMasks.Ground) ? ground.Point.Y : 0;
}
