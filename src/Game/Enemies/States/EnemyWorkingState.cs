namespace CornerOffice.Enemies;

/// <summary>
/// The character types at a desk, and gets up when a target comes near. In levels that are seen from the side, the character also stops
/// working when somebody hurts it, and a neutral character gets up for any hero.
/// </summary>
public sealed class EnemyWorkingState : EnemyAIState
{
    private const float FirstCheck = 1;
    private const float TimeToStandUp = 0.4f;

    private float _timer;
    private float _workingCounter;
    private int _workCount;
    private float _leftPressTime;
    private float _rightPressTime;
    private float _transitionDelay;
    private bool _pressesPrimary;

    public override void UpdateState(EnemyAI ai)
    {
        RunLookingForEnemies(ai);
        Type(ai);
        _timer += Time.Delta;
        if (_transitionDelay > 0 && (_transitionDelay -= Time.Delta) <= 0) LeaveWork(ai);
        else if (_timer >= FirstCheck && ai.WillGetUpFromWorking) CheckForDisturbance(ai);
    }

    /// <summary>Makes the character get up if it still sits, because it can neither run nor fight on a chair.</summary>
    public override void ExitState(EnemyAI ai) => ai.TryStopWorking();

    /// <summary>Makes the character stand up if it sits, and then look for a target.</summary>
    public void StopWorking(EnemyAI ai)
    {
        _pressesPrimary |= ai.Movement.IsBusyWorking();
        _transitionDelay = _pressesPrimary ? TimeToStandUp : 0.1f;
    }

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        StandUp(ref buttons);
        buttons.Left = IsPressing(ref _leftPressTime);
        buttons.Right = IsPressing(ref _rightPressTime);
    }

    public override void GetXZInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        StandUp(ref buttons);
        if (IsPressing(ref _leftPressTime)) Lift(ai.Movement.LeftHand);
        if (IsPressing(ref _rightPressTime)) Lift(ai.Movement.RightHand);

        static void Lift(Rigidbody arm) => arm.PushAt(Vector3.Up, Vector3.Up * (21 * Time.Delta), ForceMode.VelocityChange);
    }

    private void StandUp(ref EnemyButtons buttons) => (buttons.Primary, _pressesPrimary) = (_pressesPrimary, false);

    private static bool IsPressing(ref float pressTime)
    {
        if (pressTime <= 0) return false;
        pressTime -= Time.Delta;
        return true;
    }

    /// <summary>
    /// Presses the buttons for typing, one hand after the other and at irregular intervals. Staff who stand only move a little.
    /// </summary>
    private void Type(EnemyAI ai)
    {
        _workingCounter += Time.Delta;
        if (_workingCounter <= 1 || _transitionDelay > 0) return;
        var pressTime = 0.06f + 0.25f * Random.Value;
        var pause = 0.1f + 0.6f * Random.Value * Random.Value;
        if (!ai.Movement.IsBusyWorking())
        {
            pressTime *= 0.25f;
            pause += 4 + Random.Value;
        }
        _workingCounter -= pause / ai.WorkSpeedM;
        if (_workCount++ % 2 == 1) _leftPressTime = pressTime;
        else _rightPressTime = pressTime;
    }

    /// <summary>
    /// Makes the character aggressive, and lets it look for a target. A neutral character stays in the working state instead, even when it
    /// has stood up, because <c>TransitionToIdleState</c> ignores staff who work unless it is forced.
    /// </summary>
    private static void LeaveWork(EnemyAI ai)
    {
        if (ai.Unit.Faction == FactionType.Neutral) ai.TransitionToIdleState(forced: false);
        else ai.TransitionToAgressiveState(forcedAgressive: false);
        ai.LookForEnemy();
    }

    private void CheckForDisturbance(EnemyAI ai)
    {
        if (IsDisturbed(ai))
        {
            StopWorking(ai);
            _timer -= 2;
        }
        else _timer -= 0.1f + (LevelManager.MovingOnXZ ? 0.3f : 0.5f) * Random.Value;
    }

    private static bool IsDisturbed(EnemyAI ai)
    {
        var unit = ai.Unit;
        var range = ai.getUpFromWorkDistance;
        if (LevelManager.MovingOnXZ)
            return ai.GetTargetDistance() < range && ai.PlayerInSight(range, sightAngle: 120, raycastRadius: 0.03f);
        if (unit.Health.LastUnitToCauseDamage != null) return true;
        if (ai.TargetUnit is { } target && target.Floor == unit.Floor && IsNear(target.Position)) return true;
        return unit.Faction == FactionType.Neutral && UnitManager.Instance.LivingHeroes.Exists(
            hero => hero.Floor == unit.Floor && IsNear(hero.Position));

        bool IsNear(Vector3 point) => (point - unit.Position).WithZ(0).Magnitude < range;
    }
}
