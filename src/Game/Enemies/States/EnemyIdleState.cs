namespace CornerOffice.Enemies;

/// <summary>Stands about until there is somebody to fight.</summary>
public sealed class EnemyIdleState : EnemyAIState
{
    private const float FirstCheck = 0.6f;

    /// <summary>Finds heroes through walls.</summary>
    public bool alwaysKnowAboutHero;

    /// <summary>Cares only for the side it looked to at first.</summary>
    public bool alwaysLookOriginalDirection;

    public bool runInsteadOfStanding;

    private float _timer;

    public override void StartState(EnemyAI ai) => SpreadLooks();

    public override void LookForEnemy(EnemyAI ai)
    {
        if (!alwaysKnowAboutHero)
        {
            base.LookForEnemy(ai);
            return;
        }
        var found = alwaysLookOriginalDirection
            ? UnitManager.Instance.FindNearestEnemyUnitInDirection(ai.Unit, ai.OriginalXYFacingDirection)
            : UnitManager.Instance.FindNearestEnemyUnit(ai.Unit, ai.SightRange, 360);
        if (found != null) ai.AssignEnemyTarget(found);
    }

    public override void UpdateState(EnemyAI ai)
    {
        RunLookingForEnemies(ai);
        if (LevelManager.MovingOnXZ ? IsAlarmed(ai) : IsReady(ai)) ai.TransitionToAgressiveState(false);
    }

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (!runInsteadOfStanding) return;
        var facing = alwaysLookOriginalDirection ? ai.OriginalXYFacingDirection : ai.Movement.FacingDirection;
        buttons.HoldSide(facing > 0 ? 1 : -1);
    }

    /// <summary>Turns to where it was told to look.</summary>
    public override void GetXZInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (!ai.MustFaceSpecificDirection || ai.Movement.IsStunned || !ai.Movement.IsNearGround()) return;
        if (!ai.LooksTo(ai.XZFacingDirection)) buttons.XZDirection = ai.XZFacingDirection;
    }

    /// <summary>Takes a moment to understand, and checks only now and then whether there is anything.</summary>
    private bool IsReady(EnemyAI ai)
    {
        _timer += Time.Delta;
        if (_timer < FirstCheck) return false;
        if (ai.TargetUnit != null) return true;
        _timer -= 0.1f + Random.Value;
        return false;
    }

    /// <summary>Seen from above: sees its enemy, or a friend nearby who has just gone for one.</summary>
    private static bool IsAlarmed(EnemyAI ai)
    {
        if (ai.PlayerInSight(ai.SightRange, 60, 0.33f) || !ai.RequireLineOfSight) return true;
        if (UnitManager.Instance.FindEnemyAttackingUnitInSightXZ(ai.Unit, 5) is not { } attacker) return false;
        ai.SetLastSeenEnemyPosition(attacker.Position + attacker.Movement.XZFacingDirection * 4);
        return true;
    }
}
