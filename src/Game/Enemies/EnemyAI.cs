namespace CornerOffice.Enemies;

/// <summary>An enemy's brain.</summary>
public class EnemyAI : Behaviour
{
    /// <summary>Whom it is after.</summary>
    public Unit? TargetUnit => throw new NotImplementedException();

    /// <summary>1 when its target is to the right, -1 to the left; without one, where it faces.</summary>
    public int TargetUnitDirection => throw new NotImplementedException();

    public bool IsSuspicious => throw new NotImplementedException();
    public bool IsAgressive => throw new NotImplementedException();
    public bool CanClimbLadders => throw new NotImplementedException();
    public bool IsIdle => throw new NotImplementedException();
    public bool IsWorking => throw new NotImplementedException();
    public bool HasPlayerInSight => throw new NotImplementedException();

    /// <summary>When it last went for somebody; 0 for never.</summary>
    public float LastChargeTime => throw new NotImplementedException();

    /// <summary>Thinks one step.</summary>
    public void RunUpdate() => throw new NotImplementedException();

    /// <summary>Turns to its target.</summary>
    public void CheckFacingDirection() => throw new NotImplementedException();

    /// <summary>What it attacks with next, if that is planned.</summary>
    public CharacterMovementState? GetOverriddenAttackState() => throw new NotImplementedException();

    public void Hurt() => throw new NotImplementedException();
    public void Die() => throw new NotImplementedException();

    /// <summary>Lets its target go, unless it is locked onto it.</summary>
    public void ForgetEnemy() => throw new NotImplementedException();

    public void SetMoveOnXZPlane(bool onXZ) => throw new NotImplementedException();
    public void SetAblilityToClimblLadders(bool ability) => throw new NotImplementedException();
    public void LookForEnemiesNextFrame() => throw new NotImplementedException();
    public void ClearEnemyTarget() => throw new NotImplementedException();
    public void WalkTo(Vector3 position, Vector3 facingDirection) => throw new NotImplementedException();
}
