namespace CornerOffice.Enemies;

/// <summary>
/// The base of a soldier's states. A soldier sees only along a narrow corridor in the direction in which he looks. The states are made
/// for levels that are seen from the side. In levels that are seen from above, a soldier can only turn.
/// </summary>
public abstract class EnemySoldierState : EnemyAIState
{
    /// <summary>Seconds after which a state first checks whether the soldier has found somebody to attack.</summary>
    protected const float ReactionSeconds = 0.6f;

    private const float SightWidth = 1.7f;

    public override void GetXZInput(EnemyAI ai, ref EnemyButtons buttons) => TurnAsTold(ai, ref buttons);

    protected static Vector3 Ahead(EnemyAI ai) => ai.Movement.FacingDirection > 0 ? Vector3.Right : Vector3.Left;

    /// <summary>Returns whether the soldier sees an enemy in a direction, and makes that enemy his target.</summary>
    protected static bool Spot(EnemyAI ai, Vector3 direction)
    {
        if (!UnitManager.Instance.FindEnemyAITarget(out var target, ai.Unit, direction, ai.SightRange, SightWidth)) return false;
        ai.AssignEnemyTarget(target);
        return true;
    }
}
