namespace CornerOffice.States;

/// <summary>Runs at an enemy on the same storey, and attacks on arrival.</summary>
public sealed class ChargeForwardMovementMovementState : ChargingMovementState
{
    private const float RoomForTheAttack = 2.2f;

    /// <summary>Whether the character runs past the others to the furthest enemy.</summary>
    public bool furtherest = true;

    /// <summary>Whether the character stops in front of the closest enemy. Only used if <see cref="furtherest"/> is false.</summary>
    public bool closest;

    /// <summary>The minimum number of seconds before the attack.</summary>
    public float minTime;

    /// <summary>Whether the character passes through others.</summary>
    public bool isDodging;

    /// <summary>Whether the character is invulnerable at the start. If not, it is only safe from stuns.</summary>
    public bool isInvulnerable;

    /// <summary>How much further away from the viewer the character runs.</summary>
    public float zOffset;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        if (furtherest) TargetX = AimAtFurthest(character.Unit);
        else if (closest) TargetX = AimAtClosest(character.Unit);

        if (isDodging) character.RequireComponent<AssignCharacterLayers>().StartDodging(float.PositiveInfinity);
        if (isInvulnerable) character.Health.SetInvulnerable(SafeStartSeconds);
        else character.SetStunInvulnerabilityTime(SafeStartSeconds);
        character.ShiftInDepth(zOffset);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        if (time > minTime && attackState != null && HasArrived(character, time)) Attack(character);
        Drive(character, time);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.RequireComponent<AssignCharacterLayers>().StopDodging();
        character.ShiftInDepth(-zOffset);
        base.ExitState(character, input, physics, time);
    }

    private float AimAtFurthest(Unit unit)
    {
        var enemy = UnitManager.Instance.GetFurthestEnemyOnFloor(unit, Direction);
        if (enemy == null) return unit.X + Direction;
        return MathF.Abs(enemy.X - unit.X) > maxDistance ? unit.X + maxDistance * Direction : enemy.X;
    }

    private float AimAtClosest(Unit unit)
    {
        var enemy = UnitManager.Instance.GetClosestEnemyOnFloor(unit, Direction);
        if (enemy == null) return unit.X + maxDistance * Direction / 2;
        var x = enemy.X - RoomForTheAttack * Direction;
        return MathF.Abs(x - unit.X) > maxDistance ? unit.X + (maxDistance - 1) * Direction : x;
    }
}
