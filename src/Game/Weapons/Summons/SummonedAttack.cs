namespace CornerOffice.Weapons;

/// <summary>An attack that is called down on the first player's hero, and marks the floor where it will fall.</summary>
public class SummonedAttack : Behaviour
{
    [Authored] protected Transform _targetTransform = null!;

    protected Vector3 TargetPosition { get; private set; }

    /// <summary>Who called it.</summary>
    protected Unit? Unit { get => field.OrNull(); private set; }

    public virtual void Setup(Unit unit)
    {
        Unit = unit;
        AssignPosition();
    }

    public virtual void AssignPosition()
    {
        var hero = UnitManager.Instance.GetHero(0);
        Transform.Position = TargetPosition = (hero == null ? Transform.Position : hero.Position).WithY(0);

        // The mark stays where it is, however the attack moves.
        _targetTransform.SetPositionAndRotation(TargetPosition.PlusY(0.1f), Quaternion.Euler(90, 0, 0));
        _targetTransform.SetParent(Transform.Parent);
    }
}
