namespace CornerOffice.Enemies;

/// <summary>What the minds of a soldier share: he sees only along a corridor before him. For levels seen from the side.</summary>
public abstract class EnemySoldierState : EnemyAIState
{
    /// <summary>Seconds before he goes for somebody whom he has found.</summary>
    protected const float ReactionSeconds = 0.6f;

    private const float SightWidth = 1.7f;

    public override void GetXZInput(EnemyAI ai, ref EnemyButtons buttons) => TurnAsTold(ai, ref buttons);

    protected static Vector3 Ahead(EnemyAI ai) => ai.Movement.FacingDirection > 0 ? Vector3.Right : Vector3.Left;

    /// <summary>An enemy he sees becomes his enemy.</summary>
    protected static bool Spot(EnemyAI ai, Vector3 direction)
    {
        if (!UnitManager.Instance.FindEnemyAITarget(out var target, ai.Unit, direction, ai.SightRange, SightWidth)) return false;
        ai.AssignEnemyTarget(target);
        return true;
    }
}
