namespace CornerOffice.Enemies;

/// <content>Changes from one state to another.</content>
public sealed partial class EnemyAI
{
    /// <summary>The movement with which the character kills itself. Null for characters that never do.</summary>
    [Authored] private CharacterMovementState? _aiSuicideMovementState;

    /// <summary>Changes to a new state. The state object must not be in use anywhere else.</summary>
    public void TransitionToState(EnemyAIState newState)
    {
        if (_currentState is { } state)
        {
            newState.KeepLookRhythm(state);
            state.ExitState(this);
        }
        _currentState = newState;
        newState.StartState(this);
    }

    /// <summary>
    /// Changes to the idle state. A character that is idle already, has no target and hears a noise becomes suspicious instead. Unless this
    /// is forced, a character that works doesn't become idle. In levels that are seen from the side, neither does a character that has a
    /// target.
    /// </summary>
    public void TransitionToIdleState(bool forced)
    {
        if (IsDisturbed) TransitionTo(_suspiciousAIState);
        else if (forced || !(HasTargetInSideView || _currentState is EnemyIdleState or EnemyWorkingState)) TransitionTo(_idleAIState);
    }

    /// <summary>
    /// Changes to the aggressive state. Unless this is forced, a character becomes idle if it sees its target, but the target is too far
    /// away to charge at. If it has no target, it becomes suspicious, as long as it has a state for that.
    /// </summary>
    public void TransitionToAgressiveState(bool forcedAgressive)
    {
        if (forcedAgressive) TransitionTo(_agressiveAIState);
        else if (IsTargetTooFarToCharge) StayIdle();
        else if (_suspiciousAIState is not null && _targetUnit == null) TransitionTo(_suspiciousAIState);
        else TransitionTo(_agressiveAIState);
    }

    public void TransitionToAttackState() => TransitionTo(_attackAIState);

    /// <summary>Makes the character run in the direction that it faces, until the time is over or it sees its target.</summary>
    public void TransitionToRunningForwardState(float duration) => TransitionFor<EnemyRunForwardAIState>(duration);

    /// <summary>Makes the character run away from its target until something else changes its state.</summary>
    public void TransitionToFleeingState() => TransitionToFleeingState(float.PositiveInfinity);

    public void TransitionToFleeingState(float time) => TransitionFor<EnemyFleeingAIState>(time);

    public void TransitionToSuicidalFleeingState() => TransitionToState(DataAsset.Create<EnemyFleeAndSuicideAIState>());

    public void TransitionToSuicide()
    {
        if (_aiSuicideMovementState is { } suicide) _movement.TryImposeMovementState(suicide, forceInterrupt: true);
    }

    /// <summary>
    /// Makes the character go to a position and then look in a direction. A character at work only gets up. For levels that are seen from
    /// above.
    /// </summary>
    public void WalkTo(Vector3 position, Vector3 facingDirection)
    {
        if (_currentState is EnemyWorkingState working)
        {
            working.StopWorking(this);
            return;
        }
        var way = (position - _unit.Position).WithY(0);
        _movement.ForceFacingDirection(way.Normalized);
        TransitionToRunningForwardState(way.Magnitude / _movement.RunSpeed);
        (_facingXZDirection, _faceSpecificXZDirection) = (facingDirection, true);
    }

    /// <summary>Makes the character run toward the current position of its target. For levels that are seen from above.</summary>
    public void RunTowardsTarget(float duration)
    {
        if (_targetUnit == null)
        {
            Log.Error("Target null", this);
            return;
        }
        _movement.ForceFacingDirection((_targetUnit.Position - _movement.Position).WithY(0).Normalized);
        TransitionToRunningForwardState(duration);
    }

    private bool HasTargetInSideView => _targetUnit != null && !MoveOnXZPlane;

    private void StayIdle()
    {
        if (_currentState is not EnemyIdleState) TransitionTo(_idleAIState);
    }

    private void TransitionTo(EnemyAIState? asset)
    {
        if (asset is null) Log.Error($"{Name} has no such frame of mind", this);
        else TransitionToState(asset.CreateInstanceFromPrefab());
    }

    private void TransitionFor<T>(float duration) where T : EnemyAIState
    {
        var state = DataAsset.Create<T>();
        TransitionToState(state);
        state.SetDuration(duration);
    }
}
