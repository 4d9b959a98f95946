namespace CornerOffice.Enemies;

/// <summary>A soldier who stands guard, and turns around now and then.</summary>
public sealed class EnemyIdleSoldierState : EnemySoldierState
{
    /// <summary>Seconds between two turns, give or take a fifth.</summary>
    public float changeDirectionInterval = 2;

    private float _changeDirectionCounter;

    /// <summary>The direction to which the soldier is turning: 1 for right, -1 for left, 0 for none.</summary>
    private float _turningTo;

    public override void StartState(EnemyAI ai)
    {
        SpreadLooks();
        _changeDirectionCounter = changeDirectionInterval * Random.Value;
    }

    public override void LookForEnemy(EnemyAI ai)
    {
        if (ai.TargetUnit == null && Spot(ai, Ahead(ai))) Log.Info("Found enemy");
    }

    public override void UpdateState(EnemyAI ai)
    {
        RunLookingForEnemies(ai, alertness: 2);
        if (ai.MoveOnXZPlane)
        {
            Log.Error("Not implemented ", ai);
            return;
        }
        _changeDirectionCounter += Time.Delta;
        if (_changeDirectionCounter > changeDirectionInterval)
        {
            _turningTo = -Ahead(ai).X;
            _changeDirectionCounter -= changeDirectionInterval * Random.Range(0.8f, 1.2f);
        }
        if (Realises(ai.TargetUnit != null, ReactionSeconds)) ai.TransitionToAgressiveState(forcedAgressive: false);
    }

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        if (_turningTo == Ahead(ai).X) _turningTo = 0;
        buttons.HoldSide(_turningTo);
    }
}
