namespace CornerOffice.Enemies;

/// <summary>An enemy's brain.</summary>
public class EnemyAI : Behaviour
{
    public bool IsIdle => throw new NotImplementedException();
    public bool IsWorking => throw new NotImplementedException();
    public bool HasPlayerInSight => throw new NotImplementedException();

    /// <summary>When it last went for somebody; 0 for never.</summary>
    public float LastChargeTime => throw new NotImplementedException();

    public void ClearEnemyTarget() => throw new NotImplementedException();
    public void WalkTo(Vector3 position, Vector3 facingDirection) => throw new NotImplementedException();
}
