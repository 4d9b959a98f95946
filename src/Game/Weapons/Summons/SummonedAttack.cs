namespace CornerOffice.Weapons;

/// <summary>An attack that falls on the nearest living hero. A mark on the floor shows where.</summary>
public class SummonedAttack : Behaviour
{
    [Authored] protected Transform _targetTransform = null!;

    protected Vector3 TargetPosition { get; private set; }

    /// <summary>The unit that has caused the attack.</summary>
    protected Unit? Unit { get => field.OrNull(); private set; }

    public virtual void Setup(Unit unit)
    {
        Unit = unit;
        AssignPosition();
    }

    /// <summary>Chooses the position. Without a living hero, the attack is cancelled.</summary>
    public virtual void AssignPosition()
    {
        if (UnitManager.Instance.GetNearestHero(Unit?.Position ?? Transform.Position) is not { } hero)
        {
            Destroy(GameObject);
            return;
        }
        Transform.Position = TargetPosition = hero.Position.WithY(LevelManager.MovingOnXZ ? 0 : FindGroundHeight(hero));

        // The mark stays at its place while the attack moves.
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

    /// <summary>Returns the height of the ground below a hero, which differs from storey to storey.</summary>
    private static float FindGroundHeight(Unit hero) =>
        Physics.Raycast(hero.Position, Vector3.Down, out var ground, layerMask: LayerMasks.Ground) ? ground.Point.Y : 0;
}
