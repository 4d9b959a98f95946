namespace CornerOffice.Enemies;

/// <summary>The character stands still until there is somebody to fight.</summary>
public sealed class EnemyIdleState : EnemyAIState
{
    private const float FirstCheck = 0.6f;

    /// <summary>
    /// Whether the character also finds enemies on other storeys. In levels that are seen from above, its search finds nobody without
    /// this.
    /// </summary>
    public bool alwaysKnowAboutHero;

    /// <summary>
    /// Whether the character keeps to the side that it faced at first. With <see cref="runInsteadOfStanding"/>, it runs to that side.
    /// With <see cref="alwaysKnowAboutHero"/>, it looks for enemies only on that side.
    /// </summary>
    public bool alwaysLookOriginalDirection;

    public bool runInsteadOfStanding;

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

        // In levels that are seen from above, a character that needs no line of sight looks for a target in every frame, not only at
        // intervals. So it charges as soon as there is somebody to fight.
        if (LevelManager.MovingOnXZ && !ai.RequireLineOfSight && ai.TargetUnit == null) LookForEnemy(ai);
        var attacks = LevelManager.MovingOnXZ ? IsAlarmed(ai) : Realises(ai.TargetUnit != null, FirstCheck);
        if (attacks) ai.TransitionToAgressiveState(forcedAgressive: false);
    }

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (!runInsteadOfStanding) return;
        var facing = alwaysLookOriginalDirection ? ai.OriginalXYFacingDirection : ai.Movement.FacingDirection;
        buttons.HoldSide(facing > 0 ? 1 : -1);
    }

    public override void GetXZInput(EnemyAI ai, ref EnemyButtons buttons) => TurnAsTold(ai, ref buttons);

    /// <summary>
    /// Returns whether the character has noticed somebody to fight. If it needs no line of sight, any target is enough. Otherwise it must
    /// see its target, or a friend nearby must already be charging at somebody. For levels that are seen from above.
    /// </summary>
    private static bool IsAlarmed(EnemyAI ai)
    {
        if (ai.PlayerInSight(ai.SightRange, sightAngle: 60, raycastRadius: 0.33f)) return true;

        // The character must not charge without a target. It would become idle again at once, and its pose would change in every frame.
        if (!ai.RequireLineOfSight) return ai.TargetUnit != null;
        if (UnitManager.Instance.FindEnemyAttackingUnitInSightXZ(ai.Unit, 5) is not { } attacker) return false;
        ai.SetLastSeenEnemyPosition(attacker.Position + attacker.Movement.XZFacingDirection * 4);
        return true;
    }
}
